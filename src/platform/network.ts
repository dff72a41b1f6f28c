/** Tells when the phone is connected again; returns the function that stops listening. */
export function onConnected(listener: () => void): () => void {
  addEventListener('online', listener)
  return () => removeEventListener('online', listener)
}
