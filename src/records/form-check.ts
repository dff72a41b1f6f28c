/** The rules by which a form is checked before it is sent. */
import { text } from '@/api/values'

/** Why a form can't be sent yet, and the field that it is about, if it is about one. */
export interface Refusal<Name extends string = string> {
  name?: Name
  text: string
}

/** A rule's name, and its limits. */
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
  /** What each says when it is broken. */
  rules: { [rule in Rule]?: string }
}
type RuleFor<Name extends string> = FieldRule<Record<Name, unknown>>

/** Something must be typed. */
export const typed = <Name extends string>(name: Name, text: string): RuleFor<Name> => ({ name, rules: { require: text } })
/** An amount of money must be typed. */
export const priced = <Name extends string>(name: Name, text: string): RuleFor<Name> => ({
  name,
  rules: { require: text, 'egt:0': text },
})
/** Nothing has to be typed, but what is must be a number: `1,000` only begins like one. */
export const unsigned = <Name extends string>(name: Name): RuleFor<Name> => ({
  name,
  rules: { 'egt:0': '请填写不小于 0 的数字' },
})
/** So many must be named: a whole number above 0. */
export const counted = <Name extends string>(name: Name, text: string): RuleFor<Name> => ({
  name,
  rules: { whole: text, 'gt:0': text },
})
/** Something must be chosen; 0 stands for nothing. */
export const chosen = <Name extends string>(name: Name, text: string): RuleFor<Name> => ({ name, rules: { 'gt:0': text } })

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

/** What is wrong with the form, in the order of the rules. */
export const errorsIn = <Form extends object>(form: Form, fields: readonly FieldRule<Form>[]): Refusal<keyof Form & string>[] =>
  fields.flatMap(({ name, rules }) =>
    Object.entries(rules).flatMap(([rule, text = '']) => {
      const [kind, limits = ''] = rule.split(':') as [RuleName, string?]
      return holds[kind](form[name], limits.split(',')) ? [] : { name, text }
    }),
  )
