/*
 * Loads the quick replies for the role in `context`, and adopts the role and the choice of roles
 * that the service answers with. `choose` sets that role and loads again; `current` is derived
 * from both, and is undefined if no context matches.
 */
import { computed, ref, shallowRef } from 'vue'
import type { Sentence, SentenceContext, Takes } from '@/api'
import { listOf } from '@/api/values'
import { defaultSentenceContexts, filterSentenceContexts, isSameContext } from '@/records/sentence-contexts'
import { core } from '@/services/core'
import { globalData } from '@/services/global-data'
import { useLatest } from './use-latest'

type Query = Takes<'dedozoda.sentence'>
type Role = Pick<Query, 'scene' | 'role_type'>

/** The user's quick replies for the chat, by role. With an empty `role`, the service chooses one that fits the conversation. */
export function useSentences(role: Role, conversation?: () => Omit<Query, keyof Role>) {
  const side = globalData.userinfo?.group_id
  const list = shallowRef<Sentence[]>([])
  /** The list may then still have the replies of another role. */
  const hasFailed = ref(false)
  const contexts = shallowRef(defaultSentenceContexts(side))
  const context = shallowRef(role)
  const current = computed(() => contexts.value.find((one) => isSameContext(one, context.value)))
  const begin = useLatest()

  async function load(): Promise<void> {
    const isLatest = begin()
    const { scene, role_type } = context.value
    const asked = { scene, role_type }
    const data = { ...conversation?.(), ...asked }
    const answer = (await core.get({ url: 'dedozoda.sentence', data, loading: !conversation }))?.data
    // An answer to an older choice is dropped, so that it can't undo a newer one.
    if (!isLatest()) return
    hasFailed.value = !answer
    if (!answer) return
    // A plain array brings no contexts, so the role asked for stays selected.
    if (Array.isArray(answer)) return void (list.value = answer)
    list.value = listOf(answer.list)
    context.value = answer.context ?? asked
    contexts.value = filterSentenceContexts(answer.contexts ?? contexts.value, side)
  }
  function choose(next: SentenceContext): Promise<void> {
    // Set before the request, so `current` changes at once, and stays changed if the load fails.
    context.value = next
    return load()
  }
  return { list, hasFailed, contexts, current, load, choose }
}
