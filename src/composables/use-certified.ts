import { onMounted } from 'vue'
import { isAdmitted } from '@/services/enterprise-audit'
import { useDelay } from './use-delay'
import { useScreen } from './use-screen'

/** For screens of certified companies: any other is told why it can't use them, and is back where it was. Answers whether it may. */
export function useCertified(): boolean {
  const { back } = useScreen()
  const leave = useDelay(back, 100)
  const isCertified = isAdmitted()
  onMounted(() => isCertified || leave.restart())
  return isCertified
}
