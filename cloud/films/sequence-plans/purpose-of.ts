import { apart } from '@/cloud/artists/directing/read-direction'
import { sentencesOf } from '@/cloud/artists/talk/sentences'

/** What a part of a script is about: the sentence that tells most of it, else the first that is spoken. */
export function purposeOf(body: string, names: readonly string[]): string {
  const { action, speeches } = apart(body)
  const [longest] = sentencesOf(action).toSorted((one, other) => other.length - one.length)
  const [speech] = speeches
  const said = longest?.replace(/\.$/, '') ?? (speech ? `${speech.speaker}: “${speech.words}”` : '')
  // Scripts write whoever appears in capitals.
  return names
    .flatMap((name) => name.split(/\s+/))
    .filter((word) => word.length > 2)
    .reduce((text, word) => text.replaceAll(word.toUpperCase(), word), said)
}
