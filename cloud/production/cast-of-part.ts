import { normalizeContext, type SceneContext } from '@/frontend/lib/records/scene'
import { writingContext } from '@/frontend/lib/writing/texts/writing-context'
import { paragraphsOf, sentencesOf } from '../artists/talk/sentences'
import { sentText } from '../records/sent-values'
import type { StoredRecord } from '../records/store'
import { writtenByPeople } from '../writing/scripts'
import { speaksOf } from '../writing/speaks-of'
import { isDetail, onItsOwn } from '../writing/story-facts'
import { plannedParts, sharedOut } from './outline-items'
import type { Step } from './step-maker'

/** Who takes part in a scene or a chapter, where, and with what. Those whom it is about come first. */
export type Cast = Record<'characters' | 'places' | 'items', StoredRecord[]>

const kinds = { characters: 'character', places: 'place', items: 'item' } as const

export const nameOf = ({ fields }: Pick<StoredRecord, 'fields'>): string => sentText(fields.name)

/**
 * Those that are noted in it, then those of whom its texts and its script speak. Where that is nobody, the leads of the
 * world meet somebody else in each part, and somewhere else.
 */
export function castOf(part: StoredRecord, { universe, project, store }: Step): Cast {
  const noted = normalizeContext(part.fields.context)
  const script = sentText(writtenByPeople(part, store)?.fields.content)
  const listed = (list: keyof Cast) => {
    const all = store.children(kinds[list], universe).filter((record) => nameOf(record))
    const spokenOf = ({ fields }: StoredRecord, script = '') => {
      const told = [fields.title, fields.name, fields.description, script].map(sentText).join('\n')
      return all.filter((record) => speaksOf(told, { kind: record.kind, name: nameOf(record) }))
    }
    const known = noted[list].flatMap(({ id }) => all.find((record) => record.id === id) ?? [])
    const found = [...new Set([...known, ...spokenOf(part, script)])]
    return { found, others: [...new Set([...spokenOf(project), ...leadsFirst(all)])] }
  }
  const [characters, places, items] = [listed('characters'), listed('places'), listed('items')]
  const turn = <One>(list: readonly One[]) =>
    list.length > 0 ? list.slice(part.position % list.length).slice(0, 1) : []
  const [lead, ...others] = characters.others
  return {
    characters: characters.found.length > 0 || !lead ? characters.found : [lead, ...turn(others)],
    places: places.found.length > 0 ? places.found : turn(places.others),
    items: items.found,
  }
}

const leadsFirst = (people: readonly StoredRecord[]) =>
  people.toSorted((one, other) => Number(other.fields.role === 'lead') - Number(one.fields.role === 'lead'))

/** What happens in a scene or a chapter; where nobody has said so, what is told of the whole, or of whoever it is about. */
export function eventOf(part: StoredRecord, { characters, places }: Cast, step: Step): string {
  const own = sentencesOf(part.fields.description)
  if (own.length > 0) return own.join(' ')
  const [hero = places[0]] = characters
  return storyOf(part, step) || (hero ? loreOf(hero, part.position) : '')
}

/** What is told of the whole, as far as it happens in this part: what is planned for its number, or else its share. */
export function storyOf(part: StoredRecord, { project, parts, store }: Step): string {
  const place = parts.findIndex(({ id }) => id === part.id)
  const { description } = project.fields
  const planned = plannedParts(description)
  if (planned.size > 0) return planned.get(place + 1) ?? ''
  // A run may make only the first of them, and leaves the others their story.
  const all = store.database
    .sql('SELECT count(*) AS count FROM records WHERE parent_id = ? AND kind = ?')
    .get(project.id, part.kind)
  return sharedOut(description, Number(all?.count))[place] ?? ''
}

/** One paragraph of what is told of somebody: another one in each chapter, as long as there are any. */
export function loreOf(record: StoredRecord, turn: number): string {
  const paragraphs = paragraphsOf(record.fields.description)
  // "Tone: warm and a little eerie." tells writers how, and readers nothing.
  const [first, ...others] = (paragraphs[turn % Math.max(1, paragraphs.length)] ?? []).filter(
    (sentence) => !isDetail(sentence),
  )
  if (!first) return ''
  const named = { kind: record.kind, name: nameOf(record) }
  const opening = record.kind === 'character' ? onItsOwn(first, named) : first
  const told = [opening, ...others].join(' ')
  const isNamed = record.kind === 'universe' || speaksOf(opening, named)
  return isNamed ? told : `${named.name}. ${told}`
}

/** Notes who takes part, where nobody has: the Studio shows them beside the text. */
export function noteCast(part: StoredRecord, step: Step): void {
  if (Object.values(normalizeContext(part.fields.context)).flat().length > 0) return
  step.store.change(part, { context: referencesTo(castOf(part, step)) })
}

const referencesTo = ({ characters, places, items }: Cast): SceneContext => ({
  characters: characters.map(referenceTo),
  places: places.map(referenceTo),
  items: items.map(referenceTo),
})

const referenceTo = (record: StoredRecord) => ({ id: record.id, name: nameOf(record) })

interface Written {
  part: StoredRecord
  title: string
  cast: Cast
  /** What stands there already. */
  former: string
}

/** What a writer is told of a scene or a chapter, as the Studio does when people write it. */
export function contextOf(
  { part, title, cast, former }: Written,
  { universe }: Pick<Step, 'universe'>,
): string {
  return writingContext({
    kind: part.kind === 'scene' ? 'scene' : 'chapter',
    universeName: nameOf(universe),
    title,
    references: referencesTo(cast),
    text: former,
  })
}
