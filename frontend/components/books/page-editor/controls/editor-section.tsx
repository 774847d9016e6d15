/*
 * Draws a title row and, while open, the content below it. Title and chevron are two buttons that
 * spread the same `toggle` props, so they act alike and report the same state. `trailing` stands
 * between them rather than inside one, since a button must not contain other controls.
 */
import { ChevronDown, type LucideIcon } from 'lucide-react'
import { type ReactNode, useId, useRef, useState } from 'react'
import { flushSync } from 'react-dom'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'

interface EditorSectionProps {
  title: string
  icon?: LucideIcon
  /**
   * Read on the first render only; changing it later neither opens nor closes the section.
   */
  defaultExpanded?: boolean
  trailing?: ReactNode
  /**
   * Taken out of the tree while closed, so state that lives inside is lost on closing.
   */
  children: ReactNode
}

/** A part of a side panel that opens below its title. */
export function EditorSection({
  title,
  icon: Icon,
  defaultExpanded = false,
  trailing,
  children,
}: EditorSectionProps) {
  const copy = useStudioCopy()
  const [isOpen, setIsOpen] = useState(defaultExpanded)
  const id = useId()
  const section = useRef<HTMLElement>(null)
  // `aria-controls` is set only while open, because the element with that id doesn't exist
  // otherwise.
  const toggle = {
    type: 'button' as const,
    'aria-expanded': isOpen,
    'aria-controls': isOpen ? id : undefined,
    onClick: () => {
      // Forces the content into the DOM before the next statement; without it, the scroll would
      // measure the section while still closed. `isOpen` keeps its value from before the press
      // here, so `!isOpen` below means that it has just opened.
      flushSync(() => setIsOpen(!isOpen))
      // The panel shows few lines: what opened at its end would stay out of sight.
      if (!isOpen) section.current?.scrollIntoView({ block: 'nearest' })
    },
  }
  return (
    <section ref={section} className="border-b border-hairline px-4 last:border-b-0">
      <div className="flex items-center gap-1">
        <button
          {...toggle}
          className="flex min-w-0 flex-1 items-center gap-2 rounded-control py-3 text-left text-ui-13 font-semibold"
        >
          {Icon && <Icon aria-hidden className="size-4 shrink-0 text-ink-2" />}
          <span className="truncate">{title}</span>
        </button>
        {trailing}
        <button
          {...toggle}
          aria-label={copy(isOpen ? 'Collapse {0}' : 'Expand {0}', title)}
          className="-mr-1.5 grid size-7 shrink-0 place-items-center rounded-control text-ink-2 hover:bg-ink/7 hover:text-ink"
        >
          <ChevronDown
            aria-hidden
            className={cn(
              'size-4 transition-transform duration-150 motion-reduce:transition-none',
              isOpen && 'rotate-180',
            )}
          />
        </button>
      </div>
      {isOpen && (
        <div id={id} className="space-y-4 pt-1 pb-4">
          {children}
        </div>
      )}
    </section>
  )
}
