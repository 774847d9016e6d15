/*
 * Checks the counted levels of one red and one black pixel, with and without saturation.
 */
import { expect, test } from 'vitest'
import { colorGradeTransform, neutralColorGrading } from '@/frontend/lib/films/cut-document/color-grading'
import { countLevels } from './draw-scopes'

test('levels are counted as the graded picture has them', () => {
  const pixels = Uint8ClampedArray.of(255, 0, 0, 255, 0, 0, 0, 255)
  const levelsWith = (saturation: number) =>
    countLevels(pixels, colorGradeTransform({ ...neutralColorGrading, saturation })).map((levels) =>
      [...levels.entries()].flatMap(([level, count]) => (count ? [level] : [])),
    )
  expect(levelsWith(0)).toEqual([[0, 255], [0], [0]])
  // Without saturation, red turns into its luma in all three channels: 0.2126 × 255 is 54.2, so
  // level 54.
  expect(levelsWith(-100)).toEqual([
    [0, 54],
    [0, 54],
    [0, 54],
  ])
})
