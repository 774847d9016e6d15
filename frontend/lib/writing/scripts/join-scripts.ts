import { type Join, joinTexts, joinValues } from '@/frontend/lib/autosave/join-changes'

/** Panels are numbered by their place, so each that is added or deleted changes the headers of all behind it. */
export const joinScripts: Join<string> = (base, own, theirs) => {
  const whole = joinValues(base, own, theirs)
  if (whole.own === whole.theirs) return whole
  const joined = joinTexts(...([base, own, theirs].map(withoutNumbers) as [string, string, string]))
  return { own: numbered(joined.own), theirs: numbered(joined.theirs) }
}

const panelNumber = /(?<=^[ \t]{0,3}#{1,3}[ \t]*Panel[ \t]+)\d+/gim
const withoutNumbers = (script: string) => script.replace(panelNumber, '0')

function numbered(script: string): string {
  let panels = 0
  return script.replace(panelNumber, () => String(++panels))
}
