/*
 * Adds bubbles to each panel of the comic's pages and returns new pages. For every panel it finds
 * the picture, moves the head marked on that picture to where it lies on the page, and hands this
 * with the panel's parsed script to `letterPanel`. The marks are fractions, so they hold at any
 * size of panel, but they have to be measured anew when a picture changes.
 */
import { getPanelScript, isPanelLayer } from '@/frontend/lib/books/pages/panels'
import type { Box, ChapterPage } from '@/frontend/lib/records/page'
import { parseDialogueLines } from '@/frontend/lib/writing/texts/dialogue-lines'
import { letterPanel } from '../artists/lettering/letter-panel'
import { measureLetters } from '../artists/lettering/measure-letters'
import { placeOnPage } from '../artists/lettering/place-on-page'
import measures from './measures.json'

type Picture = keyof typeof measures

const head = (x: number, y: number, width: number, height: number): Box => ({ x, y, width, height })

/** Where heads are on the pictures, in fractions of these. */
const heads: Partial<Record<Picture, Box>> = {
  'comic-march.webp': head(0.43, 0.25, 0.21, 0.14),
  'comic-june.webp': head(0.37, 0.26, 0.26, 0.17),
  'comic-october.webp': head(0.4, 0.25, 0.21, 0.14),
  'comic-november.webp': head(0.38, 0.2, 0.21, 0.09),
  'comic-first-snow.webp': head(0.6, 0.19, 0.06, 0.11),
  'comic-december.webp': head(0.45, 0.24, 0.15, 0.1),
}

/** Writes what is said and told in the panels into bubbles. `art` names the picture of each. */
export function letterComic(
  pages: readonly ChapterPage[],
  art: readonly string[],
  scriptId: string,
): ChapterPage[] {
  // Panels are picked from the page as it came in, so the added bubbles are never visited
  // themselves.
  return pages.map((page) =>
    page.layers.filter(isPanelLayer).reduce((lettered, panel) => {
      // A panel without an index looks up -1 and finds no picture. It is lettered all the same,
      // only without a face.
      const picture = art[panel.settings.sourcePanelIndex ?? -1] as Picture
      const found = heads[picture]
      const face = found && placeOnPage(found, panel, measures[picture] as { width: number; height: number })
      const lines = parseDialogueLines(getPanelScript(panel))
      // Lines that aren't speech count under an empty name. All speakers of a panel share its one
      // face, since only one head is marked per picture.
      const speakers = lines.map((line) => (line.kind === 'speech' ? line.character : ''))
      const bubbles = letterPanel({
        page: lettered,
        panel,
        lines,
        faces: face ? [face] : [],
        speakers: Object.fromEntries(speakers.map((speaker) => [speaker, face])),
        direction: 'ltr',
        scriptId,
        measureIn: measureLetters,
      })
      // The next panel gets the page with these bubbles on it, so `letterPanel` sees what has been
      // placed before.
      return { ...lettered, layers: [...lettered.layers, ...bubbles] }
    }, page),
  )
}
