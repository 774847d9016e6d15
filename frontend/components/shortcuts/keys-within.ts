import type { KeyboardEvent } from 'react'
import { isKeyTaken, shouldHandleShortcut } from './should-handle-shortcut'

/** Answers the keys that are pressed within an editor, which may lie in a dialog of its own. */
export const keysWithin =
  (shortcuts: Record<string, () => void>, singleKeyEnabled = false) =>
  ({ nativeEvent: event, currentTarget, target }: KeyboardEvent) => {
    // Open menus and dialogs lie elsewhere in the page, though they belong to the editor.
    if (isKeyTaken(event) || !(target instanceof Node && currentTarget.contains(target))) return
    const asked = Object.entries(shortcuts).find(([combo]) =>
      shouldHandleShortcut({ event, combo, singleKeyEnabled }),
    )
    if (!asked) return
    event.preventDefault()
    event.stopPropagation()
    asked[1]()
  }
