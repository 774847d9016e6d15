/*
 * Adds lettering to a page, panel by panel, and returns the full list of layers, old ones
 * included, without storing it anywhere.
 */
import { letterPanel } from '@/cloud/artists/lettering/letter-panel'
import { measureLetters } from '@/cloud/artists/lettering/measure-letters'
import type { ReadingDirection } from '@/frontend/lib/books/pages/panels'
import type { Box, ChapterPage, PageLayer } from '@/frontend/lib/records/page'
import type { DialogueLine } from '@/frontend/lib/writing/texts/dialogue-lines'

export interface SpokenPanel {
  id: string
  lines: DialogueLine[]
  faces: Box[]
  speakers: Record<string, Box | undefined>
}

interface LetteringOrder {
  page: ChapterPage
  panels: SpokenPanel[]
  direction: ReadingDirection
  smaller: number
  scriptId?: string
}

/** The page with what is said in its panels, measured with the letters in which it is printed. */
export async function letterPage({ page, panels, ...order }: LetteringOrder): Promise<PageLayer[]> {
  // The list grows from panel to panel, so letterPanel gets a page that already holds the
  // lettering of the panels before.
  return panels.reduce((layers, { id, ...spoken }) => {
    const panel = layers.find((layer) => layer.id === id)
    // An id without a layer, or with one that is no placeholder, adds nothing.
    if (panel?.type !== 'placeholder') return layers
    const present = { ...page, layers }
    return [
      ...layers,
      ...letterPanel({ ...order, page: present, panel, ...spoken, measureIn: measureLetters }),
    ]
  }, page.layers)
}
