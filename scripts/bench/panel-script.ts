import { readEditedScript, typeInPanel, writeEditedScript } from '@/frontend/lib/writing/texts/panel-edits'
import { within } from '../limits'

const panels = 100
const runs = 200

const beat = 'She walks through the rain and counts the lamps. '
const script = Array.from(
  { length: panels },
  (_, index) => `# Panel ${index + 1}: The lamp\nDuration: 5s\n${beat.repeat(6)}\n\nTOVE\nNinety-nine.`,
).join('\n\n')

/** What a key in a long script costs before its panel is drawn: reading the text, changing it, and reading it again. */
export function panelScript(): void {
  const times = Array.from({ length: runs }, (_, run) => {
    const begin = performance.now()
    const edited = readEditedScript(script)
    const place = run % panels
    const { script: next } = typeInPanel(edited, place, `${edited.panels[place]?.body}a`)
    readEditedScript(writeEditedScript(next))
    return performance.now() - begin
  }).sort((one, other) => one - other)
  const middle = times[Math.floor(runs / 2)] ?? 0
  console.log(`A key in a script of ${panels} panels, in ms: ${within(16, middle, 2)}`)
}
