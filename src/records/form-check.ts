/** Validation rules for forms. */
import { text } from '@/api/values'

/** A validation error: its message, and the field it belongs to, if any. */
export interface Refusal<Name extends string = string> {
  name?: Name
  text: string
}

/** A rule's name and its limits, such as `length:3,20`. */
export type Rule =
  | 'require'
  | 'mobile'
  | 'idcard'
  | 'email'
  | 'whole'
  | `${'gt' | 'egt' | 'length' | 'min' | 'max'}:${number}`
  | `length:${number},${number}`
  | `range:${number},${number | 'Infinity'}`
  | `in:${string}`
type RuleName<R = Rule> = R extends `${infer Name}:${string}` ? Name : R

export interface FieldRule<Form> {
  name: keyof Form & string
  /** The error message of each rule. */
  rules: { [rule in Rule]?: string }
}
type RuleFor<Name extends string> = FieldRule<Record<Name, unknown>>

/** A field that must not be empty: a text, a date or a list. */
export const requiredField = <Name extends string>(name: Name, text: string): RuleFor<Name> => ({
  name,
  rules: { require: text },
})
/** A required amount of money. */
export const requiredAmount = <Name extends string>(name: Name, text: string): RuleFor<Name> => ({
  name,
  rules: { require: text, 'egt:0': text },
})
/** An optional number, not below 0. `1,000` is refused instead of being read as 1. */
export const notNegative = <Name extends string>(name: Name): RuleFor<Name> => ({
  name,
  rules: { 'egt:0': '请填写不小于 0 的数字' },
})
/** A required whole number above 0. */
export const requiredCount = <Name extends string>(name: Name, text: string): RuleFor<Name> => ({
  name,
  rules: { whole: text, 'gt:0': text },
})
/** A required amount above 0, or a required choice, whose id is 0 as long as nothing is chosen. */
export const aboveZero = <Name extends string>(name: Name, text: string): RuleFor<Name> => ({ name, rules: { 'gt:0': text } })

export const isIdCard = (number: string): boolean => /^\d{17}[\dX]$/i.test(number)

type Holds = (value: unknown, limits: string[]) => boolean
const isMissing = (value: unknown) => (Array.isArray(value) ? !value.length : text(value).trim() === '')
const length = (value: unknown) => [...text(value)].length

const holds: Record<RuleName, Holds> = {
  require: (value) => !isMissing(value),
  mobile: (value) => /^1[3-9]\d{9}$/.test(text(value)),
  idcard: (value) => isIdCard(text(value)),
  email: (value) => isMissing(value) || /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(text(value)),
  whole: (value) => Number.isInteger(Number(text(value))),
  gt: (value, [limit]) => Number(text(value)) > Number(limit),
  egt: (value, [limit]) => Number(text(value)) >= Number(limit),
  in: (value, allowed) => allowed.includes(text(value)),
  range: (value, [low, high]) => !isMissing(value) && Number(text(value)) >= Number(low) && Number(text(value)) <= Number(high),
  length: (value, [low, high = low]) => length(value) >= Number(low) && length(value) <= Number(high),
  min: (value, [limit]) => length(value) >= Number(limit),
  max: (value, [limit]) => length(value) <= Number(limit),
}

/** The form's validation errors, in the order of the rules. */
export const errorsIn = <Form extends object>(form: Form, fields: readonly FieldRule<Form>[]): Refusal<keyof Form & string>[] =>
  fields.flatMap(({ name, rules }) =>
    Object.entries(rules).flatMap(([rule, text = '']) => {
      const [kind, limits = ''] = rule.split(':') as [RuleName, string?]
      return holds[kind](form[name], limits.split(',')) ? [] : { name, text }
    }),
  )
