import { isProseBook } from '@/frontend/lib/projects/books'
import { withinSentence, writeComicScript } from '@/cloud/assistant/world/write-comic-script'
import { bookDesignOf, pageSequenceOf } from '@/cloud/chapter-layouts/book-look'
import { panelsInSequence } from '@/cloud/chapter-layouts/lay-out-panels'
import { sentText } from '@/cloud/records/sent-values'
import { castOf, contextOf, eventOf, nameOf } from '../cast-of-part'
import { scriptMaker, titleOf } from '../write-scripts'

/** Scenes shot by shot, and the chapters of comics panel by panel. */
export const script = scriptMaker((part, step, write, former) => {
  const { project } = step
  const cast = castOf(part, step)
  const event = eventOf(part, cast)
  const isComic = part.kind === 'chapter' && !isProseBook(sentText(project.fields.format))
  if (former || !isComic) {
    return write({
      kind: 'content',
      context: `${former ? '' : event} ${contextOf(part, cast, step, former)}`,
    })
  }
  const title = withinSentence(titleOf(part))
  return writeComicScript(
    {
      event,
      subject: title,
      cast: cast.characters.slice(0, 2).map(nameOf),
      panels: panelsInSequence({ sequence: pageSequenceOf(project, ''), design: bookDesignOf(project) }),
    },
    (context, systemPrompt) => write({ kind: 'content', context, systemPrompt }),
  )
})
