import { useState } from 'react'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useUpdateCharacterVoice } from '@/frontend/lib/worlds/entities/use-character-mutations'
import type { FormRecord } from '@/frontend/lib/worlds/entity-forms/use-form-record'
import type { CharacterVoiceLinks } from './character-voice-section'

/** The voices chosen for a character that is yet to be made, and how its record names them. */
export function useNewCharacterVoices() {
  const [minimaxVoiceId, setMinimaxVoiceId] = useState('')
  const [klingVoiceId, setKlingVoiceId] = useState('')
  const voices: CharacterVoiceLinks = {
    minimaxVoiceId,
    klingVoiceId,
    onMinimaxVoiceChange: setMinimaxVoiceId,
    onKlingVoiceChange: setKlingVoiceId,
  }
  const voiceFields = {
    ...(minimaxVoiceId && { voice_id: minimaxVoiceId }),
    ...(klingVoiceId && { kling_voice_id: klingVoiceId }),
  }
  return { voices, voiceFields }
}

interface StoredCharacter {
  universeId: string
  character: FormRecord
  /** The address of the character's page. */
  pageHref: string
  onError: (message: string | undefined) => void
}

/** A character's voices, each saved as soon as it is chosen. */
export function useCharacterVoices({
  universeId,
  character,
  pageHref,
  onError,
}: StoredCharacter): CharacterVoiceLinks {
  const { id: characterId, voice_id: minimax = '', kling_voice_id: kling = '' } = character
  const { mutateAsync: update, isPending } = useUpdateCharacterVoice()
  /** Choices whose save has not come back. They give way to whatever the record says next. */
  const stored = `${minimax}/${kling}`
  const [chosen, setChosen] = useState<{ stored: string; minimax?: string; kling?: string }>({ stored })
  const pending = chosen.stored === stored ? chosen : { stored }
  const choose = (choice: Omit<typeof chosen, 'stored'>) => setChosen({ ...pending, ...choice })
  return {
    minimaxVoiceId: pending.minimax ?? minimax,
    klingVoiceId: pending.kling ?? kling,
    profileAudio: character.profile_audio,
    audiosTabHref: `${pageHref}?tab=audios`,
    onMinimaxVoiceChange: (voiceId) => choose({ minimax: voiceId }),
    onKlingVoiceChange: (voiceId) => choose({ kling: voiceId }),
    isPersistingVoice: isPending,
    onPersistProviderVoice: (voiceId, provider) => {
      onError(undefined)
      update({ universeId, characterId, voiceId, provider }).then(
        () => setChosen((current) => ({ ...current, [provider]: undefined })),
        (failure: unknown) => onError(humanizeError(failure, 'Failed to save voice link')),
      )
    },
  }
}
