/** Registers a listener for when the phone is online again; returns the function that removes it. */
export function onConnected(listener: () => void): () => void {
  addEventListener('online', listener)
  return () => removeEventListener('online', listener)
}
