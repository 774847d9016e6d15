import type { LucideIcon } from 'lucide-react'
import { type ReactNode, useId } from 'react'

/** One subject of the details panel, under its own heading. */
export function DetailsSection({
  icon: Icon,
  label,
  aside,
  children,
}: {
  icon: LucideIcon
  label: ReactNode
  /** Stands at the end of the heading's row. */
  aside?: ReactNode
  children: ReactNode
}) {
  const headingId = useId()
  return (
    <section aria-labelledby={headingId} className="flex flex-col gap-2.5">
      <header className="flex items-center gap-2">
        <Icon aria-hidden className="size-4 text-ink-2" />
        <h3 id={headingId} className="text-ui-13">
          {label}
        </h3>
        {aside && <span className="ml-auto">{aside}</span>}
      </header>
      {children}
    </section>
  )
}
