/*
 * Follows a sheet from the chosen Shots to its reviewed crops. The first group sends choices
 * through planSheets and reads the plan back as frame names, ids and a quote key. The second opens
 * a review, gives it a size and then panels, and checks the crops and findings that result. The
 * size has to come first there, because crops are snapped and shapes compared only once it is
 * known.
 */
import { describe, expect, test } from 'vitest'
import type { Shot } from '../shots/shot'
import type { KeyframeSheetFrame, KeyframeSheetVersion } from './keyframe-sheet'
import { uniformPanelGrid } from './sheet-crops'
import {
  openReview,
  reviewFindings,
  withContinuity,
  withFoundPanels,
  withPanels,
  withSize,
} from './sheet-review'
import { continuedChoices, distinctFrames, initialChoices, planSheets, quoteKey } from './sheet-setup'

const shotsOf = (count: number, more: Partial<Shot> = {}): Shot[] =>
  Array.from({ length: count }, (_, index) => ({
    id: `${index + 1}`,
    scene_id: 'scene',
    semantic_version: 1,
    ...more,
  }))
const names = { start: 'Start', end: 'End' }

describe('what a sheet is to show', () => {
  test('continued Shots share a frame with the one before', () => {
    const shots = shotsOf(3, { continuity_mode: 'chain_from_previous' })
    const plan = planSheets(initialChoices(shots), shots)
    expect(distinctFrames(plan, shots, names)).toEqual([
      '01 · Start',
      '01 · End / 02 Start',
      '02 · End / 03 Start',
      '03 · End',
    ])
    // Shot 3 is still listed as continued, but the Shot before it isn't selected, so planSheets
    // drops the continuity and both Shots need two frames: 2 × 2 = 4.
    const withoutSecond = planSheets({ ...initialChoices(shots), shot_ids: ['3', '1'] }, shots)
    expect(distinctFrames(withoutSecond, shots, names)).toHaveLength(4)
  })

  test('no more Shots are selected than a sheet takes', () => {
    const shots = shotsOf(50)
    expect(planSheets(initialChoices(shots), shots).selected).toHaveLength(48)
  })

  test('deleted Shots are no longer asked for, and a changed one ends the quote', () => {
    const shots = shotsOf(3)
    const choices = initialChoices(shots)
    const left = shots.slice(1)
    const { setup } = planSheets(choices, left)
    expect(setup.shot_ids).toEqual(['2', '3'])
    const changed = left.map((shot) => ({ ...shot, semantic_version: 2 }))
    expect(quoteKey(setup, changed)).not.toBe(quoteKey(setup, left))
  })

  test('the next sheet keeps its Shots when one of the sheet before is deleted', () => {
    const shots = shotsOf(7)
    const options = initialChoices(shots)
    const { sheets } = planSheets(options, shots)
    // Seven Shots need 14 frames, so six fill the first sheet's 12 and Shot 7 goes onto the
    // second. Split anew, the six that are left would fit on one sheet, and index 1 would hold
    // nothing.
    const next = continuedChoices(version([]), { index: 0, parts: sheets, options })
    expect(planSheets(next, shots.slice(1)).current.map(({ id }) => id)).toEqual(['7'])
  })
})

const frame = (id: string, more: Partial<KeyframeSheetFrame> = {}): KeyframeSheetFrame => ({
  id,
  shot_id: id,
  role: 'end_frame',
  position: 0,
  label: id,
  status: 'planned',
  x: 0,
  y: 0,
  w: 0,
  h: 0,
  ...more,
})
const version = (frames: KeyframeSheetFrame[], review_hash = ''): KeyframeSheetVersion => ({
  sheet: {
    id: 'sheet',
    model: '',
    format: '1:1',
    columns: 2,
    rows: 1,
    processing: false,
    created_at: '',
    review_hash,
  },
  frames,
})

describe('what is reviewed of it', () => {
  const size = { width: 2000, height: 1000 }
  // Each panel is 0.5 by 1 of the picture, which is 1000 by 1000 pixels and so exactly 1:1.
  const panels = uniformPanelGrid(2, 1, 0, 0)
  const frames = [frame('a'), frame('b', { shared_with_id: 'a' }), frame('c')]

  test('found panels are laid out, and have to be looked at', () => {
    const review = withFoundPanels(withSize(openReview(version(frames)), size, false), panels, false)
    expect(review.crops.map(({ x, w }) => [x, w])).toEqual([
      [0, 0.5],
      [0, 0.5],
      [0.5, 0.5],
    ])
    expect(reviewFindings(review)).toEqual({ needed: 2, unmapped: 0, isMismatch: false })
    // Once b stands for itself it takes the second panel, and c is left without one.
    const apart = withContinuity({ ...review, isConfirmed: true }, 'b', null)
    expect([apart.isConfirmed, reviewFindings(apart)]).toEqual([
      false,
      { needed: 3, unmapped: 1, isMismatch: false },
    ])
  })

  test('panels of another shape can’t be used', () => {
    // These panels are 2000 by 500 pixels. The logarithm of 4 is about 1.39, far beyond the
    // tolerance of 0.16.
    const wide = withPanels(withSize(openReview(version(frames)), size, false), uniformPanelGrid(1, 2, 0, 0))
    expect(reviewFindings(wide).isMismatch).toBe(true)
  })

  test('crops that were reviewed stay where they are', () => {
    const reviewed = version([frame('a', { x: 0.1, w: 0.2, h: 0.4 })], 'hash')
    // Two panels are enough for one crop, so nothing is laid out anew. Without the review, a would
    // move to x 0 with a width of 0.5.
    const review = withFoundPanels(withSize(openReview(reviewed), size, true), panels, true)
    expect(review.crops).toMatchObject([{ x: 0.1, w: 0.2, h: 0.4 }])
  })
})
