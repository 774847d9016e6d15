import { type RefObject, useEffect, useEffectEvent } from 'react'
import { isEditableTarget } from '@/frontend/components/shortcuts/should-handle-shortcut'
import { hearKeysEverywhere } from '@/frontend/components/ui/background-shortcuts'

/** Keys by their place on the keyboard. */
export type VideoKey = 'Space' | 'ArrowLeft' | 'ArrowRight' | 'ArrowUp' | 'ArrowDown' | 'KeyM' | 'KeyF'

/** Lets keys work a video while the pointer rests on it, wherever the focus is. */
export function useVideoShortcuts(
  player: RefObject<HTMLElement | null>,
  actions: Partial<Record<VideoKey, () => void>>,
) {
  const onKeyDown = useEffectEvent((event: KeyboardEvent) => {
    const { code, target, defaultPrevented, isComposing, metaKey, ctrlKey, altKey } = event
    if (defaultPrevented || isComposing || metaKey || ctrlKey || altKey) return
    const action = Object.hasOwn(actions, code) ? actions[code as VideoKey] : undefined
    if (!action || !player.current?.matches(':hover')) return
    if (!code.startsWith('Arrow') && isEditableTarget(target)) return
    // Space presses the control that somebody went to with the keyboard.
    const isOnControl = target instanceof HTMLButtonElement && player.current.contains(target)
    if (code === 'Space' && isOnControl) return
    event.preventDefault()
    // Held down, an arrow goes on; a switch turns once.
    if (!event.repeat || code.startsWith('Arrow')) action()
  })
  useEffect(() => hearKeysEverywhere((event) => onKeyDown(event)), [])
}
