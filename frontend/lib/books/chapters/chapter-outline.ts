import { countWords, formatPageCount, formatWordCount } from '@/frontend/lib/language/counts'
import { text } from '@/frontend/lib/language/text'
import { englishTranslator, type StudioCopy } from '@/frontend/lib/language/translator'
import type { ScriptBundle } from '@/frontend/lib/records/script-records'
import type { StatusTone } from '@/frontend/lib/styling/tones'
import { sameText } from '@/frontend/lib/values/same-text'
import { findRevisionProposal } from '@/frontend/lib/writing/texts/proposal-source'
import type { Chapter } from './chapter'

/** How far the writing of a chapter has come. */
export type OutlineState = 'empty' | 'draft' | 'review' | 'approved'

export interface OutlineRow {
  id: string
  /** Counted from 1. */
  number: number
  title: string
  state: OutlineState
  /** How far the writing has come, in words; empty until the script has been read. */
  label: string
  tone: StatusTone
  /** None until the script has been read. */
  words: number | null
  pages: number
  /** The assistant has written a version that waits for a decision. */
  proposal: boolean
}

const states: Record<OutlineState, { label: string; tone: StatusTone }> = {
  empty: { label: text('Not started'), tone: 'neutral' },
  draft: { label: text('Draft'), tone: 'neutral' },
  review: { label: text('Needs your review'), tone: 'attention' },
  approved: { label: text('Approved'), tone: 'ready' },
}
const proposed = { label: text('Ravo proposed a revision'), tone: 'ravo' } as const
const unread = { label: '', tone: 'neutral' } as const

/** What a chapter is called until somebody names it. New chapters are stored under it, too. */
export const untitledChapter = text('Untitled chapter')

export function chapterTitle(
  { title }: Pick<Chapter, 'title'>,
  copy: StudioCopy = englishTranslator,
): string {
  const name = title?.trim() || untitledChapter
  return name === untitledChapter ? copy(untitledChapter) : name
}

/** Whether a chapter is written is told by its script; until that is read, by the versions that it names. */
export function buildChapterOutlineRows(
  chapters: readonly Chapter[],
  scripts: ReadonlyMap<string, ScriptBundle | null> = new Map(),
  dismissed: ReadonlySet<string> = new Set(),
  copy?: StudioCopy,
): OutlineRow[] {
  return chapters.map((chapter, index) => {
    const script = scripts.get(chapter.id) ?? null
    const state = chapterOutlineState(chapter, script)
    const proposal = findRevisionProposal(script, dismissed) !== null
    return {
      id: chapter.id,
      number: index + 1,
      title: chapterTitle(chapter, copy),
      state,
      ...(proposal ? proposed : script ? states[state] : unread),
      words: script && countWords(chapterScriptText(script)),
      pages: chapter.pages.length,
      proposal,
    }
  })
}

/** The text as it stands now: an empty draft counts, too. */
export function chapterScriptText(script: ScriptBundle | null): string {
  return (script?.draft ?? script?.current_revision ?? script?.approved_revision)?.content ?? ''
}

export function chapterOutlineState(
  {
    script_current_revision_id: current,
    script_approved_revision_id: approved,
  }: Pick<Chapter, 'script_current_revision_id' | 'script_approved_revision_id'>,
  script: ScriptBundle | null,
): OutlineState {
  if (!script) {
    if (approved && approved === current) return 'approved'
    // A saved version waits for its approval.
    return current ? 'review' : 'empty'
  }
  const written = chapterScriptText(script)
  const { approved_revision: approvedVersion, current_revision: version } = script
  if (!written.trim()) return 'empty'
  if (approvedVersion && sameText(approvedVersion.content, written)) return 'approved'
  return version?.status === 'in_review' && sameText(version.content, written) ? 'review' : 'draft'
}

/** The chapter to go on with: what waits for the person comes before what they have yet to write. */
export function nextOutlineRow(rows: readonly OutlineRow[]): OutlineRow | undefined {
  const first = (wanted: OutlineState) => rows.find(({ state }) => state === wanted)
  return (
    rows.find(({ proposal }) => proposal) ??
    first('review') ??
    first('draft') ??
    first('empty') ??
    rows.at(-1)
  )
}

export function outlineNeighbours(rows: readonly OutlineRow[], id: string) {
  const index = rows.findIndex((row) => row.id === id)
  const at = (place: number) => (index < 0 ? null : (rows[place] ?? null))
  return { previous: index === 0 ? null : at(index - 1), next: at(index + 1), index }
}

/** How much of a book is approved. */
export function outlineApprovalSummary(
  rows: readonly OutlineRow[],
  copy: StudioCopy = englishTranslator,
): string {
  const approved = rows.filter(({ state }) => state === 'approved').length
  if (rows.length === 0) return copy('No chapters yet')
  if (rows.length === 1) return copy(approved ? 'The chapter is approved' : '0 of 1 chapter approved')
  if (approved < rows.length) return copy('{0} of {1} chapters approved', approved, rows.length)
  return copy('All {0} chapters approved', rows.length)
}

/** What stands above the chapters of a book: "2 of 5 chapters approved · 812 words". */
export function outlineProgress(rows: readonly OutlineRow[], copy?: StudioCopy): string {
  const words = totalOutlineWords(rows)
  return outlineApprovalSummary(rows, copy) + (words ? ` · ${formatWordCount(words, copy)}` : '')
}

/** None while a script is missing: a part of a book is no total. */
export function totalOutlineWords(rows: readonly OutlineRow[]): number | null {
  if (rows.length === 0) return null
  return rows.reduce<number | null>(
    (sum, { words }) => (sum === null || words === null ? null : sum + words),
    0,
  )
}

export function outlineRowMeta(
  { words, pages }: Pick<OutlineRow, 'words' | 'pages'>,
  copy?: StudioCopy,
): string {
  return [words ? formatWordCount(words, copy) : '', pages > 0 ? formatPageCount(pages, copy) : '']
    .filter(Boolean)
    .join(' · ')
}
