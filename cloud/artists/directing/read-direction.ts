/*
 * Suggests from the text of one script panel how its shot could be filmed. The body is first
 * parted into action and speech, because framing, angle, movement, light and mood are read from
 * the action alone. Speech still counts for the length, the sound and the number of people
 * talking. Explicit words for a framing win over the one guessed from hands, voices or an empty
 * place. Characters that are present add their clothes and their own sentences as acting notes.
 */
import type { InferredShotSuggestion } from '@/frontend/lib/films/shots/shot-suggestion'
import { parsePanelScript } from '@/frontend/lib/writing/texts/panel-script'
import { readIdea } from '../pictures/idea'
import { spokenNames } from '../pictures/known'
import { movements } from '../pictures/moving/camera-moves'
import { findFirst, plainText } from '../pictures/words/find-words'
import { hours, moods, weathers } from '../pictures/words/light'
import { expressionWords } from '../pictures/words/looks'
import { angles, framings } from '../pictures/words/style'
import { wishedSounds } from '../sounds/wished-sounds'
import { sentencesOf } from '../talk/sentences'
import { capital } from '../texts/capital'
import { lightIn } from './filmed-as'
import { angleNames, emotionNames, framingNames, moodNames, movementNames, smallThings } from './words'

export interface Present {
  kind: 'character' | 'place' | 'item'
  id: string
  name: string
  /** What they wear, as far as it is written down. */
  clothes?: string
}

/** Reads from a panel of a script how it could be filmed. */
export function readDirection(panel: string, present: readonly Present[]): InferredShotSuggestion {
  const [headed] = parsePanelScript(panel)
  const { action, speeches } = apart(headed?.body ?? panel, present)
  // Pieces without a letter, such as a lone row of dots, are left out, since each sentence adds
  // two seconds to the length.
  const sentences = sentencesOf(action).filter((sentence) => /\p{L}/u.test(sentence))
  const said = plainText(action)
  // Searches the whole panel, so somebody whose name stands only beside spoken words is found too.
  const named = present.filter((one) => isNamedIn(panel, one))
  const characters = named.filter(({ kind }) => kind === 'character')

  const people = readIdea(action, 0, 0).people.length + characters.length
  // One named character with one speech already makes two here, which is enough for a medium shot.
  const framing = findFirst(framings, said) ?? framingOf(said, people, characters.length + speeches.length)
  const angle = findFirst(angles, said)
  const movement = findFirst(movements, said)
  const [millimetres] = /\b\d{2,3} ?mm\b/.exec(action) ?? []
  const mood = findFirst(moods, said)
  return {
    shotSize: framing && framingNames[framing],
    cameraAngle: angle && angleNames[angle],
    lens: millimetres?.replace(' ', ''),
    focus: framing === 'close' ? 'Shallow focus' : undefined,
    movementDetail: movement && movementNames[movement],
    ...lightingOf(said),
    mood: mood && moodNames[mood],
    endState: sentences.slice(1).findLast((sentence) => sentence.split(' ').length > 2),
    positiveLocks: characters
      .flatMap(({ name, clothes }) => (clothes ? [`${name}: ${clothes}`] : []))
      .join('\n'),
    characterDirection: characters.flatMap((character) => actingOf(character, sentences)),
    duration: headed?.durationSeconds ?? secondsOf(sentences, speeches),
    audioPrompt: soundOf(action, speeches),
  }
}

/** Who is spoken of by hands or eyes is seen from near, a place without anybody from afar. */
function framingOf(said: string, people: number, talking: number) {
  // Small things come first: two people talking while a hand is shown still give a close framing.
  if (findFirst(smallThings, said)) return 'close'
  if (talking > 1) return 'medium'
  // Text without letters says nothing of an empty place, so a panel that holds just one speech
  // isn't called wide.
  return people === 0 && /\p{L}/u.test(said) ? 'wide' : undefined
}

interface Speech {
  speaker: string
  words: string
}

/**
 * A name in capitals on a line of its own begins what somebody says, up to the next blank line. The name of somebody
 * who is present may also stand before the words, with a colon.
 */
export function apart(
  script: string,
  present: readonly Present[] = [],
): { action: string; speeches: Speech[] } {
  const names = new Set(present.filter(({ kind }) => kind === 'character').flatMap(spokenNames))
  const speeches: Speech[] = []
  // This filter also collects: a line that turns out to be speech is pushed to the speeches and
  // left out of the action. It has to run once for each line, in the order of the script.
  const isAction = (line: string) => {
    // "Mara (softly): Come in" gives the speaker "Mara" and the words "Come in". "Later: rain"
    // stays action unless somebody present is called Later.
    const [, speaker = '', words = ''] = /^([^:(]+?) *(?:\([^)]*\))?: *(.+)$/.exec(line.trim()) ?? []
    if (!names.has(speaker.toLowerCase())) return true
    speeches.push({ speaker, words })
    return false
  }
  const action = script.split(/\n\s*\n/).flatMap((paragraph) => {
    const [first = '', ...lines] = paragraph.trim().split('\n')
    const [speaker = ''] = first.split('(')
    // The part before a bracket must hold a capital, no small letter and no closing mark, with at
    // least one line below. "MARA (softly)" over a line is speech; "BANG!" or a lone "THE HARBOUR"
    // is action.
    const isSpeech = lines.length > 0 && /\p{Lu}/u.test(speaker) && !/\p{Ll}|[.!?]/u.test(speaker)
    if (!isSpeech) return [paragraph.split('\n').filter(isAction).join('\n')]
    speeches.push({ speaker: speaker.trim(), words: lines.join(' ').trim() })
    return []
  })
  return { action: action.join('\n\n'), speeches }
}

const isNamedIn = (text: string, one: Pick<Present, 'kind' | 'name'>) =>
  spokenNames(one).some((name) => text.toLowerCase().includes(name))

function lightingOf(said: string): Pick<InferredShotSuggestion, 'lighting' | 'contrast'> {
  const hour = findFirst(hours, said)
  const weather = findFirst(weathers, said)
  const lighting = lightIn(said)
  const isSoft = weather === 'fog' || weather === 'overcast' || weather === 'snow'
  // Soft weather is asked first, so fog at night gives low contrast. A storm gives high contrast
  // at other hours too, and a clear day leaves it open.
  const contrast = isSoft ? 'low' : hour === 'night' || weather === 'storm' ? 'high' : undefined
  return { lighting: capital(lighting), contrast }
}

function actingOf(character: Present, sentences: readonly string[]) {
  const theirs = sentences.filter((sentence) => isNamedIn(sentence, character))
  const emotion = findFirst(expressionWords, plainText(theirs.join(' ')))
  // Somebody who is named just in speech has no sentence of action, and so gets no note.
  if (theirs.length === 0) return []
  const emotion_note = emotion && emotionNames[emotion]
  return [{ entity_id: character.id, action_note: theirs.join(' '), emotion_note }]
}

/** People say two to three words in a second, and each thing that happens takes about two. */
function secondsOf(sentences: readonly string[], speeches: readonly Speech[]): number | undefined {
  const words = speeches.reduce((sum, speech) => sum + speech.words.split(/\s+/).length, 0)
  const seconds = Math.round(sentences.length * 2 + words / 2.5)
  // Two sentences and ten spoken words make 4 + 4 = 8 seconds. The result is held between 3 and
  // 15, and a panel with neither action nor speech gets no length.
  return seconds > 0 ? Math.min(15, Math.max(3, seconds)) : undefined
}

/** One voice speaks in a clip. */
function soundOf(action: string, speeches: readonly Speech[]): string {
  const [speech] = speeches
  const noises = wishedSounds(action).noises
  return [
    ...(noises.length > 0 ? [`Sound: ${noises.join(', ')}`] : []),
    ...(speech ? [`Spoken words: ${JSON.stringify(speech.words)}`] : []),
  ].join('\n')
}
