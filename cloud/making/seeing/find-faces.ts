import { readFile } from 'node:fs/promises'
import cv from '@techstark/opencv-js'
import sharp from 'sharp'
import { freeing, openCvIsReady } from './open-cv'

/** In parts of the picture's width and height. */
export interface FaceBox {
  x: number
  y: number
  width: number
  height: number
}

/** Longest side of the copy that is searched. */
const side = 640
/** Of the copy's shorter side. In smaller patches, windows pass for faces. */
const smallestFace = 0.07

let finder: cv.CascadeClassifier | undefined

/** The faces in a picture that look at the camera, from left to right. */
export async function findFaces({ picture }: { picture: string }): Promise<FaceBox[]> {
  const { data, info } = await sharp(picture)
    .autoOrient()
    .flatten({ background: '#808080' })
    .resize(side, side, { fit: 'inside' })
    .greyscale()
    .raw()
    .toBuffer({ resolveWithObject: true })
  finder ??= await loadFinder()
  const { width, height } = info
  const found = facesIn(finder, data, width, height)
  return found
    .map((face) => ({
      x: face.x / width,
      y: face.y / height,
      width: face.width / width,
      height: face.height / height,
    }))
    .sort((a, b) => a.x - b.x)
}

function facesIn(finder: cv.CascadeClassifier, pixels: Uint8Array, width: number, height: number): cv.Rect[] {
  return freeing((keep) => {
    const picture = keep(new cv.Mat(height, width, cv.CV_8UC1))
    picture.data.set(pixels)
    const faces = keep(new cv.RectVector())
    const smallest = Math.round(Math.min(width, height) * smallestFace)
    finder.detectMultiScale(picture, faces, 1.1, 4, 0, new cv.Size(smallest, smallest))
    return Array.from({ length: faces.size() }, (_, index) => faces.get(index))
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
