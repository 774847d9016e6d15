/*
 * Checks how Shots are divided into sheets, which grid a sheet gets, and how crops are snapped,
 * moved, resized and laid on panels. Crops and panels are measured in fractions of the picture, so
 * 1 is its full width or height.
 */
import { describe, expect, test } from 'vitest'
import {
  assignPanelsToCrops,
  cropMatchesFormat,
  moveCrop,
  resizeCrop,
  snapCropToFormat,
  uniformPanelGrid,
} from './sheet-crops'
import { splitShotsIntoSheets, suggestSheetGrid } from './sheet-layout'

const shots = (count: number) => Array.from({ length: count }, (_, index) => `${index + 1}`)

describe('sheets for many shots', () => {
  // A Shot takes two frames, so 12 frames hold six Shots and 8 hold four. A limit of 1 still puts
  // one Shot on each sheet, and no Shots give no sheets.
  test.each([
    [6, ['3', '5'], 12, [6]],
    [7, [], 12, [6, 1]],
    [7, [], 8, [4, 3]],
    [2, [], 1, [1, 1]],
    [0, [], 12, []],
  ])('%i shots, of which %j are continued, at %i frames: %j', (count, continued, frames, lengths) => {
    const sheets = splitShotsIntoSheets(shots(count), continued, frames)
    expect(sheets.map(({ length }) => length)).toEqual(lengths)
    // Joined again, the sheets must give the same Shots in the same order, with none lost or
    // repeated.
    expect(sheets.flat()).toEqual(shots(count))
  })

  // Six Shots need 12 panels, but with two continued ones 10 are enough, as each shares a frame
  // with the Shot before. No Shots, or a format that is not known, give 2 × 1.
  test.each([
    [0, '9:16', 0, '2 × 1'],
    [1, '9:16', 0, '2 × 1'],
    [2, '9:16', 0, '3 × 2'],
    [3, '16:9', 0, '2 × 3'],
    [6, '9:16', 0, '4 × 3'],
    [6, '16:9', 0, '3 × 4'],
    [6, '9:16', 2, '5 × 2'],
    [6, 'wide', 0, '2 × 1'],
  ])('%i shots in %s with %i continued lie in %s', (count, format, continued, grid) => {
    const { columns, rows } = suggestSheetGrid(count, format, continued)
    expect(`${columns} × ${rows}`).toBe(grid)
  })
})

describe('crops', () => {
  const nearly = { x: 0.1, y: 0.1, w: 0.3, h: 0.5 }

  test('nearly the format becomes exactly the format, around the same middle', () => {
    // On 900 × 1000 pixels the crop measures 270 × 500, a ratio of 0.54 and close to 0.5625. On a
    // width of 2000 it is 1.2, too far off, and the very same object comes back.
    const snapped = snapCropToFormat(nearly, 900, 1000, '9:16')
    expect((snapped.w * 900) / (snapped.h * 1000)).toBeCloseTo(9 / 16)
    expect(snapped.x + snapped.w / 2).toBeCloseTo(0.25)
    expect(snapCropToFormat(nearly, 2000, 1000, '9:16')).toBe(nearly)
    expect(cropMatchesFormat({ ...nearly, w: 0 }, 900, 1000, '9:16')).toBe(false)
  })

  test('a crop stays on its picture', () => {
    expect(moveCrop(nearly, 1, -1)).toEqual({ ...nearly, x: 0.7, y: 0 })
    // The height may reach 1 − 0.1 = 0.9, and the ratio of 0.5 then limits the width to 0.45. A
    // negative width ends at the smallest one, 0.005.
    expect(resizeCrop(nearly, 2, 0.5)).toEqual({ ...nearly, w: 0.45, h: 0.9 })
    expect(resizeCrop(nearly, -1, 0.5).w).toBe(0.005)
  })
})

describe('panels', () => {
  test('a grid lies between its margins', () => {
    // Margins leave 0.8 of the width and the gutter 0.6, so a panel is 0.3 wide. The second column
    // starts at 0.1 + 0.3 + 0.2 = 0.6.
    const panels = uniformPanelGrid(2, 2, 0.1, 0.2)
    expect(panels).toHaveLength(4)
    expect(panels[3]?.x).toBeCloseTo(0.6)
    expect(panels[3]?.w).toBeCloseTo(0.3)
  })

  test.each([
    [10, 10, 0, 0],
    [0, 2, 0, 0],
    [1.5, 2, 0, 0],
    [2, 2, 0.5, 0],
    [2, 2, -0.1, 0],
    [2, 2, Number.NaN, 0],
  ])('%d × %d with margin %d and gutter %d is no grid', (...grid) => {
    expect(uniformPanelGrid(...grid)).toEqual([])
  })

  test('frames take the panels in order, and a shared one lies where its source does', () => {
    const place = { x: 0, y: 0, w: 0, h: 0 }
    // Two panels serve four crops: the shared one uses up none, and the last finds none left, so
    // its width of 1 must become 0.
    const crops = [
      { ...place, id: 'end' },
      { ...place, id: 'next start', shared_with_id: 'end' },
      { ...place, id: 'next end' },
      { ...place, id: 'too many', w: 1 },
    ]
    const placed = assignPanelsToCrops(crops, uniformPanelGrid(2, 1, 0, 0))
    expect(placed.map(({ id, x, w }) => [id, x, w])).toEqual([
      ['end', 0, 0.5],
      ['next start', 0, 0.5],
      ['next end', 0.5, 0.5],
      ['too many', 0, 0],
    ])
  })
})
