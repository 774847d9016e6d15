/*
 * Frames its children in a card below a heading and a hint, and names the section by the same
 * title for screen readers.
 */
import type { ReactNode } from 'react'
import { Card } from '@/frontend/components/ui/card'

interface ProductionSectionProps {
  title: string
  hint: string
  children: ReactNode
}

/** One step from a text to a finished book. */
export function ProductionSection({ title, hint, children }: ProductionSectionProps) {
  return (
    <section aria-label={title}>
      <h3 className="text-ui-18">{title}</h3>
      <p className="mt-0.5 mb-3 text-ui-13 text-ink-2">{hint}</p>
      <Card className="flex flex-col gap-5 p-5">{children}</Card>
    </section>
  )
}
