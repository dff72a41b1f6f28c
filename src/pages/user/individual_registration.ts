/*
 * Prepares the registration form of a gig worker and turns its contents into a prompt. The blank
 * profile is the base: it fixes which fields exist and whether they are numbers or text, and saved
 * values, then verified ones, are laid over it. The same profile later supplies the facts for the
 * prompt, which is refused until the four necessary ones are there.
 */
import type { AuthInfo, GigProfile, Named, OwnGigProfile } from '@/api'
import { byId, text, whole } from '@/api/values'
import { aboveZero, requiredField, type FieldRule } from '@/records/form-check'

/**
 * The type of a default matters, because `profileOf` converts saved values to it. A new object per
 * call keeps forms from sharing state.
 */
export const newProfile = (): GigProfile => ({
  username: '',
  gender: 0,
  mobile: '',
  idcard: '',
  province_id: 0,
  city_id: 0,
  district_id: 0,
  address: '',
  fav_district_id: 0,
  category_id: 0,
  fav_salary: '',
  education_id: 0,
  properties_id: 0,
  is_train: 0,
  work_experience_id: 0,
  summary: '',
})

/**
 * Saved fields outside the blank profile, such as `id`, are not carried into the form.
 */
const keys = Object.keys(newProfile()) as (keyof GigProfile)[]
/** The saved profile, its empty fields filled from the real-name verification; the district only if nothing was saved. */
export function profileOf(saved: OwnGigProfile, info?: AuthInfo['info']): GigProfile {
  const profile: Record<string, string | number> = { ...newProfile() }
  for (const key of keys) {
    const value = saved[key]
    // Null keeps the default, whereas a saved 0 or '' is copied and then counts as empty below.
    if (value != null) profile[key] = typeof profile[key] === 'number' ? whole(value) : text(value)
  }
  const { realname, gender, phone, id_card, address, province_id, city_id, district_id } = info ?? {}
  profile.username ||= text(realname)
  profile.gender ||= whole(gender)
  profile.mobile ||= text(phone)
  profile.idcard ||= text(id_card)
  profile.address ||= text(address)
  // The three ids are set together, so that the district is not combined with a province and city
  // from elsewhere.
  if (!saved.id && !profile.district_id && whole(district_id))
    Object.assign(profile, { province_id: whole(province_id), city_id: whole(city_id), district_id: whole(district_id) })
  return profile as unknown as GigProfile
}

/**
 * 0 stands for "nothing chosen" in the numeric fields, hence `aboveZero` instead of a plain
 * required check.
 */
export const rules: FieldRule<GigProfile>[] = [
  requiredField('username', '请填写姓名'),
  aboveZero('gender', '请选择性别'),
  { name: 'mobile', rules: { require: '请填写手机号', mobile: '请填写正确的手机号' } },
  requiredField('idcard', '请填写身份证号'),
  aboveZero('district_id', '请选择所在区县'),
  requiredField('address', '请填写详细地址'),
  aboveZero('fav_district_id', '请选择工作区域'),
  aboveZero('category_id', '请选择从事工种'),
]

interface Lists {
  categories: readonly Named[]
  education: readonly Named[]
  experience: readonly Named[]
}
/** The prompt for a generated self-description, or a message that names the first missing fact. */
export function promptFor(profile: GigProfile, lists: Lists): { missing: string } | { message: string } {
  const { username, gender, category_id, fav_district_id, fav_salary, education_id, work_experience_id } = profile
  // The chain stops at the first gap, so the user is told of one fact at a time, in this order.
  const missing =
    (!username && '请先填写姓名') ||
    (!gender && '请先选择性别') ||
    (!whole(category_id) && '请先选择从事工种') ||
    (!whole(fav_district_id) && '请先选择工作区域')
  if (missing) return { missing }
  // An id without a match, such as 0, gives undefined, and the fact is dropped further down.
  const named = (list: readonly Named[], id: unknown) => byId(list, text(id))?.name
  // The comparison with 1 is strict and relies on `profileOf` having made the gender a number; 0
  // was turned away above.
  const facts = [
    ['姓名', username],
    ['性别', gender === 1 ? '男' : '女'],
    ['从事工种', named(lists.categories, category_id)],
    ['期望工价', fav_salary],
    ['学历', named(lists.education, education_id)],
    ['工作年限', named(lists.experience, work_experience_id)],
  ]
  // Facts without a value vanish with their label, so the prompt has no blank lines for them.
  const known = facts.flatMap(([name, value]) => (value ? `${name}：${value}` : []))
  const ask = '请根据以下零工求职者信息，生成一段简洁的自我描述（不超过100字，第一人称，突出工作态度和能力）：'
  return { message: `${ask}\n\n${known.join('\n')}` }
}
