import { StudioButton, studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { nextOutlineRow } from '@/frontend/lib/books/chapters/chapter-outline'
import type { useChapterOutline } from '@/frontend/lib/books/chapters/use-chapter-outline'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'
import type { Project } from '@/frontend/lib/records/entity-records'
import { continueWritingHref } from '@/frontend/lib/worlds/projects/books'

interface ContinueWritingProps extends Pick<ReturnType<typeof useChapterOutline>, 'rows' | 'scriptReading'> {
  book: Project
  /** In place of "Continue writing", where nothing is written yet. */
  startLabel?: string
}

/** Leads to the chapter that comes next. Which one that is, is known once all scripts were read. */
export function ContinueWriting({ rows, scriptReading, book, startLabel }: ContinueWritingProps) {
  const copy = useStudioCopy()
  const next = nextOutlineRow(rows)
  if (!next) return null
  if (scriptReading.loading) {
    return (
      <StudioButton variant="primary" disabled>
        {copy('Continue writing')}
      </StudioButton>
    )
  }
  const isUnwritten = rows.every(({ state }) => state === 'empty')
  return (
    <Link
      href={continueWritingHref(book.universe_id, book.id, next.id)}
      className={studioButtonVariants({ variant: 'primary' })}
    >
      {(isUnwritten && startLabel) || copy('Continue writing')}
    </Link>
  )
}
