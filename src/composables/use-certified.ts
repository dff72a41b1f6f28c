import { onMounted } from 'vue'
import { requireCertification } from '@/services/enterprise-audit'
import { useDelay } from './use-delay'
import { useScreen } from './use-screen'

/** Guards a screen for certified companies: any other user sees the reason and goes back. Returns whether the user may stay. */
export function useCertified(): boolean {
  const { back } = useScreen()
  const leave = useDelay(back, 100)
  const isCertified = requireCertification()
  onMounted(() => isCertified || leave.restart())
  return isCertified
}
