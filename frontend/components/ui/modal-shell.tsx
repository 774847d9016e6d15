/*
 * Draws the frame of a large dialog as two layers, a backdrop and a panel. The outer component
 * only decides whether the shell is there, and the inner one stays mounted until its exit
 * animation has ended. Focus, keys and the page's scrolling are handled by `useModalSurface`, and
 * pulling a sheet down by `useSheetDragToDismiss`. Both are given `dismiss`, which hands `onClose`
 * to `leave`, while the close button and a custom header get `onClose` itself.
 */
import { AnimatePresence, domMax, LazyMotion, MotionConfig, useIsPresent } from 'motion/react'
import * as m from 'motion/react-m'
import type { ReactNode, RefObject } from 'react'
import { cn } from '@/frontend/lib/styling/cn'
import { CloseButton } from './close-button'
import { DialogFooter, type DialogFooterProps } from './dialog-footer'
import { overlayZIndex } from './layers'
import { useModalSurface } from './modal-surface'
import { aboveOpenOverlays } from './overlay-stack'
import { Portal } from './portal'
import { sheetDrag, sheetMotion, useSheetDragToDismiss } from './sheet-drag'
import { SheetHandle } from './sheet-handle'
import { useSlips } from './unsaved-here'
import { useVisualViewportBox } from './visual-viewport'

export const studioModalHeaderClass =
  'flex shrink-0 items-center justify-between gap-4 border-b border-hairline px-5 py-3'

export const studioModalIconClass =
  'grid size-9 shrink-0 place-items-center rounded-control bg-ink/7 text-ink-2 [&_svg]:size-4.5'

export const studioSheetPanelClass =
  'flex size-full flex-col overflow-hidden rounded-t-sheet border border-b-0 border-hairline bg-surface-1 text-ink shadow-floating'

/**
 * The bottom padding is the larger of a fixed value and the device's safe area. With a root size
 * of 16px and an inset of 34px it is 34px; with no inset it is 14.4px, or 16px from `sm` up.
 */
export const studioModalFooterClass =
  'flex shrink-0 items-center justify-end gap-2 border-t border-hairline px-5 pt-3.5 ' +
  'pb-[max(0.9rem,env(safe-area-inset-bottom))] sm:pb-[max(1rem,env(safe-area-inset-bottom))]'

/**
 * Meant for the shell's `footer`, which is placed under the body as it is given, so the border and
 * the padding have to come from here.
 */
export function StudioModalFooter(footer: DialogFooterProps) {
  return (
    <div className={studioModalFooterClass}>
      <DialogFooter {...footer} />
    </div>
  )
}

export interface StudioModalShellProps {
  isOpen: boolean
  /** Asked to close; the caller may decline. */
  onClose: () => void
  /**
   * Whatever isn't `dialog` is laid out as a sheet.
   */
  layout?: 'fullscreen' | 'dialog'
  title?: ReactNode
  /** A small line above the title. */
  eyebrow?: ReactNode
  icon?: ReactNode
  headerExtras?: ReactNode
  /** Replaces the header; the caller puts `titleId` on its heading. */
  renderHeader?: (header: { titleId: string; onClose: () => void }) => ReactNode
  children?: ReactNode
  footer?: ReactNode
  /**
   * Generated when left out. Without an `ariaLabel`, the dialog takes its name from the element
   * with this id.
   */
  titleId?: string
  /** Names the dialog when no title is visible. */
  ariaLabel?: string
  /**
   * Only a starting level: `aboveOpenOverlays` overrides it with an inline style when an open
   * overlay is drawn as high or higher.
   */
  panelZClass?: string
  backdropZClass?: string
  hideDragHandle?: boolean
  shellClassName?: string
  dialogRef?: RefObject<HTMLDivElement | null>
  /**
   * Stretches a `dialog` to the height it may have and stops its body from scrolling, so the
   * children must scroll by themselves. In a sheet that is so anyway.
   */
  fillDialogBody?: boolean
  suspendKeyboard?: boolean
}

/**
 * The frame of the larger dialogs: a sheet over the whole window that can be dragged down, or a centred
 * dialog.
 */
export function StudioModalShell({ isOpen, ...props }: StudioModalShellProps) {
  // `AnimatePresence` has to stay mounted while `isOpen` changes, since it is what keeps the
  // removed child for its exit. The `m` elements bring no features of their own; `domMax` is
  // loaded because dragging isn't in the smaller `domAnimation`.
  return (
    <LazyMotion features={domMax}>
      <MotionConfig reducedMotion="user">
        <AnimatePresence>
          {isOpen && (
            <Portal key="shell">
              <OpenShell {...props} />
            </Portal>
          )}
        </AnimatePresence>
      </MotionConfig>
    </LazyMotion>
  )
}

const backdropMotion = {
  initial: { opacity: 0 },
  animate: { opacity: 1 },
  exit: { opacity: 0 },
  transition: { duration: 0.2 },
}

/**
 * `as const` keeps `easeOut` a literal, which Motion's types ask for. The duration equals that of
 * the backdrop, so both are gone together.
 */
const dialogMotion = {
  initial: { opacity: 0, scale: 0.97, y: 8 },
  animate: { opacity: 1, scale: 1, y: 0 },
  exit: { opacity: 0, scale: 0.97, y: 8 },
  transition: { duration: 0.2, ease: 'easeOut' },
} as const

/**
 * State in here starts afresh with each opening, except one that comes during the last exit: the
 * key is the same, so that instance is taken up again.
 */
function OpenShell({
  onClose,
  layout = 'fullscreen',
  title,
  eyebrow,
  icon,
  headerExtras,
  renderHeader,
  children,
  footer,
  titleId: givenTitleId,
  ariaLabel,
  panelZClass = overlayZIndex.aiGeneratePanel,
  backdropZClass = overlayZIndex.aiGenerateBackdrop,
  hideDragHandle = false,
  shellClassName,
  dialogRef,
  fillDialogBody = false,
  suspendKeyboard = false,
}: Omit<StudioModalShellProps, 'isOpen'>) {
  // While the shell moves out it is no longer open: the focus and the page's scrolling are back at once.
  const isOpen = useIsPresent()
  const isSheet = layout !== 'dialog'
  const { leave, withQuestion } = useSlips()
  const dismiss = () => leave(onClose)
  // Use the `titleId` returned here rather than the prop, which may be undefined.
  const { titleId, dialog, backdrop } = useModalSurface(isOpen, dismiss, {
    label: ariaLabel,
    titleId: givenTitleId,
    dialogRef,
    initialFocus: 'marked',
    suspendKeyboard,
  })
  // Hooks can't be called conditionally, so a dialog passes false instead. A sheet takes its top
  // and height from the visible area, which an on-screen keyboard makes smaller, and `100dvh`
  // stands in until there is a box.
  const viewport = useVisualViewportBox(isSheet)
  const { backdropStyle, onHandlePointerDown, onHandleClick, ...drag } = useSheetDragToDismiss(
    dismiss,
    isOpen && isSheet,
  )

  // The order of the two layers matters. If the highest open overlay is at 80 and both layers
  // start no higher, both are put at 81, and the panel covers the backdrop only because it comes
  // later. The panel's outer element lets presses through, so one beside a centred dialog reaches
  // the backdrop.
  return (
    <>
      <m.div
        // A button in a sheet or a dialog opens it too.
        ref={aboveOpenOverlays}
        {...backdropMotion}
        {...backdrop}
        style={isSheet ? backdropStyle : undefined}
        className={cn(
          'tembrel-fullscreen-modal-backdrop fixed inset-0',
          !isSheet && 'bg-black/60',
          backdropZClass,
        )}
      />
      <m.div
        ref={aboveOpenOverlays}
        {...(isSheet ? { ...sheetMotion, ...sheetDrag, ...drag } : dialogMotion)}
        style={isSheet ? { top: viewport?.offsetTop ?? 0, height: viewport?.height ?? '100dvh' } : undefined}
        className={cn(
          'pointer-events-none fixed inset-x-0',
          !isSheet && 'inset-y-0 flex items-center justify-center p-4',
          panelZClass,
        )}
      >
        <div
          {...dialog}
          className={cn(
            'pointer-events-auto outline-none',
            isSheet
              ? studioSheetPanelClass
              : 'flex max-h-[min(85dvh,680px)] w-full max-w-3xl flex-col overflow-hidden rounded-sheet border border-hairline bg-surface-1 text-ink shadow-floating',
            !isSheet && fillDialogBody && 'h-full',
            shellClassName,
          )}
        >
          {isSheet && !hideDragHandle && (
            <SheetHandle onPointerDown={onHandlePointerDown} onClose={onHandleClick} />
          )}
          {renderHeader ? (
            renderHeader({ titleId, onClose })
          ) : (
            <StudioModalHeader {...{ titleId, title, eyebrow, icon, headerExtras, onClose }} />
          )}
          <div
            className={cn(
              'min-h-0',
              isSheet || fillDialogBody
                ? 'flex flex-1 flex-col overflow-hidden'
                : 'overflow-y-auto overscroll-contain',
            )}
          >
            {withQuestion(children)}
          </div>
          {footer}
        </div>
      </m.div>
    </>
  )
}

function StudioModalHeader({
  titleId,
  title,
  eyebrow,
  icon,
  headerExtras,
  onClose,
}: Pick<StudioModalShellProps, 'title' | 'eyebrow' | 'icon' | 'headerExtras' | 'onClose'> & {
  titleId: string
}) {
  // The heading is rendered even without a title, because it carries the id that names the dialog.
  // Pointer presses on the buttons at the right are stopped there, so handlers further up don't
  // see them.
  return (
    <header className={studioModalHeaderClass}>
      {/* As tall as with a line above the title, which may come and go. */}
      <div className="flex min-h-9.5 min-w-0 items-center gap-3">
        {icon && <span className={studioModalIconClass}>{icon}</span>}
        <div className="min-w-0">
          {eyebrow && <p className="truncate text-ui-12 text-ink-2">{eyebrow}</p>}
          <h2 id={titleId} className="truncate text-ui-15">
            {title}
          </h2>
        </div>
      </div>
      <div className="flex shrink-0 items-center gap-2" onPointerDown={(event) => event.stopPropagation()}>
        {headerExtras}
        <CloseButton onClick={onClose} />
      </div>
    </header>
  )
}
