import type { ReactNode } from 'react'
import { TabHead } from './tab-toolbar'

interface ProductionFrameProps {
  label: string
  /** From where to where the tab leads. */
  way: string
  title: string
  /** How far the work has come, once that is known. */
  progress: string | undefined
  children: ReactNode
}

/** The tab on which a movie or a book is made. */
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
