/*
 * Lists, saves and deletes a person's sentences, which are grouped by a context made from scene
 * and role type.
 */
import { contextOf, contextsOf, deleteSentence, sentencesFor, writeSentence } from '../records/sentences.ts'
import { answer } from '../service.ts'

/** The default scene is `task` if the request names a task, else `recruit`. */
answer('GET', 'dedozoda.sentence', ({ scene, role_type, task_id }, { me }) => {
  const context = contextOf(me, scene || (Number(task_id) ? 'task' : 'recruit'), role_type)
  // A sentence without an owner is listed with `user_id` 0.
  const list = sentencesFor(me, context).map(({ id, owner, name }) => ({ id, user_id: owner?.id ?? 0, name }))
  return { list, context, contexts: contextsOf(me) }
})
answer('POST', 'dedozoda.sentence/add_sentence', ({ sentence_id, content, scene, role_type }, { me }) =>
  writeSentence(me, sentence_id, contextOf(me, scene, role_type), content),
)
answer('POST', 'dedozoda.sentence/del_sentence', ({ sentence_id }, { me }) => deleteSentence(me, sentence_id))
