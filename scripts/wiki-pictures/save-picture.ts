/*
 * Stores one picture of the help under studio/public and records it in wiki-pictures.json. The
 * English picture fills the row of its figure, and other languages lie below it in localized. Each
 * save reads the whole table and writes it back, so saves have to follow one another: of two at
 * once, one could lose its row.
 */
import { existsSync, readFileSync, writeFileSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import sharp from 'sharp'
import type { LanguageCode } from '@/frontend/lib/language/languages'
import type { WikiScreenshot } from '@/frontend/lib/wiki/screenshots'

const fileOf = (path: string) => fileURLToPath(new URL(`../../${path}`, import.meta.url))
const tablePath = fileOf('frontend/lib/wiki/wiki-pictures.json')

type Pictures = Record<string, Pick<WikiScreenshot, 'src' | 'localized' | 'platform'> | undefined>

/** The three that show the whole window lie where other pages of the desktop look for them. */
const wide: Record<string, string> = {
  world: '/desktop/world-wide-v3',
  storyboard: '/desktop/storyboard-wide-v2',
  timeline: '/desktop/timeline-wide-v2',
}

/** Keeps the file, and its date, when the picture shows what it showed before. */
export async function savePicture(id: string, language: LanguageCode, picture: Buffer): Promise<void> {
  // The figure world gives /desktop/world-wide-v3.webp in English, but /wiki/world-fr.webp in
  // French.
  const src = `${language === 'en' ? (wide[id] ?? `/wiki/${id}`) : `/wiki/${id}-${language}`}.webp`
  const path = fileOf(`studio/public${src}`)
  if (existsSync(path) && (await looksAlike(readFileSync(path), picture))) return

  writeFileSync(path, picture)
  const { width, height } = await sharp(picture).metadata()
  const capturedAt = new Date().toISOString().slice(0, 10)
  const taken = { src, width, height, capturedAt, source: 'The sample universe' }
  const table = JSON.parse(readFileSync(tablePath, 'utf8')) as Pictures
  const { localized, platform = 'web', ...english } = table[id] ?? {}
  // A new English picture keeps the translations, and a translation keeps the English data and the
  // other languages.
  const row =
    language === 'en'
      ? { ...taken, platform, localized }
      : { ...english, platform, localized: { ...localized, [language]: taken } }
  writeFileSync(tablePath, `${JSON.stringify({ ...table, [id]: row }, null, 2)}\n`)
}

/** Apart from a date, or from a shade here and there. */
async function looksAlike(former: Buffer, now: Buffer): Promise<boolean> {
  const [a, b] = await Promise.all([pointsOf(former), pointsOf(now)])
  if (a.info.width !== b.info.width || a.info.height !== b.info.height) return false
  // Counts single colour values, three to a point, that moved by more than 64 of 255.
  const changed = a.data.reduce(
    (count, value, place) => count + (Math.abs(value - (b.data[place] ?? 0)) > 64 ? 1 : 0),
    0,
  )
  // A picture of 1000 by 600 has 1,800,000 values, so it counts as unchanged while fewer than 900
  // of them moved.
  return changed < a.data.length / 2000
}

const pointsOf = (picture: Buffer) => sharp(picture).removeAlpha().raw().toBuffer({ resolveWithObject: true })
