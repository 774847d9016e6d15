import { wordsInCommon } from '@/frontend/lib/autosave/align-paragraphs'
import { type PanelScriptPanel, parsePanelScript } from '@/frontend/lib/writing/texts/panel-script'
import { firstWaitingPlace, type PanelMove } from './panel-images'

/**
 * Where the panels of a script stand once another text has taken its place. What belongs to a panel that the new text
 * lacks waits behind all others: the next one may have it again, such as an earlier version. None when all stay.
 */
export function replacedPanels(before: string, after: string): PanelMove | undefined {
  const [former, now] = [parsePanelScript(before), parsePanelScript(after)]
  const places = matchPanels(former, now)
  const haveStayed = former.length === now.length && places.every((place, panel) => place === panel)
  if (former.length === 0 || haveStayed) return undefined
  const taken = new Set(places)
  const comeBack = new Map(
    now.flatMap((panel, place) => (taken.has(place) ? [] : [[waitingPlace(panel), place]])),
  )
  return (panel) => {
    const left = former[panel]
    if (left) return places[panel] ?? waitingPlace(left)
    return comeBack.get(panel) ?? (taken.has(panel) ? undefined : panel)
  }
}

/** The most alike go together, of equals the nearest. Where nothing tells, a panel stays behind the one before it. */
function matchPanels(
  former: readonly PanelScriptPanel[],
  now: readonly PanelScriptPanel[],
): (number | undefined)[] {
  const places: (number | undefined)[] = former.map(() => undefined)
  const taken = new Set<number>()
  const match = (panel: number, place: number) => {
    if (places[panel] !== undefined || taken.has(place)) return
    places[panel] = place
    taken.add(place)
  }
  former
    .flatMap((one, panel) =>
      now.map((other, place) => ({
        panel,
        place,
        likeness: likeness(one, other),
        way: Math.abs(place - panel),
      })),
    )
    .filter((pair) => pair.likeness > 0)
    .sort((one, other) => other.likeness - one.likeness || one.way - other.way)
    .forEach(({ panel, place }) => match(panel, place))
  let last = -1
  for (const panel of former.keys()) {
    if (last + 1 < now.length) match(panel, last + 1)
    last = places[panel] ?? last
  }
  return places
}

function likeness(one: PanelScriptPanel, other: PanelScriptPanel): number {
  const hasSameTitle = one.headerTitle !== '' && one.headerTitle === other.headerTitle
  return Number(hasSameTitle) + wordsInCommon(one.body, other.body)
}

/** Made of what the panel says, so that it is found again by that. */
function waitingPlace({ headerTitle, body }: PanelScriptPanel): number {
  let hash = 0
  for (const letter of `${headerTitle}\n${body}`)
    hash = (Math.imul(hash, 31) + (letter.codePointAt(0) ?? 0)) >>> 0
  return firstWaitingPlace + hash
}
