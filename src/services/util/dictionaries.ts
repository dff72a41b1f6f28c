/** The platform's dictionaries (fixed lists), cached for half an hour. Getters resolve to undefined if the request fails. */
import type { Area, Gives, Id, Named, Takes, Url } from '@/api'
import { listOf } from '@/api/values'
import { getCache, setCache } from '../core/cache'
import { getCurrentCity } from '../core/city'
import { request } from '../core/request'

const LIFETIME = 1800

interface Wanted<U extends Url<'GET'>> {
  url: U
  query?: Takes<U, 'GET'>
  cacheKey: string
  /** False loads the list again and replaces the cached one. */
  useCache?: boolean
  fail?: () => boolean
}

async function getCachedDictionary<U extends Url<'GET'>>({
  url,
  query,
  cacheKey,
  useCache = true,
  fail,
}: Wanted<U>): Promise<Gives<U, 'GET'> | undefined> {
  const kept = useCache ? getCache<Gives<U, 'GET'>>(cacheKey) : undefined
  if (kept) return kept
  const list = (await request({ url, data: query, loading: false, fail }))?.data
  if (!Array.isArray(list)) return
  // An empty list is a fault of the service, and isn't cached.
  if (list.length) setCache(cacheKey, list, LIFETIME)
  return list
}

/** Makes the getter of a list without parameters. */
const list =
  <U extends Url<'GET'>>(url: U, cacheKey: string) =>
  (useCache = true) =>
    getCachedDictionary({ url, cacheKey, useCache })

/** Makes the getter of a list that may contain "any", with an id of 0 or less. `drop` leaves that entry out. */
const options =
  (url: 'dedozoda.common/work_experience' | 'dedozoda.common/education_levels', cacheKey: string) =>
  async (drop = false, useCache = true): Promise<Named[] | undefined> => {
    const entries = await getCachedDictionary({ url, cacheKey, useCache })
    const any = drop && entries?.find(({ id }) => Number(id) <= 0)
    return any ? entries?.filter((entry) => entry !== any) : entries
  }

export const getBenefits = list('dedozoda.common/benefits', 'benefit_list')
export const getCompanyTypes = list('dedozoda.common/company_properties', 'company_types')
export const getCompanyScales = list('dedozoda.common/company_scales', 'company_scales')
export const getIndustryCategories = list('dedozoda.common/industry_categories', 'industry_categories')
export const getWorkStates = list('dedozoda.common/work_states', 'work_states')
export const getJobInformTypes = list('dedozoda.common/job_inform_types', 'job_inform_types')
export const getResumePersonalTags = list('dedozoda.common/resume_personal_tags', 'resume_personal_tags')
export const getSkillLevels = list('dedozoda.common/skill_levels', 'skill_levels')
export const getSkillNames = list('dedozoda.common/skill_names', 'skill_names')
export const getCities = list('dedozoda.common/province_city', 'province_city')
export const getAllCities = list('dedozoda.common/cities', 'cities')
export const getCommentTags = list('dedozoda.common/comment_tags', 'comment_tags')
export const getTrainCategory = list('dedozoda.common/train_category', 'train_category')
export const getTrainMajor = list('dedozoda.common/train_major', 'train_major')
export const getTrainLevel = list('dedozoda.common/train_level', 'train_level')
export const getTaskCategory = list('dedozoda.common/task_category', 'task_category')
export const getTaskProperties = list('dedozoda.common/task_properties', 'tast_properties')

export const getWorkExperienceOptions = options('dedozoda.common/work_experience', 'work_experience_options')
export const getEducationLevels = options('dedozoda.common/education_levels', 'education_levels')

const getTree = list('dedozoda.common/area_tree', 'areas_tree')
/** The service may send the sub-areas as `children` instead of `childlist`. */
const withChildlist = ({ children, childlist, ...area }: Area & { children?: Area[] }): Area => ({
  ...area,
  childlist: listOf(children?.length ? children : childlist).map(withChildlist),
})
export const getAreasTree = async (useCache = true) => (await getTree(useCache))?.map(withChildlist)

/** Loaded each time, not from the cache. */
export const getJobCategories = () =>
  getCachedDictionary({ url: 'dedozoda.common/job_categories', cacheKey: 'job_categories', useCache: false })

/** The districts of a city, by default of the current one. */
export function getAreas(city?: Id | null, useCache = true) {
  const city_id = city || getCurrentCity().id
  return getCachedDictionary({
    url: 'dedozoda.common/districts_with',
    query: { city_id },
    cacheKey: `districts_with_${city_id}`,
    useCache,
    fail: () => false,
  })
}

export const getSalaryOptions = (type: 1 | 2 | 3, useCache = true) =>
  getCachedDictionary({
    url: 'dedozoda.common/salary/type/:type',
    query: { type },
    cacheKey: `salary_options_type_${type}`,
    useCache,
  })
