import { matchesShortcut } from '@/frontend/components/shortcuts/shortcut-combo'
import { isEditableTarget } from '@/frontend/components/shortcuts/should-handle-shortcut'
import { usePageKeys } from '@/frontend/components/shortcuts/use-shortcuts'
import { useIsStudioWide } from '@/frontend/components/ui/use-is-studio-wide'
import type { AiInsertions } from './use-ai-insertions'

/** ⌘K extends a selected video. Without one it opens the launcher, which listens at the window. */
export function useExtensionKey({ canExtendSelected, extendSelected }: AiInsertions) {
  usePageKeys(
    (event) => {
      if (!matchesShortcut(event, 'mod+k') || isEditableTarget(event.target) || !canExtendSelected()) return
      event.preventDefault()
      event.stopPropagation()
      extendSelected()
    },
    { enabled: useIsStudioWide() },
  )
}
