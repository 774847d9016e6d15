import { useState } from 'react'
import { useShortcuts } from '@/frontend/components/shortcuts/use-shortcuts'
import { useFocusMode } from '@/frontend/components/studio-frame/studio-layout/focus-mode'

/** Leaves nothing on the screen but the name and the lore. Its key rests while a dialog is about to open. */
export function useLoreFocusMode({ isResting = false } = {}) {
  const [focus, setFocus] = useState(false)
  useFocusMode(focus)
  useShortcuts([{ combo: 'f', run: () => setFocus(!focus), description: 'Focus' }], { enabled: !isResting })
  useShortcuts(
    [{ combo: 'escape', allowInFields: true, run: () => setFocus(false), description: 'Leave focus' }],
    { enabled: focus },
  )
  return { focus, setFocus }
}
