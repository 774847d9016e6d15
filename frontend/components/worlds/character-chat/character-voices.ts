import { useEffect } from 'react'
import { createVoiceSession, type VoiceSession } from '@/frontend/lib/live-voice/voice-session'

const voices = new Map<string, VoiceSession>()

/** The live talk with a character. It goes on while another tab of their page is shown. */
export function voiceSessionOf(characterId: string): VoiceSession {
  const voice = voices.get(characterId) ?? createVoiceSession()
  voices.set(characterId, voice)
  return voice
}

/** Whoever has left the page meanwhile doesn't begin to talk. */
export const isOnPage = (characterId: string, voice: VoiceSession) => voices.get(characterId) === voice

/** Ends the talk with whoever's page is left. */
export function useTalkWhileOnPage(characterId: string): void {
  useEffect(
    () => () => {
      voices.get(characterId)?.stop()
      voices.delete(characterId)
    },
    [characterId],
  )
}
