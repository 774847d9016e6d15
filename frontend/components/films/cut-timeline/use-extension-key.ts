import { useEffect, useEffectEvent } from 'react'
import { matchesShortcut } from '@/frontend/components/shortcuts/shortcut-combo'
import { isEditableTarget } from '@/frontend/components/shortcuts/should-handle-shortcut'
import { useIsStudioWide } from '@/frontend/components/ui/use-is-studio-wide'
import type { AiInsertions } from './use-ai-insertions'

/** ⌘K extends a selected video. Without one it opens the launcher, which listens at the window. */
export function useExtensionKey({ canExtendSelected, extendSelected }: AiInsertions) {
  const extend = useEffectEvent((event: KeyboardEvent) => {
    if (!matchesShortcut(event, 'mod+k') || isEditableTarget(event.target) || !canExtendSelected()) return
    event.preventDefault()
    event.stopPropagation()
    extendSelected()
  })
  const isSeen = useIsStudioWide()
  useEffect(() => {
    if (!isSeen) return undefined
    const listen = (event: KeyboardEvent) => extend(event)
    document.addEventListener('keydown', listen)
    return () => document.removeEventListener('keydown', listen)
  }, [isSeen])
}
