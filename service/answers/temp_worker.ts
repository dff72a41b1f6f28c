import { answer } from '../service.ts'

answer('POST', 'dedozoda.temp_worker/my_records', () => ({ list: [] }))
