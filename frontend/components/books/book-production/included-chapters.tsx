/*
 * Lists the chapters of a book as numbered checkboxes, each with its word count or the reason why
 * it has none. The list keeps no state: ticks come from the word counts and the excluded ids, and
 * a click only reports the chapter's id to the caller. Loading, failure and an empty book are left
 * to the list around it.
 */
import { CheckboxInput } from '@/frontend/components/ui/checkbox-input'
import { ReadList } from '@/frontend/components/ui/read-list'
import type { Chapter } from '@/frontend/lib/books/chapters/chapter'
import { chapterTitle } from '@/frontend/lib/books/chapters/chapter-outline'
import type { Reading } from '@/frontend/lib/cache/reading'
import { formatWordCount } from '@/frontend/lib/language/counts'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { WrittenWords } from './written-words'

interface IncludedChaptersProps {
  chapters: readonly Chapter[]
  reading: Reading
  written: WrittenWords
  isReading: boolean
  /**
   * Ids of the chapters left out. A written chapter that isn't named here is ticked, so a newly
   * written one is included without further ado.
   */
  excluded: readonly string[]
  /** Those whose pages don't print what is written. */
  outdated: readonly string[]
  disabled: boolean
  onToggle: (chapterId: string) => void
}

/** The chapters of a book, each with whether its pages are to be built. */
export function IncludedChapters({ chapters, reading, written, ...props }: IncludedChaptersProps) {
  const copy = useStudioCopy()
  return (
    <ReadList
      query={reading}
      isEmpty={chapters.length === 0}
      failed={copy('Couldn’t load chapters')}
      empty={copy('Add a chapter in Write to start the book.')}
    >
      <ul aria-label={copy('Chapters to include')} className="flex flex-col divide-y divide-hairline">
        {chapters.map((chapter, index) => {
          // A number means written, null means not written, and undefined means not read yet or
          // not readable.
          const words = written.get(chapter.id)
          // Tested by type and not by truth, so a count of 0 would still pass as written.
          const isWritten = typeof words === 'number'
          // With undefined words this is the loading text while reading goes on and false
          // afterwards, which ends up as a dash below.
          const note = isWritten
            ? formatWordCount(words, copy)
            : words === null
              ? copy('Not written')
              : props.isReading && copy('Loading…')
          return (
            <li key={chapter.id}>
              <label className="flex items-center gap-3 py-2.5 text-ui-13">
                <CheckboxInput
                  checked={isWritten && !props.excluded.includes(chapter.id)}
                  disabled={!isWritten || props.isReading || props.disabled}
                  onChange={() => props.onToggle(chapter.id)}
                />
                <span className="min-w-0 flex-1 wrap-anywhere">
                  {index + 1}. {chapterTitle(chapter, copy)}
                </span>
                {props.outdated.includes(chapter.id) && (
                  <span className="shrink-0 text-attention">{copy('Pages differ from Write')}</span>
                )}
                <span className="shrink-0 text-ink-2 tabular-nums">{note || '—'}</span>
              </label>
            </li>
          )
        })}
      </ul>
    </ReadList>
  )
}
