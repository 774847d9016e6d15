import { useShortcuts } from '@/frontend/components/shortcuts/use-shortcuts'

export interface PageTurning {
  previous: () => void
  next: () => void
  first: () => void
  last: () => void
}

/** Space presses these themselves. */
const leavesSpace = (target: EventTarget | null) =>
  !(target instanceof Element && target.closest('input, button, summary, [role="button"], [role="option"]'))

/** Turns pages by key, wherever the focus is, unless a control or an open menu uses the key. */
export function useReaderKeys({ previous, next, first, last }: PageTurning, onLeaveFocus?: () => void) {
  useShortcuts(
    [
      { combo: 'left', run: previous },
      { combo: 'pageup', run: previous },
      { combo: 'right', run: next },
      { combo: 'pagedown', run: next },
      { combo: 'space', run: next, appliesTo: leavesSpace },
      { combo: 'shift+space', run: previous, appliesTo: leavesSpace },
      { combo: 'home', run: first },
      { combo: 'end', run: last },
      ...(onLeaveFocus ? [{ combo: 'escape', run: onLeaveFocus }] : []),
    ],
    { restsForPopups: true },
  )
}
