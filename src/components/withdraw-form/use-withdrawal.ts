import { computed, reactive, watch } from 'vue'
import type { Withdrawal } from '@/api'
import { listOf, type Loose } from '@/api/values'
import { useDictionary } from '@/composables/use-dictionary'
import { useForm } from '@/composables/use-form'
import { useRecord } from '@/composables/use-record'
import { useReturn } from '@/composables/use-return'
import { useScreen } from '@/composables/use-screen'
import { toast } from '@/platform/dialogs'
import { pause } from '@/platform/tasks'
import { core } from '@/services/core'
import { boundCard, newDraft, termsOf, withdrawalOf, withdrawRefusal, type WithdrawKind } from './withdraw-form'

interface Options {
  /** The balance, if it isn't that of the account's wallet. */
  balance?: () => Loose
  send?: (request: Withdrawal) => Promise<unknown>
}

/** The state of a withdrawal screen: the terms, the bank cards, the form and its submission. */
export function useWithdrawal(
  kind: WithdrawKind,
  { balance, send = (data) => core.post({ url: 'dedozoda.wallet/withdraw_apply', data }) }: Options = {},
) {
  const { back } = useScreen()
  const {
    record: preview,
    hasFailed,
    isOld,
    load,
  } = useRecord(async () => {
    const answer = (await core.ask({ url: 'dedozoda.wallet/withdraw_preview' }))?.data
    // A response without a balance counts as a failure.
    return (balance ?? answer?.available_balance ?? answer?.balance) === undefined ? undefined : answer
  })
  const terms = computed(() => preview.value && termsOf(preview.value, kind, balance?.()))
  void load()
  useReturn(load)

  const cards = useDictionary(async () => {
    const reply = await core.ask({ url: 'dedozoda.bank_card/card_list', loading: false })
    return reply && listOf(reply.data)
  })
  useReturn(() => cards.list.length && cards.load())

  const draft = reactive(newDraft())
  watch(
    () => cards.list,
    (bound, before) => (draft.cardId = boundCard(bound, draft.cardId, before)),
  )

  const { busy, field, submit, whyNot } = useForm(
    draft,
    () => withdrawRefusal(draft, terms.value!, kind),
    async () => {
      if (!(await send(withdrawalOf(draft, kind)))) {
        // After a failure both are loaded again: the terms or the cards may have changed.
        await Promise.all([load(), cards.load()])
        if (isOld.value) preview.value = undefined
        return
      }
      toast('提现申请已提交', { type: 'success' })
      await pause(1200)
      back()
    },
  )
  return reactive({ kind, preview, terms, hasFailed, load, cards, draft, busy, field, submit, whyNot })
}
export type OpenWithdrawal = ReturnType<typeof useWithdrawal>
