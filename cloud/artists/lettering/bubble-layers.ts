/*
 * Builds the two layers of a spoken line: a bubble that belongs to its panel, and a text that
 * belongs to the bubble. The kind of line decides the look and where the words sit, and only
 * speech gets a tail. Place, face and panel have to share the page's coordinates, as they are
 * reckoned with together.
 */
import { createLayer } from '@/frontend/lib/books/pages/create-layer'
import type { Panel } from '@/frontend/lib/books/pages/panel-layouts'
import type { Box, BubbleSettings, ChapterPage, PageLayer } from '@/frontend/lib/records/page'
import { clamp } from '@/frontend/lib/values/clamp'
import type { DialogueLine } from '@/frontend/lib/writing/texts/dialogue-lines'
import type { Placed } from './place-bubbles'
import { kindOf, type SetWords } from './set-words'

interface Bubble {
  line: DialogueLine
  /** Its place in what is said in the panel. */
  index: number
  place: Placed
  set: SetWords
  face?: Box
}

/** A bubble with its words, as the script says them. */
export function bubbleLayers(
  { line, index, place, set, face }: Bubble,
  { page, panel, scriptId }: { page: ChapterPage; panel: Panel; scriptId?: string },
): PageLayer[] {
  const { name, look, body } = kindOf(line)
  const at = page.layers.length + 2 * index
  const strokeWidth = Math.max(2, Math.round(page.widthPx / 500))
  const tail = line.kind === 'speech' ? tailTo(face, place, panel) : {}
  const bubble = createLayer('bubble', at, place, { ...look, ...tail, strokeWidth })
  // The body's edges are shares of the bubble's size, so the words are centred in the body, not in
  // the whole shape.
  const middle = {
    x: place.x + (place.width * (body.left + body.right)) / 2,
    y: place.y + (place.height * (body.top + body.bottom)) / 2,
  }
  const box = {
    x: middle.x - set.width / 2,
    y: middle.y - set.height / 2,
    width: set.width,
    height: set.height,
  }
  const words = createLayer('text', at + 1, box, {
    ...set.settings,
    sourcePanelIndex: panel.settings.sourcePanelIndex,
    sourceDialogueIndex: index,
    sourceScriptRevisionId: scriptId,
  })
  return [
    { ...bubble, name, parentId: panel.id },
    { ...words, name: 'Bubble text', parentId: bubble.id },
  ]
}

/** It points at a mouth without touching the face; to whoever isn't seen, only towards the middle of the panel. */
function tailTo(face: Box | undefined, { x, y, width, height }: Box, panel: Panel): BubbleSettings {
  const mouth = face
    ? { x: face.x + face.width / 2, y: face.y + face.height * 0.75 }
    : { x: panel.x + panel.width / 2, y: y + height * 1.1 }
  const tailX = clamp((mouth.x - x) / width, 0.18, 0.82)
  const way = face ? 0.6 : 0.35
  const bottom = y + height * 0.82
  const tip = { x: x + tailX * width, y: bottom }
  const tipX = tip.x + (mouth.x - tip.x) * way
  // The tip goes 60% of the way to the mouth but stops at the top of the face. From a bottom at 82
  // to a mouth at 180 that would be 140.8; a face that starts at 120 holds it there.
  const tipY = face ? Math.min(bottom + (mouth.y - bottom) * way, face.y) : mouth.y
  return {
    tailX,
    tailTipX: clamp((tipX - x) / width, -0.4, 1.4),
    tailTipY: clamp((tipY - y) / height, 0.98, 1.5),
  }
}
