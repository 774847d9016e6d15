import { writeFile } from 'node:fs/promises'
import sharp from 'sharp'
import type { PictureFormat, PictureSize } from '@/cloud/artists/picture-size'
import type { FaceBox } from '@/cloud/artists/seeing/find-faces'
import { bytesOf } from '../styles/sheet'
import { directions } from '../words/directions'
import { findAll, plainText } from '../words/find-words'
import { cutOut } from './cut-out'
import { openPicture } from './edit'
import { layFigures, sized } from './put-figures'

type Side = 'left' | 'middle' | 'right'

/** Of its middle, in parts of the picture's width. */
const places: Record<Side, number> = { left: 0.2, middle: 0.5, right: 0.8 }

/** Where a wish puts what it adds: "a dog on the left". A lantern in the right hand is where its owner is. */
export function wantedSide(prompt: string): Side | undefined {
  const { left, middle, right } = directions
  const [found] = findAll({ left, middle, right }, plainText(prompt).replace(inHand, ' '))
  return found?.meaning
}

const inHand =
  /(?<![a-z])(?:(?:left|right|linke[nr]?|rechte[nr]?) (?:hand|arm|foot|eye|shoulder)[a-z]*|(?:main|mano|mao) (?:gauche|droite|izquierda|derecha|sinistra|destra|esquerda|direita))|[左右]手/g

export interface AddOrder extends PictureSize {
  /** Paths of the picture, of whoever or whatever comes into it, cut out, and of the result. */
  picture: string
  figure: string
  path: string
  format: PictureFormat
  /** How tall it is in metres. */
  metres: number
  /** Hats and crowns go onto a head. */
  isWorn: boolean
  /** Where the wish puts it. */
  side?: Side
  /** Who is there already, the largest first. They tell how near everything is. */
  faces: readonly FaceBox[]
}

/** From forehead to chin. */
const faceHeight = 0.2
/** Where nobody is seen, a person would be that tall in parts of the picture. */
const usualHeight = 0.62 / 1.7

/** Puts somebody or something into a picture, beside those who are there. */
export async function addFigure(order: AddOrder): Promise<void> {
  const { picture, figure: path, metres, isWorn, side, faces, width, height, format } = order
  const sheet = await openPicture(picture, width, height)
  const figure = await cutOut(path, 1400)
  const [face] = faces
  if (isWorn && face) {
    const tall = ((face.width * width * 1.75) / figure.width) * figure.height
    const spot = {
      x: (face.x + face.width / 2) * width,
      top: (face.y + face.height * 0.2) * height - tall,
      tall,
    }
    layFigures(sheet, [await sized(figure, spot)])
  } else {
    const metre = (face ? face.height / faceHeight : usualHeight) * height
    const isSomebody = metres > 1
    const isNear = metre * metres > height * 0.9
    // Beside a face that is near, a dog has no room.
    const room = Math.min(height * 0.5, (width * 0.4 * figure.height) / figure.width)
    const tall = isSomebody ? metre * metres : Math.min(metre * metres, room)
    const free = face && face.x + face.width / 2 > 0.5 ? 'left' : 'right'
    const top = isNear && isSomebody ? Math.max(height * 0.1, face!.y * height * 0.9) : height * 0.95 - tall
    const spot = { x: width * places[side ?? free], top, tall, shadow: !isNear }
    layFigures(sheet, [await sized(figure, spot)])
  }
  const result = sharp(bytesOf(sheet), { raw: { width, height, channels: 3 } })
  await writeFile(
    order.path,
    await result.toFormat(format, format === 'png' ? {} : { quality: 92 }).toBuffer(),
  )
}
