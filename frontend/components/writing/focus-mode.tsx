/*
 * Keeps one flag for focus mode and, while it is on, an entry in the overlay stack that listens
 * for Escape. The button beside the hook knows nothing of that flag: whoever uses both must
 * connect its onClick to setIsFocused.
 */
import { useEffect, useState } from 'react'
import { ShortcutKeys } from '@/frontend/components/shortcuts/shortcut-keys'
import { useSingleKeyShortcuts } from '@/frontend/components/shortcuts/single-key-shortcuts'
import { nextOverlayId, pushOverlay, removeOverlay } from '@/frontend/components/ui/overlay-stack'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/** Leaves nothing but the text on the screen. Escape ends it, unless a menu or dialog above it is to be closed. */
export function useFocusMode() {
  const [isFocused, setIsFocused] = useState(false)
  const hearsEscape = useSingleKeyShortcuts()
  useEffect(() => {
    // With single-key shortcuts off no entry is pushed, and setIsFocused is the way out.
    if (!isFocused || !hearsEscape) return undefined
    const id = nextOverlayId('focus-mode')
    pushOverlay({
      id,
      element: null,
      returnFocus: null,
      onKeyDown(event) {
        if (event.key !== 'Escape') return
        event.preventDefault()
        setIsFocused(false)
      },
    })
    // Runs when focus ends, when shortcuts are switched off and on unmount, so no entry outlives
    // its mode.
    return () => removeOverlay(id)
  }, [isFocused, hearsEscape])
  return { isFocused, setIsFocused }
}

export function LeaveFocusButton({ onClick }: { onClick: () => void }) {
  const copy = useStudioCopy()
  return (
    <StudioButton onClick={onClick} className="absolute right-4 bottom-4 z-20 bg-popover shadow-floating">
      {copy('Leave focus')} <ShortcutKeys combo="esc" />
    </StudioButton>
  )
}
