/*
 * Shows the menu opened on a clip or on an empty part of a track. The OpenedMenu it receives fixes
 * the place on screen, the track, the clip if there is one and the moment, and the rows hand these
 * back to the actions. Focus is held inside by useDialogFocusTrap, which passes keys it doesn't
 * use itself to moveThroughRows. A press outside, or the choice of a row, calls onClose; the
 * parent then takes the menu away.
 */
import { ClipboardPaste, Copy, type LucideIcon, Scissors, Trash2 } from 'lucide-react'
import { useEffect, useEffectEvent } from 'react'
import {
  contextMenuIconClass,
  contextMenuItemClass,
  contextMenuPanelClass,
  contextMenuSeparatorClass,
  useContextMenuPosition,
} from '@/frontend/components/ui/context-menu'
import { useDialogFocusTrap } from '@/frontend/components/ui/dialog-focus-trap'
import { focusableElements } from '@/frontend/components/ui/focus-place'
import { MenuShortcut } from '@/frontend/components/ui/menu-shortcut'
import { Portal } from '@/frontend/components/ui/portal'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'

/**
 * A snapshot from the moment of opening: it doesn't follow later scrolling or zooming, so Paste
 * lands where the click was.
 */
export interface OpenedMenu {
  /** Pixels of the window. */
  x: number
  y: number
  trackId: string
  /** None for an empty part of a track. */
  clipId?: string
  /** The moment under the pointer, in seconds. */
  clickTime: number
}

interface MenuActions {
  onCopy: (clipId: string) => void
  onCut: (clipId: string) => void
  /** Not given while there is nothing to paste. */
  onPaste?: (trackId: string, time: number) => void
  onDelete: (clipId: string) => void
}

/** What can be done with a clip, or at a moment of a track. */
export function LipSyncContextMenu({
  menu,
  onClose,
  ...actions
}: MenuActions & { menu: OpenedMenu; onClose: () => void }) {
  const copy = useStudioCopy()
  const { ref, style } = useContextMenuPosition(menu)
  // dialogRef is shared by the focus trap and the press listener below. Both work only once the
  // panel's ref callback has filled it.
  const { dialogRef } = useDialogFocusTrap(true, onClose, { onOtherKey: moveThroughRows })
  useClosingOnPressOutside(dialogRef, onClose)

  const { clipId, trackId, clickTime } = menu
  const time = `${clickTime.toFixed(1)}s`
  // Builds one row of the menu. The warning colour is chosen by comparing the label with the
  // translated 'Delete', so that row must be given exactly this text.
  const row = (label: string, shortcut: string, Icon: LucideIcon, act: () => void) => (
    <button
      type="button"
      role="menuitem"
      onClick={() => {
        // The menu closes first. The action still has its clip and time, because its closure took
        // them from this drawing.
        onClose()
        act()
      }}
      className={cn(contextMenuItemClass, label === copy('Delete') && 'text-fault')}
    >
      <Icon aria-hidden className={cn(contextMenuIconClass, 'size-3.5')} />
      {label}
      <MenuShortcut keys={shortcut} />
    </button>
  )
  // Without a clip only Paste can appear, and without onPaste as well only the line with the time
  // is left, with no separator above it.
  return (
    <Portal>
      <div
        ref={(panel) => {
          // Two hooks need the same element: one to place the panel, the other to hold focus. A
          // JSX element takes one ref, so this callback fills both.
          ref(panel)
          dialogRef.current = panel
        }}
        role="menu"
        tabIndex={-1}
        style={style}
        className={contextMenuPanelClass}
      >
        {clipId && row(copy('Copy'), '⌘C', Copy, () => actions.onCopy(clipId))}
        {clipId && row(copy('Cut this clip'), '⌘X', Scissors, () => actions.onCut(clipId))}
        {actions.onPaste &&
          row(copy('Paste at {0}', time), '⌘V', ClipboardPaste, () => actions.onPaste?.(trackId, clickTime))}
        {clipId && row(copy('Delete'), copy('Delete'), Trash2, () => actions.onDelete(clipId))}
        {(clipId || actions.onPaste) && <div className={contextMenuSeparatorClass} />}
        <p className="px-2 py-1 text-ui-11 text-ink-2 tabular-nums">{copy('At {0}', time)}</p>
      </div>
    </Portal>
  )
}

/**
 * Moves focus with the up and down arrows, going round at both ends. It finds the menu from the
 * focused element, so it does nothing when focus is elsewhere.
 */
function moveThroughRows(event: KeyboardEvent) {
  const step = { ArrowDown: 1, ArrowUp: -1 }[event.key]
  const menu = document.activeElement?.closest<HTMLElement>('[role="menu"]')
  if (!step || !menu) return
  // Keeps the arrow key from also scrolling what lies behind.
  event.preventDefault()
  const rows = focusableElements(menu)
  const place = rows.findIndex((row) => row === document.activeElement)
  // With 4 rows, Down from the last gives 4 % 4 = 0, the first. Up from the first gives -1 % 4 =
  // -1, which at() counts from the end, so the last. When the panel itself has focus, place is -1
  // and Down goes to the first row. With no rows, at() finds nothing and no focus moves.
  rows.at((place + step) % rows.length)?.focus()
}

/** Before all others hear of the press: it may be about to open the next menu. */
function useClosingOnPressOutside(panel: React.RefObject<HTMLElement | null>, onClose: () => void) {
  // An effect event sees the newest onClose, so the listeners below can be added once and needn't
  // be replaced at every drawing. Presses inside the panel are left to its rows.
  const close = useEffectEvent((event: Event) => {
    if (!panel.current?.contains(event.target as Node)) onClose()
  })
  useEffect(() => {
    // The second event is needed because the keyboard can ask for a context menu without any
    // pointer press.
    const events = ['pointerdown', 'contextmenu']
    const listen = (event: Event) => close(event)
    for (const event of events) document.addEventListener(event, listen, true)
    return () => {
      // Needs the same function and the same capture flag as when adding; otherwise the listeners
      // would stay on the document after the menu is gone.
      for (const event of events) document.removeEventListener(event, listen, true)
    }
  }, [])
}
