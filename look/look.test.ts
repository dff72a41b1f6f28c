/*
 * Keeps the catalogue complete by comparing the names on its examples with the classes and
 * components read from the source files, then mounts the whole board once.
 */
import { expect, test, vi } from 'vitest'
import { createApp } from 'vue'
import Board from './board.vue'
import { classes, components, lines, pieces } from './sources'

const named = pieces.flatMap(({ names }) => names)

test('the catalogue has an example of every CSS class, and of no class that does not exist', () => {
  // Duplicates count: `classes` has each name once, so a class named by two examples fails too.
  expect(named.filter((name) => name.startsWith('.')).sort()).toEqual(classes.sort())
})

test('the catalogue has an example and a description of every kit component', () => {
  expect(components.filter((name) => !named.includes(name) || !lines.get(name))).toEqual([])
})

test('each example contains the components and classes that it is named after, and renders without a warning', () => {
  // Turns `.card` into `card` and `name()` into `name`, as markup contains neither form.
  const bare = (name: string) => name.replace(/^\.|\(\)$/g, '')
  expect(pieces.flatMap(({ names, markup }) => names.filter((name) => !markup.includes(bare(name))))).toEqual([])
  const warn = vi.spyOn(console, 'warn')
  createApp(Board).mount(document.body)
  expect(document.querySelectorAll('.piece')).toHaveLength(pieces.length)
  expect(warn).not.toHaveBeenCalled()
})
