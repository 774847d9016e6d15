import { decodeSpokenWords, readLabeledLine } from './audio-direction'

/** Models read aloud whatever looks like a script, so a prompt says what may be spoken, and that nothing else may. */
const SPEECH_RULE =
  'Say only the exact text in Spoken words, once. Do not add or paraphrase dialogue. Never read visual directions, editing feedback, prompts, labels, or audio instructions aloud. All other text is production direction, not spoken content.'
const speechRuleBlock = `SPEECH RULE\n${SPEECH_RULE}`
const SPOKEN_SCRIPT_HEADER = 'SPOKEN SCRIPT (exact dialogue only)'
const NO_SPEECH_POLICY_HEADER = 'AUDIO POLICY (no speech)'
const silence =
  'No speech, dialogue, narration, singing, or reading instructions aloud. Generate only nonverbal ambience and sound effects.'
const directionsHeader = 'PRODUCTION DIRECTIONS (never spoken)'
const silenceMarkers = /No spoken words\.|No speech, dialogue, singing, or voiceover\./gi

/** Adds the rule to notes that give words to speak. */
export function appendSpeechRule(notes: string): string {
  const hasWords = decodeSpokenWords(readLabeledLine(notes, 'Spoken words')).trim() !== ''
  return hasWords && !notes.includes(speechRuleBlock) ? `${notes}\n\n${speechRuleBlock}` : notes
}

/** Puts the audio notes into a prompt, or takes them out when the clip is to have no sound. */
export function applyAudioDirection(prompt: string, notes: string | undefined, isEnabled: boolean): string {
  const words = notes?.trim()
  if (!words) return prompt
  const plain = withHeading(words)
  const ruled = withHeading(appendSpeechRule(words))
  if (!isEnabled) return cut(cut(prompt, ruled), plain).trim()
  if (prompt.includes(ruled)) return prompt
  if (prompt.includes(plain)) return replaceFirst(prompt, plain, ruled)
  return [prompt.trim(), ruled].filter(Boolean).join('\n\n')
}

/** Leads with the words to speak, or with the order to stay silent. Applied again, it changes nothing. */
export function applySpeechPolicy(prompt: string): string {
  if (prompt.startsWith(SPOKEN_SCRIPT_HEADER) || prompt.startsWith(NO_SPEECH_POLICY_HEADER)) return prompt
  const value = readLabeledLine(prompt, 'Spoken words')
  if (!value) {
    return asksForSilence(prompt)
      ? `${NO_SPEECH_POLICY_HEADER}\n${silence}\n\n${directionsHeader}\n${prompt}`
      : prompt
  }
  const words = decodeSpokenWords(value)
  if (!words.trim()) return prompt
  const directions = cut(cut(prompt, `Spoken words: ${value}`), speechRuleBlock)
    .replaceAll(silenceMarkers, '')
    .trim()
  return [
    SPOKEN_SCRIPT_HEADER,
    `Spoken words: ${JSON.stringify(words)}`,
    SPEECH_RULE,
    '',
    directionsHeader,
    directions,
  ].join('\n')
}

const withHeading = (notes: string) => (/^audio/i.test(notes) ? notes : `AUDIO\n${notes}`)

/** A person's words may hold "$&", which an ordinary replacement would read as an order. */
const replaceFirst = (text: string, part: string, by: string) => text.replace(part, () => by)

const cut = (text: string, part: string) => replaceFirst(text, part, '')

/** Only the audio block counts: elsewhere the words may belong to the story. */
function asksForSilence(prompt: string): boolean {
  const block = /(?:^|\n)AUDIO\n([\s\S]*?)(?=\n[A-Z][A-Z ]+\n|$)/.exec(prompt)?.[1] ?? ''
  return block.search(silenceMarkers) >= 0
}
