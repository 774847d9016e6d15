/*
 * Builds sections of a chapter's details sheet: its references, its laid-out pages and its
 * deletion. They are plain functions that call no hooks, so the caller passes in `copy` and places
 * the results in its own list of sections, in the order it wants.
 */
import { PanelsTopLeft, Trash2, Users } from 'lucide-react'
import type { DetailsSection } from '@/frontend/components/ui/details-sheet'
import { StudioButton, studioButtonVariants } from '@/frontend/components/ui/studio-button'
import type { Chapter } from '@/frontend/lib/books/chapters/chapter'
import type { StudioCopy } from '@/frontend/lib/language/translator'
import { withBackTab } from '@/frontend/lib/navigation/back-links'
import { Link } from '@/frontend/lib/navigation/navigation'
import { bookHref } from '@/frontend/lib/worlds/projects/books'
import { ChapterReferences } from './chapter-references'

/**
 * A caller may pass a larger object, such as its whole props, as long as these three are in it.
 */
interface ShownChapter {
  universeId: string
  projectId: string
  chapter: Chapter
}

export const referencesDetails = (
  copy: StudioCopy,
  { universeId, projectId, chapter }: ShownChapter,
): DetailsSection => ({
  id: 'context',
  title: copy('References'),
  description: copy('Characters, places, and items in this chapter.'),
  icon: <Users aria-hidden />,
  node: <ChapterReferences universeId={universeId} projectId={projectId} chapter={chapter} />,
})

/**
 * `description`, `length` and `openLabel` are shown as given, so the caller translates them and
 * finds the words for a chapter without pages. The link names the script tab as the one to come
 * back to.
 */
export const pagesDetails = (
  copy: StudioCopy,
  { universeId, projectId, chapter }: ShownChapter,
  { description, length, openLabel }: { description: string; length: string; openLabel: string },
): DetailsSection => ({
  id: 'pages',
  title: copy('Pages'),
  description,
  icon: <PanelsTopLeft aria-hidden />,
  rows: [{ label: copy('Laid out'), value: length }],
  node: (
    <Link
      href={withBackTab(`${bookHref(universeId, projectId)}/chapters/${chapter.id}`, 'script')}
      className={studioButtonVariants({ size: 'sm', className: 'self-start' })}
    >
      {openLabel}
    </Link>
  ),
})

/**
 * The button calls `onDelete` straight away; asking for confirmation is left to the caller.
 */
export const manageChapterDetails = (copy: StudioCopy, onDelete: () => void): DetailsSection => ({
  id: 'chapter-management',
  title: copy('Manage chapter'),
  icon: <Trash2 aria-hidden />,
  node: (
    <StudioButton size="sm" variant="danger" className="self-start" onClick={onDelete}>
      {copy('Delete chapter')}
    </StudioButton>
  ),
})
