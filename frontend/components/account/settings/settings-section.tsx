import type { ReactNode } from 'react'
import { cn } from '@/frontend/lib/styling/cn'
import type { SettingsSectionId } from './settings-sections'

/** One part of the settings page, which its navigation and other pages lead to by its id. */
export function SettingsSection({
  id,
  title,
  blurb,
  children,
}: {
  id: SettingsSectionId
  title: ReactNode
  blurb?: ReactNode
  children: ReactNode
}) {
  const headingId = `settings-${id}`
  return (
    <section
      id={id}
      aria-labelledby={headingId}
      className="scroll-mt-[calc(var(--page-top,0px)+--spacing(10))] not-first:border-t not-first:border-hairline not-first:pt-8 lg:scroll-mt-0"
    >
      <h2 id={headingId} className="text-ui-18">
        {title}
      </h2>
      {blurb && <p className="mt-1 text-ui-13 text-pretty text-ink-2">{blurb}</p>}
      <div className="mt-2">{children}</div>
    </section>
  )
}

/** A setting: what it is, and what it is set with. */
export function SettingsRow({
  title,
  hint,
  stacked = false,
  children,
}: {
  title: ReactNode
  hint?: ReactNode
  /** Puts the controls below, where they need the whole width. */
  stacked?: boolean
  children?: ReactNode
}) {
  return (
    <div
      className={cn(
        'flex gap-x-6 gap-y-3 border-hairline py-4 not-last:border-b',
        stacked ? 'flex-col' : 'flex-wrap items-center justify-between',
      )}
    >
      <div className={cn('min-w-0', !stacked && 'grow basis-60')}>
        <div className="text-ui-13 font-medium">{title}</div>
        {hint && <div className="mt-0.5 max-w-[60ch] text-ui-13 text-pretty text-ink-2">{hint}</div>}
      </div>
      {children && <div className={cn('min-w-0', !stacked && 'flex items-center gap-2')}>{children}</div>}
    </div>
  )
}
