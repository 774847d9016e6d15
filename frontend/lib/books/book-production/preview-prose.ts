import type { QueryClient } from '@tanstack/react-query'
import type { StudioCopy } from '@/frontend/lib/language/translator'
import type { BookDesign } from '@/frontend/lib/records/book-design'
import type { ChapterPage } from '@/frontend/lib/records/page'
import type { Chapter } from '../chapters/chapter'
import type { BookAddress } from '../chapters/chapter-cache'
import { previewChapterLayout } from '../chapters/chapter-layout'
import { chapterTitle } from '../chapters/chapter-outline'
import { fetchChapter } from '../chapters/chapter-requests'
import { pagesMatchBookDesign } from '../pages/apply-book-design'
import { BuildFailure } from './build-failure'
import { readWrittenText } from './fresh-scripts'

/** A chapter as it is, and as it would be printed from what is written in it. */
export interface ProsePagePreview {
  /** Of the chapter. */
  id: string
  title: string
  /** Its place in the book, from 1, which its first page shows. */
  number: number
  text: string
  /** The chapter's `updated_at` when its pages were looked at. */
  version: string
  before: ChapterPage[]
  after: ChapterPage[]
}

interface ProseBook extends BookAddress {
  /** In their order. */
  chapters: readonly Chapter[]
  excluded: readonly string[]
  design: BookDesign
}

/** Has the written chapters of a book set into pages. Nothing is stored. */
export async function previewProse(
  client: QueryClient,
  { chapters, excluded, design, ...book }: ProseBook,
  copy: StudioCopy,
): Promise<ProsePagePreview[]> {
  const included = chapters
    .map((chapter, index) => ({ id: chapter.id, title: chapterTitle(chapter), number: index + 1 }))
    .filter(({ id }) => !excluded.includes(id))
  const texts = await Promise.all(
    included.map(({ id }) => readWrittenText(client, { ...book, chapterId: id })),
  )
  const written = included.flatMap((chapter, index) => {
    const text = texts[index]
    return text ? [{ ...chapter, text }] : []
  })
  if (written.length === 0) throw new BuildFailure(copy('Write a chapter before building its pages.'))

  const previews: ProsePagePreview[] = []
  for (const chapter of written) {
    const { id, title, number, text } = chapter
    const address = { ...book, chapterId: id }
    const { pages: after } = await previewChapterLayout({
      ...address,
      body: text,
      title,
      chapterNumber: number,
      presetId: design.pagePresetId,
      templateId: 'prose',
    })
    checkPages(after, chapter, design, copy)
    const { updated_at: version, pages: before } = await fetchChapter(address)
    previews.push({ ...chapter, version, before, after })
  }
  return previews
}

function checkPages(
  pages: readonly ChapterPage[],
  { title, number }: Pick<ProsePagePreview, 'title' | 'number'>,
  design: BookDesign,
  copy: StudioCopy,
): void {
  if (pages.length === 0 || pages.some(({ metadata }) => metadata?.truncated === true)) {
    throw new BuildFailure(copy('Could not fit all the text in {0}.', chapterTitle({ title }, copy)))
  }
  if (!pagesMatchBookDesign(pages, design)) {
    throw new BuildFailure(
      copy(
        'The page preview did not use the selected book style. No layouts were replaced. Check the style and try again.',
      ),
    )
  }
  if (!pages.some(({ name }) => name === `Chapter ${number}`)) {
    throw new BuildFailure(
      copy(
        'Book page generation is unavailable. Your writing is safe in Write. Check Pages and try again later.',
      ),
    )
  }
}

/**
 * The previews that still hold. Those of deleted chapters are dropped; once a chapter has moved or was renamed, its first
 * page would be wrong, and all are to be made anew.
 */
export function standingPreviews(
  previews: readonly ProsePagePreview[],
  chapters: readonly Chapter[],
): readonly ProsePagePreview[] {
  const standing = previews.filter(({ id }) => chapters.some((chapter) => chapter.id === id))
  const isTrue = standing.every(({ id, number, title }) => {
    const chapter = chapters[number - 1]
    return chapter?.id === id && chapterTitle(chapter) === title
  })
  return isTrue ? standing : []
}
