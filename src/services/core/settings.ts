/** The service's settings for the client: `globalData.settinginfo`. */
import type { Settinginfo } from '@/api'
import { globalData } from '../global-data'
import { setCache } from './cache'

const WEEK = 604800

export function setSettingInfo(settings: Settinginfo | null | undefined): void {
  globalData.settinginfo = settings ?? {}
  setCache('settinginfo', globalData.settinginfo, WEEK)
}

/** The setting at a dotted path. The fallback replaces a missing or null one, but not 0 or ''. */
export function getSettingInfo(): Settinginfo
export function getSettingInfo<T>(path: string, fallback: T): T
export function getSettingInfo(path: string): unknown
export function getSettingInfo(path = '', fallback: unknown = ''): unknown {
  let value: unknown = globalData.settinginfo
  if (!path) return value
  for (const step of path.split('.')) {
    value = typeof value === 'object' ? (value as Record<string, unknown> | null)?.[step] : undefined
    if (value == null) return fallback
  }
  return value
}
