/*
 * Settles where something new belongs. withHome cuts a known place of belonging out of a wish's
 * name or lore and keeps a universe's id in the wish; atHomeOf puts that universe into the
 * question; homeFor then turns the question into the parent fields of the record, or throws an
 * AskBack if it can't decide. homeFor looks only at the question's universe, so atHomeOf has to
 * come before it.
 */
import { capital } from '@/cloud/artists/texts/capital'
import type { Fields, Store } from '@/cloud/records/store'
import { knownRecords } from '@/cloud/writing/known-records'
import { linkTo, nameOf } from '@/cloud/writing/studio-address'
import { AskBack } from '../ask-back'
import { inWords } from '../in-words'
import type { Question } from '../question'
import { whoIsMeant } from '../world/who-is-meant'
import { article, projectKindOf, type Wish, type WishedKind } from './wish'

/** Quotation marks keep a title whole. */
export const isQuoted = ({ name }: { name: string }, text: string): boolean =>
  [`“${name}”`, `"${name}"`].some((title) => text.includes(title))

/** "Thaw in Northmoor" is Thaw, and lies there. */
export function withHome(wish: Wish, { text, universe }: Question, store: Store): Wish {
  if (wish.do !== 'create') return wish
  const into = /^add\b/i.test(text) ? '(?:in|to)' : 'in'
  for (const { id, kind, name: home } of knownRecords(universe, store)) {
    if (kind !== 'universe' && kind !== projectKindOf(wish.kind)) continue
    // The name is escaped because it becomes part of a pattern: the dot in “St. Ives” must match
    // only a dot.
    const there = `${into} ${home.trim().replace(/[.*+?^${}()|[\]\\]/g, String.raw`\$&`)}`
    const name = isQuoted(wish, text)
      ? wish.name
      : wish.name.replace(new RegExp(`,?(?: set)? ${there}$`, 'iu'), '')
    const lore = wish.lore.replace(
      new RegExp(`^(?:set )?${there}[.,!]? ?|, (?:set )?${there}(?=[.,!])`, 'iu'),
      '',
    )
    // The home may also stand before the name, where nothing needs cutting: “In Northmoor, …” or
    // “Create a character in Northmoor called Ida”, with exactly three words ahead of it.
    const isNamed = new RegExp(`^(?:${there},|\\S+ \\S+ \\S+ ${there} (?:called|named)\\b)`, 'iu').test(text)
    if (name === wish.name && lore === wish.lore && !isNamed) continue
    // The first home that fits ends the search. For a project, only the words are cut and no id is
    // kept: homeFor looks for the project again in the full text of the question.
    return { ...wish, name, lore: capital(lore), ...(kind === 'universe' && { universeId: id }) }
  }
  return wish
}

/** What is asked, seen from where a wish belongs. */
export const atHomeOf = (wish: Wish, question: Question, store: Store): Question => {
  const universe = wish.do === 'create' && store.find('universe', wish.universeId ?? '')
  return universe ? { ...question, universe } : question
}

/** Where something new is to lie. */
export function homeFor(
  kind: WishedKind,
  { text, universe, shown, mentioned }: Question,
  store: Store,
): Fields {
  if (kind === 'universe') return {}
  if (!universe) {
    throw new AskBack(
      store.all('universe').length === 0
        ? `${capital(article(kind))} ${kind} lives in a universe, and there is none yet. Say “Create a universe called …” first.`
        : 'In which universe? Name it, or choose it below the message and ask me again.',
      'record',
    )
  }
  const shelf = projectKindOf(kind)
  if (!shelf) return { universe_id: universe.id }
  const projects = store.children(shelf, universe)
  const open = shown && [shown.id, shown.parentId ?? '']
  // What the text names goes first, then the project that is shown or holds what is shown, then
  // the only one there is. With a scene open, its parent movie is taken; with two movies and no
  // such hint, the question below is asked.
  const project =
    whoIsMeant(text, { mentioned, universe }, store, [shelf])[0] ??
    projects.find(({ id }) => open?.includes(id)) ??
    (projects.length === 1 ? projects[0] : undefined)
  if (project) return { universe_id: universe.id, project_id: project.id }
  throw new AskBack(
    projects.length === 0
      ? `A ${kind} belongs to a ${shelf}, and ${nameOf(universe)} has none yet. Say “Create a ${shelf} called …” first.`
      : `In which ${shelf}: ${inWords(
          projects.map((one) => linkTo(one, store)),
          'or',
        )}?`,
    'record',
  )
}
