import { endOfDrawing } from './prepare-drawing'
import { frameSplat, openSplatScene } from './splat-scene'
import { angleWithin } from './view-angle'

/** Pixels of a side, and of the longer side of what it shows. */
const pictureSize = 640
const contentSize = 576

export interface SplatPicture {
  address: string
  /** Goes on beyond the picture, in contrast to a thing that stands free. */
  isCut: boolean
}

let last: Promise<unknown> = Promise.resolve()

/** A picture of a splat, as WebP. One is drawn after the other: each holds a whole splat and a context. */
export function drawSplatPicture(url: string, signal: AbortSignal): Promise<SplatPicture> {
  const picture = last.then(() => draw(url, signal))
  last = picture.catch(() => {})
  return picture
}

async function draw(url: string, signal: AbortSignal): Promise<SplatPicture> {
  signal.throwIfAborted()
  const end = new AbortController()
  try {
    const splat = await openSplatScene(url, AbortSignal.any([signal, end.signal]), { isPicture: true })
    const { renderer, spark, scene, camera, start } = splat
    if (start) {
      camera.position.set(...start.position)
      camera.lookAt(...start.target)
      camera.fov = angleWithin(start, camera.aspect)
      camera.updateProjectionMatrix()
    } else frameSplat(splat, 0)
    renderer.setSize(pictureSize, pictureSize, false)
    // Tells the splat how large it is seen. It is then sorted once, from the back to the front.
    spark.autoUpdate = false
    renderer.render(scene, camera)
    await spark.update({ scene, camera })
    signal.throwIfAborted()
    renderer.render(scene, camera)
    await endOfDrawing(renderer)
    signal.throwIfAborted()
    return cutOut(renderer.domElement)
  } finally {
    end.abort()
  }
}

/** What a canvas shows; if it stands free, in the middle and as large as the picture allows. */
function cutOut(drawn: HTMLCanvasElement): SplatPicture {
  const canvas = Object.assign(document.createElement('canvas'), { width: pictureSize, height: pictureSize })
  const paper = canvas.getContext('2d', { willReadFrequently: true })
  if (!paper) throw new Error('The browser has no room for a picture.')
  paper.drawImage(drawn, 0, 0)
  const { left, top, width, height } = visiblePart(paper.getImageData(0, 0, pictureSize, pictureSize))
  const isCut = left === 0 || top === 0 || left + width === pictureSize || top + height === pictureSize
  if (!isCut) {
    const scale = contentSize / Math.max(width, height)
    paper.clearRect(0, 0, pictureSize, pictureSize)
    paper.translate(pictureSize / 2, pictureSize / 2)
    paper.scale(scale, scale)
    paper.drawImage(drawn, left, top, width, height, -width / 2, -height / 2, width, height)
  }
  return { address: canvas.toDataURL('image/webp', 0.82), isCut }
}

/** The box around all that isn't nearly transparent. */
function visiblePart({ data, width, height }: ImageData) {
  let [left, top, right, bottom] = [width, height, 0, 0]
  for (let y = 0; y < height; y += 1) {
    for (let x = 0; x < width; x += 1) {
      if ((data[(y * width + x) * 4 + 3] ?? 0) < 16) continue
      left = Math.min(left, x)
      right = Math.max(right, x + 1)
      top = Math.min(top, y)
      bottom = Math.max(bottom, y + 1)
    }
  }
  if (right === 0) throw new Error('The splat shows nothing.')
  return { left, top, width: right - left, height: bottom - top }
}
