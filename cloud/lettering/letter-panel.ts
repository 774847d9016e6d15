import { clamp } from '@/frontend/lib/cut-document/document-values'
import { createLayer } from '@/frontend/lib/pages/create-layer'
import { resolveCornerPoints } from '@/frontend/lib/pages/frame-outline'
import type { Box, BubbleSettings, ChapterPage, PageLayer, TextSettings } from '@/frontend/lib/pages/page'
import type { Panel } from '@/frontend/lib/pages/panel-layouts'
import { isPanelLayer, type ReadingDirection } from '@/frontend/lib/pages/panels'
import { type MeasureText, setText, textFont, widestWord } from '@/frontend/lib/pages/wrap-text'
import type { DialogueLine } from '@/frontend/lib/writing/dialogue-lines'
import { type Placed, placeBubbles, type Spoken } from './place-bubbles'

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

interface Kind {
  name: string
  look: BubbleSettings
  /** The part of its box that the body of a bubble fills, in fractions. */
  body: { left: number; top: number; right: number; bottom: number }
}

const speech: Kind = {
  name: 'Speech bubble',
  look: { shape: 'speechBubble', cornerRadius: 0.36, tailWidth: 0.06 },
  body: { left: 0, top: 0, right: 1, bottom: 0.82 },
}
const caption: Kind = {
  name: 'Caption',
  look: { shape: 'captionBubble', fill: '#fff6d8' },
  body: { left: 0.04, top: 0.07, right: 0.96, bottom: 0.85 },
}
const kindOf = ({ kind }: DialogueLine) => (kind === 'speech' ? speech : caption)

/** The width of a page by the height of its letters: as large as usual, or smaller where much is said. */
const letterSizes = [40, 44, 49, 54, 60, 68]
const lineHeight = 1.2
/** Smaller letters are worth it where a bubble would lie badly otherwise. */
const smallerCost = 0.7

/** Writes what is said and told in a panel into bubbles that fit its words, above the heads of those who speak. */
export function letterPanel(order: LetteringOrder): PageLayer[] {
  const { page, panel, lines, faces, speakers, direction } = order
  const faceOf = (line: DialogueLine) => (line.kind === 'speech' ? speakers[line.character] : undefined)
  const inner = innerBox(panel)
  const margin = Math.min(inner.width, inner.height) * 0.04
  const room = {
    x: inner.x + margin,
    y: inner.y + margin,
    width: inner.width - 2 * margin,
    height: inner.height - 2 * margin,
    taken: panelsAbove(panel, page),
    direction,
    faces: faces.map(withHair),
  }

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

interface SetWords {
  settings: TextSettings
  /** Of the words alone. */
  width: number
  height: number
  /** With the bubble around them. */
  bubble: { width: number; height: number }
}

/** Narrower or wider, always in lines of about the same length. */
function waysToSet(
  line: DialogueLine,
  fontSize: number,
  most: number,
  measureIn: LetteringOrder['measureIn'],
): SetWords[] {
  const settings: TextSettings = {
    text: line.text,
    fontFamily: "'Comic Neue', 'Chalkboard SE', cursive",
    fontSize,
    fontWeight: '700',
    fontStyle: line.kind === 'speech' ? 'normal' : 'italic',
    color: '#111827',
    align: 'center',
    verticalAlign: 'middle',
    lineHeight,
    autoFit: true,
  }
  const measure = measureIn(textFont(settings, fontSize))
  const { left, top, right, bottom } = kindOf(line).body
  const [besides, above] = [fontSize * 0.75, fontSize * 0.5]
  const widest = most * (right - left) - 2 * besides
  const length = measure(line.text)
  const ways = [2.4, 4.5, 1.3, 8].map((shape) => {
    const wanted = Math.sqrt(length * fontSize * lineHeight * shape)
    const width = clamp(Math.max(wanted, widestWord(line.text, measure)) * 1.04, 0, widest)
    const { lines } = setText({ ...settings, autoFit: false }, { width, height: 0 }, measureIn)
    // Another window measures a little differently, and is to break the same lines.
    const own = Math.max(...lines.map(measure)) * 1.03 + 2
    const height = lines.length * fontSize * lineHeight
    return {
      settings,
      width: own,
      height,
      bubble: {
        width: (own + 2 * besides) / (right - left),
        height: (height + 2 * above) / (bottom - top),
      },
    }
  })
  return ways.filter(({ bubble }) => bubble.width <= most)
}

interface Bubble {
  line: DialogueLine
  /** Its place in what is said in the panel. */
  index: number
  place: Placed
  set: SetWords
  face?: Box
}

function bubbleLayers(
  { line, index, place, set, face }: Bubble,
  { page, panel, scriptId }: LetteringOrder,
): PageLayer[] {
  const { name, look, body } = kindOf(line)
  const at = page.layers.length + 2 * index
  const strokeWidth = Math.max(2, Math.round(page.widthPx / 500))
  const tail = line.kind === 'speech' ? tailTo(face, place, panel) : {}
  const bubble = createLayer('bubble', at, place, { ...look, ...tail, strokeWidth })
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
  const tipY = face ? Math.min(bottom + (mouth.y - bottom) * way, face.y) : mouth.y
  return {
    tailX,
    tailTipX: clamp((tipX - x) / width, -0.4, 1.4),
    tailTipY: clamp((tipY - y) / height, 0.98, 1.5),
  }
}

/** A face is found from the brows to the chin. */
const withHair = ({ x, y, width, height }: Box): Box => ({
  x: x - width * 0.1,
  y: y - height * 0.45,
  width: width * 1.2,
  height: height * 1.5,
})

/** What of a panel is surely within its outline, also where that is slanted. */
function innerBox(panel: Panel): Box {
  const [a, b, c, d] = resolveCornerPoints(panel.settings)
  if (!a || !b || !c || !d) return panel
  const [left, right] = [Math.max(a.x, d.x), Math.min(b.x, c.x)]
  const [top, bottom] = [Math.max(a.y, b.y), Math.min(c.y, d.y)]
  return {
    x: panel.x + left * panel.width,
    y: panel.y + top * panel.height,
    width: (right - left) * panel.width,
    height: (bottom - top) * panel.height,
  }
}

/** A detail may lie upon a larger panel. */
const panelsAbove = (panel: Panel, { layers }: ChapterPage): Box[] =>
  layers
    .filter((layer) => isPanelLayer(layer) && layer.zIndex > panel.zIndex)
    .map((one) => innerBox(one as Panel))
