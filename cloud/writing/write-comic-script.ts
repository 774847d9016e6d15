import { languageOf } from '@/cloud/artists/talk/languages'
import type { LanguageCode } from '@/frontend/lib/language/languages'
import { parseDialogueLines } from '@/frontend/lib/writing/texts/dialogue-lines'
import { parsePanelScript, serializePanelScript } from '@/frontend/lib/writing/texts/panel-script'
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
  const lines = cast.length > 1 ? writeDialogue(cast, subject, write, languageOf(event)) : []
  return serializePanelScript(
    script.map(({ body, ...panel }, at) => {
      // Not in each: a picture may be silent.
      const line = at % 2 === 1 && parseDialogueLines(body).length === 0 ? lines[(at - 1) / 2] : ''
      return { ...panel, body: [body, line].filter(Boolean).join('\n') }
    }),
  )
}

/** Whoever asks in a language is answered in it. */
const dialogues: Record<LanguageCode, (cast: string, subject: string) => string> = {
  en: (cast, subject) => `Write a dialogue between ${cast} about ${subject || 'what has happened'}`,
  de: (cast, subject) => `Schreibe einen Dialog zwischen ${cast} über ${subject || 'die letzte Nacht'}`,
  es: (cast, subject) => `Escribe un diálogo entre ${cast} sobre ${subject || 'la última noche'}`,
  fr: (cast, subject) => `Écris un dialogue entre ${cast} sur ${subject || 'la nuit dernière'}`,
  it: (cast, subject) => `Scrivi un dialogo tra ${cast} su ${subject || 'la notte scorsa'}`,
  // The leads of the world speak there.
  ja: (_cast, subject) => `${subject || '昨夜'}についての会話を書いてください。`,
  pt: (cast, subject) => `Escreva um diálogo entre ${cast} sobre ${subject || 'a noite passada'}`,
}

/** "**TOVE:** Did anybody see you?", as the script of a comic has it. */
export function writeDialogue(
  cast: readonly string[],
  subject: string,
  write: Write,
  language: LanguageCode = 'en',
): string[] {
  const names = new Intl.ListFormat(language).format(cast)
  return write(dialogues[language](names, subject))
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
