import { eachGrownLine } from './dilate-mask'
import { emptyMask, type Mask } from './mask'

/** What a new selection does with the present one. */
export type MaskCombineMode = 'replace' | 'add' | 'remove' | 'keep' | 'refine'

/** Gives a new mask, or the selection itself where there is nothing to join it with. */
export function combineMasks(mode: MaskCombineMode, current: Mask | undefined, selection: Mask): Mask {
  if (!current || mode === 'replace') return selection
  if (mode === 'keep') return keep(current, selection)
  return mode === 'refine' ? refine(current, selection) : addOrRemove(mode, current, selection)
}

/** `a · b`, where 255 stands for 1. */
export const product = (a: number, b: number) => ((a * b + 128) * 257) >> 16

function addOrRemove(mode: 'add' | 'remove', current: Mask, { strengths: selected }: Mask): Mask {
  const strengths = current.strengths.slice()
  // What is added is taken from the emptiness around the mask.
  const turned = mode === 'add' ? 255 : 0
  for (let index = 0; index < selected.length; index++) {
    const strength = selected[index]!
    if (strength > 0) strengths[index] = product(strengths[index]! ^ turned, 255 - strength) ^ turned
  }
  return { ...current, strengths }
}

/** A little around the selection stays: fine edges that it cut off. */
function keep(current: Mask, selection: Mask): Mask {
  const kept = emptyMask(current.width, current.height)
  eachGrownLine(selection, (line, start) => {
    for (let x = 0; x < line.length; x++) {
      if (line[x]! > 0) kept.strengths[start + x] = product(current.strengths[start + x]!, line[x]!)
    }
  })
  return kept
}

/** New detail counts only near what was chosen before. */
function refine(current: Mask, { strengths: selected }: Mask): Mask {
  const strengths = current.strengths.slice()
  eachGrownLine(current, (line, start) => {
    for (let x = 0; x < line.length; x++) {
      const detail = line[x]! > 0 ? product(selected[start + x]!, line[x]!) : 0
      if (detail > 0) strengths[start + x] = 255 - product(255 - strengths[start + x]!, 255 - detail)
    }
  })
  return { ...current, strengths }
}
