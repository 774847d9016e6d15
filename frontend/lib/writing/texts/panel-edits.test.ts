/*
 * Checks edits of a panel script by way of its text: a script is read, changed and written again,
 * so that numbering and blank lines show in the result. The two tables at the end type into a
 * panel or the note, compare the caret, and read the written text once more, since typed words may
 * have become a panel.
 */
import { expect, test } from 'vitest'
import {
  changePanel,
  type EditedScript,
  readEditedScript,
  removePanel,
  typeInNote,
  typeInPanel,
  writeEditedScript,
} from './panel-edits'

const edited = (text: string, edit: (script: EditedScript) => EditedScript) =>
  writeEditedScript(edit(readEditedScript(text)))

test('a text without panels becomes one as soon as it is edited', () => {
  expect(edited('Hero runs.', (script) => changePanel(script, 0, { headerTitle: 'Run' }))).toBe(
    '# Panel 1: Run\nHero runs.',
  )
  expect(readEditedScript('  ').panels).toEqual([])
})

test('the note keeps every typed blank, stands before the panels, and goes when it is emptied', () => {
  // Panels are numbered by position when written, so 5 and 9 come back as 1 and 2, and B becomes 1
  // once A is removed.
  const text = 'Night \n\n# Panel 5: A\nText\n\n# Panel 9: B'
  expect(readEditedScript(text).note).toBe('Night ')
  expect(edited(text, (script) => changePanel(script, 0, { headerTitle: 'C' }))).toBe(
    'Night \n\n# Panel 1: C\nText\n\n# Panel 2: B',
  )
  expect(edited(text, (script) => removePanel({ ...script, note: '' }, 0))).toBe('# Panel 1: B')
})

test('an empty panel shows no text, and the script doesn’t grow by reading and writing it', () => {
  const text = '# Panel 1:\n\n# Panel 2: B\nText\n'
  expect(readEditedScript(text).panels.map(({ body }) => body)).toEqual(['', 'Text\n'])
  expect(edited(text, (script) => script)).toBe(text)
})

test.each([
  ['She runs.', undefined],
  ['She runs.\n# Panel 7', { panel: 2, field: 'title', offset: 0 }],
  ['# Panel 7: Night\nIt ra', { panel: 2, field: 'body', offset: 5 }],
  ['She runs.\n\n# Panel 7: Night\n', { panel: 2, field: 'body', offset: 0 }],
])('after typing %j, the caret stands in the panel that now holds the words', (typed, caret) => {
  const script = readEditedScript('Note\n\n# Panel 1: A\nText\n\n# Panel 2: B\n and so on\n\n# Panel 3: C')
  // The old words stay behind what is typed. After "It ra" the new panel stands at index 2, with
  // the caret behind its five characters.
  const next = typeInPanel(script, 1, `${typed} and so on`)
  expect(next.caret).toEqual(caret)
  const { panels } = readEditedScript(writeEditedScript(next.script))
  // Panel B keeps what stood before the typed header: nothing where the header came first,
  // everything where there was none.
  expect(panels[1]?.body).toMatch(/^(She runs\.( and so on)?)?$/)
})

test.each([
  ['Night', undefined, ['A', 'B']],
  ['Night\n# Panel 1', { panel: 0, field: 'title', offset: 0 }, ['', 'A', 'B']],
  ['# Panel 4: Rain\nIt po', { panel: 0, field: 'body', offset: 5 }, ['Rain', 'A', 'B']],
])('a note in which %j is typed', (note, caret, titles) => {
  // A header typed in the note opens a panel ahead of A, so the caret goes to index 0 and the
  // others move down by one.
  const next = typeInNote(readEditedScript('Nigh\n\n# Panel 1: A\nText\n\n# Panel 2: B'), note)
  expect(next.caret).toEqual(caret)
  const { panels } = readEditedScript(writeEditedScript(next.script))
  expect(panels.map(({ headerTitle }) => headerTitle)).toEqual(titles)
})
