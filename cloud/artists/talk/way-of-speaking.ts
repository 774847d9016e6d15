import type { Character } from '@/frontend/lib/records/entity-records'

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
  /** Words begin there: neither a cloud is loud, nor is who belongs long-winded. */
  const is = (words: string) => new RegExp(`(?<!\\p{L})(?:${words})`, 'iu').test(style)
  const isBrief = is(
    'short|brief|terse|clipped|curt|few words|laconic|kurz|knapp|wortkarg|cort[ao]|breve|courtes? phrase|phrases courtes|bref',
  )
  const isWordy = is(
    'long|flowery|rambl|verbose|talkative|winding|lange?(?!\\p{L})|blumig|larg[ao]|longue|lungh',
  )
  return {
    sentences: isBrief || /短|無口/.test(style) ? 2 : isWordy || /長|饒舌/.test(style) ? 5 : 3,
    end:
      is('excit|loud|shout|cheer|exuberant|aufgeregt|laut|alegre|joyeu|allegr') || /元気|大声/.test(style)
        ? '!'
        : is('hesitant|whisper|shy|trails off|zögernd|flüster|schüchtern|tímid|timid|hésit') ||
            /小声|内気/.test(style)
          ? '…'
          : '',
    asksBack: is('question(?!s? about)|frage|pregunta|domanda|pergunta') || /質問/.test(style),
    mood: mood
      .replace(/[*_\n]+/g, ' ')
      .replace(/[.。]\s*$/, '')
      .trim(),
  }
}

/** Their mood stands before what they say, as a stage direction does. */
export function inManner({ end }: WayOfSpeaking, sentences: readonly string[], mood: string): string {
  const text = sentences
    .filter(Boolean)
    .map((sentence) => (end ? sentence.replace(/[.。](?=\s|$)/g, end) : sentence))
    .join(' ')
    .replace(/(?<=[。！？」]) /g, '')
  return [mood && `*${mood}*`, text].filter(Boolean).join('\n\n')
}
