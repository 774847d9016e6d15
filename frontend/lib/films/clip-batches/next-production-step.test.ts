/*
 * Checks which single step is suggested for a sequence, and above all which one wins when several
 * would fit.
 */
import { expect, test } from 'vitest'
import type { ShotMedia } from '../shots/shot'
import { nextProductionStep } from './next-production-step'

const shot = (status?: ShotMedia['status']) => ({
  media: status ? [{ id: '1', media_asset_id: '1', role: 'clip_candidate' as const, status }] : [],
})
const finished = [shot('approved'), shot('approved')]
const unfinished = [shot('approved'), shot('candidate')]

// Clips to review win over a running batch, and a running batch wins over the editor even when
// every Shot has its approved clip. Without Shots nothing is suggested, whatever the batch holds.
test.each([
  ['Review 1 clip', finished, { batch_id: 'b', ready_clips: 1 }],
  ['Review 3 clips', unfinished, { batch_id: 'b', ready_clips: 3, batch_running: true }],
  ['View clip progress', finished, { batch_id: 'b', batch_running: true }],
  ['Open editor', finished, { batch_id: 'b', sheet_id: 's' }],
  ['Resume keyframes', unfinished, { sheet_id: 's' }],
  [undefined, unfinished, { batch_id: 'b' }],
  [undefined, [], { batch_id: 'b', ready_clips: 1 }],
])('what comes next: %s', (label, shots, progress) => {
  // Empty ids stand for "none", as in the service's answer, so each row names only what matters to
  // it.
  const answer = { sheet_id: '', batch_id: '', batch_running: false, ...progress }
  expect(nextProductionStep(shots, answer)?.label).toBe(label)
})
