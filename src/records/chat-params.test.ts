/*
 * Round-trips chat parameters through the query text, plain or percent-encoded; unreadable text
 * gives an empty object.
 */
import { expect, test } from 'vitest'
import { chatQuery, readChatParams } from './chat-params'

/**
 * Decoding once too often would turn `%41` into `A`.
 */
const params = { receive_user_id: 7, to_username: '100%41 “云仓”' }
const { param } = chatQuery(params)

test.each([
  [param, params],
  [encodeURIComponent(param), params],
  [undefined, {}],
  ['null', {}],
  ['%7B', {}],
  ['%', {}],
])('the chat reads its parameters from %s', (text, expected) => expect(readChatParams(text)).toEqual(expected))
