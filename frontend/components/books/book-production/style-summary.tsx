import type { ReactNode } from 'react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useChapterSequenceTemplates } from '@/frontend/lib/books/chapters/use-chapter-sequence-templates'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { StyleTemplate } from './templates-dialog'

interface StyleSummaryProps {
  /** The ready style that a design comes from, whatever was changed since. */
  template: StyleTemplate
  thumbnail: ReactNode
  /** How many ready styles there are. */
  styleCount: number
  universeId: string
  projectId: string
  disabled: boolean
  onBrowse: () => void
  /** What the fields beside it are for. */
  hint: string
  children: ReactNode
}

/** The style of a book as it is now, with all that can be changed of it. */
export function StyleSummary({
  template,
  thumbnail,
  styleCount,
  hint,
  children,
  ...props
}: StyleSummaryProps) {
  const copy = useStudioCopy()
  const { data: saved = [] } = useChapterSequenceTemplates(props.universeId, props.projectId)
  return (
    <div className="grid gap-x-8 gap-y-6 lg:grid-cols-[minmax(0,19rem)_minmax(0,1fr)]">
      <div className="flex items-start gap-4">
        <div className="h-40 shrink-0">{thumbnail}</div>
        <div className="min-w-0">
          <p className="text-ui-12 text-ink-2">{copy('Current template')}</p>
          <h4 className="mt-0.5 text-ui-15 font-medium">{copy(template.name)}</h4>
          <p className="mt-1 text-ui-13 text-ink-2">{copy(template.description)}</p>
          <StudioButton className="mt-3" disabled={props.disabled} onClick={props.onBrowse}>
            {copy('Browse {0} templates', styleCount + saved.length)}
          </StudioButton>
        </div>
      </div>
      <div className="min-w-0">
        <h4 className="text-ui-15 font-medium">{copy('Fine tune')}</h4>
        <p className="mt-0.5 mb-4 text-ui-13 text-ink-2">{hint}</p>
        <div className="flex flex-col gap-4">{children}</div>
      </div>
    </div>
  )
}
