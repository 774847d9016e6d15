import { contextOf, loreOf } from '../cast-of-part'
import { scriptMaker } from '../write-scripts'

/** The chapters of a novel: what happens in them, among what is told of their people and places. */
export const chapterDraft = scriptMaker((assignment, write, step) => {
  const { part, cast, event, former } = assignment
  const context = contextOf(assignment, step)
  if (former) return write({ kind: 'content', context })
  const story = write({ kind: 'content', context: `${event} Eight paragraphs. ${context}` }).split('\n\n')
  const told = [...cast.characters, ...cast.places, ...cast.items]
    .map((record) => loreOf(record, part.position))
    .filter((lore) => lore && !event.includes(lore) && !lore.includes(event))
  // A few lines of the story, then somebody or something that it is about.
  return story
    .flatMap((paragraph, index) => [paragraph, index % 2 === 0 ? (told[index / 2] ?? '') : ''])
    .filter(Boolean)
    .join('\n\n')
})
