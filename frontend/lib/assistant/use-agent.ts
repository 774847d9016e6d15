/*
 * Holds the chosen voice in React state and in the device's storage, and replaces a name that
 * `isCharacterVoice` rejects with the default.
 */
import { useState } from 'react'
import {
  type CharacterVoice,
  DEFAULT_CHARACTER_VOICE,
  isCharacterVoice,
} from '../entity-forms/character-voice'
import { readLocalStorage, writeLocalStorage } from '../session/device-storage'

const voiceKey = 'ravoRealtimeVoice'

const voiceOr = (name: string | null) =>
  isCharacterVoice(name) ? (name as CharacterVoice) : DEFAULT_CHARACTER_VOICE

/** How the assistant speaks on this device. */
export function useAgent() {
  const [ravoRealtimeVoice, setVoice] = useState(() => voiceOr(readLocalStorage(voiceKey)))
  return {
    ravoRealtimeVoice,
    setRavoRealtimeVoice: (name: string) => {
      const voice = voiceOr(name)
      // Stores the checked voice, so a rejected name overwrites the former choice with the
      // default.
      writeLocalStorage(voiceKey, voice)
      setVoice(voice)
    },
  }
}
