/*
 * Draws a modal dialog over the page, with a title, the caller's content and, where fitting, a
 * cross. The caller owns `open`; the dialog only asks to be closed through `onClose`. Escape and a
 * press on the backdrop pass through `leave` first, which asks when something inside has marked
 * itself as unsaved, while the cross calls `onClose` directly.
 */
import { X } from 'lucide-react'
import type { ComponentProps, ReactNode } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { backdropClass } from './backdrop'
import type { DialogFocusTrapOptions } from './dialog-focus-trap'
import { menuZIndex } from './layers'
import { useModalSurface } from './modal-surface'
import { Portal } from './portal'
import { SelectLayerProvider } from './select-layer'
import { StudioButton } from './studio-button'
import { useSlips } from './unsaved-here'

const sizes = { sm: 'max-w-[400px]', md: 'max-w-[520px]', lg: 'max-w-[720px]', wide: 'max-w-[1800px]' }

/**
 * In the centre, the backdrop's padding of 1rem above and below is the 2rem taken off the height,
 * and longer content scrolls inside the dialog. At the bottom, the dialog fills the whole height.
 */
const presentations = {
  center: {
    backdrop: 'items-center justify-center p-4',
    dialog:
      'max-h-[calc(100dvh-2rem)] gap-5 overflow-y-auto overscroll-contain rounded-sheet border border-hairline p-7 shadow-floating animate-ws-arrive',
  },
  bottom: { backdrop: 'items-end', dialog: 'h-dvh max-w-none animate-ws-rise' },
}

export function WorkspaceDialog({
  open,
  onClose,
  title,
  hideTitle = false,
  isQuestion = false,
  closeButton,
  size = 'md',
  presentation = 'center',
  nested = false,
  dismissOnBackdrop = true,
  dismissOnEscape = true,
  // A head of the caller's own begins with its cross.
  initialFocus = hideTitle ? 'marked' : 'first',
  children,
  className,
}: {
  open: boolean
  onClose: () => void
  title: ReactNode
  /** The title still names the dialog for screen readers. The caller brings a head of its own, with a way out. */
  hideTitle?: boolean
  /** Its buttons are the answers, so it has no cross. */
  isQuestion?: boolean
  /**
   * Spread last onto the cross, so an `onClick` or `className` given here replaces the dialog's
   * own.
   */
  closeButton?: ComponentProps<'button'> & { 'data-testid'?: string }
  size?: keyof typeof sizes
  presentation?: keyof typeof presentations
  /** Opens above another dialog. */
  nested?: boolean
  dismissOnBackdrop?: boolean
  dismissOnEscape?: boolean
  initialFocus?: DialogFocusTrapOptions['initialFocus']
  children?: ReactNode
  className?: string
}) {
  const copy = useStudioCopy()
  // `withQuestion` has to go around the children: what they show reports its unsaved work through
  // that context, and the question is drawn beside them.
  const { leave, withQuestion } = useSlips()
  const { dialog, backdrop, titleId } = useModalSurface(open, () => leave(onClose), {
    initialFocus,
    closeOnBackdrop: dismissOnBackdrop,
    closeOnEscape: dismissOnEscape,
  })
  // Stands after the hooks, which React needs in the same order at every drawing. A closed dialog
  // draws no children, so their state is gone when it opens again, and so is the mark of unsaved
  // work.
  if (!open) return null
  const look = presentations[presentation]
  // Also decides whether the title leaves room on its right for the cross.
  const hasCross = !hideTitle && !isQuestion
  return (
    <Portal>
      <div
        {...backdrop}
        className={cn(backdropClass, 'flex', look.backdrop, nested ? menuZIndex.nested : menuZIndex.overlay)}
      >
        <div
          {...dialog}
          className={cn(
            'relative flex w-full flex-col bg-surface-1 text-ink outline-none motion-reduce:animate-none',
            sizes[size],
            look.dialog,
            className,
          )}
        >
          <h2 id={titleId} className={hideTitle ? 'sr-only' : cn('text-ui-15', hasCross && 'pr-9')}>
            {title}
          </h2>
          <SelectLayerProvider className={nested ? menuZIndex.nestedPopover : menuZIndex.popover}>
            {withQuestion(children)}
          </SelectLayerProvider>
          {hasCross && (
            // Last, so that the first field has the focus.
            <StudioButton
              variant="ghost"
              iconOnly
              aria-label={copy('Close dialog')}
              title={copy('Close')}
              onClick={onClose}
              className="absolute top-5.25 right-4.5"
              {...closeButton}
            >
              <X aria-hidden />
            </StudioButton>
          )}
        </div>
      </div>
    </Portal>
  )
}
