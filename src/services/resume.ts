/** Saves and deletes parts of the user's resume, and announces its new completion to the screens that show it. */
import type { Id, ListedModule, ModuleAnswer, Reply, SavedModule } from '@/api'
import { whole } from '@/api/values'
import { core } from './core'
import { Events, events } from './events'

function tell(reply?: Reply<ModuleAnswer>): Reply<ModuleAnswer> | undefined {
  const percent = reply?.data.complete_percent
  if (percent != null) events.emit(Events.UcenterInfoCompleteChange, whole(percent))
  return reply
}

export const saveModule = async (data: SavedModule) => tell(await core.post({ url: 'dedozoda.user/save_module', data }))

export const deleteModule = async (module: ListedModule, id: Id) =>
  tell(await core.post({ url: 'dedozoda.user/del_module', data: { module, id } }))
