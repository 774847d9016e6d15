import { readShapes, type Shapes } from '../pictures/references/kept-shapes'
import { type FaceBox, findFaces } from './find-faces'

/** Where the heads in a picture are, from left to right. Of somebody who looks away, only a picture that was drawn here tells. */
export async function findHeads({ picture }: { picture: string }): Promise<FaceBox[]> {
  const faces = await findFaces({ picture })
  if (faces.length > 0) return faces
  const shapes = await readShapes(picture)
  const head = shapes?.named === 'person' ? topOf(shapes) : undefined
  return head ? [head] : []
}

/** The upper seventh of the subject. */
function topOf({ subject, width, height }: Shapes): FaceBox | undefined {
  const rowOf = (y: number) => subject.subarray(y * width, (y + 1) * width)
  const rows = Array.from({ length: height }, (_, y) => y).filter((y) =>
    rowOf(y).some((share) => share > 127),
  )
  const [top] = rows
  const bottom = rows.at(-1)
  if (top === undefined || bottom === undefined) return undefined
  const end = top + Math.max(1, Math.round((bottom - top) / 7))
  const columns = Array.from({ length: width }, (_, x) => x).filter((x) =>
    rows.some((y) => y <= end && (subject[y * width + x] ?? 0) > 127),
  )
  const [left = 0] = columns
  const right = columns.at(-1) ?? left
  return {
    x: left / width,
    y: top / height,
    width: (right - left + 1) / width,
    height: (end - top) / height,
  }
}
