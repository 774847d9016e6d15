/*
 * Holds the wording of the picture and clip prompts to exact text, blank lines included. A single
 * three-panel script and cast serve the prompt tests, while the usual beats are checked by place
 * alone.
 */
import { expect, test } from 'vitest'
import { buildPanelImagePrompt, buildPanelVideoPrompt, defaultPanelBeat } from './panel-prompts'

/**
 * Headers count from 3 to show that a prompt names a panel by its written number, but the total by
 * counting: the panel at place 1 is "Panel 4 of 3".
 */
const script = [
  '# Panel 3: Dawn',
  'Ada wakes.',
  '',
  '# Panel 4: The mill',
  'MARA runs to the old mill.',
  '  CUT TO: the lamp',
  '',
  '# Panel 5: Night',
  'It rains.',
].join('\n')
const named = (name: string) => ({ id: name, name })
const context = { characters: [named('Ada'), named('Mara')], places: [], items: [named('Lamp')] }

test('a picture shows the first beat of its panel, and is told who and what is in it', () => {
  const prompt = buildPanelImagePrompt(script, 1, { context })
  expect(prompt.slice(0, prompt.indexOf('\n\nSTORYBOARD'))).toBe(
    [
      'Create a SINGLE cinematic movie frame for the scene - Panel 4 of 3.',
      '',
      'Primary beat (illustrate this frame):',
      'MARA runs to the old mill.',
      '',
      'Additional beats in this panel (context only — render the primary beat as one still):',
      '- CUT TO: the lamp',
      '',
      `Shot Type: ${defaultPanelBeat(1)}`,
      '',
      '',
      'CHARACTERS IN THIS PANEL:',
      '- Mara',
      '',
      'ITEMS IN THIS PANEL:',
      '- Lamp',
    ].join('\n'),
  )
  // Nobody and nothing from the context is named in this panel, so the entity lists leave just an
  // empty line.
  expect(buildPanelImagePrompt(script, 2, { context })).toContain(
    `\nIt rains.\n\n\nShot Type: ${defaultPanelBeat(2)}\n\n\nSTORYBOARD IMAGE NOTES:`,
  )
})

test('a clip is told the whole cast of its scene', () => {
  // Mara is absent from the first panel's text, yet listed: a clip's context isn't narrowed to the
  // names in its panel.
  expect(buildPanelVideoPrompt(script, { context })).toContain(
    '\nAda wakes.\n\nCONTEXT:\nCharacters: Ada, Mara\nPlaces: None\nItems: Lamp\n\nVIDEO GENERATION',
  )
  expect(buildPanelVideoPrompt(script)).toContain('\nAda wakes.\n\n\nVIDEO GENERATION')
})

// Places past the list share the closing beat; a negative or fractional place finds no entry and
// gets the general one.
test.each([
  [0, 'Opening establishing shot'],
  [7, 'Resolution shot'],
  [-1, 'Dynamic shot capturing the scene'],
  [1.5, 'Dynamic shot capturing the scene'],
])('the panel at place %d usually is: %s', (index, beat) => {
  expect(defaultPanelBeat(index)).toContain(beat)
})
