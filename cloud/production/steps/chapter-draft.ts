import { castOf, contextOf, eventOf, loreOf } from '../cast-of-part'
import { scriptMaker } from '../write-scripts'

/** The chapters of a novel: what happens in them, among what is told of their people and places. */
export const chapterDraft = scriptMaker((part, step, write, former) => {
  const cast = castOf(part, step)
  const event = eventOf(part, cast)
  if (former) return write({ kind: 'content', context: contextOf(part, cast, step, former) })
  const story = write({
    kind: 'content',
    context: `${event} Eight paragraphs. ${contextOf(part, cast, step, '')}`,
  }).split('\n\n')
  const told = [...cast.characters, ...cast.places, ...cast.items]
    .map((record) => loreOf(record, part.position))
    .filter((lore) => lore && !event.includes(lore))
  // A few lines of the story, then somebody or something that it is about.
  return story
    .flatMap((paragraph, index) => [paragraph, index % 2 === 0 ? (told[index / 2] ?? '') : ''])
    .filter(Boolean)
    .join('\n\n')
})
