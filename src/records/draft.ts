/** The first `max` letters of a text, as fields count them. A sign that two of them make up is never halved. */
export const cutText = (text: string, max: number): string => text.slice(0, max).replace(/[\uD800-\uDBFF]$/, '')
