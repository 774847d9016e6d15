/*
 * Draws a titled part of the inspector that opens and closes on a press of its title. Whether it
 * is open is its own state, which the parent can set at the start but not later.
 */
import { ChevronDown } from 'lucide-react'
import { type ReactNode, useId, useState } from 'react'
import { useLanguage } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'

interface InspectorSectionProps {
  title: string
  /** How many things it lists. */
  count?: number
  /**
   * Read at the first draw alone, as the initial state; a later change neither opens nor closes
   * the section.
   */
  defaultExpanded?: boolean
  /** Of what opens below the title. */
  className?: string
  children: ReactNode
}

/** A main part of the inspector, which opens below its title. */
export function InspectorSection({
  title,
  count,
  defaultExpanded = false,
  className,
  children,
}: InspectorSectionProps) {
  const { language } = useLanguage()
  const [isOpen, setIsOpen] = useState(defaultExpanded)
  // Ties the title's button to the content. `aria-controls` is left out while closed, because the
  // element with this id is then not in the document. The children are unmounted too, so state of
  // their own is lost on closing.
  const id = useId()
  return (
    <section className="flex min-h-0 flex-col border-hairline not-first:border-t">
      <h3 className="shrink-0">
        <button
          type="button"
          aria-expanded={isOpen}
          aria-controls={isOpen ? id : undefined}
          onClick={() => setIsOpen(!isOpen)}
          className="flex w-full items-center gap-2 px-4 py-2.5 text-left text-ui-13 font-semibold -outline-offset-2"
        >
          <span className="truncate">{title}</span>
          {count !== undefined && (
            <span className="rounded-full bg-ink/8 px-2 text-ui-11 font-medium text-ink-2 tabular-nums">
              {count.toLocaleString(language)}
            </span>
          )}
          <ChevronDown
            aria-hidden
            className={cn(
              'ml-auto size-4 shrink-0 text-ink-2 transition-transform duration-150 motion-reduce:transition-none',
              isOpen && 'rotate-180',
            )}
          />
        </button>
      </h3>
      {isOpen && (
        <div id={id} className={className}>
          {children}
        </div>
      )}
    </section>
  )
}
