/*
 * Mounts the filter bar and the template field on a reactive record of choices and checks what the
 * page says while that record has failed, has loaded or is still undecided. Each test keeps hold
 * of the record and lets its state change after mounting, so the components must react to it
 * rather than read it once. Texts are looked up in the whole document body.
 */
import { afterEach, expect, test } from 'vitest'
import { createApp, h, reactive, type Component } from 'vue'
import { relaunch, SCREEN, top } from '@/platform/screens'
import type { Choices } from '@/records/choices'
import FilterBar from './filter-bar.vue'
import TemplateField from './template-field.vue'

afterEach(() => void (document.body.textContent = ''))

/**
 * Takes the first button whose text contains the given one; if there is none, the click throws and
 * the test fails.
 */
const tap = (text: string) =>
  [...document.querySelectorAll('button')].find((button) => button.textContent?.includes(text))!.click()
const shown = () => document.body.textContent

test.each<[string, Component, (items: object) => object, opens: string]>([
  ['a panel of filters', FilterBar as Component, filters, '学历'],
  ['the templates of a contract', TemplateField, (templates) => ({ templates, modelValue: 0 }), '请选择合同模板'],
])('%s: options that have failed to load are loaded again by a tap', async (_, component, propsFor, opens) => {
  relaunch('pages/public/index')
  const items = reactive({
    list: [] as object[],
    hasFailed: true,
    // Assigns through the reactive `items`, not the raw object, so that the mounted app renders
    // again.
    load: () => void Object.assign(items, { list: [{ id: 1, name: '本科' }], hasFailed: false }),
  })
  const place = document.createElement('div')
  document.body.append(place, top()!.layer)
  createApp(() => h(component, propsFor(items)))
    .provide(SCREEN, top()!)
    .mount(place)
  tap(opens)
  await expect.poll(() => shown()).toContain('加载失败，点击重试')
  tap('加载失败，点击重试')
  await expect.poll(() => shown()).toContain('本科')
  expect(shown()).not.toContain('加载失败')
})

test('the message that there are no templates appears only after they have loaded', async () => {
  relaunch('pages/public/index')
  // With `hasFailed` undefined the empty list means "not known yet"; only false makes it a real
  // result.
  const templates = reactive<Choices<never>>({ list: [], hasFailed: undefined, load() {} })
  const place = document.createElement('div')
  document.body.append(place)
  createApp(() => h(TemplateField, { templates, modelValue: 0 }))
    .provide(SCREEN, top()!)
    .mount(place)
  expect(shown()).toContain('请选择合同模板')
  expect(shown()).not.toContain('暂无可用模板')
  Object.assign(templates, { hasFailed: false })
  await expect.poll(() => shown()).toContain('暂无可用模板')
})

const browser = reactive({ query: {}, showFilter: false })
/**
 * Runs inside the render function, so reading `list` here makes a reload reach the panels.
 */
function filters(from: object) {
  const { list } = from as { list: object[] }
  return { browser, panels: [{ title: '学历', groups: [{ title: '学历要求', key: 'level', options: list }], from: [from] }] }
}
