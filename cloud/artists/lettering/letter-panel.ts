import type { Panel } from '@/frontend/lib/books/pages/panel-layouts'
import type { ReadingDirection } from '@/frontend/lib/books/pages/panels'
import type { MeasureText } from '@/frontend/lib/books/pages/wrap-text'
import type { Box, ChapterPage, PageLayer } from '@/frontend/lib/records/page'
import type { DialogueLine } from '@/frontend/lib/writing/texts/dialogue-lines'
import { bubbleLayers } from './bubble-layers'
import { roomIn } from './panel-room'
import { type Placed, placeBubbles, type Spoken } from './place-bubbles'
import { type SetWords, waysToSet } from './set-words'

export interface LetteringOrder {
  page: ChapterPage
  panel: Panel
  lines: readonly DialogueLine[]
  /** Those on the panel's picture, where they lie on the page. */
  faces: readonly Box[]
  /** By what the script calls them, the faces of those who speak. */
  speakers: Readonly<Record<string, Box | undefined>>
  direction: ReadingDirection
  /** Leaves out so many of the largest letters. */
  smaller?: number
  /** The version of the script that is lettered. */
  scriptId?: string
  measureIn: (font: string) => MeasureText
}

/** The width of a page by the height of its letters: as large as usual, or smaller where much is said. */
const letterSizes = [40, 44, 49, 54, 60, 68]
/** Smaller letters are worth it where a bubble would lie badly otherwise. */
const smallerCost = 0.7

/** Writes what is said and told in a panel into bubbles that fit its words, above the heads of those who speak. */
export function letterPanel(order: LetteringOrder): PageLayer[] {
  const { page, panel, lines, faces, speakers, direction } = order
  const faceOf = (line: DialogueLine) => (line.kind === 'speech' ? speakers[line.character] : undefined)
  const room = { ...roomIn(panel, page, faces), direction }

  let best: { placed: Placed[]; cost: number; words: SetWords[][] } | undefined
  for (const [step, share] of letterSizes.slice(order.smaller).entries()) {
    const fontSize = Math.round(page.widthPx / share)
    const words = lines.map((line) => waysToSet(line, fontSize, room.width, order.measureIn))
    const spoken = lines.map((line, index): Spoken => ({
      sizes: words[index]?.map(({ bubble }) => bubble) ?? [],
      face: faceOf(line),
      isCaption: line.kind !== 'speech',
    }))
    const found = placeBubbles(spoken, { ...room, gap: fontSize * 0.35 })
    const cost = (found?.cost ?? 0) + step * smallerCost
    if (found && (!best || cost < best.cost)) best = { placed: found.placed, cost, words }
  }
  if (!best) return []
  const { placed, words } = best
  return lines.flatMap((line, index) => {
    const place = placed[index]
    const set = place && words[index]?.[place.size]
    return set ? bubbleLayers({ line, index, place, set, face: faceOf(line) }, order) : []
  })
}
