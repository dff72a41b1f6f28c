/*
 * Draws August 2026 with a few awkward shifts and reads back the text, colour and position of the
 * day cells.
 */
import { createApp, h } from 'vue'
import { expect, test, vi } from 'vitest'
import MonthGrid from './month-grid.vue'

test('each day of a month stands below its weekday, with its shift or as a day off', () => {
  // Stands in for the browser's colour check: here only values that start with `#` count as
  // colours.
  vi.stubGlobal('CSS', { supports: (_: string, color: string) => color.startsWith('#') })
  // The later of two shifts on a day wins. A shift without a name is shown as `班`, and a refused
  // colour gives way to `#409eff`. The id 0 means a day off.
  const shifts = [
    { date: '2026-08-01', id: 1, name: '早班' },
    { date: '2026-08-01', id: '2', name: '晚班', color: '#f00' },
    { date: '2026-08-02', id: 3, name: '', color: 'url(x)' },
    { date: '2026-08-31', id: 0, name: '早班' },
  ]
  const place = document.createElement('div')
  createApp(() => h(MonthGrid, { month: '2026-08', shifts })).mount(place)
  // The first seven entries are the weekday headings. 1 August 2026 is a Saturday, hence column 7
  // in a week that starts on Sunday.
  const cells = [...place.querySelectorAll('li')].slice(7)
  const seen = (day: number) => [cells[day - 1]!.textContent, cells[day - 1]!.querySelector('small')!.getAttribute('style')]
  expect([cells.length, cells[0]!.style.gridColumnStart]).toEqual([31, '7'])
  expect([1, 2, 3, 31].map(seen)).toEqual([
    ['1 晚班', '--shift: #f00;'],
    ['2 班', '--shift: #409eff;'],
    ['3 休', null],
    ['31 休', null],
  ])
})
