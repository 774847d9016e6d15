/*
 * Shows a plain section that opens under its title, with a chevron that turns from right to down.
 * It keeps its own open state, starting from defaultExpanded, which is not read again after
 * mounting.
 */
import { ChevronRight } from 'lucide-react'
import { type ReactNode, useId, useState } from 'react'
import { cn } from '@/frontend/lib/styling/cn'

interface CollapsibleSectionProps {
  title: string
  defaultExpanded?: boolean
  /**
   * Adds only the star after the title; nothing here checks the content.
   */
  required?: boolean
  className?: string
  children: ReactNode
}

export function CollapsibleSection({
  title,
  defaultExpanded = false,
  required = false,
  className,
  children,
}: CollapsibleSectionProps) {
  const [isOpen, setIsOpen] = useState(defaultExpanded)
  // Ties the button to the content, which exists only while open and is mounted afresh each time.
  const id = useId()
  return (
    <section className={className}>
      <button
        type="button"
        aria-expanded={isOpen}
        aria-controls={isOpen ? id : undefined}
        onClick={() => setIsOpen(!isOpen)}
        className="flex w-full items-center gap-2 rounded-control py-2 text-left text-ui-13 font-medium"
      >
        <ChevronRight
          aria-hidden
          className={cn(
            'size-4 text-ink-2 transition-transform duration-150 motion-reduce:transition-none',
            isOpen && 'rotate-90',
          )}
        />
        {title}
        {required && <span className="text-fault">*</span>}
      </button>
      {isOpen && (
        <div id={id} className="mt-1 ml-2 border-l border-hairline pl-4">
          {children}
        </div>
      )}
    </section>
  )
}
