import { readFile } from 'node:fs/promises'
import cv from '@techstark/opencv-js'
import { type Look, lookAt } from './look'
import { freeing, openCvIsReady } from './open-cv'

/** In parts of the picture's width and height. */
export interface FaceBox {
  x: number
  y: number
  width: number
  height: number
}

let finder: Promise<cv.CascadeClassifier> | undefined

/** The faces in a picture that look at the camera, from left to right. */
export async function findFaces({ picture }: { picture: string }): Promise<FaceBox[]> {
  return (await facesOf(await lookAt(picture, 1280))).sort((a, b) => a.x - b.x)
}

/**
 * `smallest` is a face's size in parts of the shorter side. A face is seen in many patches around it, anything else in a
 * few: so fewer than `sightings` don't count.
 */
export async function facesOf(
  { width, height, colours }: Look,
  { smallest = 0.04, sightings = 6 } = {},
): Promise<FaceBox[]> {
  finder ??= loadFinder()
  const known = await finder
  return freeing((keep) => {
    const [picture, grey] = [keep(new cv.Mat(height, width, cv.CV_8UC3)), keep(new cv.Mat())]
    picture.data.set(colours)
    cv.cvtColor(picture, grey, cv.COLOR_RGB2GRAY)
    const found = keep(new cv.RectVector())
    const least = Math.round(Math.min(width, height) * smallest)
    known.detectMultiScale(grey, found, 1.1, sightings, 0, new cv.Size(least, least))
    return Array.from({ length: found.size() }, (_, index) => {
      const face = found.get(index)
      return {
        x: face.x / width,
        y: face.y / height,
        width: face.width / width,
        height: face.height / height,
      }
    })
  })
}

async function loadFinder(): Promise<cv.CascadeClassifier> {
  await openCvIsReady()
  const name = 'haarcascade_frontalface_alt2.xml'
  const content = await readFile(new URL(name, import.meta.url))
  cv.FS_createDataFile('/', name, new Uint8Array(content), true, false, false)
  const finder = new cv.CascadeClassifier()
  if (!finder.load(name)) throw new Error('The description of faces can’t be read.')
  return finder
}
