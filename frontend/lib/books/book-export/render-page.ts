import { text } from '@/frontend/lib/language/text'
import { createCanvas, loadImageElement, surfaceOf } from '@/frontend/lib/media/canvas'
import type { ChapterPage } from '@/frontend/lib/records/page'
import { ensureDisplayFontsLoaded } from '@/frontend/lib/styling/display-fonts'
import { normalizePage } from '../pages/normalize-chapter-page'
import { textFont } from '../pages/wrap-text'
import { picturesOfPage } from './page-pictures'
import { paintPage, type Pictures } from './paint-page'
import { sheetScale } from './sheet-scale'

interface PageRendering {
  /** Bounds in pixels. A page is only ever made smaller. */
  maxWidth?: number
  maxHeight?: number
  /** Fails when a picture can't be loaded, which otherwise leaves a grey area. */
  requireImages?: boolean
  /** To be painted on in place of a new one. */
  canvas?: HTMLCanvasElement
}

/** A page as a picture, with all that lies on it. */
export async function renderChapterPageToCanvas(
  stored: ChapterPage,
  { maxWidth = Infinity, maxHeight = Infinity, requireImages = false, canvas }: PageRendering = {},
): Promise<HTMLCanvasElement> {
  const page = normalizePage(stored)
  const { widthPx, heightPx } = page
  const [pictures] = await Promise.all([loadPictures(page, requireImages), loadTypefaces(page)])
  const scale = sheetScale(page, Math.min(1, maxWidth / widthPx, maxHeight / heightPx))
  const sheet = canvas ?? createCanvas(1, 1)
  sheet.width = Math.max(1, Math.round(widthPx * scale))
  sheet.height = Math.max(1, Math.round(heightPx * scale))
  const surface = surfaceOf(sheet, { alpha: false })
  surface.scale(sheet.width / widthPx, sheet.height / heightPx)
  paintPage(surface, page, pictures)
  return sheet
}

async function loadPictures(page: ChapterPage, required: boolean): Promise<Pictures> {
  const pictures = new Map<string, HTMLImageElement>()
  const load = async (address: string, failure: string) => {
    try {
      pictures.set(address, await loadImageElement(address))
    } catch {
      if (required) throw new Error(failure)
    }
  }
  const { behind, inFrames } = picturesOfPage(page)
  await Promise.all([
    behind && load(behind, text('The cover background could not be loaded')),
    ...inFrames.map((address) => load(address, text('A cover image layer could not be loaded'))),
  ])
  return pictures
}

/** `document.fonts.ready` waits only for what the window shows already. */
async function loadTypefaces({ layers }: ChapterPage): Promise<void> {
  await ensureDisplayFontsLoaded()
  const texts = layers.flatMap((layer) => (layer.type === 'text' ? [layer.settings] : []))
  await Promise.allSettled(
    texts.map((settings) => document.fonts.load(textFont(settings, 42), settings.text)),
  )
}
