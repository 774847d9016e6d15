import { parseDialogueLines } from '@/frontend/lib/writing/dialogue-lines'
import { parsePanelScript, serializePanelScript } from '@/frontend/lib/writing/panel-script'
import { shortName } from './speaks-of'

/** Has a text written: what it is to tell, and in which form. */
type Write = (wish: string, form?: string) => string

interface ComicChapter {
  /** What happens in it, in whole sentences. */
  event: string
  /** What is spoken of. */
  subject: string
  /** The names of those who speak. */
  cast: readonly string[]
  panels: number
}

/** A chapter in panels, with a few words between those who are in it. */
export function writeComicScript({ event, subject, cast, panels }: ComicChapter, write: Write): string {
  const script = parsePanelScript(write(`${event} ${panels} panels.`, 'Write blocks of "# Panel N: Title".'))
  const lines = cast.length > 1 ? writeDialogue(cast, subject, write) : []
  return serializePanelScript(
    script.map(({ body, ...panel }, at) => {
      // Not in each: a picture may be silent.
      const line = at % 2 === 1 && parseDialogueLines(body).length === 0 ? lines[(at - 1) / 2] : ''
      return { ...panel, body: [body, line].filter(Boolean).join('\n') }
    }),
  )
}

/** "**TOVE:** Did anybody see you?", as the script of a comic has it. */
export function writeDialogue(cast: readonly string[], subject: string, write: Write): string[] {
  return write(`Write a dialogue between ${cast.join(' and ')} about ${subject || 'what has happened'}`)
    .split(/\n\s*\n/)
    .filter((line) => line.startsWith('**'))
    .map((line) =>
      line.replace(
        /^\*\*([^*]+):\*\*/,
        (_, name: string) => `**${shortName({ kind: 'character', name }).toUpperCase()}:**`,
      ),
    )
}

/** "The Late Lamp" is "the Late Lamp" within a sentence. */
export const withinSentence = (title: string) =>
  title.replace(/^(?:The|An?) /, (article) => article.toLowerCase())
