/*
 * Checks which lines of a panel count as speech or caption, and what a panel offers when it has
 * neither. Each row pairs a text with the lines expected of it.
 */
import { expect, test } from 'vitest'
import { buildDialoguePanels, type DialogueLine, parseDialogueLines } from './dialogue-lines'

const says = (character: string, text: string): DialogueLine => ({ kind: 'speech', character, text })

// A label is a letter and up to 60 more characters, so 61 pass and 62 don't.
test.each<[string, DialogueLine[]]>([
  ['**MILO:** You *said* **June**.', [says('MILO', 'You said June.')]],
  ['**José\u00a0:** ¡Espera!\n  **Jörg (leise):**Nein.', [says('José', '¡Espera!'), says('Jörg', 'Nein.')]],
  ['**ミロ・フェン：** まだ？', [says('ミロ・フェン', 'まだ？')]],
  ['ロングショット：ミロが立つ。\nミロ：まだ？', [says('ミロ', 'まだ？')]],
  [
    '**Ada, off:**\nOne.\n Two.\n\nShe leaves.\n**Bo:**\n**NARRATOR:**  Later.',
    [says('Ada', 'One. Two.'), { kind: 'caption', text: 'Later.' }],
  ],
  ['**Sfx:** Bang\n**Stage Direction:** Exit.\nADA: Plain.\n**2nd guard:** Halt!', []],
  ['She waits.\nMILO (off): Wait!\nNote: rain\nSFX: Bang\n10:30', [says('MILO', 'Wait!')]],
  [`**${'a'.repeat(61)}:** Yes\n**${'b'.repeat(62)}:** No`, [says('a'.repeat(61), 'Yes')]],
])('%j says who speaks', (body, lines) => {
  expect(parseDialogueLines(body)).toEqual(lines)
})

test('a panel where nobody speaks offers what it shows', () => {
  // The number 0 gives way to the position, 1, and the title stands in for the empty body. The
  // last panel has neither.
  const script = '# Panel 0: March\n\n# Panel 4: June\nA bench.\n\n# Panel 5:\n'
  expect(buildDialoguePanels(script)).toEqual([
    { number: 1, dialogues: [{ kind: 'panel', text: 'March' }] },
    { number: 4, dialogues: [{ kind: 'panel', text: 'A bench.' }] },
    { number: 5, dialogues: [] },
  ])
})
