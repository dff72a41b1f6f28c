/** What the numbers look like that people type. */
export const isMobile = (text: string): boolean => /^1\d{10}$/.test(text)
export const isIdCard = (text: string): boolean => /^\d{17}[\dX]$/i.test(text)
