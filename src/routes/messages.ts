/** Conversations and notices. */
export interface Messages {
  'pagesA/notice_list': { query: { type: 'personal' | 'system' | 'activity'; group_id?: number } }
}
