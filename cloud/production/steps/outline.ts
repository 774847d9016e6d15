/*
 * Settles a title and a description for each chapter, taking people's own words first, then the
 * task's note, then the story of the chapter, then events the world still leaves open. Only where
 * all of these are silent does the writer make something up. `make` hands the result over in
 * `record`, and `approve` later reads the same chapters back from the task's output. Both leave
 * alone whatever people have filled in.
 */
import { sentencesOf } from '@/cloud/artists/talk/sentences'
import { sentRecord, sentText } from '@/cloud/records/sent-values'
import { notFollowed } from '@/cloud/writing/not-followed'
import { readWorld } from '@/cloud/writing/read-world'
import { speaksOf } from '@/cloud/writing/speaks-of'
import { openQuestionsOf, pastOf } from '@/cloud/writing/story-facts'
import { storyOf } from '../cast-of-part'
import { plannedParts } from '../outline-items'
import { givenTitle } from '../part-title'
import type { Step, StepMaker } from '../step-maker'
import { priceOfTexts, textWriter } from '../write-text'

interface PlannedChapter {
  id: string
  title: string
  description: string
}

/** What happens in a book, chapter by chapter. Chapters that people have named or described stay as they are. */
export const outline: StepMaker = {
  price: (step) => priceOfTexts(step, 2 + step.parts.length),

  async make(step) {
    const { parts, task } = step
    const { write, bill } = textWriter(step)
    const noted = plannedParts(task.note)
    const left = eventsLeft(step)
    // With another attempt, the story takes up something else where people have said nothing.
    const turn = Math.max(0, task.attempt_count - 1)
    const chapters = parts.map((part, place): PlannedChapter => {
      // Items of the note count from 1, places from 0. With three events left and a second
      // attempt, `turn` is 1, so the chapters take events 1, 2 and 0, and a fourth chapter takes
      // event 1 again. `Math.max` keeps the remainder from dividing by zero: with no events the
      // lookup gives undefined, and the description is written instead.
      const event =
        noted.get(place + 1) || storyOf(part, step) || left[(place + turn) % Math.max(1, left.length)]
      const description =
        sentText(part.fields.description) || (event ?? write({ kind: 'content', context: 'One sentence.' }))
      // The title is written from the description, so the description must be settled first.
      return {
        id: part.id,
        description,
        title: givenTitle(part) || write({ kind: 'title', context: description }),
      }
    })
    const text = chapters
      .map(({ title, description }, place) => `${place + 1}. ${title}\n${description}`)
      .join('\n\n')
    return {
      ...bill(),
      record: () => ({
        output: { chapters },
        review: {
          title: 'Outline',
          preview: { kind: 'text', text },
          findings: noted.size > 0 ? [] : sentencesOf(task.note).map(notFollowed),
        },
      }),
    }
  },

  approve({ task, store }) {
    // The output is read back as unknown data, so anything but a list counts as no chapters.
    const chapters = Array.isArray(task.output.chapters) ? task.output.chapters.map(sentRecord) : []
    for (const { id, title, description } of chapters) {
      const chapter = store.find('chapter', sentText(id))
      if (!chapter) continue
      // The fields are looked at again here, since a chapter may have got its title after the
      // outline was made. One that has a title but no description gets only the description.
      const fields = {
        ...(!givenTitle(chapter) && { title }),
        ...(!sentText(chapter.fields.description) && { description }),
      }
      if (Object.keys(fields).length > 0) store.change(chapter, fields)
    }
  },
}

/** What the world of the book leaves open, then what has happened there. */
function eventsLeft({ universe, project, store }: Step): string[] {
  const { records } = readWorld(universe, store)
  const story = sentencesOf(project.fields.description).join(' ')
  const world = records.filter(({ kind }) => ['character', 'place', 'item'].includes(kind))
  const mentioned = world.filter((record) => speaksOf(story, record))
  // A Set keeps the first place of a duplicate, so records the book's description speaks of come
  // before the rest of the world.
  const first = [...new Set([...mentioned, ...world])]
  const told = [...first.flatMap(openQuestionsOf), ...first.flatMap(pastOf)].map(({ text }) => text)
  return [...new Set(told)].filter(Boolean)
}
