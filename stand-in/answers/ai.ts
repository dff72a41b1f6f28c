import { answer } from '../service.ts'

/** Chooses the text by the facts in the prompt: former work, a job to describe, or a resume. Without them it is empty. */
answer('ASK', 'dedozoda.ai/chat', ({ message }) => {
  const fact = (name: string) => new RegExp(`${name}：(.+)`).exec(message)?.[1]
  const work = /职位“(.+?)”/.exec(message)?.[1]
  if (work)
    return {
      reply: `负责${work}的日常工作，按照流程和标准完成当班任务，认真做好交接与记录；熟悉岗位所用的设备和工具，工作前检查，工作后整理，发现问题及时上报并配合处理；与班组同事和其他部门保持良好沟通，高峰时段主动补位，保证工作按时完成；遵守安全规定和公司制度，重视质量与细节；能够带领新同事熟悉环境和操作要点，并不断总结经验、改进方法，得到了主管和同事的认可。`,
    }
  const wanted = fact('岗位名称') ?? fact('需求标题')
  if (wanted)
    return {
      reply: `岗位职责：负责${wanted}的日常工作，按时保质完成当天任务，遵守安全规定。任职要求：身体健康，踏实认真，服从安排，有相关经验者优先。`,
    }
  const about = fact('求职意向') ?? fact('专业技能') ?? fact('从事工种')
  if (!about) return { reply: '' }
  const years = fact('工作经验')
  return {
    reply: `我${years ? `有${years}的工作经验，` : ''}熟悉${about}方面的工作，做事踏实认真，责任心强，学习新东西快。与人沟通耐心，能吃苦，也乐于和团队一起把事情做好。希望找到一份稳定的工作，长期发展。`,
  }
})
