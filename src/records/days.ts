import type { Viewed } from '@/api'
import { text } from '@/api/values'
import { formatDatetime } from './dates'
import { groupBy } from './lists'

/** Groups a viewing history by day; the days keep the order of the rows. */
export const byDay = <Row>(rows: readonly Viewed<Row>[]): Map<string, Viewed<Row>[]> =>
  groupBy(rows, ({ view_time }) => formatDatetime(text(view_time), 'yyyy年m月d日'))
