import type { TimelineMedia } from '@/frontend/lib/films/cut-document/cut-types'
import { type FrameSize, type PlannedLayer } from '@/frontend/lib/films/cut-document/overlay-plan'
import { paintOverlay } from '@/frontend/lib/films/cut-document/paint-overlay'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'

/** Paints titles and pictures on a canvas that covers its parent. */
export function createOverlayPainter() {
  const pictures = new Map<string, HTMLImageElement>()
  let painted = ''

  function loadPictures(media: readonly TimelineMedia[]) {
    for (const { type, url } of media) {
      if (type !== 'image' || !url || pictures.has(url)) continue
      const picture = new Image()
      picture.crossOrigin = 'anonymous'
      picture.src = normalizeMediaUrl(url)
      pictures.set(url, picture)
    }
  }

  /** A picture that is on its way, or failed to load, is left out. */
  function findPicture({ url }: { url: string }) {
    const picture = pictures.get(url)
    if (!picture?.complete || picture.naturalWidth === 0) return undefined
    return { picture, width: picture.naturalWidth, height: picture.naturalHeight }
  }

  function paint(canvas: HTMLCanvasElement, planOf: (size: FrameSize) => readonly PlannedLayer[]) {
    const { clientWidth, clientHeight } = canvas.parentElement ?? canvas
    const size = { width: Math.max(1, clientWidth), height: Math.max(1, clientHeight) }
    const density = window.devicePixelRatio || 1
    const plan = planOf(size)
    const loaded = plan.map((layer) => layer.kind === 'picture' && findPicture(layer) !== undefined)
    const next = JSON.stringify([size, density, plan, loaded])
    // Most frames look like the one before, and shadows are slow to draw.
    if (next === painted) return
    painted = next
    const width = Math.floor(size.width * density)
    const height = Math.floor(size.height * density)
    if (canvas.width !== width) canvas.width = width
    if (canvas.height !== height) canvas.height = height
    const context = canvas.getContext('2d')
    if (!context) return
    context.setTransform(density, 0, 0, density, 0, 0)
    context.clearRect(0, 0, size.width, size.height)
    paintOverlay(context, plan, findPicture)
  }

  /** A typeface that arrives changes titles that are painted already. */
  function repaint() {
    painted = ''
  }

  return { loadPictures, paint, repaint }
}
