import type { PictureSize } from '../picture-size'
import type { Face } from '../pictures/moving/speak'
import { openFrame } from '../pictures/moving/travel'
import { facesOf } from './find-faces'
import { lipsIn, mouthIn } from './follow-mouths'

/** The mouth of the largest face in a picture, as a clip of that size shows it; nothing where nobody looks at the camera. */
export async function findMouth({
  picture,
  ...size
}: PictureSize & { picture: string }): Promise<Face | undefined> {
  const { data: colours } = await openFrame(picture, size.width, size.height)
  const faces = await facesOf({ ...size, colours })
  const [face] = faces.sort((one, other) => other.width - one.width)
  if (!face) return undefined
  const { x, y } = mouthIn(face, [lipsIn(face, colours, size)])
  return { x: x * size.width, mouth: y * size.height, size: face.width * size.width }
}
