import { whole } from '@/api/values'
import { core } from '@/services/core'

export const areDraftsOn = (): boolean => whole(core.getSettingInfo('ai_generation_enabled', 0)) === 1

/** The first `max` letters of a text, as fields count them. A sign that two of them make up is never halved. */
export const cutText = (text: string, max: number): string => text.slice(0, max).replace(/[\uD800-\uDBFF]$/, '')

/** Stands with the text for which drafts are offered. */
export const draftNote = (step: '保存' | '发布') => (areDraftsOn() ? `快捷生成内容由AI辅助生成，请核实后${step}` : undefined)
