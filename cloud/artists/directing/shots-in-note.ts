import { plainText } from '../pictures/words/find-words'
import { atPlace, exceptions, inDigits, listed, namesNumber, remaining, speaksOfAll } from './named-shots'
import type { ShownShot } from './planned-shot'
import { readParts } from './read-wishes'
import { isOfKnownShots } from './shot-verbs'

/** People speak of clips, of "number 3", "shots 2-4" and "the last two". */
const inShots = (note: string): string =>
  plainText(note)
    .replace(/(?<![a-z])(?:clip|take|number|nummer|nr)(s?)\.?(?![a-z])/g, 'shot$1')
    .replace(
      /(?<=the (?:[a-z]+ and (?:the )?)?)(first|second|third|fourth|fifth|last)( (?:two|three|four))?(?=[,.;!?]|$| (?:is|are|was|were|as|looks?|needs?|has|have|feels?|again)(?![a-z]))/g,
      '$1$2 shot',
    )

const spaced = (text: string) => ` ${text.replace(/[^\p{L}\p{N}]+/gu, ' ').trim()} `
const praise =
  /(?<![a-z])(?:fine|good|great|perfect|ok(?:ay)?|nice|like|love|gut|super|bien|bon|bene|bom)(?![a-z])/

/**
 * The shots that a note is about, by number, place or title: "Shot 5 is dull", "All but the last shot". Without any, it is
 * about all of them.
 */
export function shotsInNote(note: string, shots: readonly ShownShot[]): string[] {
  const words = inShots(note)
  const said = inDigits(words)
  const [before = '', behind = ''] = said.split(exceptions)
  // "All are fine except the last one"
  if (behind && praise.test(before)) return shotsInNote(behind, shots)
  const [named = '', ...others] = said.split(remaining)
  const left = readParts(words, shots).flatMap(({ words, wishes }) =>
    isOfKnownShots(words) ? wishes.flatMap((wish) => (wish.do === 'keep' ? wish.ids : [])) : [],
  )
  const kept = new Set([
    ...listed(behind, shots),
    ...left,
    ...(others.length > 0 ? listed(named, shots) : []),
  ])
  const titled = shots.filter(
    ({ label }) => label && (note.includes(label) || spaced(said).includes(spaced(plainText(label)))),
  )
  const numbered = listed(before, shots)
  const placed = numbered.length > 0 || speaksOfAll(before) ? numbered : atPlace(before, shots)
  const all = [...placed, ...titled.map(({ proposal_shot_id: id }) => id)]
  const meant = all.filter((id) => !kept.has(id))
  if (meant.length > 0 || (kept.size === 0 && namesNumber(said))) return meant
  return shots.map(({ proposal_shot_id: id }) => id).filter((id) => !kept.has(id))
}
