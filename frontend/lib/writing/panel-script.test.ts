/*
 * Checks how `parsePanelScript` cuts a text into panels and how `getPanelDuration` fills in a
 * missing length, with one text full of edge cases and a table of titles that ran into their body.
 */
import { expect, test } from 'vitest'
import { getPanelDuration, parsePanelScript } from './panel-script'

test('panels are found by their headers, with their own numbers, texts and lengths', () => {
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
  // The note before the first header is dropped. `900s` is over the longest length and stays in
  // the body, as does the line with four `#`.
  expect(parsePanelScript(text)).toEqual([
    { number: 1, headerTitle: 'Dawn', body: 'Ada wakes.\nCUT TO: the tower', durationSeconds: 7.5 },
    { number: 7, headerTitle: 'The chase', body: 'Duration: 900s\n#### Panel 8: no header' },
    { number: 9, headerTitle: '', body: '' },
  ])
  expect(parsePanelScript(text).map(getPanelDuration)).toEqual([7.5, 5, 5])
  expect(parsePanelScript('Just prose.')).toEqual([])
})

// The cut falls at the last capital that follows a small letter, so `iPhone` stays whole.
test.each([
  ['Opening shotThe hero walks in', 'Opening shot', 'The hero walks in'],
  ['An iPhone ringsThen silence', 'An iPhone rings', 'Then silence'],
  ['Quiet', 'Quiet', ''],
])('the header “%s” without text has the title “%s”', (header, headerTitle, body) => {
  expect(parsePanelScript(`# Panel 1: ${header}`)).toMatchObject([{ headerTitle, body }])
})
