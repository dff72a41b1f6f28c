/** Checks of phone and ID card numbers. */
export const isMobile = (text: string): boolean => /^1\d{10}$/.test(text)
export const isIdCard = (text: string): boolean => /^\d{17}[\dX]$/i.test(text)
/** The gender in an ID card number: its second-to-last digit is odd for men. */
export const genderIn = (idCard: string): 1 | 2 => (Number(idCard[16]) % 2 ? 1 : 2)
