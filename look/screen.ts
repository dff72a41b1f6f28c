import { onMounted, provide, type Ref } from 'vue'
import { relaunch, SCREEN, top, type Screen } from '@/platform/screens'

relaunch('pages/user/settings')

/** What stands inside `frame` takes it for a screen. It is none of the open ones, so that no tap leads away from the page. */
export function actAsScreen(frame: Readonly<Ref<HTMLElement | null>>): void {
  const screen: Screen = { ...top()!, foot: document.createElement('div'), layer: document.createElement('div') }
  provide(SCREEN, screen)
  onMounted(() => frame.value!.append(screen.foot, screen.layer))
}
