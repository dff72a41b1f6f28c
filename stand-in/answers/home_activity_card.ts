/*
 * Serves two fixed cards, open to guests, each with a picture, a text and the page that it leads
 * to.
 */
import { answer } from '../service.ts'

answer('GET open', 'dedozoda.home_activity_card/lists', () => [
  {
    id: 1,
    card_key: 'skills_training',
    image: 'tiles/training.svg',
    title: '技能培训',
    description: '免费学，有补贴',
    url: '/pages/user/skills_train',
  },
  {
    id: 2,
    card_key: 'service',
    image: 'tiles/volunteering.svg',
    title: '志愿活动',
    description: '一起做点好事',
    url: '/pages/user/volunteer_activities',
  },
])
