import { useMutation } from '@tanstack/react-query'
import { proseToBegin } from '@/frontend/lib/books/pages/page-templates'
import type { ChapterPage } from '@/frontend/lib/records/page'
import { sameValue } from '@/frontend/lib/values/document-values'
import type { Chapter } from './chapter'
import { editCachedChapter } from './chapter-cache'
import { applyChapterLayout, previewChapterLayout } from './chapter-layout'
import { type ChapterAddress, fetchChapter } from './chapter-requests'

/** By chapter, the pages that were laid out here. While nobody has changed them, they follow the text. */
const ownPages = new Map<string, ChapterPage[]>()

/** Whether nobody has worked on a chapter's pages yet. */
export function hasUntouchedPages({ id, pages }: Pick<Chapter, 'id' | 'pages'>): boolean {
  const [page, ...others] = pages
  if (!page || sameValue(pages, ownPages.get(id))) return true
  const [layer, ...otherLayers] = page.layers
  return (
    others.length + otherLayers.length === 0 &&
    page.templateId === 'prose' &&
    layer?.type === 'text' &&
    layer.settings.text === proseToBegin
  )
}

interface WrittenProse extends ChapterAddress {
  text: string
  title: string
  /** Its place in the book, from 1. */
  number: number
  presetId: string
}

/** Sets what is written in a chapter into its first pages. */
export function useLayOutFirstPages() {
  return useMutation({
    scope: { id: 'first-pages' },
    async mutationFn({ text, title, number, presetId, ...address }: WrittenProse) {
      const layout = { ...address, body: text, title, chapterNumber: number, presetId, templateId: 'prose' }
      const { pages } = await previewChapterLayout(layout)
      if (!pages.some(({ name }) => name === `Chapter ${number}`)) return undefined
      const chapter = await fetchChapter(address)
      if (!hasUntouchedPages(chapter)) return undefined
      const laidOut = await applyChapterLayout({ ...layout, expectedUpdatedAt: chapter.updated_at })
      return laidOut.pages
    },
    onSuccess(pages, address, _shown, { client }) {
      if (!pages) return
      ownPages.set(address.chapterId, pages)
      editCachedChapter(client, address, { pages })
    },
    onError: (failure) => console.error('Could not format the first chapter pages', failure),
  })
}
