/*
 * Shows a card whose head is a button that opens and closes the content below it. The open state
 * lives in the component alone, and the parent is not told when it changes.
 */
import { ChevronDown } from 'lucide-react'
import { type ReactNode, useId, useState } from 'react'
import { cn } from '@/frontend/lib/styling/cn'
import { Card } from './card'

interface CharacterFormSectionProps {
  title: string
  /** Shown while the section is open. */
  description?: string
  /**
   * Read at mount only; changing it later neither opens nor closes the section.
   */
  defaultOpen?: boolean
  icon?: ReactNode
  /** Stands before the chevron, such as a count. */
  trailing?: ReactNode
  className?: string
  /**
   * Mounted only while the section is open, so closing it discards any state the children hold
   * themselves.
   */
  children: ReactNode
}

/** The collapsible section of all details sheets and parameter forms. */
export function CharacterFormSection({
  title,
  description,
  defaultOpen = false,
  icon,
  trailing,
  className,
  children,
}: CharacterFormSectionProps) {
  const [isOpen, setIsOpen] = useState(defaultOpen)
  // Links the button to its panel. The button names the id only while open, as no element carries
  // it otherwise.
  const id = useId()
  return (
    <Card className={className}>
      <button
        type="button"
        aria-expanded={isOpen}
        aria-controls={isOpen ? id : undefined}
        onClick={() => setIsOpen(!isOpen)}
        className="flex w-full items-center gap-3 rounded-surface px-4 py-3 text-left hover:bg-ink/4"
      >
        {icon && <span className="shrink-0 text-ink-2 [&_svg]:size-4">{icon}</span>}
        <span className="min-w-0 flex-1">
          <span className="block text-ui-13 font-medium">{title}</span>
          {isOpen && description && <span className="block text-ui-12 text-ink-2">{description}</span>}
        </span>
        {trailing}
        <ChevronDown
          aria-hidden
          className={cn(
            'size-4 shrink-0 text-ink-2 transition-transform duration-150 motion-reduce:transition-none',
            isOpen && 'rotate-180',
          )}
        />
      </button>
      {isOpen && (
        <div id={id} className="px-4 pt-1 pb-4">
          {children}
        </div>
      )}
    </Card>
  )
}
