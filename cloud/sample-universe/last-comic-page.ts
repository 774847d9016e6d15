import { createBreakoutLayer } from '@/frontend/lib/books/pages/create-breakout'
import { createLayer } from '@/frontend/lib/books/pages/create-layer'
import { groupLayers } from '@/frontend/lib/books/pages/group-layers'
import type { Panel } from '@/frontend/lib/books/pages/panel-layouts'
import { isPanelLayer } from '@/frontend/lib/books/pages/panels'
import type { Box, ChapterPage, PageLayer } from '@/frontend/lib/records/page'

/** Where the panels of the last page lie, as somebody has moved them by hand. */
const places: readonly (Box & Partial<Panel>)[] = [
  { x: 149, y: 149, width: 840, height: 1100, locked: true },
  { x: 1039, y: 149, width: 800, height: 1100 },
  { x: 149, y: 1299, width: 1080, height: 1150 },
  { x: 1310, y: 1420, width: 500, height: 700, rotation: 5 },
]

/** Which parts of their pictures the panels show. */
const views = [{ imagePositionY: 0 }, { imagePositionX: 62 }, { imagePositionY: 0 }, { imagePositionX: 50 }]

/** What of Milo’s picture his cut-out shows, in its pixels. */
const milo = { left: 201, top: 375, width: 841, height: 1261, sourceWidth: 1280, sourceHeight: 1920 }

/** The last page of the comic has one of everything: a locked panel, a turned one, a figure that steps out, a group. */
export function arrangeLastPage(page: ChapterPage, cutOut: string): ChapterPage {
  const panels = page.layers.filter(isPanelLayer).map((panel, index): Panel => ({
    ...panel,
    ...places[index],
    settings: { ...panel.settings, ...views[index] },
  }))
  const arranged = { ...page, layers: panels }
  const [, , edge] = panels
  if (!edge) return page
  const breakout = createBreakoutLayer(arranged, edge, cutOut, milo, milo)
  const sign = signOf(arranged)
  const layers = [...panels, breakout, ...sign]
  return groupLayers(
    { ...arranged, layers },
    sign.map(({ id }) => id),
  ).page
}

function signOf({ layers }: ChapterPage): PageLayer[] {
  const box = { x: 1290, y: 2577, width: 549, height: 330 }
  const board = createLayer('shape', layers.length + 1, box, {
    shape: 'rectangle',
    fill: '#fff6d8',
    stroke: '#1e293b',
    strokeWidth: 6,
    cornerRadius: 0.06,
  })
  const inside = { x: box.x + 40, y: box.y + 50, width: box.width - 80, height: box.height - 90 }
  const words = createLayer('text', layers.length + 2, inside, {
    text: 'More as soon as there is more paper.',
    fontFamily: "'Patrick Hand', 'Comic Neue', cursive",
    fontSize: 72,
    color: '#1e293b',
    align: 'center',
    lineHeight: 1.15,
    autoFit: true,
  })
  return [
    { ...board, name: 'Sign' },
    { ...words, name: 'Words on the sign' },
  ]
}
