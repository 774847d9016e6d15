/*
 * Puts a sheet's content into one of three frames: a plain section inside the surrounding panel, a
 * window-filling panel that is pulled down by its handle, or a centred floating box. SheetModal
 * picks the frame and hands it the remaining props; the frame takes out what concerns itself and
 * passes the rest to SheetSurface, which draws heading, body and footer. The two modal frames get
 * their title id and the props of dialog and backdrop from useModalSurface, and are rendered
 * through Portal within the motion setup. An open sheet is a mounted one, so closing it is up to
 * the caller, who turns isOpen off when onClose is called.
 */
import { domMax, LazyMotion, MotionConfig } from 'motion/react'
import * as m from 'motion/react-m'
import { useId } from 'react'
import { cn } from '@/frontend/lib/styling/cn'
import { overlayZIndex } from './layers'
import { studioSheetPanelClass } from './modal-shell'
import { useModalSurface } from './modal-surface'
import { Portal } from './portal'
import { sheetDrag, sheetMotion, useSheetDragToDismiss } from './sheet-drag'
import { SheetHandle } from './sheet-handle'
import { SheetSurface, type SheetSurfaceProps } from './sheet-surface'

export interface SheetModalProps extends Omit<SheetSurfaceProps, 'titleId' | 'isInline'> {
  isOpen: boolean
  /** Inline, it stands in the panel around it, which gives it its size. */
  presentation?: 'modal' | 'inline'
  /**
   * Counts for the modal presentation alone: an inline sheet is returned before it is looked at.
   */
  layout?: 'fullscreen' | 'floating'
  /** Of the floating box. */
  widthClassName?: string
  /** Of the panel that moves. */
  shellClassName?: string
  /** For small choosers; a media picker stays open, since a staged pick is what Escape gives up. */
  closeOnEscape?: boolean
}

/** The sheet of all media pickers and small choosers. */
export function SheetModal({
  isOpen,
  presentation = 'modal',
  layout = 'fullscreen',
  ...sheet
}: SheetModalProps) {
  // No hook runs in this component, so it may return early. The frames below hold the hooks and
  // are mounted anew with each opening, so a pull or a title id from the last one is gone.
  if (!isOpen) return null
  if (presentation === 'inline') return <InlineSheet {...sheet} />
  const Sheet = layout === 'fullscreen' ? FullscreenSheet : FloatingSheet
  // The m elements bring no features of their own. Dragging is in domMax but not in the smaller
  // domAnimation, so with that one the fullscreen sheet could no longer be pulled.
  return (
    <Portal>
      <LazyMotion features={domMax}>
        <MotionConfig reducedMotion="user">
          <Sheet {...sheet} />
        </MotionConfig>
      </LazyMotion>
    </Portal>
  )
}

type SheetProps = Omit<SheetModalProps, 'isOpen' | 'presentation' | 'layout'>

function InlineSheet(sheet: SheetProps) {
  // Taken out so that the rest is just what SheetSurface declares. The panel around it sets the
  // size, and no Escape is handled here.
  const { widthClassName: _width, shellClassName: _shell, closeOnEscape: _escape, ...surface } = sheet
  const titleId = useId()
  return (
    <section aria-labelledby={titleId} className="size-full min-h-0">
      <SheetSurface {...surface} titleId={titleId} isInline />
    </section>
  )
}

function FullscreenSheet(sheet: SheetProps) {
  // It fills the window, so a width meant for the floating box is dropped.
  const { widthClassName: _width, shellClassName, closeOnEscape = false, ...surface } = sheet
  const { onClose } = surface
  // The constant true holds because this frame is mounted only while the sheet is open.
  const { titleId, dialog, backdrop } = useModalSurface(true, onClose, { closeOnEscape })
  // What stays in drag goes to the moving panel: the controls and the handlers for animation and
  // drag. The handle starts the pull, since the panel itself does not listen for one, and the
  // backdrop clears along with it. Let go slowly after 150px, the sheet closes, as that is beyond
  // 140; after 100px it springs back.
  const { backdropStyle, onHandlePointerDown, onHandleClick, ...drag } = useSheetDragToDismiss(onClose, true)
  return (
    <>
      <m.div
        {...backdrop}
        initial={{ opacity: 0 }}
        animate={{ opacity: 1 }}
        transition={{ duration: 0.2 }}
        style={backdropStyle}
        className={cn('tembrel-fullscreen-modal-backdrop fixed inset-0', overlayZIndex.browserOverlay)}
      />
      <m.div
        {...sheetMotion}
        {...sheetDrag}
        {...drag}
        className={cn('fixed inset-0', overlayZIndex.browserOverlay, shellClassName)}
      >
        <div {...dialog} className={cn(studioSheetPanelClass, 'outline-none')}>
          <SheetHandle onPointerDown={onHandlePointerDown} onClose={onHandleClick} />
          <SheetSurface {...surface} titleId={titleId} />
        </div>
      </m.div>
    </>
  )
}

function FloatingSheet(sheet: SheetProps) {
  // A caller's width takes the place of the default instead of being added to it.
  const { widthClassName = 'max-w-[72rem]', shellClassName, closeOnEscape = false, ...surface } = sheet
  const { titleId, dialog, backdrop } = useModalSurface(true, surface.onClose, { closeOnEscape })
  return (
    <m.div
      {...backdrop}
      initial={{ opacity: 0 }}
      animate={{ opacity: 1 }}
      transition={{ duration: 0.12, ease: 'easeOut' }}
      className={cn(
        'fixed inset-0 flex items-center justify-center bg-black/55 p-4',
        overlayZIndex.browserOverlay,
      )}
    >
      <m.div
        initial={{ opacity: 0, y: 10, scale: 0.985 }}
        animate={{ opacity: 1, y: 0, scale: 1 }}
        transition={{ duration: 0.16, ease: 'easeOut' }}
        className={cn('w-full', widthClassName, shellClassName)}
      >
        <div
          {...dialog}
          className="flex max-h-[min(88dvh,860px)] flex-col overflow-hidden rounded-sheet border border-hairline bg-surface-1 text-ink shadow-floating outline-none"
        >
          <SheetSurface {...surface} titleId={titleId} />
        </div>
      </m.div>
    </m.div>
  )
}
