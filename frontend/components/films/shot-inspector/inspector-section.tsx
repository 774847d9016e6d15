/*
 * Draws a section with a header button that opens and closes its body. It is controlled: the
 * parent holds open and changes it in onToggle. The same markup serves as a card of its own or,
 * with isInner, as a bordered part within another section.
 */
import { ChevronDown, type LucideIcon } from 'lucide-react'
import { type ReactNode, useId } from 'react'
import { Card } from '@/frontend/components/ui/card'
import { StatusDot } from '@/frontend/components/ui/status-dot'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'

interface InspectorSectionProps {
  icon: LucideIcon
  title: string
  /** What is in it, while it is closed. */
  meta?: string
  /** What a person has to look after here. */
  attention?: string
  /** For a section within another. */
  isInner?: boolean
  /**
   * A click alone changes nothing here; the parent must answer onToggle with a new value.
   */
  open: boolean
  onToggle: () => void
  children: ReactNode
}

/** One subject of a Shot’s direction, which opens and closes. */
export function InspectorSection({
  icon: Icon,
  title,
  meta,
  attention,
  isInner = false,
  open,
  onToggle,
  children,
}: InspectorSectionProps) {
  const copy = useStudioCopy()
  // The body exists in the page only while open, so the button names it in aria-controls only
  // then. Closing unmounts the children, and state held inside them is lost.
  const id = useId()
  // An inner section gets no side padding, which it would otherwise add to that of the card around
  // it. The const assertions keep each pair a tuple, so Frame and inset have their own types.
  const [Frame, inset] = isInner ? (['section', ''] as const) : ([Card, 'px-4'] as const)
  return (
    <Frame className={isInner ? 'border-t border-hairline' : undefined}>
      <button
        type="button"
        aria-expanded={open}
        aria-controls={open ? id : undefined}
        onClick={onToggle}
        className={cn('flex w-full items-center gap-2.5 rounded-surface py-3 text-left', inset)}
      >
        <Icon aria-hidden className="size-4 shrink-0 text-ink-2" />
        <span className="shrink-0 text-ui-13 font-semibold">{title}</span>
        {attention && <StatusDot tone="attention" title={copy('Needs attention')} />}
        <span className="min-w-0 flex-1 truncate text-right text-ui-12 text-ink-2">{!open && meta}</span>
        <ChevronDown
          aria-hidden
          className={cn(
            'size-4 shrink-0 text-ink-2 transition-transform duration-150 motion-reduce:transition-none',
            open && 'rotate-180',
          )}
        />
      </button>
      {open && (
        <div id={id} className={cn('flex flex-col gap-4 pt-1 pb-4', inset)}>
          {attention && <p className="text-ui-12 text-attention">{copy(attention)}</p>}
          {children}
        </div>
      )}
    </Frame>
  )
}
