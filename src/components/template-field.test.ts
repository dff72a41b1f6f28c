/*
 * Checks that the template field says it is loading until the record is decided, and only then
 * that there are no templates.
 */
import { expect, test } from 'vitest'
import { createApp, h, nextTick, reactive } from 'vue'
import { relaunch, SCREEN, top } from '@/platform/screens'
import type { Choices } from '@/records/choices'
import TemplateField from './template-field.vue'

test('that there is no template is said once it is known', async () => {
  relaunch('pages/public/index')
  const templates = reactive<Choices<never>>({ list: [], hasFailed: undefined, load() {} })
  const page = document.createElement('div')
  const app = createApp(() => h(TemplateField, { templates, modelValue: 0 }))
  app.provide(SCREEN, top()!).mount(page)
  expect(page.textContent).toContain('正在加载...')
  Object.assign(templates, { hasFailed: false })
  // The record changes synchronously, so one tick is enough for the new text to be rendered.
  await nextTick()
  expect(page.textContent).toContain('暂无可用模板')
})
