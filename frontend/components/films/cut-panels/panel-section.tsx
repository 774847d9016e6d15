/*
 * Lays out the side panels at three levels: a section with a heading, a card inside it for
 * controls that belong together, and a caption over one field. None of the three holds state of
 * its own, and each renders its children as given. They differ in how the title reaches a screen
 * reader: the section points to its heading, the card repeats its title as a label, and the
 * caption is hidden.
 */
import { type ReactNode, useId } from 'react'
import { Card } from '@/frontend/components/ui/card'

export function PanelSection({ title, children }: { title: string; children: ReactNode }) {
  // Several sections can stand on one page, so the id that ties a section to its heading has to be
  // unique to each instance.
  const id = useId()
  return (
    <section aria-labelledby={id} className="space-y-4 border-b border-hairline px-4 py-4 last:border-b-0">
      <h2 id={id} className="text-ui-15 font-semibold">
        {title}
      </h2>
      {children}
    </section>
  )
}

/** What belongs together within a section, and a line about it. */
export function PanelGroup({
  title,
  help,
  action,
  children,
}: {
  title: string
  help?: string
  action?: ReactNode
  children: ReactNode
}) {
  return (
    <Card role="group" aria-label={title} className="flex flex-col gap-3 p-3">
      <div className="flex items-start gap-2">
        <div className="min-w-0 flex-1">
          <h3 className="text-ui-13 font-medium">{title}</h3>
          {help && <p className="text-ui-12 text-ink-2">{help}</p>}
        </div>
        {action}
      </div>
      {children}
    </Card>
  )
}

/** A field below its name. */
export function Named({ name, children }: { name: string; children: ReactNode }) {
  // The caption is hidden from screen readers and not tied to the field, so the child has to carry
  // a label of its own.
  return (
    <div className="min-w-0 text-ui-12">
      <div aria-hidden className="mb-1 truncate">
        {name}
      </div>
      {children}
    </div>
  )
}
