/** Chen has referred three members, and one of them has referred another. */
import { daysAgo } from '../records/clock.ts'
import { refer, rewardFor } from '../records/referrals.ts'
import { chen, person } from './cast.ts'

for (const [i, name] of ['马红梅', '高峰', '何静'].entries()) daysAgo(60 - i * 12, () => refer(person(name), String(chen.id)))
daysAgo(20, () => refer(person('赵敏'), String(person('马红梅').id)))
daysAgo(30, () => rewardFor(person('马红梅')))
