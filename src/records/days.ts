import type { Viewed } from '@/api'
import { text } from '@/api/values'
import { formatDatetime } from './dates'
import { groupBy } from './lists'

/** What was looked at, under the day of the last look; the days in the order in which they first occur. */
export const byDay = <Row>(rows: readonly Viewed<Row>[]): Map<string, Viewed<Row>[]> =>
  groupBy(rows, ({ view_time }) => formatDatetime(text(view_time), 'yyyy年m月d日'))
