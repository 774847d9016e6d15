// @vitest-environment jsdom
import { act, renderHook } from '@testing-library/react'
import { expect, test } from 'vitest'
import { canReview, canTick } from '@/frontend/lib/films/clip-batches/batch-selection'
import type {
  ClipBatch,
  ClipBatchEntry,
  ClipBatchInspection,
  ClipBatchItem,
} from '@/frontend/lib/films/clip-batches/clip-batch'
import { useBatchView } from './use-batch-view'

/**
 * Each id carries its index, so shots(3) gives shot-0 to shot-2, all ready and without a clip.
 */
const shots = (count: number) =>
  Array.from({ length: count }, (_, index) => ({
    shot_id: `shot-${index}`,
    label: '',
    ready: true,
    has_clip: false,
  }))

/**
 * The cast allows entries that hold just the fields a test needs.
 */
const entry = (id: string, status: ClipBatch['status'], items: Partial<ClipBatchItem>[] = []) =>
  ({ batch: { id, status }, items }) as ClipBatchEntry

/**
 * A rerender replaces these props as a whole, so initialBatchId is gone unless it is passed again.
 */
function openView(inspection: ClipBatchInspection, options: { initialBatchId?: string } = {}) {
  return renderHook((props) => useBatchView({ open: true, ...props }), {
    initialProps: { inspection, ...options },
  })
}

test('a deleted Shot leaves the selection, and one that can not be filmed any more can be unticked', () => {
  // With 30 Shots the first view picks 24, shot-0 to shot-23. That is why shot-23 can still be
  // ticked off while shot-24 can't be added.
  const all = shots(30)
  const { result, rerender } = openView({ shots: all, batches: [] })
  const { selected } = result.current
  expect([selected.length, canReview(selected)]).toEqual([24, true])
  expect(all.slice(23, 25).map((shot) => canTick(shot, selected))).toEqual([true, false])

  // Removes shot-0 and makes shot-1 unready. The view still stores 24 ids but 23 match; shot-1
  // blocks the review, yet can be unticked.
  const left = all.slice(1).map((shot) => ({ ...shot, ready: shot.shot_id !== 'shot-1' }))
  rerender({ inspection: { shots: left, batches: [] } })
  const now = result.current.selected
  expect([now.length, canReview(now), left.slice(0, 1).map((shot) => canTick(shot, now))]).toEqual([
    23,
    false,
    [true],
  ])
})

test('a batch that the page asks for shows once, and failed clips lead back to their Shots', () => {
  // The draft comes first, but without a requested id the view opens on 'late', the first batch
  // that isn't a draft.
  const inspection = {
    shots: shots(3),
    batches: [
      entry('draft', 'draft'),
      entry('late', 'completed'),
      entry('early', 'completed', [
        { id: '1', shot_id: 'shot-2', status: 'failed' },
        { id: '2', shot_id: 'shot-0', status: 'ready', approved: false },
      ]),
    ],
  }
  expect(openView(inspection).result.current.shown?.batch.id).toBe('late')
  const { result } = openView(inspection, { initialBatchId: 'early' })
  expect([result.current.shown?.batch.id, result.current.waiting]).toEqual(['early', ['2']])
  // initialBatchId is still 'early' here. It was already applied, so the view doesn't jump back to
  // it.
  act(() => result.current.selectAnew(['shot-2']))
  expect(result.current.shown).toBeUndefined()
  expect(result.current.selected.map(({ shot_id }) => shot_id)).toEqual(['shot-2'])
})

test('the Shots of a batch that has begun are no longer selected, whether or not its answer came', () => {
  const { result, rerender } = openView({ shots: shots(2), batches: [] })
  act(() => result.current.showPreview(entry('new', 'draft')))
  expect(result.current.selected).toHaveLength(2)
  // The listed batch now wins over the preview with the same id, and its running status empties
  // the selection.
  rerender({ inspection: { shots: shots(2), batches: [entry('new', 'running')] } })
  expect([result.current.shown?.batch.status, result.current.selected]).toEqual(['running', []])
})
