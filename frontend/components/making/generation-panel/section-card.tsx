/*
 * Frames a part of a form as a card, with a heading, an optional description, optional actions
 * opposite them and the content below.
 */
import { type ReactNode, useId } from 'react'
import { Card } from '@/frontend/components/ui/card'

interface SectionCardProps {
  title: string
  description?: string
  /** Stand beside the title. */
  headerActions?: ReactNode
  children: ReactNode
}

/** A titled part of a form. */
export function SectionCard({ title, description, headerActions, children }: SectionCardProps) {
  // Gives each card an id of its own, so that several cards on one page are each labelled by their
  // own heading.
  const titleId = useId()
  return (
    <Card aria-labelledby={titleId} className="flex flex-col gap-4 p-4">
      <header className="flex items-start justify-between gap-3">
        <div>
          <h3 id={titleId} className="text-ui-15 font-semibold">
            {title}
          </h3>
          {description && <p className="mt-1 text-ui-12 text-ink-2">{description}</p>}
        </div>
        {headerActions}
      </header>
      {children}
    </Card>
  )
}
