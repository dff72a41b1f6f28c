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

/**
 * Marks a record as favourite, or removes the mark. The service can only toggle: if an earlier response was lost, the first request
 * toggles the wrong way, and a second one corrects that.
 */
export async function setFavourite(wanted: boolean, send: () => Marking): Marking {
  const reply = await send()
  return reply && isOn(reply.data.is_fav, wanted) !== wanted ? send() : reply
}

/**
 * Toggles the user's favourite mark on a record. The mark changes at once, and back if the request fails; `send` must pass `fail` on
 * to its request.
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
    const reply = await setFavourite(wanted, () => send(fail))
    mark.is_fav = reply ? reply.data.is_fav : before
  })
  return () => submit()
}
