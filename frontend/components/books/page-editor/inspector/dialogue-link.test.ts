/*
 * Follows one line of a script through the helpers of dialogue-link: from option to linked text,
 * back to its option value, and then to an unlinked text that keeps its words.
 */
import { expect, test } from 'vitest'
import { englishTranslator as copy } from '@/frontend/lib/language/translator'
import { buildDialoguePanels } from '@/frontend/lib/writing/texts/dialogue-lines'
import { dialogueOptions, linkedText, linkOf, notLinked, quotedLine } from './dialogue-link'

test('a text takes over a line of the script, and stays unlinked once it was, also when it is stored', () => {
  // The heading says panel 4, but it is the first in the list. The speech is its second line, so
  // its value is 0:1 although the label says Panel 4.
  const panels = buildDialoguePanels('# Panel 4: June\n**NARRATOR:** Later.\n**JOSÉ:** Wait!')
  const [, caption, speech] = dialogueOptions(panels, quotedLine, copy)
  expect([caption?.label, speech?.label]).toEqual(['Panel 4 — Caption: “Later.”', 'Panel 4 — JOSÉ: “Wait!”'])
  const linked = linkedText(speech?.value ?? '', panels, 'r1')
  expect([linked.text, linkOf(linked)]).toEqual(['JOSÉ:\nWait!', speech?.value])
  // JSON drops keys that are undefined, so the trip there and back shows that the link is cleared
  // with null.
  const unlinked = JSON.parse(JSON.stringify({ ...linked, ...linkedText(notLinked, panels, 'r1') }))
  expect(unlinked).toEqual({
    text: 'JOSÉ:\nWait!',
    sourcePanelIndex: null,
    sourceDialogueIndex: null,
    sourceScriptRevisionId: null,
  })
})
