import { whole } from '@/api/values'
import { core } from '@/services/core'

export const areDraftsOn = (): boolean => whole(core.getSettingInfo('ai_generation_enabled', 0)) === 1

/**
 * The first `max` characters of a text, counted in UTF-16 units as `maxlength` does. An emoji, which takes two, is never cut in
 * half.
 */
export const cutText = (text: string, max: number): string => text.slice(0, max).replace(/[\uD800-\uDBFF]$/, '')

/** The hint at a text field that offers AI drafts; undefined if these are switched off. */
export const draftNote = (step: '保存' | '发布') => (areDraftsOn() ? `快捷生成内容由AI辅助生成，请核实后${step}` : undefined)
