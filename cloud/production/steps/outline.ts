import { untitledChapter } from '@/frontend/lib/writing/chapter-outline'
import { sentRecord, sentText } from '@/cloud/records/sent-values'
import type { StepMaker } from '../step-maker'
import { priceOfTexts, textWriter } from '../write-text'

interface PlannedChapter {
  id: string
  title: string
  description: string
}

/** What happens in a book, chapter by chapter. Chapters that people have named or described stay as they are. */
export const outline: StepMaker = {
  price: (step) => priceOfTexts(step, 2),

  async make(step) {
    const { project, parts } = step
    const { write, bill } = textWriter(step)
    const book = `the book “${sentText(project.fields.name)}”`
    // A list begins with two.
    const count = Math.max(2, parts.length)
    const titles = linesOf(write({ kind: 'title', context: `${count} titles for chapters of ${book}` }))
    const events = linesOf(
      write({ kind: 'content', context: `${count} ideas for what happens in the chapters of ${book}` }),
    )
    const chapters = parts.map(({ id, fields }, place): PlannedChapter => ({
      id,
      title: named(fields.title) || (titles[place] ?? ''),
      description: sentText(fields.description) || (events[place] ?? ''),
    }))
    const text = chapters
      .map(({ title, description }, place) => `## ${place + 1}. ${title}\n\n${description}`)
      .join('\n\n')
    return {
      ...bill(),
      record: () => ({
        output: { chapters },
        review: { title: 'Outline', preview: { kind: 'text', text } },
      }),
    }
  },

  approve({ task, store }) {
    const chapters = Array.isArray(task.output.chapters) ? task.output.chapters.map(sentRecord) : []
    for (const { id, title, description } of chapters) {
      const chapter = store.find('chapter', sentText(id))
      if (!chapter) continue
      const fields = {
        ...(!named(chapter.fields.title) && { title }),
        ...(!sentText(chapter.fields.description) && { description }),
      }
      if (Object.keys(fields).length > 0) store.change(chapter, fields)
    }
  },
}

const named = (title: unknown) => (title === untitledChapter ? '' : sentText(title))

/** Lists come numbered. */
const linesOf = (list: string) => list.split('\n').map((line) => line.replace(/^\d+\. /, ''))
