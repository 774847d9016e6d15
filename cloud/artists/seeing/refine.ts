import cv from '@techstark/opencv-js'
import type { Mask } from '@/frontend/lib/making/masks/mask'
import type { Look } from './look'
import { freeing } from './open-cv'

/** What is known of each pixel before its colour is weighed. */
export const surelyNot = 0
export const surely = 1
export const hardly = 2
export const likely = 3

/** A guess of what belongs to a thing, one of the four above for each pixel of the look. */
export type Guess = Uint8Array

/**
 * Makes a mask of a guess: colours that lie mostly inside draw their neighbours in, and the edge settles where the picture
 * has one. The small copy finds the shape, the large one only its edge, which takes a fifth of the time.
 */
export function refine({ width, height, colours }: Look, guess: Guess): Mask {
  return freeing((keep) => {
    const picture = keep(new cv.Mat(height, width, cv.CV_8UC3))
    picture.data.set(colours)
    const guessed = keep(new cv.Mat(height, width, cv.CV_8UC1))
    guessed.data.set(guess)
    const whole = new cv.Size(width, height)
    const half = new cv.Size(Math.ceil(width / 2), Math.ceil(height / 2))
    const [small, shape] = [keep(new cv.Mat()), keep(new cv.Mat())]
    cv.resize(picture, small, half, 0, 0, cv.INTER_AREA)
    cv.resize(guessed, shape, half, 0, 0, cv.INTER_NEAREST)
    cut(small, shape, 4)

    const inside = keep(new cv.Mat())
    onlyShape(shape)
    cv.resize(shape, inside, whole, 0, 0, cv.INTER_NEAREST)
    const disc = keep(cv.getStructuringElement(cv.MORPH_ELLIPSE, new cv.Size(9, 9)))
    const [core, reach] = [keep(new cv.Mat()), keep(new cv.Mat())]
    cv.erode(inside, core, disc)
    cv.dilate(inside, reach, disc)
    const edge = guessed.data
    for (let index = 0; index < edge.length; index++) {
      if (core.data[index]) edge[index] = surely
      else if (!reach.data[index]) edge[index] = surelyNot
      else edge[index] = inside.data[index] ? likely : hardly
    }
    cut(picture, guessed, 1)
    onlyShape(guessed)
    return { width, height, strengths: Uint8Array.from(guessed.data) }
  })
}

/** Without anything inside or outside there is nothing to compare, and the guess stays. */
function cut(picture: cv.Mat, shape: cv.Mat, rounds: number): void {
  const isInside = (value: number) => value === surely || value === likely
  if (shape.data.every(isInside) || !shape.data.some(isInside)) return
  freeing((keep) => {
    const [background, foreground] = [keep(new cv.Mat()), keep(new cv.Mat())]
    cv.grabCut(picture, shape, new cv.Rect(), background, foreground, rounds, cv.GC_INIT_WITH_MASK)
  })
}

/** 255 where a pixel belongs to the thing, 0 elsewhere. */
function onlyShape(shape: cv.Mat): void {
  shape.data.forEach((value: number, index: number) => (shape.data[index] = value & 1 ? 255 : 0))
}

/** A guess made of a mask that is about right: sure in its depth and far from it, open around its edge. */
export function guessAround({ width, height, strengths }: Mask): Guess {
  return freeing((keep) => {
    const [inside, outside] = [keep(new cv.Mat(height, width, cv.CV_8UC1)), keep(new cv.Mat())]
    strengths.forEach((value, index) => (inside.data[index] = value > 127 ? 255 : 0))
    cv.bitwise_not(inside, outside)
    const [depth, distance] = [keep(new cv.Mat()), keep(new cv.Mat())]
    cv.distanceTransform(inside, depth, cv.DIST_L2, 3)
    cv.distanceTransform(outside, distance, cv.DIST_L2, 3)
    const open = Math.max(width, height) * 0.014
    return Uint8Array.from(strengths, (value, index) => {
      if (value > 127) return depth.data32F[index]! > open ? surely : likely
      return distance.data32F[index]! > open ? surelyNot : hardly
    })
  })
}
