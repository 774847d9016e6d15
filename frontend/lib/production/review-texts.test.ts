/*
 * Checks the texts of deliverables as people see them. The records are partial and go through
 * readReviewItem first, so the functions get items of the shape they expect. The shortening of
 * titles takes plain strings and needs two functions in order: sharedBeginning, then lastWords.
 */
import { expect, test } from 'vitest'
import { readReviewItem } from './review-item'
import {
  approveButtonLabel,
  isReviewItemPending,
  lastWords,
  reviewItemSubtitle,
  reviewQueueGuidance,
  sharedBeginning,
} from './review-texts'

test.each([
  [{ gate_name: 'script_approval', summary: '✅ Saved' }, 'Approve to continue'],
  [{ gate_name: 'script_approval', script_revision: { content: 'Night.' } }, 'Approve script'],
  [{ gate_name: 'art_approval', artifacts: [{}] }, 'Approve'],
])('%o is approved by “%s”', (item, label) => {
  expect(approveButtonLabel(readReviewItem(item))).toBe(label)
})

const shorten = (titles: string[]) =>
  titles.map((title) => lastWords(title.slice(sharedBeginning(titles).length)))

test('what a step has made is told apart by whole words of its title', () => {
  // The first title is wholly contained in the second, yet it isn't cut to nothing: the shared
  // part ends at the last “: ” or “, ”. With “Dawn” added only “Draw: ” is shared, and leading
  // words go until 17 letters or fewer are left.
  const panels = ['Draw: The Long Night, panel 3', 'Draw: The Long Night, panel 31']
  expect(shorten(panels)).toEqual(['panel 3', 'panel 31'])
  expect(shorten([...panels, 'Draw: Dawn, panel 3'])).toEqual([
    'Night, panel 3',
    'Night, panel 31',
    'Dawn, panel 3',
  ])
})

test('the queue says what is ready, and each card where it belongs', () => {
  const script = readReviewItem({
    id: 'i',
    task_id: 't',
    action_task_id: 'other',
    title: 'Night',
    location: 'Scene 0b8f7a52-6f0e-4c3b-9d61-2f1f6a2a7c11',
    stage: 'script',
    gate_name: 'script_approval',
    review_status: 'ready_for_review',
  })
  expect(reviewItemSubtitle(script)).toBe('Script')
  expect(reviewQueueGuidance([script])).toMatch(/^Approve "Night" to continue\./)
  expect(reviewQueueGuidance([script, script])).toContain('(2 ready)')
  expect(reviewQueueGuidance([{ ...script, gate_name: 'art' }])).toBe('1 deliverable ready for your review.')
  expect(reviewQueueGuidance([{ ...script, review_status: 'approved' }])).toBeUndefined()
  // A pending item id decides alone: “j” isn't “i”, so the matching task no longer counts.
  const pending = [{ pendingItemId: 'j', pendingTaskId: 'other' }, { pendingTaskId: 'other' }, {}]
  expect(pending.map((one) => isReviewItemPending(script, one))).toEqual([false, true, false])
})
