import { text } from '@/frontend/lib/language/text'
import { withBackTab } from '@/frontend/lib/navigation/back-links'
import type { BookPages, ChapterPage } from '@/frontend/lib/records/page'
import { isRecord } from '@/frontend/lib/values/json-record'
import { bookHref } from '@/frontend/lib/worlds/projects/books'
import { sortByOrder } from '@/frontend/lib/writing/story-order/story-order'
import type { Chapter } from '../chapters/chapter'
import { normalizePage } from './normalize-chapter-page'

export type BookCoverSide = keyof BookPages

export const isBookCoverSide = (side: unknown): side is BookCoverSide =>
  side === 'front_cover' || side === 'back_cover'

export function bookCoverEditorHref(universeId: string, projectId: string, side: BookCoverSide): string {
  return withBackTab(`${bookHref(universeId, projectId)}/covers/${side}`, 'chapters')
}

/** A cover that lies among the pages of a chapter, as in books from before they had covers of their own. */
export const isCoverPage = ({ name, metadata }: ChapterPage): boolean =>
  metadata?.role === 'cover' || name.toLowerCase() === 'cover'

/** Any page that is a cover, wherever it lies. */
export const hasCoverImage = (page: ChapterPage): boolean =>
  isBookCoverSide(page.metadata?.role) || isCoverPage(page)

const coverChapters = {
  front_cover: { title: text('Front cover'), order: -1 },
  back_cover: { title: text('Back cover'), order: Number.MAX_SAFE_INTEGER },
}

const coverId = 'book-page:'

/** Whether this is a cover that `mergeCoverPagesIntoChapters` has put among the chapters. Its title is to be translated. */
export const isCoverChapter = ({ id }: Pick<Chapter, 'id'>): boolean => id.startsWith(coverId)

export const coverSideOf = ({ id }: Pick<Chapter, 'id'>) => id.slice(coverId.length) as BookCoverSide

/** The chapters in their order, between the covers of their book: whatever reads a book by its pages needs no more. */
export function mergeCoverPagesIntoChapters(
  chapters: readonly Chapter[],
  covers: BookPages | null | undefined,
): Chapter[] {
  const sorted = sortByOrder(chapters)
  const [first] = sorted
  const front = coverChapter('front_cover', covers, first)
  const back = coverChapter('back_cover', covers, first)
  if (first && front) sorted[0] = { ...first, pages: first.pages.filter((page) => !isCoverPage(page)) }
  return [front, ...sorted, back].filter((chapter) => chapter !== undefined)
}

function coverChapter(
  side: BookCoverSide,
  covers: BookPages | null | undefined,
  first: Chapter | undefined,
): Chapter | undefined {
  const cover = covers?.[side]
  if (!isRecord(cover)) return undefined
  const { project_id = '', user_id = '', created_at = '', updated_at = '' } = first ?? {}
  return {
    id: coverId + side,
    ...coverChapters[side],
    description: '',
    context: { characters: [], places: [], items: [] },
    pages: [normalizePage(cover)],
    project_id,
    user_id,
    created_at,
    updated_at,
  }
}
