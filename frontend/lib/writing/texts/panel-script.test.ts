/*
 * Checks the way of a script from raw text to panels and back: parsing, writing, normalizing,
 * naming and dividing a text that has no panels. The cases lean on odd input, such as run-together
 * titles, durations out of range and headers that only look like headers.
 */
import { expect, test } from 'vitest'
import { normalizePanelScript, panelTitleFromAction } from './normalize-panel-script'
import { getPanelDuration, parsePanelScript, serializePanelScript } from './panel-script'
import { getPanelSegmentText } from './panel-segment'

test('panels are found by their headers, with their own numbers, texts and lengths', () => {
  // The note before panel 1 belongs to no panel. 900 seconds is above the limit of 600, so that
  // line stays in the body, and four # signs are one too many for a header.
  const text = [
    'A note on the scene.',
    '# Panel 1: Dawn',
    '',
    'Duration: 7.5 sec',
    'Ada wakes.',
    'CUT TO: the tower',
    '',
    '  ## panel 7 The chase\r',
    'Duration: 900s',
    '#### Panel 8: no header',
    '# Panel 9:',
  ].join('\n')
  expect(parsePanelScript(text)).toEqual([
    { number: 1, headerTitle: 'Dawn', body: 'Ada wakes.\nCUT TO: the tower', durationSeconds: 7.5 },
    { number: 7, headerTitle: 'The chase', body: 'Duration: 900s\n#### Panel 8: no header' },
    { number: 9, headerTitle: '', body: '' },
  ])
  // Panels without a duration of their own count as 5 seconds.
  expect(parsePanelScript(text).map(getPanelDuration)).toEqual([7.5, 5, 5])
  expect(parsePanelScript('Just prose.')).toEqual([])
})

// A small letter followed by a capital marks the lost line break, if at least three letters stand
// before the capital. "Mc" and the "i" of iPhone are too short, and "Mac" is left out by name.
test.each([
  ['Opening shotThe hero walks in', 'Opening shot', 'The hero walks in'],
  ['An iPhone ringsThen silence', 'An iPhone rings', 'Then silence'],
  ['Quiet', 'Quiet', ''],
  ['Meeting McKay', 'Meeting McKay', ''],
  ['Angus MacLeod arrives', 'Angus MacLeod arrives', ''],
])('the header “%s” without text has the title “%s”', (header, headerTitle, body) => {
  expect(parsePanelScript(`# Panel 1: ${header}`)).toMatchObject([{ headerTitle, body }])
})

test('an editor gets back what was typed', () => {
  // The blank after "Dawn" and the line breaks that end the first body are there to be lost: a
  // parse without preserveWhitespace would trim them.
  const panels = [
    { headerTitle: 'Dawn ', body: 'Ada wakes.\n\n', durationSeconds: 7.5 },
    { headerTitle: '', body: '  CUT TO: the tower' },
    { headerTitle: 'End', body: 'Night. ' },
  ]
  const written = serializePanelScript(panels)
  const read = parsePanelScript(written, { preserveWhitespace: true })
  // A header's own blank belongs to it.
  expect(read).toEqual(panels.map((panel, index) => ({ number: index + 1, ...panel })))
  // Writing what was read gives the same text, so repeated saves don't make a script grow or
  // shrink.
  expect(serializePanelScript(read)).toBe(written)
})

// In the first case panels 3 and 8 become 1 and 2, and the untitled one takes its title from its
// action, up to the comma.
test.each([
  [
    '```md\nNight falls.\nPanel 3 — **The chase**\nDuration: 5s\nShe runs.\n## Panel 8:\n- Dr. Vale opens the door, slowly.\n```',
    'Night falls.\n\n# Panel 1: The chase\nDuration: 5s\nShe runs.\n\n# Panel 2: Dr. Vale opens the door\n- Dr. Vale opens the door, slowly.',
  ],
  ['The hero walks in. It rains.', '# Panel 1: The hero walks in\nThe hero walks in. It rains.'],
])('%j becomes a panel script, once and for all', (text, script) => {
  expect(normalizePanelScript(text)).toBe(script)
  // A second pass must change nothing, as its input is already a panel script.
  expect(normalizePanelScript(script)).toBe(script)
})

// The long action is cut after nine words, before "of", while the short one may end in "to".
test.each([
  [
    'One two three four five six seven eight nine of the end is near',
    'One two three four five six seven eight nine',
  ],
  ['They come to', 'They come to'],
  ['**Action: The door “opens”: **', 'The door “opens'],
  ['# Not an action', ''],
])('the action “%s” gives the title “%s”', (action, title) => {
  expect(panelTitleFromAction(action)).toBe(title)
})

test('the parts of a text without panels follow each other and leave nothing out', () => {
  // 250 words are more than 200 and not more than 400, which makes eight panels.
  const text = Array.from({ length: 250 }, (_, word) => `word${word}`).join(' ')
  const parts = Array.from({ length: 8 }, (_, index) => getPanelSegmentText(text, index))
  // Each part is trimmed, so one space between them restores the text. A cut inside a word, or an
  // overlap, would show here.
  expect(parts.join(' ')).toBe(text)
})
