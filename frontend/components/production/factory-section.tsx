/*
 * Frames groups of production settings: a titled card, and a part that can be folded away. Both
 * use generated ids to tie the elements together for assistive technology, so several can stand on
 * one screen.
 */
import { ChevronDown } from 'lucide-react'
import { type ReactNode, useId } from 'react'
import { Card } from '@/frontend/components/ui/card'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'

interface FactorySectionProps {
  title: string
  description?: string
  icon?: ReactNode
  children: ReactNode
}

export function FactorySection({ title, description, icon, children }: FactorySectionProps) {
  // The card is named by its heading through this id.
  const id = useId()
  return (
    <Card aria-labelledby={id} className="p-4 sm:p-6">
      <h2
        id={id}
        className="flex items-center gap-2 text-ui-18 font-semibold [&_svg]:size-4.5 [&_svg]:text-ink-2"
      >
        {icon}
        {title}
      </h2>
      {description && <p className="mt-1 text-ui-13 text-ink-2">{description}</p>}
      <div className="mt-4">{children}</div>
    </Card>
  )
}

interface AdvancedToggleProps {
  label: string
  /**
   * The caller holds this state; a press only calls onToggle, which has to change it.
   */
  open: boolean
  onToggle: () => void
  children: ReactNode
}

/** Holds what few people change. */
export function AdvancedToggle({ label, open, onToggle, children }: AdvancedToggleProps) {
  const copy = useStudioCopy()
  const id = useId()
  // While closed, the children aren't rendered at all. State kept inside them is therefore lost on
  // closing, and aria-controls is left out because its target doesn't exist. The given label shows
  // only while closed.
  return (
    <div>
      <StudioButton
        variant="ghost"
        size="sm"
        aria-expanded={open}
        aria-controls={open ? id : undefined}
        onClick={onToggle}
        className="-ml-3"
      >
        <ChevronDown
          aria-hidden
          className={cn(
            'transition-transform duration-150 motion-reduce:transition-none',
            open && 'rotate-180',
          )}
        />
        {open ? copy('Hide advanced settings') : label}
      </StudioButton>
      {open && (
        <div id={id} className="mt-3">
          {children}
        </div>
      )}
    </div>
  )
}
