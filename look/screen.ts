import { onMounted, provide, type Ref } from 'vue'
import { relaunch, SCREEN, top, type Screen } from '@/platform/screens'

relaunch('pages/user/settings')

/** Provides components inside `frame` with a screen of their own. It isn't on the stack, so taps can't navigate away from the page. */
export function actAsScreen(frame: Readonly<Ref<HTMLElement | null>>): void {
  const screen: Screen = { ...top()!, foot: document.createElement('div'), layer: document.createElement('div') }
  provide(SCREEN, screen)
  onMounted(() => frame.value!.append(screen.foot, screen.layer))
}
