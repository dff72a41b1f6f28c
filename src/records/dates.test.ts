import { expect, test } from 'vitest'
import { formatDatetime } from './dates'

const time = new Date(2024, 2, 5, 8, 7, 9)
test.each([
  [time, 'mm-dd hh:ii', '03-05 08:07'],
  [time, 'yyyy年m月d日', '2024年3月5日'],
  [time, 'yy/q s S', '24/1 9 0'],
  [time.getTime(), 'yyyy-mm-dd', '2024-03-05'],
  [String(time.getTime() / 1000), 'hh:ii', '08:07'],
  ['2024-03-05 08:07', 'd hh', '5 08'],
  [time, undefined, '2024-03-05 08:07'],
  [0, 'yyyy', ''],
  [null, 'yyyy', ''],
  ['0', 'yyyy', ''],
  ['0000-00-00 00:00:00', 'yyyy', ''],
])('%s as "%s"', (value, format, text) => expect(formatDatetime(value, format)).toBe(text))
