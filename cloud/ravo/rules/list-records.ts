/*
 * Counts and links the records of one kind, in a universe or in the films or books within it. The
 * question is read in two ways: as who lives here, which means characters, or as a list whose noun
 * is looked up in `kinds`. The kind decides the holders, their children are gathered, and the
 * answer gives the first links and the number of the rest.
 */
import type { Store, StoredRecord } from '@/cloud/records/store'
import { linkTo, nameOf } from '@/cloud/writing/studio-address'
import { inWords } from '../in-words'
import type { Question } from '../question'
import type { Rule } from '../rule'
import { article, projectKindOf } from '../wishes/wish'
import { whoIsMeant } from '../world/who-is-meant'

/**
 * The values are pattern alternatives that must fit the whole noun, in any case: “People” gives
 * `character`, but the singular “scene” gives nothing.
 */
const kinds: Record<string, string> = {
  character: 'characters|people',
  place: 'places',
  item: 'items|objects',
  movie: 'movies|films',
  book: 'books',
  scene: 'scenes',
  chapter: 'chapters',
}
const most = 12

/** "Who lives in Emberlane?", "How many places are there?" */
export const listRecords: Rule = (question, { call: { store } }) => {
  const { text, universe } = question
  if (!universe || text.length > 120) return undefined
  const [, home = ''] = /^who (?:lives|is(?: there)?) (in .+?|here|there)\?*$/i.exec(text) ?? []
  // “Here” means the universe only if its own page is open or none is. On the page of a scene, it
  // doesn't list the whole world.
  const isOpen = !question.shown || question.shown.kind === 'universe'
  const isHome =
    home === `in ${nameOf(universe)}` ||
    /^in this (?:universe|world)$/i.test(home) ||
    (isOpen && /^t?here$/i.test(home))
  const asked =
    /^(?:list|show|how many|which|what) (?:me )?(?:all )?(?:my |the |of the )?(\w+)(?: (?:are there|are there in .{1,60}|do i have|does .{1,60} have|are in .{1,60}|exist|have i))?[?.]*$/i.exec(
      text,
    )?.[1]
  const kind = isHome
    ? 'character'
    : Object.keys(kinds).find((one) => new RegExp(`^(?:${kinds[one]})$`, 'i').test(asked ?? ''))
  if (!kind) return undefined
  const holders = holdersOf(kind, question, universe, store)
  // One holder gives its name to the answer. For several films, or none, the universe does.
  const holder = (holders.length === 1 && holders[0]) || universe
  const records = holders.flatMap((one) => store.children(kind, one))
  // Of 15 records, 12 are linked and the list ends with “3 more”.
  const shown = records.slice(0, most).map((record) => linkTo(record, store))
  const more = records.length > most ? [`${records.length - most} more`] : []
  if (records.length === 0)
    return {
      content: `${nameOf(holder)} has no ${kind}s yet. Say “Create ${article(kind)} ${kind} called …”.`,
    }
  const count = records.length === 1 ? `one ${kind}` : `${records.length} ${kind}s`
  return { content: `${nameOf(holder)} has ${count}: ${inWords([...shown, ...more])}.` }
}

/** Scenes lie in movies, chapters in books: in the one that is named or open, else in all. */
function holdersOf(kind: string, question: Question, universe: StoredRecord, store: Store): StoredRecord[] {
  const shelf = projectKindOf(kind)
  if (!shelf) return [universe]
  const named = whoIsMeant(question.text, question, store, [shelf])
  const projects = store.children(shelf, universe)
  const { shown } = question
  const open = projects.filter(({ id }) => id === shown?.id || id === shown?.parentId)
  return [named, open].find(({ length }) => length > 0) ?? projects
}
