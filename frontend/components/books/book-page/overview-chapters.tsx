/*
 * Frames the chapters of a book with a heading, their progress and a list that switches between
 * skeleton, failure, empty message and content. It loads nothing itself: the caller passes the
 * loading state, the texts and the finished rows.
 */
import { BookOpen } from 'lucide-react'
import type { ReactNode } from 'react'
import { EmptyStateMessage } from '@/frontend/components/ui/empty-state'
import { ReadList } from '@/frontend/components/ui/read-list'
import { SceneRowsSkeleton } from '@/frontend/components/writing/outlines/scene-rows-skeleton'
import type { Reading } from '@/frontend/lib/cache/reading'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

interface OverviewChaptersProps {
  reading: Reading
  /**
   * Has two effects that belong together: it brings up the empty message with the hint, and it
   * hides the progress, so a book without chapters shows no count.
   */
  isEmpty: boolean
  /** How far they have come. */
  progress: string
  /** How to begin, for a book without chapters. */
  hint: string
  children: ReactNode
}

/** The chapters of a book on its overview. */
export function OverviewChapters({ reading, isEmpty, progress, hint, children }: OverviewChaptersProps) {
  const copy = useStudioCopy()
  return (
    <section aria-label={copy('Chapters')} data-card-reveal-enter="" className="min-w-0">
      <header className="mb-3 flex flex-wrap items-baseline gap-x-3">
        <h3 className="text-ui-18">{copy('Chapters')}</h3>
        {!isEmpty && <p className="text-ui-13 text-ink-2 tabular-nums">{progress}</p>}
      </header>
      <ReadList
        query={reading}
        isEmpty={isEmpty}
        waiting={<SceneRowsSkeleton />}
        failed={copy('Couldn’t load chapters')}
        empty={<EmptyStateMessage icon={<BookOpen />} title={copy('No chapters yet')} hint={hint} />}
      >
        {children}
      </ReadList>
    </section>
  )
}
