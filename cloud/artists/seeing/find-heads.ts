import { readShapes, type Shapes } from '../pictures/references/kept-shapes'
import { type FaceBox, findFaces } from './find-faces'

/**
 * Where the heads in a picture are, from left to right. One that was drawn here tells whom it shows, also of somebody who
 * looks away, and that a window is no face.
 */
export async function findHeads({ picture }: { picture: string }): Promise<FaceBox[]> {
  const faces = await findFaces({ picture })
  const shapes = await readShapes(picture)
  if (!shapes?.named) return faces
  if (shapes.named !== 'person') return []
  const own = faces.filter((face) => isOfSubject(face, shapes))
  const top = own.length > 0 ? undefined : topOf(shapes)
  return top ? [top] : own
}

function isOfSubject({ x, y, width, height }: FaceBox, shapes: Shapes): boolean {
  const [column, row] = [(x + width / 2) * shapes.width, (y + height / 2) * shapes.height].map(Math.floor)
  return (shapes.subject[(row ?? 0) * shapes.width + (column ?? 0)] ?? 0) > 127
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
