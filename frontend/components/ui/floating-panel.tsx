import { X } from 'lucide-react'
import type { ComponentProps, ReactNode } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { StudioButton } from './studio-button'

interface FloatingPanelProps extends Omit<ComponentProps<'section'>, 'title'> {
  name: string
  /** Without it, the panel has no heading. */
  title?: ReactNode
  /** Stands small beside the title. */
  detail?: ReactNode
  /** What it is called on the button that closes it. */
  closeLabel?: string
  onClose?: () => void
}

/** Lies over a view that goes on behind it, at one side. */
export function FloatingPanel({
  name,
  title,
  detail,
  closeLabel = 'Close',
  onClose,
  className,
  children,
  ...attributes
}: FloatingPanelProps) {
  const copy = useStudioCopy()
  return (
    <section
      aria-label={copy(name)}
      className={cn(
        'pointer-events-auto flex flex-col overflow-hidden rounded-surface border border-hairline bg-popover text-ink shadow-floating motion-safe:animate-ws-arrive',
        className,
      )}
      {...attributes}
    >
      {title && (
        <header className="flex items-center gap-2 py-2 pr-2 pl-4">
          <h2 className="min-w-0 flex-1 truncate text-ui-15">{title}</h2>
          {detail && <span className="shrink-0 text-ui-12 text-ink-2 tabular-nums">{detail}</span>}
          <StudioButton variant="ghost" size="sm" iconOnly aria-label={copy(closeLabel)} onClick={onClose}>
            <X />
          </StudioButton>
        </header>
      )}
      {children}
    </section>
  )
}

/** What can be scrolled in a floating panel. */
export const floatingPanelBodyClass =
  'flex min-h-0 flex-col gap-4 overflow-y-auto overscroll-contain px-4 pb-4'
