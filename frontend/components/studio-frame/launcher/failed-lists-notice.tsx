/*
 * Shows a line with the names of the lists that couldn't be loaded and a button that loads them
 * again. Titles arrive in English and are translated before they are joined. The status role lets
 * a screen reader announce the line without moving the focus.
 */
import { CircleAlert } from 'lucide-react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useLanguage } from '@/frontend/lib/language/language-provider'
import type { FailedLists } from './searched-lists'

/** Says what the search leaves out. */
export function FailedListsNotice({ titles, retry }: FailedLists) {
  const { copy, language } = useLanguage()
  // Joins by the rules of the language: in English, two titles read "A and B".
  const names = new Intl.ListFormat(language).format(titles.map((title) => copy(title)))
  return (
    <div
      role="status"
      className="flex shrink-0 items-center gap-3 border-hairline px-4 py-2 text-ui-13 text-ink-2 [[role=listbox]+&]:border-t"
    >
      <CircleAlert aria-hidden className="size-4 shrink-0 text-attention" />
      <p className="grow text-pretty">{copy('Couldn’t load: {0}', names)}</p>
      {/* The search field keeps the focus, so that people type on. */}
      <StudioButton size="sm" onMouseDown={(event) => event.preventDefault()} onClick={retry}>
        {copy('Try again')}
      </StudioButton>
    </div>
  )
}
