/*
 * Lays out what a sheet shows: a heading with an optional toolbar under it, a body that scrolls,
 * and an optional footer. SheetSurface keeps the props for the layout and passes all others on to
 * SheetHeading, which draws icon, title, badge, description and the buttons. Neither keeps state;
 * closing goes straight to the caller's onClose. The frame around it provides titleId, by which
 * the heading names the sheet.
 */
import { X } from 'lucide-react'
import type { ReactNode } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { ActionCluster, ActionIconButton } from './action-cluster'
import { studioModalIconClass } from './modal-shell'

export interface SheetSurfaceProps {
  onClose: () => void
  icon?: ReactNode
  title?: ReactNode
  /** Right after the title. */
  badge?: ReactNode
  description?: ReactNode
  /** Buttons before the one that closes. */
  headerActions?: ReactNode
  toolbar?: ReactNode
  /**
   * The line below the whole header, drawn by default even where there is no toolbar. The line
   * between heading and toolbar does not depend on it.
   */
  toolbarBottomBorder?: boolean
  children?: ReactNode
  footer?: ReactNode
  surfaceClassName?: string
  bodyClassName?: string
  closeButtonClassName?: string
  /**
   * Where this is false, nothing in the surface calls onClose, so the sheet needs another way out.
   */
  showCloseButton?: boolean
  /**
   * Becomes the id of the heading's h2. It has to be the same one that the frame is labelled by,
   * or the sheet has no name for screen readers.
   */
  titleId: string
  /**
   * Changes one thing: the description is hidden while the sheet is narrower than 640px. That is
   * measured on the sheet container, not on the window.
   */
  isInline?: boolean
}

/** What a picker's sheet holds, from its title to the bar that confirms. */
export function SheetSurface({
  toolbar,
  toolbarBottomBorder = true,
  children,
  footer,
  surfaceClassName,
  bodyClassName,
  ...header
}: SheetSurfaceProps) {
  // A flex child does not shrink below its content by default. Without min-h-0 here and on the
  // body, a long list would push the footer out instead of scrolling.
  return (
    <div className={cn('@container/sheet flex size-full min-h-0 flex-1 flex-col', surfaceClassName)}>
      <header className={cn('shrink-0', toolbarBottomBorder && 'border-b border-hairline')}>
        <SheetHeading {...header} />
        {toolbar && <div className="border-t border-hairline px-5 py-3">{toolbar}</div>}
      </header>
      <div
        // So that the arrow keys scroll it at once, unless the toolbar has a field to type in.
        data-initial-focus
        tabIndex={-1}
        className={cn('min-h-0 flex-1 overflow-y-auto overscroll-contain p-5 outline-none', bodyClassName)}
      >
        {children}
      </div>
      {footer && (
        <footer className="flex shrink-0 items-center justify-end gap-2 border-t border-hairline px-5 py-3">
          {footer}
        </footer>
      )}
    </div>
  )
}

function SheetHeading({
  onClose,
  icon,
  title,
  badge,
  description,
  headerActions,
  closeButtonClassName,
  showCloseButton = true,
  titleId,
  isInline = false,
}: Omit<SheetSurfaceProps, 'toolbar' | 'children' | 'footer'>) {
  const copy = useStudioCopy()
  return (
    <div className="flex items-center gap-3 px-5 py-3">
      {icon && <span className={studioModalIconClass}>{icon}</span>}
      <div className="min-w-0 flex-1">
        <div className="flex min-w-0 items-center gap-2">
          <h2 id={titleId} className="min-w-0 truncate text-ui-15">
            {title}
          </h2>
          {badge}
        </div>
        {description && (
          <p className={cn('truncate text-ui-13 text-ink-2', isInline && '@max-[640px]/sheet:hidden')}>
            {description}
          </p>
        )}
      </div>
      <ActionCluster className="shrink-0">
        {headerActions}
        {showCloseButton && (
          <ActionIconButton title={copy('Close')} onClick={onClose} className={closeButtonClassName}>
            <X aria-hidden />
          </ActionIconButton>
        )}
      </ActionCluster>
    </div>
  )
}
