import type { LauncherEntry } from './launcher-entry'
import { capPerSection, parseLauncherQuery } from './launcher-index'

/** Every row that the launcher knows, in the order of importance. */
export interface LauncherPool {
  commands: LauncherEntry[]
  /** What the open project is made of. */
  project: LauncherEntry[]
  recent: LauncherEntry[]
  /** What can be created, and where one can go. */
  studio: LauncherEntry[]
  /** Pages of the person's own, which are found by name alone. */
  account: LauncherEntry[]
  /** The records of all universes. */
  records: LauncherEntry[]
}

const longestList = 60
const longestProjectSection = 5

/** Without a text the launcher offers what is near at hand, otherwise all that fits. */
export function chooseEntries(
  { commands, project, recent, studio, account, records }: LauncherPool,
  text: string,
) {
  const wanted = text.trim().toLowerCase()
  if (!wanted) return [...commands, ...capPerSection(project, longestProjectSection), ...recent, ...studio]

  const pool = [...commands, ...project, ...recent, ...studio, ...account, ...records]
  const { kinds, freeText } = parseLauncherQuery(wanted)
  const ofWantedKind = pool.filter(({ kind }) => kind && kinds.has(kind))
  // A word such as "manga" asks for a kind only where there is one to show. Else it is a word like any other.
  const found =
    ofWantedKind.length > 0
      ? ofWantedKind.filter(({ label, universeName }) => holds(freeText, label, universeName))
      : pool.filter(({ label, sublabel, universeName }) => holds(wanted, label, sublabel, universeName))
  return withoutRepeats(found, recent).slice(0, longestList)
}

/** Recent work is also found as the record that it is. One row leads there: the first, since the records arrive last. */
function withoutRepeats(found: readonly LauncherEntry[], recent: readonly LauncherEntry[]) {
  const recentPlaces = new Set(recent.map(({ href }) => href))
  const shown = new Set<string>()
  return found.filter(({ href, action }) => {
    if (action || !recentPlaces.has(href)) return true
    if (shown.has(href)) return false
    shown.add(href)
    return true
  })
}

function holds(words: string, ...texts: (string | undefined)[]) {
  return texts.some((text) => text?.toLowerCase().includes(words))
}
