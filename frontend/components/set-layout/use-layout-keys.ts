import { type KeyboardEvent, type RefObject, useEffect, useState } from 'react'
import { isKeyTaken, shouldHandleShortcut } from '@/frontend/components/shortcuts/should-handle-shortcut'
import { useSingleKeyShortcuts } from '@/frontend/components/shortcuts/single-key-shortcuts'
import type { LayoutEditor } from './layout-editor'

/** Answers the keys that are pressed within the editor, which lies in a dialog of its own. */
export function useLayoutKeys(editor: LayoutEditor) {
  const singleKeyEnabled = useSingleKeyShortcuts()
  const { setMode, selected, view, undo, redo, isLocked } = editor
  const shortcuts: Record<string, () => void> = {
    'mod+z': undo,
    'mod+shift+z': redo,
    w: () => setMode('translate'),
    e: () => setMode('rotate'),
    r: () => setMode('scale'),
    f: () => view?.frame(selected?.id),
  }
  return ({ nativeEvent: event, currentTarget, target }: KeyboardEvent) => {
    // Open lists lie elsewhere in the page, though they belong to the editor.
    if (isKeyTaken(event) || !(target instanceof Node && currentTarget.contains(target))) return
    const combo = Object.keys(shortcuts).find((each) =>
      shouldHandleShortcut({ event, combo: each, singleKeyEnabled }),
    )
    if (!combo) return
    event.preventDefault()
    if (!isLocked) shortcuts[combo]?.()
  }
}

/** Whether there is anything to see of an element. A workspace hides its editors, and keeps them. */
export function useIsVisible(element: RefObject<HTMLElement | null>): boolean {
  const [isVisible, setVisible] = useState(true)
  useEffect(() => {
    if (!element.current) return undefined
    const sizes = new ResizeObserver(([entry]) => setVisible((entry?.contentRect.width ?? 0) > 0))
    sizes.observe(element.current)
    return () => sizes.disconnect()
  }, [element])
  return isVisible
}
