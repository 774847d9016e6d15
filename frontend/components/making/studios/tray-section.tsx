/*
 * Frames the parts of a studio's form: small titled sections, and the larger panel that can hold
 * them.
 */
import type { ReactNode } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'

/** A titled part of a studio. */
export function TraySection({
  label,
  meta,
  action,
  children,
}: {
  label: string
  /**
   * Left out only when undefined, so a count of 0 would be shown. A caller that wants no zero
   * passes `length || undefined`, as the list of text results does.
   */
  meta?: ReactNode
  action?: ReactNode
  children: ReactNode
}) {
  return (
    <section aria-label={label} className="flex shrink-0 flex-col gap-2">
      <div className="flex min-h-7.5 items-center gap-2">
        <h3 className="text-ui-13 font-medium">{label}</h3>
        {meta !== undefined && <span className="text-ui-12 text-ink-2">{meta}</span>}
        {action && <span className="ml-auto">{action}</span>}
      </div>
      {children}
    </section>
  )
}

/** Holds all that decides about the next result. */
export function NextGenerationPanel({
  heading = text('Next generation'),
  aside,
  children,
}: {
  /**
   * An English text that is translated here, unlike the label of `TraySection`, which is shown as
   * it comes and must be translated by the caller.
   */
  heading?: string
  aside?: ReactNode
  children: ReactNode
}) {
  const copy = useStudioCopy()
  return (
    <section aria-label={copy(heading)} className="flex flex-col gap-4">
      <div className="flex min-h-7.5 flex-wrap items-center justify-between gap-2">
        <h3 className="text-ui-15 font-semibold">{copy(heading)}</h3>
        {aside}
      </div>
      {children}
    </section>
  )
}
