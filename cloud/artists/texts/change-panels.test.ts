/*
 * Checks changePanels on a script of two timed panels: one note whose wishes are carried out, and
 * six that must leave the script to others.
 */
import { expect, test } from 'vitest'
import { changePanels } from './change-panels'

const script = `# Panel 1: Title
Duration: 6s
One minute, three scenes.

# Panel 2: The boat
Duration: 7s
Ines rows.
INES: Hold on.`

test('what a note asks of single Shots is done to the script, and all else stays as it is', () => {
  expect(changePanels(script, 'Drop the first shot. Begin with the harbour at dusk. More oomph!')).toEqual({
    content: `# Panel 1: The harbour at dusk
Duration: 5s
The harbour at dusk.

# Panel 2: The boat
Duration: 7s
Ines rows.
INES: Hold on.`,
    unread: ['More oomph'],
  })
  // Each of these gives undefined rather than an unchanged script, so a caller can tell that
  // nothing was carried out.
  for (const note of [
    'Make it shorter.',
    'Ines puts the boat last.',
    'Remove panel 9',
    'Remove the boat',
    'Panel 1 longer panel 2 shorter',
    'End on a hopeful note.',
  ]) {
    expect(changePanels(script, note)).toBeUndefined()
  }
})
