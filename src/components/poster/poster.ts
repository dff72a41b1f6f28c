/*
 * Describes a job poster of 582 by 858 as a list of layers and draws nothing itself. Positions are
 * fixed, so a missing text, benefit or QR code doesn't move the rest. The background comes first
 * and each chip's box precedes its name, as a painter that works in list order needs.
 */
import type { PosterData } from '@/api'
import { listOf, text } from '@/api/values'
import type { Layer, Painting } from '@/platform/painter'

/** The job's benefits, three in a row and two rows: a third row would cover the QR code. */
const CHIPS = { width: 135, height: 50, gap: 20, inRow: 3, most: 6 }

/** The layers of a job's poster; `background` and `code` are pictures. */
export function jobPoster(data: PosterData, background: string, code: string | undefined, theme: string): Painting {
  // The column runs from 40 to 542, which leaves the same margin of 40 on the right.
  const [x, width] = [40, 502]
  const line = (y: number, height: number, size: number, color: string, said?: string): Layer => ({
    x,
    y,
    width,
    height,
    size,
    color,
    text: text(said),
  })
  const chips = listOf(data.benefits)
    .slice(0, CHIPS.most)
    .flatMap(({ name }, i): Layer[] => {
      // The fifth chip (`i` = 4) is second in the second row: x = 40 + 155 = 195, y = 424 + 70 =
      // 494.
      const place = {
        x: x + (i % CHIPS.inRow) * (CHIPS.width + CHIPS.gap),
        y: 424 + Math.floor(i / CHIPS.inRow) * (CHIPS.height + CHIPS.gap),
        width: CHIPS.width,
        height: CHIPS.height,
      }
      return [
        { ...place, round: 4, color: theme },
        { ...place, text: text(name), color: '#fff', size: 24, align: 'center' },
      ]
    })
  // Starts at 250, 16 to the right of the QR code, and still ends at 542.
  const beside = { x: x + 210, width: width - 210, height: 40, size: 28, color: '#333333' }
  return {
    width: 582,
    height: 858,
    name: 'job.png',
    layers: [
      { x: 0, y: 0, width: 582, height: 858, picture: background },
      line(75, 33, 24, '#333333', data.text4),
      { x, y: 118, width: 76, height: 7, color: theme },
      { ...line(170, 75, 54, '#333333', data.text1), bold: true },
      { ...line(255, 71, 51, theme, data.text3), bold: true },
      line(341, 33, 24, '#666666', data.text2),
      ...chips,
      ...(code ? [{ x, y: 594, width: 194, height: 194, picture: code }] : []),
      { ...beside, y: 686, text: '长按扫描二维码' },
      { ...beside, y: 736, text: '查看工作详情' },
    ],
  }
}
