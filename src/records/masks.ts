/** What identifies or reaches somebody, shown in part. Nothing shows as "--". */
const between = (value: string, hidden: string, before: number, after: number) =>
  value.slice(0, before) + hidden + (after ? value.slice(-after) : '')

const masked = (mask: (value: string) => string) => (value?: string) => (value?.trim() ? mask(value.trim()) : '--')

export const maskIdCard = masked((number) =>
  number.length >= 10 ? between(number, '*'.repeat(10), 4, 4) : between(number, '***', 1, 1),
)

export const maskPhone = masked((number) => {
  if (/^1\d{10}$/.test(number)) return between(number, '****', 3, 4)
  return number.length > 6 ? between(number, '****', 3, 3) : between(number, '***', 1, 0)
})

export const maskEmail = masked((address) => {
  const at = address.indexOf('@')
  return at < 1 ? between(address, '***', 1, 0) : `${address.slice(0, Math.min(2, at))}***${address.slice(at)}`
})
