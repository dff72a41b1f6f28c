/** What the numbers look like that people type. */
export const isMobile = (text: string): boolean => /^1\d{10}$/.test(text)
export const isIdCard = (text: string): boolean => /^\d{17}[\dX]$/i.test(text)
/** The last digit but one is odd for men. */
export const genderIn = (idCard: string): 1 | 2 => (Number(idCard[16]) % 2 ? 1 : 2)
