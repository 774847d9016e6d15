import { createLayer } from '@/frontend/lib/pages/create-layer'
import type { ChapterPage, PageLayer } from '@/frontend/lib/pages/page'
import type { Panel } from '@/frontend/lib/pages/panel-layouts'
import { getPanelScript, isPanelLayer } from '@/frontend/lib/pages/panels'
import { parseDialogueLines } from '@/frontend/lib/writing/dialogue-lines'

/** Writes what is said and told in the panels into bubbles. */
export function letterComic(pages: readonly ChapterPage[], scriptId: string): ChapterPage[] {
  return pages.map((page) => ({
    ...page,
    layers: [
      ...page.layers,
      ...page.layers.filter(isPanelLayer).flatMap((panel) => bubbleOf(panel, page, scriptId)),
    ],
  }))
}

/** The part of a bubble's box that its body fills, from top to bottom; the rest is for the tail. */
const caption = { top: 0.07, bottom: 0.85, look: { shape: 'captionBubble', fill: '#fff6d8' } }
const speech = {
  top: 0,
  bottom: 0.82,
  look: { shape: 'speechBubble', tailX: 0.6, tailTipX: 0.7, tailTipY: 1.35 },
}

function bubbleOf(panel: Panel, { widthPx, layers }: ChapterPage, scriptId: string): PageLayer[] {
  const [line] = parseDialogueLines(getPanelScript(panel))
  if (!line) return []
  const { kind, text } = line
  const { top, bottom, look } = kind === 'caption' ? caption : speech
  const fontSize = Math.round(widthPx / 34)
  const lineHeight = 1.25
  const textWidth = text.length * fontSize * 0.42
  const width = Math.min(panel.width * 0.88, textWidth + 3 * fontSize)
  const room = width - 1.8 * fontSize
  const textHeight = Math.ceil(textWidth / room) * fontSize * lineHeight
  const height = (textHeight + fontSize) / (bottom - top)
  const x = panel.x + panel.width * 0.06
  const y = panel.y + panel.width * 0.06
  const index = layers.length
  const bubble = createLayer('bubble', index, { x, y, width, height }, { ...look, strokeWidth: 5 })
  const place = {
    x: x + 0.9 * fontSize,
    y: y + height * top + fontSize / 2,
    width: room,
    height: textHeight,
  }
  const words = createLayer('text', index + 1, place, {
    text,
    fontFamily: "'Comic Neue', 'Chalkboard SE', cursive",
    fontSize,
    fontWeight: '700',
    color: '#111827',
    align: 'center',
    lineHeight,
    autoFit: true,
    sourcePanelIndex: panel.settings.sourcePanelIndex,
    sourceDialogueIndex: 0,
    sourceScriptRevisionId: scriptId,
  })
  return [
    { ...bubble, name: 'Speech bubble', parentId: panel.id },
    { ...words, name: 'Bubble text', parentId: bubble.id },
  ]
}
