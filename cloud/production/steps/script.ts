/*
 * Writes the script for one assignment of `scriptMaker`. A comic chapter without a former script
 * is planned panel by panel and then gets captions from the lore of its places and characters.
 * Everything else takes a single call of the writer, or none where a former script only has to
 * last for another length.
 */
import { sentencesOf } from '@/cloud/artists/talk/sentences'
import { sentText } from '@/cloud/records/sent-values'
import type { StoredRecord } from '@/cloud/records/store'
import { withinSentence, writeComicScript } from '@/cloud/writing/write-comic-script'
import { isProseBook } from '@/frontend/lib/worlds/projects/books'
import { parseDialogueLines } from '@/frontend/lib/writing/texts/dialogue-lines'
import { parsePanelScript, serializePanelScript } from '@/frontend/lib/writing/texts/panel-script'
import { contextOf, loreOf, nameOf } from '../cast-of-part'
import { panelsFor } from '../paper/bare-panels'
import type { Step } from '../step-maker'
import { lastingFor, lengthOfScene, panelsIn, wishedLength } from '../wished-length'
import { type Assignment, scriptMaker, type Write } from '../write-scripts'

/** Scenes shot by shot, and the chapters of comics panel by panel. */
export const script = scriptMaker((assignment, write, step) => {
  const { part, event, former } = assignment
  const isComic = part.kind === 'chapter' && !isProseBook(sentText(step.project.fields.format))
  if (isComic && !former) return comicScript(assignment, write, step)
  // A length wished in the note counts first. The scene's own length is used only for a new
  // script, so a former one without such a wish is rewritten with no length to keep. For chapters
  // this is false.
  const seconds =
    part.kind === 'scene' && (wishedLength(step.task.note) ?? (!former && lengthOfScene(part, step)))
  // The former text is fitted to the new length, and the writer isn't called.
  if (seconds && former) return lastingFor(seconds, former)
  const told = seconds ? `${panelsIn(seconds, event)} panels. ${event}` : event
  // The event is left out where a former script exists.
  const content = write({ kind: 'content', context: `${former ? '' : told} ${contextOf(assignment, step)}` })
  return seconds ? lastingFor(seconds, content) : content
})

function comicScript({ part, title, cast, event }: Assignment, write: Write, { project }: Step): string {
  const characters = cast.characters.slice(0, 2)
  const script = writeComicScript(
    {
      event,
      subject: withinSentence(title),
      cast: characters.map(nameOf),
      panels: panelsFor(event, project),
    },
    (context, systemPrompt) => write({ kind: 'content', context, systemPrompt }),
  )
  // Places come before characters, so the opening caption tells of a place if one has a sentence
  // that fits. Sentences the event already contains would be read twice and are dropped.
  const lore = [...cast.places, ...characters]
    .flatMap((record) => toldOf(record, part.position))
    .filter((sentence) => sentence.length < longestCaption && !event.includes(sentence))
  return withCaptions(script, lore)
}

/** "Tove." alone tells nothing, and stands before what is told of her. */
function toldOf(record: StoredRecord, turn: number): string[] {
  const sentences = sentencesOf(loreOf(record, turn))
  if (sentences[0] !== `${nameOf(record)}.`) return sentences
  // "Tove." and "She mends nets." become one caption, "Tove. She mends nets.", and the later
  // sentences stay single.
  return [sentences.slice(0, 2).join(' '), ...sentences.slice(2)]
}

/** In letters: what is read at a glance. */
const longestCaption = 110

/** Where a chapter opens, and now and then where nobody speaks, somebody tells of the world. */
function withCaptions(script: string, told: readonly string[]): string {
  return serializePanelScript(
    parsePanelScript(script).map(({ body, ...panel }, index) => {
      // Panels 0, 4 and 8 take sentences 0, 1 and 2. If somebody speaks in panel 4, sentence 1 is
      // dropped and not moved to a later panel. Once the sentences run out, the bodies stay as
      // they are.
      const caption = index % 4 === 0 && parseDialogueLines(body).length === 0 && told[index / 4]
      return { ...panel, body: caption ? `${body}\n**CAPTION:** ${caption}` : body }
    }),
  )
}
