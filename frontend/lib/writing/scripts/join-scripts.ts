import { type Join, joinTexts, joinValues } from '@/frontend/lib/autosave/join-changes'
import { parsePanelScript, withPanels } from '@/frontend/lib/writing/texts/panel-script'

/** Panels are numbered by their place, so each that is added or deleted changes the headers of all behind it. */
export const joinScripts: Join<string> = (base, own, theirs) => {
  const whole = joinValues(base, own, theirs)
  if (whole.own === whole.theirs) return whole
  const joined = join(base, own, theirs)
  if (joined.own === joined.theirs) return joined
  // Both may have pressed "Add panel", and then begun that panel each in their own way. So it was two from the start.
  const apart = join(withoutNewPanel(base), own, theirs)
  return apart.own === apart.theirs ? apart : joined
}

const join: Join<string> = (...scripts) => {
  const joined = joinTexts(...(scripts.map(withoutNumbers) as typeof scripts))
  return { own: numbered(joined.own), theirs: numbered(joined.theirs) }
}

/** Without a last panel that has a title at most, perhaps no more than its first letters. */
function withoutNewPanel(script: string): string {
  const panels = parsePanelScript(script, { preserveWhitespace: true })
  return panels.at(-1)?.body.trim() ? script : withPanels(script, panels.slice(0, -1))
}

const panelNumber = /(?<=^[ \t]{0,3}#{1,3}[ \t]*Panel[ \t]+)\d+/gim
const withoutNumbers = (script: string) => script.replace(panelNumber, '0')

function numbered(script: string): string {
  let panels = 0
  return script.replace(panelNumber, () => String(++panels))
}
