import { sentText } from '@/cloud/records/sent-values'
import type { StoredRecord } from '@/cloud/records/store'
import { resolveCharacterVoice } from '@/frontend/lib/worlds/entity-forms/character-voice'

/** A voice sounds as its name tells. */
export const voiceNames = { marin: 'Marin, a woman', cedar: 'Cedar, a man' }

/** The voice that was chosen for a character, or one of their own that fits them. */
export function voiceOfCharacter({ id, fields }: StoredRecord): string {
  const { voice_id, openai_voice, gender } = fields
  return (
    sentText(voice_id) ||
    `${id} ${voiceNames[resolveCharacterVoice(sentText(openai_voice), sentText(gender))]}`
  )
}
