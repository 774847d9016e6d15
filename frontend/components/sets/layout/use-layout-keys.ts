import { type RefObject, useEffect, useState } from 'react'
import { keysWithin } from '@/frontend/components/shortcuts/keys-within'
import { useSingleKeyShortcuts } from '@/frontend/components/shortcuts/single-key-shortcuts'
import type { LayoutEditor } from './layout-editor'

/** Answers the keys that are pressed within the editor. */
export function useLayoutKeys(editor: LayoutEditor) {
  const singleKeyEnabled = useSingleKeyShortcuts()
  const { setMode, selected, view, undo, redo, isLocked } = editor
  const shortcuts = {
    'mod+z': undo,
    'mod+shift+z': redo,
    w: () => setMode('translate'),
    e: () => setMode('rotate'),
    r: () => setMode('scale'),
    f: () => view?.frame(selected?.id),
  }
  return keysWithin(isLocked ? {} : shortcuts, singleKeyEnabled)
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
