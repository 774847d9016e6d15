import type { StudioCopy } from '@/frontend/lib/language/translator'
import type { ChapterPage } from '@/frontend/lib/records/page'
import { sortByOrder } from '@/frontend/lib/writing/story-order/story-order'
import type { Chapter } from '../chapters/chapter'
import { chapterTitle } from '../chapters/chapter-outline'
import { isCoverChapter, isCoverPage } from '../pages/book-pages'

interface ChapterPages {
  chapter: Chapter
  pages: ChapterPage[]
}

/** A page in reading order. Both places count from 0. */
export interface ReaderItem {
  chapter: Chapter
  page: ChapterPage
  chapterPageIndex: number
  readerPageIndex: number
}

/** What the reader shows at once. */
export type ReaderUnit =
  | { kind: 'cover' | 'page'; item: ReaderItem }
  | { kind: 'spread'; left: ReaderItem; right?: ReaderItem; spreadIndex: number }

/** Single pages, or the two pages that lie side by side in an open book. */
export type ReaderMode = 'page' | 'book'

/** Between the two pages of a spread, in pixels of the page. */
export const spreadGap = 24

export function groupChapterPages(chapters: readonly Chapter[]): ChapterPages[] {
  return sortByOrder(chapters).map((chapter) => ({ chapter, pages: sortByOrder(chapter.pages) }))
}

export function flattenReaderItems(chapters: readonly ChapterPages[]): ReaderItem[] {
  return chapters
    .flatMap(({ chapter, pages }) =>
      pages.map((page, chapterPageIndex) => ({ chapter, page, chapterPageIndex })),
    )
    .map((item, readerPageIndex) => ({ ...item, readerPageIndex }))
}

const roleOf = ({ metadata }: ChapterPage) => metadata?.role

/** The first page, where none is a cover. */
export function findCoverItemIndex(items: readonly ReaderItem[]): number {
  const cover = items.findIndex(({ page }) => roleOf(page) === 'front_cover' || isCoverPage(page))
  return Math.max(0, cover)
}

export function isTransitionPage(page: ChapterPage): boolean {
  return roleOf(page) === 'transition' || page.templateId === 'transition-text'
}

const standsAlone = ({ page }: ReaderItem) => roleOf(page) === 'back_cover' || isTransitionPage(page)

/** The cover leads, wherever it was found; all others follow in their order. */
export function coverFirst(items: readonly ReaderItem[]): ReaderItem[] {
  const cover = findCoverItemIndex(items)
  return [...items.slice(cover, cover + 1), ...items.slice(0, cover), ...items.slice(cover + 1)]
}

export function buildReaderUnits(items: readonly ReaderItem[], mode: ReaderMode): ReaderUnit[] {
  if (mode === 'page') return items.map((item) => ({ kind: 'page', item }))
  const [cover, ...others] = coverFirst(items)
  if (!cover) return []
  const units: ReaderUnit[] = [{ kind: 'cover', item: cover }]
  let spreadIndex = 0
  for (let at = 0; at < others.length; at++) {
    const left = others[at] as ReaderItem
    if (standsAlone(left)) {
      units.push({ kind: 'page', item: left })
      continue
    }
    const next = others[at + 1]
    const right = next && !standsAlone(next) ? next : undefined
    units.push({ kind: 'spread', left, right, spreadIndex: spreadIndex++ })
    if (right) at++
  }
  return units
}

/** Two by two from `start` on; the last one may be left alone. */
export function pairReaderItems(items: readonly ReaderItem[], start = 1): [ReaderItem, ReaderItem?][] {
  const pairs: [ReaderItem, ReaderItem?][] = []
  for (let at = start; at < items.length; at += 2) pairs.push([items[at] as ReaderItem, items[at + 1]])
  return pairs
}

export function readerUnitItems(unit: ReaderUnit): ReaderItem[] {
  if (unit.kind !== 'spread') return [unit.item]
  return unit.right ? [unit.left, unit.right] : [unit.left]
}

/** Covers are chapters of the Studio’s own making, so their titles are translated. */
export const readerChapterTitle = (chapter: Chapter, copy: StudioCopy): string =>
  isCoverChapter(chapter) ? copy(chapter.title) : chapterTitle(chapter, copy)

export function readerUnitChapter(unit: ReaderUnit): Chapter {
  return (unit.kind === 'spread' ? unit.left : unit.item).chapter
}

/** A spread keeps the room of its right page, also where that is missing. */
export function readerUnitSize(unit: ReaderUnit): { widthPx: number; heightPx: number } {
  if (unit.kind !== 'spread') {
    const { widthPx, heightPx } = unit.item.page
    return { widthPx: Math.max(1, widthPx), heightPx: Math.max(1, heightPx) }
  }
  const left = unit.left.page
  const right = (unit.right ?? unit.left).page
  return {
    widthPx: Math.max(1, left.widthPx + right.widthPx + spreadGap),
    heightPx: Math.max(1, left.heightPx, right.heightPx),
  }
}

export interface ReaderContents {
  chapter: Chapter
  pageCount: number
  /** The first unit that shows any of the chapter's pages. */
  unitIndex: number
}

/** What can be turned to: the book's own chapters, without its covers. */
export function readerChapterIndex(
  chapters: readonly ChapterPages[],
  units: readonly ReaderUnit[],
): ReaderContents[] {
  return chapters
    .filter(({ chapter, pages }) => pages.length > 0 && !isCoverChapter(chapter))
    .map(({ chapter, pages }) => ({
      chapter,
      pageCount: pages.length,
      unitIndex: Math.max(
        0,
        units.findIndex((unit) => readerUnitItems(unit).some((item) => item.chapter.id === chapter.id)),
      ),
    }))
}
