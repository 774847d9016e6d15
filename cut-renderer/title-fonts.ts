import { existsSync } from 'node:fs'
import { createRequire } from 'node:module'
import { dirname, join } from 'node:path'
import { GlobalFonts } from '@napi-rs/canvas'

/** The packaged program has its fonts beside it; from the sources they come out of the same package as the preview's. */
function fontFolder(): string {
  const packaged = join(dirname(process.execPath), 'assets', 'fonts')
  if (existsSync(packaged)) return packaged
  return join(dirname(createRequire(import.meta.url).resolve('inter-ui/package.json')), 'web')
}

/** A film whose titles fell back to another typeface would not look like its preview. */
export function loadTitleFonts(): void {
  if (GlobalFonts.loadFontsFromDir(fontFolder()) === 0) throw new Error('The fonts of titles are missing.')
}
