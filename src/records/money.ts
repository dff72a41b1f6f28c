/** Amounts are added up in whole cents, to avoid rounding errors. */
import { num, type Loose } from '@/api/values'

export const centsOf = (yuan: Loose): number => Math.round(num(yuan) * 100)
export const inYuan = (cents: number): string => (cents / 100).toFixed(2)
export const money = (yuan: Loose): string => inYuan(centsOf(yuan))
export const sumOf = (amounts: readonly Loose[]): string => inYuan(amounts.reduce<number>((sum, yuan) => sum + centsOf(yuan), 0))
