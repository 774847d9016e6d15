import { readEditedScript, typeInPanel, writeEditedScript } from '@/frontend/lib/writing/texts/panel-edits'
import { within } from '../limits'
import { usualTime } from '../usual-time'

const panels = 100
const runs = 200

const beat = 'She walks through the rain and counts the lamps. '
const script = Array.from(
  { length: panels },
  (_, index) => `# Panel ${index + 1}: The lamp\nDuration: 5s\n${beat.repeat(6)}\n\nTOVE\nNinety-nine.`,
).join('\n\n')

/** What a key in a long script costs before its panel is drawn: reading the text, changing it, and reading it again. */
export async function panelScript(): Promise<void> {
  const time = await usualTime(runs, (run) => {
    const edited = readEditedScript(script)
    const place = run % panels
    const { script: next } = typeInPanel(edited, place, `${edited.panels[place]?.body}a`)
    readEditedScript(writeEditedScript(next))
  })
  console.log(`A key in a script of ${panels} panels, in ms: ${within(16, time, 2)}`)
}
