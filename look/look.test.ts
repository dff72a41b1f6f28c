import { expect, test, vi } from 'vitest'
import { createApp } from 'vue'
import Board from './board.vue'
import { classes, components, lines, pieces } from './sources'

const named = pieces.flatMap(({ names }) => names)

test('every class of the stylesheets is on the page under its name, and none that is gone', () => {
  expect(named.filter((name) => name.startsWith('.')).sort()).toEqual(classes.sort())
})

test('every component of the kit is on the page under its name, and says what it is for', () => {
  expect(components.filter((name) => !named.includes(name) || !lines.get(name))).toEqual([])
})

test('what has a name is drawn below it, without a warning', () => {
  const bare = (name: string) => name.replace(/^\.|\(\)$/g, '')
  expect(pieces.flatMap(({ names, markup }) => names.filter((name) => !markup.includes(bare(name))))).toEqual([])
  const warn = vi.spyOn(console, 'warn')
  createApp(Board).mount(document.body)
  expect(document.querySelectorAll('.piece')).toHaveLength(pieces.length)
  expect(warn).not.toHaveBeenCalled()
})
