/*
 * Draws a titled panel at the left or right in one of three placements: modal over a backdrop,
 * floating above the page, or docked as a column of a row. While it is open, useModalSurface
 * supplies the title id, the ref and the dialog props, and a single panel is built from them for
 * all placements. The placement then decides the positioning classes and whether the panel goes
 * through a Portal. A floating sheet also listens for focus in the document and closes when it
 * would hide the element that was just reached.
 */
import { X } from 'lucide-react'
import { type ReactNode, type RefObject, useEffect, useEffectEvent } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { backdropClass } from './backdrop'
import { menuZIndex } from './layers'
import { useModalSurface } from './modal-surface'
import { Portal } from './portal'
import { SelectLayerProvider } from './select-layer'
import { StudioButton } from './studio-button'

interface SheetProps {
  open: boolean
  onClose: () => void
  title: string
  side?: 'left' | 'right'
  /** In pixels; never wider than its container. */
  width?: number
  /**
   * Takes precedence over docked and portal.
   */
  modal?: boolean
  /** Renders a floating sheet into the document body. */
  portal?: boolean
  /**
   * In pixels, and ignored by a sheet that stands in a row.
   */
  offsetTop?: number
  /** Stands beside the page as a column of its row. */
  docked?: boolean
  footer?: ReactNode
  bodyClassName?: string
  children?: ReactNode
  className?: string
}

const edges = {
  left: {
    place: 'left-0 border-r [--ws-sheet-from:-24px]',
    shadow: 'shadow-[24px_0_48px_-32px_rgb(0_0_0/35%)]',
  },
  right: { place: 'right-0 border-l', shadow: 'shadow-[-24px_0_48px_-32px_rgb(0_0_0/35%)]' },
}

/**
 * Closing unmounts OpenSheet, which removes its focus listener and drops any state held by
 * components inside the sheet.
 */
export function WorkspaceSheet(props: SheetProps) {
  return props.open ? <OpenSheet {...props} /> : null
}

/** Tab goes on into the page. What it reaches beneath a sheet could not be seen. */
function useGiveWay(sheet: RefObject<HTMLElement | null>, isFloating: boolean, close: () => void) {
  // As an effect event it sees the newest close, so a caller may pass a new onClose on each render
  // without the listener being added again.
  const onFocus = useEffectEvent(({ target }: FocusEvent) => {
    const element = target as HTMLElement
    if (sheet.current?.contains(element) || !element.matches(':focus-visible')) return
    const { left, top, width, height } = element.getBoundingClientRect()
    // The middle of the element decides: a button at left 900 with a width of 100 is tested at x =
    // 950. One that is covered only at its rim leaves the sheet open, and so does a point outside
    // the window, where elementFromPoint gives null.
    if (sheet.current?.contains(document.elementFromPoint(left + width / 2, top + height / 2))) close()
  })
  useEffect(() => {
    if (!isFloating) return undefined
    const listen = (event: FocusEvent) => onFocus(event)
    // Unlike focus, focusin bubbles, so one listener on the document hears the whole page.
    document.addEventListener('focusin', listen)
    return () => document.removeEventListener('focusin', listen)
  }, [isFloating])
}

function OpenSheet({
  onClose,
  title,
  side = 'right',
  width = 400,
  modal = false,
  portal = false,
  offsetTop = 0,
  docked = false,
  footer,
  bodyClassName,
  children,
  className,
}: SheetProps) {
  const copy = useStudioCopy()
  const { titleId, dialogRef, dialog, backdrop } = useModalSurface(true, onClose, {
    isModal: modal,
    initialFocus: modal ? 'marked' : 'container',
  })
  const inRow = docked && !modal
  useGiveWay(dialogRef, !inRow && !modal, onClose)
  const { place, shadow } = edges[side]

  const panel = (
    <div
      {...dialog}
      data-ws-root=""
      data-at-scroll-bar={(portal && !inRow && !modal && side === 'right') || undefined}
      style={{ width: `min(${width}px, 100%)`, top: inRow ? undefined : offsetTop }}
      className={cn(
        'flex flex-col border-hairline bg-surface-1 text-ink outline-none',
        'animate-ws-sheet-in motion-reduce:animate-none',
        inRow ? 'shrink-0 self-stretch border-l' : ['bottom-0', place, shadow],
        !inRow && (modal || portal ? 'fixed' : 'absolute'),
        !inRow && !modal && 'z-30',
        className,
      )}
    >
      <header className="flex shrink-0 items-center justify-between gap-3 py-3 pr-3 pl-5">
        <h2 id={titleId} className="min-w-0 truncate text-ui-15">
          {title}
        </h2>
        <StudioButton
          variant="ghost"
          size="sm"
          iconOnly
          aria-label={copy('Close {0}', title)}
          onClick={onClose}
        >
          <X aria-hidden />
        </StudioButton>
      </header>
      <div className={cn('min-h-0 flex-1 overflow-y-auto overscroll-contain px-5 pb-6', bodyClassName)}>
        <SelectLayerProvider className={menuZIndex.popover}>{children}</SelectLayerProvider>
      </div>
      {footer && <footer className="shrink-0 border-t border-hairline px-5 py-3">{footer}</footer>}
    </div>
  )

  if (modal) {
    return (
      <Portal>
        <div {...backdrop} className={cn(backdropClass, menuZIndex.overlay)}>
          {panel}
        </div>
      </Portal>
    )
  }
  // Docked wins over portal here, since a column has to stay inside the row of its parent.
  return portal && !docked ? <Portal>{panel}</Portal> : panel
}
