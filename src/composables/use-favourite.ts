import type { Ref } from 'vue'
import type { Reply, Switch } from '@/api'
import { isOn } from '@/api/values'
import { toast } from '@/platform/dialogs'
import { core } from '@/services/core'
import { useSubmit } from './use-submit'

interface Mark {
  is_fav?: Switch
}
type Marking = Promise<Reply<{ is_fav: Switch }> | undefined>

/** The service only switches, and may have done so already, while its answer was lost: then it is asked once more. */
export async function markAs(wanted: boolean, send: () => Marking): Marking {
  const reply = await send()
  return reply && isOn(reply.data.is_fav, wanted) !== wanted ? send() : reply
}

/**
 * The mark by which a person keeps a record. It changes with the tap, and back when the service has not taken it; `send` passes `fail`
 * on to its request.
 */
export function useFavourite(record: Ref<Mark | undefined>, send: (fail: () => false) => Marking) {
  const fail = () => {
    toast('收藏失败')
    return false as const
  }
  const { submit } = useSubmit(async () => {
    const mark = record.value
    if (!mark || !core.requireUserLogin()) return
    const before = mark.is_fav
    const wanted = !isOn(before)
    mark.is_fav = wanted
    const reply = await markAs(wanted, () => send(fail))
    mark.is_fav = reply ? reply.data.is_fav : before
  })
  return () => submit()
}
