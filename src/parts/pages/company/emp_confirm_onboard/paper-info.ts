import type { Employment } from '@/api'
import { calcEndDateByMonths, todayDate } from '@/records/dates'
import { isDispatched } from '@/records/employment'

export type PaperInfo = Record<'title' | 'contract_no' | 'start_date' | 'end_date', string>

/** Fills in what the company has left empty. The default term is one year. */
export function withDefaults(info: PaperInfo, employment: Employment): PaperInfo {
  const base = info.start_date || employment.entry_date_text || employment.entry_date || todayDate()
  return {
    title: info.title || (isDispatched(employment) ? '派遣工-劳动合同' : '劳动合同'),
    contract_no: info.contract_no,
    start_date: info.start_date || base,
    end_date: info.end_date || calcEndDateByMonths(base, 12) || base,
  }
}
