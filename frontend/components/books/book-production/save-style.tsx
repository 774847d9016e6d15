import { StudioButton } from '@/frontend/components/ui/studio-button'
import type { BookStyle } from '@/frontend/lib/books/book-production/use-book-style'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

interface SaveStyleProps {
  style: BookStyle
  /** While pages are made in it. */
  disabled: boolean
  hint: string
  /** Says that the last try failed. */
  failure: string
}

/** Keeps the style of a book, for all pages that are made from now on. */
export function SaveStyle({ style, disabled, hint, failure }: SaveStyleProps) {
  const copy = useStudioCopy()
  const { isChanged, isSaving, error, save } = style
  return (
    <div className="border-t border-hairline pt-5">
      <div className="flex flex-wrap items-center justify-between gap-x-6 gap-y-3">
        <p className="text-ui-13 text-ink-2">{hint}</p>
        <StudioButton
          disabled={!isChanged || isSaving || disabled}
          // What went wrong stands below.
          onClick={() => void save().catch(() => undefined)}
        >
          {copy(isSaving ? 'Saving style…' : isChanged ? 'Save style' : 'Style saved')}
        </StudioButton>
      </div>
      {error && (
        <p role="alert" className="mt-2 text-ui-13 text-fault">
          {failure}
        </p>
      )}
    </div>
  )
}
