/*
 * Answers questions about which or how many records of one kind the current universe holds. Two
 * patterns read the text, one for "who lives in" and one for lists and counts, and the kind they
 * yield selects the records. Anything else gives undefined.
 */
import type { Rule } from '../rule'
import { linkTo, nameOf } from '../studio-address'
import { article } from '../wishes/wish'
import { inWords } from '../world/who-is-meant'

const kinds: Record<string, string> = {
  character: 'characters|people',
  place: 'places',
  item: 'items|objects',
  movie: 'movies|films',
  book: 'books',
}
/**
 * With 15 records, 12 are linked and the rest becomes "3 more".
 */
const most = 12

/** "Who lives in Emberlane?", "How many places are there?" */
export const listRecords: Rule = ({ text, universe }, { call: { store } }) => {
  if (!universe || text.length > 120) return undefined
  // "This world" is replaced by the universe's name, so one comparison below covers both. Naming
  // another universe matches no kind and leaves the question unanswered here.
  const home = /^who (?:lives|is(?: there)?) in (.+?)\?*$/i
    .exec(text)?.[1]
    ?.replace(/^this (?:universe|world)$/i, nameOf(universe))
  const asked =
    /^(?:list|show|how many|which|what) (?:me )?(?:all )?(?:my |the |of the )?(\w+)(?: (?:are there|do i have|are in (?:it|this universe)|exist|have i))?[?.]*$/i.exec(
      text,
    )?.[1]
  const kind =
    home === nameOf(universe)
      ? 'character'
      : Object.keys(kinds).find((one) => new RegExp(`^(?:${kinds[one]})$`, 'i').test(asked ?? ''))
  if (!kind) return undefined
  const records = store.children(kind, universe)
  const shown = records.slice(0, most).map((record) => linkTo(record, store))
  const more = records.length > most ? [`${records.length - most} more`] : []
  if (records.length === 0)
    return {
      content: `${nameOf(universe)} has no ${kind}s yet. Say “Create ${article(kind)} ${kind} called …”.`,
    }
  const count = records.length === 1 ? `one ${kind}` : `${records.length} ${kind}s`
  return { content: `${nameOf(universe)} has ${count}: ${inWords([...shown, ...more])}.` }
}
