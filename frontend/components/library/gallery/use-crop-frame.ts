/*
 * Keeps the state of a crop: the size of the picture, the chosen mode, the typed ratio and the
 * frame. The shape is derived from the first three at every render and is what scaling goes by. A
 * caller starts with begin once the size of the picture is known; until then the picture counts as
 * square.
 */
import { useState } from 'react'
import {
  centredFrame,
  CROP_ASPECT_RATIOS,
  type CropFrame,
  type CropMode,
  type CropShape,
  parsePositiveNumber,
  scaleFrame,
} from '@/frontend/lib/media/crop-frame'

const wholePicture: CropFrame = { x: 0, y: 0, width: 100, height: 100 }

/** The frame that a person lays over a picture, and the shape that they chose for it. */
export function useCropFrame() {
  const [picture, setPicture] = useState<{ width: number; height: number }>()
  const [mode, setMode] = useState<CropMode>('1:1')
  const [typedRatio, setTypedRatio] = useState({ width: '1', height: '1' })
  const [frame, setFrame] = useState(wholePicture)

  // The size can be passed in because a state that was just set isn't visible until the next
  // render. A picture of 800 by 400 gives a picture ratio of 2.
  const shapeOf = (mode: CropMode, typed: typeof typedRatio, size = picture): CropShape => ({
    picture: size ? size.width / size.height : 1,
    frame: ratioOf(mode, typed),
  })
  const shape = shapeOf(mode, typedRatio)
  // The frame is centred anew, at its present width, only when the ratio really changes: typing 2
  // and 2 in place of 1 and 1 still gives 1, so the frame stays where it was put.
  const reshape = (mode: CropMode, typed = typedRatio) => {
    setMode(mode)
    setTypedRatio(typed)
    const next = shapeOf(mode, typed)
    // A free frame begins where the last one was.
    if (next.frame && next.frame !== shape.frame) setFrame(centredFrame(frame.width, next))
  }
  return {
    picture,
    mode,
    typedRatio,
    frame,
    shape,
    setFrame,
    chooseMode: (next: CropMode) => reshape(next),
    typeRatio: (changes: Partial<typeof typedRatio>) => reshape(mode, { ...typedRatio, ...changes }),
    scale: (size: number) => setFrame(scaleFrame(frame, size, shape)),
    begin: (size: { width: number; height: number }) => {
      setPicture(size)
      // Uses the new size directly, since picture still holds the old one here.
      setFrame(centredFrame(50, shapeOf(mode, typedRatio, size)))
    },
  }
}

export type CropState = ReturnType<typeof useCropFrame>

/**
 * Width divided by height, or undefined for a free frame. Typed values of 3 and 2 give 1.5.
 */
function ratioOf(mode: CropMode, typed: { width: string; height: string }): number | undefined {
  if (mode === 'free') return undefined
  if (mode !== 'custom-ratio') return CROP_ASPECT_RATIOS[mode]
  return parsePositiveNumber(typed.width, 1) / parsePositiveNumber(typed.height, 1)
}
