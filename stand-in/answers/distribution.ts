/*
 * Answers the referral screens: team sizes, commissions received and the members themselves.
 * Membership comes from teamOf for the first level and furtherTeamOf for the second, and earnedBy
 * links a member to what the caller earned through them.
 */
import { dateText } from '../records/clock.ts'
import { commissions, earnedBy, furtherTeamOf, teamOf } from '../records/referrals.ts'
import { balanceText, totalOf } from '../records/wallets.ts'
import { answer, page } from '../service.ts'

answer('GET', 'dedozoda.distribution/recom_init', (_, { me }) => {
  const [first, second] = [teamOf(me), furtherTeamOf(me)]
  // none_num covers the first level only: with five direct members, two of whom have brought a
  // commission, it is 3.
  return {
    total_num: first.length + second.length,
    first_num: first.length,
    second_num: second.length,
    none_num: first.filter(({ member }) => !earnedBy(me, member).length).length,
    tamsiuser: { money: balanceText(me, 'commission') },
    introduce:
      '1. 好友通过您的海报注册，即成为您的团队成员。\n2. 好友首次入职后，您获得 36.50 元佣金。\n3. 佣金由平台每月核对后发放。',
  }
})
answer('GET', 'dedozoda.distribution/commission', (query, { me }) =>
  page(
    commissions
      .filter(({ to }) => to === me)
      .map(({ id, about: { nickname, mobile }, amount, memo, createtime }) => ({
        id,
        user: { nickname, mobile },
        is_recommend: 0,
        is_commission: 1,
        money_log: { memo },
        bindtime: createtime,
        money: amount,
      })),
    query,
  ),
)
// Only tab "1" shows the direct team; any other value, or none, shows the second level.
answer('GET', 'dedozoda.distribution/myteam', ({ tab, ...query }, { me }) =>
  page(
    (tab === '1' ? teamOf(me) : furtherTeamOf(me)).map(({ id, member, createtime }) => ({
      id,
      user: { avatar: member.avatar, nickname: member.nickname },
      to_money: totalOf(earnedBy(me, member)),
      bindtime_text: dateText(createtime),
    })),
    query,
  ),
)
