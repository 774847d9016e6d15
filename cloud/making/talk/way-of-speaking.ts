import type { Character } from '@/frontend/lib/entities/entity-records'
import { languageOf } from './languages'
import { phrases } from './phrases'

export interface WayOfSpeaking {
  /** How many they say at once. */
  sentences: number
  end: '' | '!' | '…'
  asksBack: boolean
  mood: string
}

/** Reads how somebody speaks from what is written about it. */
export function wayOfSpeaking({
  speech_style,
  temperament,
  ai_profile,
  current_state,
}: Character): WayOfSpeaking {
  const mood = ai_profile?.default_mood || temperament || current_state || ''
  const style = [speech_style, ai_profile?.voice, ai_profile?.speaking_rules, mood].filter(Boolean).join('\n')
  const is = (words: RegExp) => words.test(style)
  const isBrief = is(
    /short|brief|terse|clipped|curt|few words|laconic|kurz|knapp|wortkarg|corta|breve|court|bref|短|無口/i,
  )
  const isWordy = is(/long|flowery|rambl|verbose|talkative|winding|lang|blumig|larga|longue|lungh|長|饒舌/i)
  return {
    sentences: isBrief ? 2 : isWordy ? 5 : 3,
    end: is(/excit|loud|shout|cheer|exuberant|aufgeregt|laut|alegre|joyeu|allegr|元気|大声/i)
      ? '!'
      : is(/hesitant|whisper|shy|trails off|zögernd|flüster|schüchtern|tímid|timid|hésit|小声|内気/i)
        ? '…'
        : '',
    asksBack: is(/question(?! about)|frage|pregunta|domanda|pergunta|質問/i),
    mood: mood
      .replace(/[*_\n]+/g, ' ')
      .replace(/[.。]\s*$/, '')
      .trim(),
  }
}

/** Their mood stands before what they say, as a stage direction does. */
export function spokenAs(
  { end, asksBack }: WayOfSpeaking,
  sentences: readonly string[],
  mood: string,
): string {
  const text = sentences.map((sentence) => (end ? sentence.replace(/[.。]$/, end) : sentence)).join(' ')
  const question = asksBack && !/[?？]$/.test(text) ? ` ${phrases.andYou[languageOf(text)]}` : ''
  return [mood && `*${mood}*`, text + question].filter(Boolean).join('\n\n')
}
