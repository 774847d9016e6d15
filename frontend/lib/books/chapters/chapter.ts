import type { ChapterPage } from '@/frontend/lib/records/page'
import { normalizeContext, type SceneContext } from '@/frontend/lib/records/scene'
import { isRecord } from '@/frontend/lib/values/json-record'
import { withTexts } from '@/frontend/lib/values/stored-values'
import { sortByOrder } from '@/frontend/lib/writing/story-order/story-order'
import { normalizeEach, normalizePage } from '../pages/normalize-chapter-page'

/** A chapter of a book. */
export interface Chapter {
  id: string
  project_id: string
  user_id: string
  title: string
  description: string
  /** Its place in the book, from 0. */
  order: number
  context: SceneContext
  pages: ChapterPage[]
  /** The picture chosen for each panel of the script, by the panel's place from 0. */
  panel_images?: Record<string, string>
  script_current_revision_id?: string | null
  script_approved_revision_id?: string | null
  created_at: string
  updated_at: string
}

export function normalizeChapter(chapter: Chapter): Chapter {
  const { context, pages, panel_images } = chapter
  return {
    ...withTexts(chapter, ['title', 'description']),
    context: normalizeContext(context),
    pages: normalizeEach(pages, normalizePage).toSorted((one, other) => one.order - other.order),
    panel_images: normalizePanelImages(panel_images),
  }
}

function normalizePanelImages(images: unknown): Record<string, string> {
  return Object.fromEntries(Object.entries(isRecord(images) ? images : {}).filter(isPanelImage))
}

const isPanelImage = (entry: [panel: string, address: unknown]): entry is [string, string] =>
  /^\d+$/.test(entry[0]) && typeof entry[1] === 'string' && entry[1].trim() !== ''

/** Chapters in their order; of two with the same place, the older one comes first. */
export const sortChapters = (chapters: readonly Chapter[]): Chapter[] => sortByOrder(chapters)

/** The chapter that was changed last; of several, the first. */
export function latestUpdatedChapter(chapters: readonly Chapter[]): Chapter | undefined {
  const time = ({ updated_at }: Chapter) => Date.parse(updated_at) || 0
  return chapters.toSorted((one, other) => time(other) - time(one))[0]
}
