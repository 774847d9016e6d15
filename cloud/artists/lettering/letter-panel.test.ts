/*
 * Letters one panel of a newly created page and checks where the layers lie. Each row gives a
 * layout, a reading direction, a script and the places of heads; letterPanel gets the same
 * measureLetters that the font size check uses later. Bubbles must stay inside the panel, clear of
 * each other and of faces.
 */
import { expect, test } from 'vitest'
import { createPage } from '@/frontend/lib/books/pages/create-page'
import { isPanelLayer } from '@/frontend/lib/books/pages/panels'
import { setText } from '@/frontend/lib/books/pages/wrap-text'
import type { Box } from '@/frontend/lib/records/page'
import { parseDialogueLines } from '@/frontend/lib/writing/texts/dialogue-lines'
import { letterPanel } from './letter-panel'
import { measureLetters } from './measure-letters'

const long =
  'I have been here since March, and my pencil is gone. The lamp was late, and nobody told me, and nobody ever does.'

test.each([
  ['splash', 'ltr', '**MILO:** You said June.', []],
  ['comic-grid', 'ltr', '**CAPTION:** June.\n**MILO:** You said June.\n**TOVE:** Did I?', [0.5]],
  ['comic-grid', 'rtl', `**MILO:** ${long}\n**TOVE:** Then draw faster.`, [0.3, 0.7]],
  ['dynamic-staggered-thirds', 'ltr', `**CAPTION:** ${long}`, [0.5]],
] as const)('%s, %s: %s', (templateId, direction, script, heads) => {
  const page = createPage({ presetId: 'us-comic', templateId })
  const panel = page.layers.find(isPanelLayer)
  if (!panel) throw new Error('There is no panel.')
  // A head at 0.5 covers 0.42 to 0.58 of the panel's width and 0.6 to 0.72 of its height.
  const faces = heads.map((middle): Box => ({
    x: panel.x + panel.width * (middle - 0.08),
    y: panel.y + panel.height * 0.6,
    width: panel.width * 0.16,
    height: panel.height * 0.12,
  }))
  const lines = parseDialogueLines(script)
  // Only the first speaker gets a face. In the row with two heads, the second is just something to
  // keep clear of.
  const [speaker] = lines.flatMap((line) => (line.kind === 'speech' ? line.character : []))
  const speakers = speaker ? { [speaker]: faces[0] } : {}
  const layers = letterPanel({ page, panel, lines, faces, speakers, direction, measureIn: measureLetters })

  const bubbles = layers.filter(({ type }) => type === 'bubble')
  const words = layers.flatMap((layer) => (layer.type === 'text' ? [layer] : []))
  expect(words.map(({ settings }) => settings.text)).toEqual(lines.map(({ text }) => text))
  for (const bubble of bubbles) expect(isWithin(bubble, panel)).toBe(true)
  // Words and bubbles are paired by index, so both have to come in the order of the script.
  for (const [index, text] of words.entries()) {
    expect(isWithin(text, bubbles[index])).toBe(true)
    // As large as they are set, the words need no smaller letters.
    expect(setText(text.settings, text, measureLetters).fontSize).toBe(text.settings.fontSize)
  }
  const apart = [...bubbles, ...faces]
  for (const [index, one] of apart.entries()) {
    for (const other of apart.slice(index + 1)) {
      // Two faces may overlap, as they are given; only pairs with a bubble count.
      if (!faces.includes(one) || !faces.includes(other)) expect(isApart(one, other)).toBe(true)
    }
  }
  // Equal tops pass too, so bubbles may stand side by side.
  expect(bubbles.map(({ y }) => y)).toEqual(bubbles.map(({ y }) => y).toSorted((a, b) => a - b))
})

const isWithin = (one: Box, other: Box = one) =>
  one.x >= other.x &&
  one.y >= other.y &&
  one.x + one.width <= other.x + other.width &&
  one.y + one.height <= other.y + other.height

/**
 * Boxes that merely touch count as apart.
 */
const isApart = (one: Box, other: Box) =>
  one.x + one.width <= other.x ||
  other.x + other.width <= one.x ||
  one.y + one.height <= other.y ||
  other.y + other.height <= one.y
