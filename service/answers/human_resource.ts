/*
 * Gives a fixed answer, `is_passed: 0`, whatever the caller sends.
 */
import { answer } from '../service.ts'

answer('POST', 'dedozoda.human_resource/agent_my_status', () => ({ is_passed: 0 }))
