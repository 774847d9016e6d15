/*
 * Shows the chapters of a book as a rail, with a button above it that adds one. The state of
 * creating comes in as `creation`, while the rows, the current id and the callbacks pass unchanged
 * to `ChapterOutline`. Links are built here, since only this component has the ids of universe and
 * project.
 */
import { Plus } from 'lucide-react'
import { ChapterOutline } from '@/frontend/components/outlines/chapter-outline'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { chapterWriteHref } from '@/frontend/lib/projects/books'
import type { OutlineRow } from '@/frontend/lib/writing/chapter-outline'
import type { useNewChapter } from './use-new-chapter'

interface ChapterListProps {
  universeId: string
  projectId: string
  rows: readonly OutlineRow[]
  currentId: string
  /**
   * The hook is called by the parent, so a creation under way doesn't depend on this list staying
   * mounted.
   */
  creation: ReturnType<typeof useNewChapter>
  title: string
  onNavigate?: () => void
  onDelete: (row: OutlineRow) => void
}

/** The chapters of the book beside the one that is written. */
export function ChapterList({ universeId, projectId, creation, title, ...list }: ChapterListProps) {
  const copy = useStudioCopy()
  const { isCreating, isReady, hasFailed, create } = creation
  // The button is off until `isReady` and while a chapter is being created, so a second press
  // can't start another. A failure is read from `hasFailed`, not from what `create` returns.
  return (
    <>
      <div className="flex items-center justify-between gap-2 px-2 py-1">
        <h2 className="text-ui-13 font-medium text-ink-2">{title}</h2>
        <StudioButton
          size="sm"
          variant="ghost"
          iconOnly
          disabled={!isReady || isCreating}
          aria-label={copy('New chapter')}
          title={copy('New chapter')}
          onClick={() => void create()}
        >
          {isCreating ? <Spinner size="xs" /> : <Plus aria-hidden />}
        </StudioButton>
      </div>
      {hasFailed && (
        <p role="alert" className="px-2 pb-2 text-ui-12 text-fault">
          {copy('Couldn’t create chapter. Try again.')}
        </p>
      )}
      <ChapterOutline
        {...list}
        variant="rail"
        hrefFor={({ id }) => chapterWriteHref(universeId, projectId, id)}
      />
    </>
  )
}
