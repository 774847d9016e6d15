// @vitest-environment jsdom
import { expect, test, vi } from 'vitest'
import { normalizeScriptBundle } from '@/frontend/lib/writing/scripts/script-bundle'
import {
  dismissedProposalsEvent,
  dismissProposal,
  readDismissedProposalIds,
  restoreDismissedProposal,
} from '@/frontend/lib/writing/texts/dismissed-proposals'
import type { Chapter } from './chapter'
import {
  buildChapterOutlineRows,
  outlineApprovalSummary,
  outlineNeighbours,
  outlineRowMeta,
  totalOutlineWords,
} from './chapter-outline'

/**
 * These chapters name no versions, so one without a script counts as empty.
 */
const chapters = ['a', 'b', 'c'].map((id) => ({ id, title: id, pages: [{}] }) as unknown as Chapter)
/**
 * Ids count from 0 and revision numbers from 1: `v1` is the second version. A null draft means
 * there is none, while an empty string is a draft without words.
 */
const script = (draft: string | null, ...revisions: object[]) =>
  normalizeScriptBundle('chapter', 'x', {
    draft: draft === null ? null : { id: 'd', content: draft },
    revisions: revisions.map((revision, index) => ({
      id: `v${index}`,
      revision_number: index + 1,
      ...revision,
    })),
  })

test('a chapter is what its present text is', () => {
  const labelOf = (bundle: ReturnType<typeof script>) =>
    buildChapterOutlineRows(chapters.slice(0, 1), new Map([['a', bundle]]))[0]?.label
  const approved = { content: 'Dawn.', status: 'approved' }
  const inReview = { content: 'Dusk.', status: 'in_review' }
  // In turn: an empty draft wins over the approved version; blanks and line ends at the end make
  // no difference, and approval is looked at before review; a draft that differs from the approved
  // text is a draft; without a draft the version in review is the present text; a draft that
  // differs from that version is no longer in review.
  expect([
    labelOf(script('', approved)),
    labelOf(script('Dawn. \r\n', approved, inReview)),
    labelOf(script('Dusk', approved)),
    labelOf(script(null, inReview)),
    labelOf(script('Noon.', inReview)),
  ]).toEqual(['Not started', 'Approved', 'Draft', 'Needs your review', 'Draft'])
})

/**
 * The run id is what sets these versions apart from those in the test above, which are never
 * expected as proposals.
 */
const byRavo = (content: string) => ({ content, source_run_id: 'run' })

test('the newest version of the assistant waits until it is decided on', () => {
  // The last version, `v2`, says the same as the draft and so proposes nothing. That leaves `v1`;
  // once it is dismissed, `v0` still waits, and only without both is the row free of a proposal.
  const scripts = new Map([['b', script('Mine.', byRavo('First'), byRavo('Second'), byRavo('Mine. '))]])
  const proposals = (dismissed: string[]) =>
    buildChapterOutlineRows(chapters, scripts, new Set(dismissed)).map(({ proposal }) => proposal)
  expect([proposals([]), proposals(['v1']), proposals(['v0', 'v1'])]).toEqual([
    [false, true, false],
    [false, true, false],
    [false, false, false],
  ])
})

test('a total is told only when every script was read', () => {
  const rows = buildChapterOutlineRows(chapters, new Map([['a', script('One two')]]))
  // Chapters b and c have no script here, so their words are null and make the whole sum null. The
  // first row alone gives 2.
  expect([totalOutlineWords(rows), totalOutlineWords(rows.slice(0, 1))]).toEqual([null, 2])
  expect(rows.map((row) => outlineRowMeta(row))).toEqual(['2 words · 1 page', '1 page', '1 page'])
  expect(outlineNeighbours(rows, 'b')).toMatchObject({ previous: { id: 'a' }, next: { id: 'c' }, index: 1 })
  expect(outlineApprovalSummary(rows)).toBe('0 of 3 chapters approved')
})

test('what was decided against stays so, and every list hears of it', () => {
  const heard = vi.fn()
  addEventListener(dismissedProposalsEvent, heard)
  dismissProposal('a', 'v1')
  dismissProposal('b', 'v2')
  restoreDismissedProposal('a', 'v1')
  expect([...readDismissedProposalIds()]).toEqual(['v2'])
  // Two dismissals and one restoration: each tells the listeners once.
  expect(heard).toHaveBeenCalledTimes(3)
  // JSON that breaks off must read as nothing dismissed instead of throwing.
  localStorage.setItem('tembrel:book-dismissed-proposals', '{"a":')
  expect(readDismissedProposalIds().size).toBe(0)
})
