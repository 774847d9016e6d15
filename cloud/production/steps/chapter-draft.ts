import { paragraphsOf } from '@/cloud/artists/talk/sentences'
import type { StoredRecord } from '@/cloud/records/store'
import { readWorld } from '@/cloud/writing/read-world'
import { shortName } from '@/cloud/writing/speaks-of'
import { tieInWords } from '@/cloud/writing/tie-in-words'
import { type Cast, castOf, contextOf, loreOf } from '../cast-of-part'
import type { Step } from '../step-maker'
import { scriptMaker } from '../write-scripts'

/** The chapters of a novel: what happens in them, among what is told of their world, their places and their people. */
export const chapterDraft = scriptMaker((assignment, write, step) => {
  const { part, cast, event, former } = assignment
  const context = contextOf(assignment, step)
  if (former) return write({ kind: 'content', context })
  const story = write({ kind: 'content', context: `${event} Four paragraphs. ${context}` }).split('\n\n')
  const [opening = '', ...goingOn] = story.slice(0, -1)
  const lore = (records: readonly StoredRecord[]) =>
    records
      .map((record) => newLoreOf(record, part, step))
      // An outline may have taken its event from the same lore, with a name for a pronoun.
      .filter((told) => told && !opening.includes(told.slice(-40)) && !told.includes(event.slice(-40)))
  const [hero = '', ...others] = lore(cast.characters)
  const met = [...others, tiesWithin(cast, step), ...lore(cast.items)].filter(Boolean)
  const paragraphs = [
    ...lore([step.universe, ...cast.places]),
    opening,
    hero,
    ...met.flatMap((told, index) => [goingOn[index] ?? '', told]),
    ...goingOn.slice(met.length),
    story.at(-1) ?? '',
  ]
  return paragraphs.filter(Boolean).join('\n\n')
})

/** A paragraph that no earlier chapter has told; nothing once there is none left. */
function newLoreOf(record: StoredRecord, part: StoredRecord, step: Step): string {
  const earlier = step.parts.slice(
    0,
    step.parts.findIndex(({ id }) => id === part.id),
  )
  const isIn = (chapter: StoredRecord) =>
    Object.values(castOf(chapter, step))
      .flat()
      .some(({ id }) => id === record.id)
  const told = record.kind === 'universe' ? earlier : earlier.filter(isIn)
  return told.length < paragraphsOf(record.fields.description).length ? loreOf(record, told.length) : ''
}

/** "Tove is Milo’s friend. She pays him in matchboxes." */
function tiesWithin({ characters, places, items }: Cast, { universe, store }: Step): string {
  const ids = new Set([...characters, ...places, ...items].map(({ id }) => id))
  return readWorld(universe, store)
    .ties.filter(({ source, target }) => ids.has(source.id) && ids.has(target.id))
    .map(({ source, target, type, note }) => {
      const tie = tieInWords(shortName(source), type, shortName(target))
      return [tie, note].filter(Boolean).join(' ')
    })
    .join(' ')
}
