/*
 * Follows batches on their way to the Shots: first which items count as work under way, then how
 * these are merged with the generations that the page follows itself.
 */
import { expect, test } from 'vitest'
import type { ClipBatchEntry } from './clip-batch'
import { clipsBeingMade, withClipsBeingMade } from './clips-being-made'

const batch = (status: string, items: Record<string, string>) =>
  ({
    batch: { status },
    items: Object.entries(items).map(([shot_id, status]) => ({ id: `job ${shot_id}`, shot_id, status })),
  }) as ClipBatchEntry

test('a Shot shows that a batch is at work on its Clip', () => {
  // The queued item of the draft is left out because its batch isn't running, "ended" and "given"
  // because their own status is final.
  const beingMade = clipsBeingMade([
    batch('draft', { drafted: 'queued' }),
    batch('running', { waiting: 'queued', drawn: 'running', ended: 'ready', given: 'canceled' }),
  ])
  expect(Object.keys(beingMade)).toEqual(['waiting', 'drawn'])

  const before = { operationId: 'earlier', mediaType: 'image' } as const
  // Finished work gives way to the batch, but a generation still pending keeps its place.
  const followed = {
    waiting: { ...before, status: 'succeeded' as const },
    drawn: { ...before, status: 'pending' as const },
  }
  expect(withClipsBeingMade(followed, beingMade)).toMatchObject({
    waiting: { operationId: 'job waiting', status: 'pending' },
    drawn: { operationId: 'earlier' },
  })
})
