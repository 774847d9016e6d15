import type { MouseEvent } from 'react'
import { focusQuietly } from '@/frontend/components/ui/focus-place'

/**
 * For what holds buttons of the Cut editor. After a click, Space plays the Cut and doesn't press the button again; whoever
 * reaches one by key stays on it. The holder takes the focus: from nowhere, it would go to the neighbour of a button that
 * has deleted its track.
 */
export function leaveClickedButton({ detail, target, currentTarget }: MouseEvent<HTMLElement>) {
  const button = (target as Element).closest('button')
  // What a menu or dialog holds isn't within it, and whatever has taken the focus by now keeps it.
  const hasFocus = button !== null && button === document.activeElement
  if (detail > 0 && hasFocus && currentTarget.contains(button)) focusQuietly(currentTarget)
}
