/*
 * Pins a button to the lower right corner of the window and hands its click to the caller; the
 * component itself adds no listener for the escape key.
 */
import { ShortcutKeys } from '@/frontend/components/shortcuts/shortcut-keys'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/** The way out of focus mode. */
export function LeaveFocusButton({ onClick }: { onClick: () => void }) {
  const copy = useStudioCopy()
  return (
    <StudioButton size="sm" variant="secondary" onClick={onClick} className="fixed right-5 bottom-5 z-30">
      {copy('Leave focus')} <ShortcutKeys combo="escape" />
    </StudioButton>
  )
}
