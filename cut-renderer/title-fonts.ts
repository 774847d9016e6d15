import { existsSync, readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { dirname, join } from 'node:path'
import { fileURLToPath } from 'node:url'
import { GlobalFonts } from '@napi-rs/canvas'

/** What the preview writes titles with. Of two files for the same letters, the last one is used. */
const styleSheets = ['./display-fonts.css', 'inter-ui/inter.css']
const displayFonts = fileURLToPath(new URL('../frontend/lib/styling/display-fonts.css', import.meta.url))

/** A packed renderer has its typefaces beside it, listed in this file. */
const packedFaces = fileURLToPath(new URL('assets/fonts/faces.json', import.meta.url))

export interface FontFace {
  path: string
  family: string
  weight: string
  style: string
}

/** The typefaces of a style sheet and of those that it imports. */
function readFaces(name: string, from: string): FontFace[] {
  const sheet = createRequire(from).resolve(name)
  const css = readFileSync(sheet, 'utf8')
  const imported = [...css.matchAll(/@import\s+'([^']+)'/g)].flatMap(([, name = '']) =>
    readFaces(name, sheet),
  )
  const own = [...css.matchAll(/@font-face\s*{([^}]*)}/g)].map(([, rules = '']) => {
    const rule = (name: string) => new RegExp(`${name}:\\s*["']?([^"';]+)`).exec(rules)?.[1]
    const file = /url\(["']?([^"')?]+)/.exec(rules)?.[1] ?? ''
    return {
      path: file.startsWith('@') ? createRequire(sheet).resolve(file) : join(dirname(sheet), file),
      family: rule('font-family') ?? '',
      weight: rule('font-weight') ?? '400',
      style: rule('font-style') ?? 'normal',
    }
  })
  return [...imported, ...own]
}

/** What titles are written with, as the project's packages have it. */
export const titleFaces = (): FontFace[] => styleSheets.flatMap((name) => readFaces(name, displayFonts))

function readPackedFaces(): FontFace[] {
  const faces = JSON.parse(readFileSync(packedFaces, 'utf8')) as FontFace[]
  return faces.map((face) => ({ ...face, path: join(dirname(packedFaces), face.path) }))
}

/** A film whose titles fell back to another typeface, or to another weight, would not look like its preview. */
export function loadTitleFonts(): void {
  for (const { path, family, weight, style } of existsSync(packedFaces) ? readPackedFaces() : titleFaces()) {
    const isKnown = GlobalFonts.registerFromPath(path, family, { weight, style: style as 'normal' })
    if (!isKnown) throw new Error(`The typeface ${family} is missing.`)
  }
}
