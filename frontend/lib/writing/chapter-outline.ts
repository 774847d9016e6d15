import type { Chapter } from '../chapters/chapter'

/** How far the writing of a chapter has come. */
export type OutlineState = 'empty' | 'draft' | 'review' | 'approved'

export interface OutlineRow {
  id: string
  /** Counted from 1. */
  number: number
  title: string
  state: OutlineState
  pages: number
}

export function chapterTitle({ title }: Pick<Chapter, 'title'>): string {
  return title?.trim() || 'Untitled chapter'
}

export function buildChapterOutlineRows(chapters: readonly Chapter[]): OutlineRow[] {
  return chapters.map((chapter, index) => ({
    id: chapter.id,
    number: index + 1,
    title: chapterTitle(chapter),
    state: chapterOutlineState(chapter),
    pages: chapter.pages.length,
  }))
}

/** A saved version waits for its approval. */
function chapterOutlineState({
  script_current_revision_id: current,
  script_approved_revision_id: approved,
}: Chapter): OutlineState {
  if (approved && approved === current) return 'approved'
  return current ? 'review' : 'empty'
}

/** The chapter to go on with: what waits for the person comes before what they have yet to write. */
export function nextOutlineRow(rows: readonly OutlineRow[]): OutlineRow | undefined {
  const first = (wanted: OutlineState) => rows.find(({ state }) => state === wanted)
  return first('review') ?? first('draft') ?? first('empty') ?? rows.at(-1)
}
