import { useId, type ReactNode } from 'react'
import { studioCompactFieldsClass } from '@/frontend/components/ui/compact-fields'
import { cn } from '@/frontend/lib/styling/cn'

interface PromptEditorSectionProps {
  title: string
  children: ReactNode
  /** Right after the title, such as a tip. */
  titleAdornment?: ReactNode
  /** At the end of the title's line. */
  headerExtra?: ReactNode
  /** With smaller fields inside. */
  compact?: boolean
}

/** A titled part of a form in which a prompt is written. */
export function PromptEditorSection({
  title,
  children,
  titleAdornment,
  headerExtra,
  compact = false,
}: PromptEditorSectionProps) {
  const titleId = useId()
  return (
    <section aria-labelledby={titleId} className={cn('flex flex-col', compact ? 'gap-3' : 'gap-5')}>
      <header className="flex min-h-7.5 items-center justify-between gap-3">
        <div className="flex min-w-0 items-center gap-1.5">
          <h3 id={titleId} className="text-ui-15">
            {title}
          </h3>
          {titleAdornment}
        </div>
        {headerExtra}
      </header>
      <div className={compact ? studioCompactFieldsClass : 'flex flex-col gap-5'}>{children}</div>
    </section>
  )
}
