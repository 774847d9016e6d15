/*
 * Asks the service to set a text into the pages of a chapter, first as a preview and then for
 * good. Both steps share one request function and one body, and applying adds which layout is
 * meant and whether it replaces. Answers are treated as unknown data: they are unwrapped, and
 * their pages are normalized before anything else sees them.
 */
import { fetchWithTimeout } from '@/frontend/lib/api/fetch-with-timeout'
import type { ChapterPage } from '@/frontend/lib/records/page'
import { isRecord } from '@/frontend/lib/values/json-record'
import { normalizeEach, normalizePage } from '../pages/normalize-chapter-page'
import { type ChapterAddress, chapterEndpoint } from './chapter-requests'

/** A text to be set into pages, with what its opening page shows. */
export interface ChapterLayout extends ChapterAddress {
  /**
   * The fields from here on travel in the body; the inherited ids go into the path.
   */
  scriptRevisionId?: string
  body?: string
  title?: string
  bookTitle?: string
  coverImageUrl?: string
  chapterNumber?: number
  presetId?: string
  templateId?: string
}

/**
 * Names follow the service's answer. The two optional fields are undefined when the answer leaves
 * them empty.
 */
export interface ChapterLayoutPreview {
  chapter_id: string
  script_revision_id: string
  preset_id: string
  template_id: string
  page_count: number
  pages: ChapterPage[]
  warnings: string[]
  input_hash?: string
  layout_revision_id?: string
}

/** Shows the pages that a text would fill. Nothing is stored. */
export async function previewChapterLayout(layout: ChapterLayout): Promise<ChapterLayoutPreview> {
  return normalizeChapterLayoutPreview(layout, await requestLayout('preview', layout, bodyOf(layout)))
}

/**
 * Fills gaps instead of failing. Missing ids of the chapter and script come from the request, a
 * page_count that isn't a number becomes 0, and warnings that aren't strings are dropped.
 */
function normalizeChapterLayoutPreview(
  layout: ChapterLayout,
  answer: Record<string, unknown>,
): ChapterLayoutPreview {
  // Gives '' for anything but a string, which lets the || below treat missing and empty alike.
  const text = (field: string) => (typeof answer[field] === 'string' ? answer[field] : '')
  const { page_count: pageCount, warnings } = answer
  return {
    chapter_id: text('chapter_id') || layout.chapterId,
    script_revision_id: text('script_revision_id') || (layout.scriptRevisionId ?? ''),
    preset_id: text('preset_id'),
    template_id: text('template_id'),
    page_count: typeof pageCount === 'number' ? pageCount : 0,
    pages: pagesOf(answer),
    warnings: Array.isArray(warnings) ? warnings.filter((warning) => typeof warning === 'string') : [],
    input_hash: text('input_hash') || undefined,
    layout_revision_id: text('layout_revision_id') || undefined,
  }
}

interface AppliedLayout extends ChapterLayout {
  /**
   * Takes the layout_revision_id of a preview, to name the layout that is applied.
   */
  layoutRevisionId?: string
  /**
   * Counts as true when left out, so keeping the present pages has to be asked for with false.
   */
  replace?: boolean
  /** The chapter's `updated_at` when its pages were last looked at. If they have changed since, this fails. */
  expectedUpdatedAt?: string
}

/** Gives the chapter the pages of a preview; without any, the layout has failed. */
export async function applyChapterLayout({
  layoutRevisionId,
  replace = true,
  expectedUpdatedAt,
  ...layout
}: AppliedLayout): Promise<{ pages: ChapterPage[] }> {
  const body = {
    ...bodyOf(layout),
    layout_revision_id: layoutRevisionId,
    replace,
    expected_updated_at: expectedUpdatedAt,
  }
  return { pages: pagesOf(await requestLayout('apply', layout, body)) }
}

async function requestLayout(step: 'preview' | 'apply', layout: ChapterLayout, body: object) {
  const { universeId, projectId, chapterId } = layout
  const path = `${chapterEndpoint(universeId, projectId, chapterId)}/layout/${step}`
  const answer = await fetchWithTimeout(path, { method: 'POST', body }, 10_000)
  // The result may be wrapped or bare: { data: { pages } } and { pages } read the same. Anything
  // that isn't a record becomes an empty one.
  const outer = isRecord(answer) ? answer : {}
  return isRecord(outer.data) ? outer.data : outer
}

/**
 * Translates to the service's names one by one, so a field added to ChapterLayout isn't sent until
 * it stands here too.
 */
function bodyOf(layout: ChapterLayout) {
  return {
    script_revision_id: layout.scriptRevisionId,
    body: layout.body,
    title: layout.title,
    book_title: layout.bookTitle,
    cover_image_url: layout.coverImageUrl,
    chapter_number: layout.chapterNumber,
    preset_id: layout.presetId,
    template_id: layout.templateId,
  }
}

const pagesOf = ({ pages }: Record<string, unknown>) => normalizeEach(pages, normalizePage)
