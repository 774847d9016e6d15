import type { KeyboardEvent } from 'react'
import { isKeyTaken, shouldHandleShortcut } from '@/frontend/components/shortcuts/should-handle-shortcut'
import type { SplatStage } from './splat-stage'

/** Answers the keys that are pressed within the stage, which may lie in a dialog of its own. */
export function useStageKeys({ props, mode, isLed, staging }: SplatStage) {
  const isWorking = (props.active ?? true) && mode === 'direct' && !isLed
  const shortcuts = { 'mod+z': staging.undo, 'mod+shift+z': staging.redo }
  return ({ nativeEvent: event, currentTarget, target }: KeyboardEvent) => {
    if (!isWorking || isKeyTaken(event)) return
    // Open menus lie elsewhere in the page, though they belong to the stage.
    if (!(target instanceof Node && currentTarget.contains(target))) return
    const asked = Object.entries(shortcuts).find(([combo]) =>
      shouldHandleShortcut({ event, combo, singleKeyEnabled: false }),
    )
    if (!asked) return
    event.preventDefault()
    event.stopPropagation()
    asked[1]()
  }
}
