/*
 * Lists the caller's own trainings, shaped for display and paged.
 */
import { shownTraining, trainingsOf } from '../records/trainings.ts'
import { answer, page } from '../service.ts'

answer('GET', 'dedozoda.train/my_train', (query, { me }) => page(trainingsOf(me).map(shownTraining), query))
