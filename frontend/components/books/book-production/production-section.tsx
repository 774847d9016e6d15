import type { ReactNode } from 'react'
import { Card } from '@/frontend/components/ui/card'
import { TabHead } from '@/frontend/components/ui/tab-toolbar'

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

interface ProductionFrameProps {
  label: string
  /** From where to where the tab leads. */
  way: string
  title: string
  /** How far the writing has come, once that is known. */
  progress: string | undefined
  children: ReactNode
}

export function ProductionFrame({ label, way, title, progress, children }: ProductionFrameProps) {
  return (
    <section aria-label={label}>
      <TabHead>
        <div className="relative">
          {/* Above the head, whose title stands where those of other tabs do. */}
          <p className="absolute bottom-full text-ui-12 whitespace-nowrap text-ink-2">{way}</p>
          <h2 className="text-ui-18">{title}</h2>
        </div>
        {progress && <p className="text-ui-13 text-ink-2 tabular-nums">{progress}</p>}
      </TabHead>
      <div className="flex flex-col gap-8">{children}</div>
    </section>
  )
}
