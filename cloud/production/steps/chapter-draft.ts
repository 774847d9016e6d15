import { contextOf, loreOf } from '../cast-of-part'
import { scriptMaker } from '../write-scripts'

/** The chapters of a novel: what happens in them, among what is told of their world, their places and their people. */
export const chapterDraft = scriptMaker((assignment, write, step) => {
  const { part, cast, event, former } = assignment
  const context = contextOf(assignment, step)
  if (former) return write({ kind: 'content', context })
  const [opening = '', ...story] = write({
    kind: 'content',
    context: `${event} Three paragraphs. ${context}`,
  }).split('\n\n')
  const lore = (records: readonly (typeof part)[]) =>
    records
      .map((record) => loreOf(record, part.position))
      // An outline may have taken its event from the same lore, with a name for a pronoun.
      .filter((told) => told && !opening.includes(told.slice(-40)) && !told.includes(event.slice(-40)))
  const [first = '', ...others] = lore(cast.characters)
  const told = [...lore([step.universe, ...cast.places]), opening, first]
  const rest = [...others, ...lore(cast.items)].flatMap((one, index) => [story[index] ?? '', one])
  return [...told, ...rest, ...story.slice(others.length + lore(cast.items).length)]
    .filter(Boolean)
    .join('\n\n')
})
