import type { Settinginfo } from '../../src/api/index.ts'
import type { Written } from '../written.ts'

/** Platform settings; staff change them on the operator page. */
export const settings: Written<Settinginfo> = {
  personal_realname_force_login: 0,
  enterprise_auth_force_login: 0,
  ai_generation_enabled: 1,
  ai_generation_button_text: 'AI 帮我写',
  member_center_footer: '<p>客服热线 400-000-0000</p>',
  subscribe_templates: {},
  default_user_avatar: 'people/unknown.svg',
  default_male_avatar: 'people/unknown-man.svg',
  default_female_avatar: 'people/unknown-woman.svg',
}
