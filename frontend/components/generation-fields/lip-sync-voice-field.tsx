/*
 * Chooses the voice for lip sync and keeps it in the video settings. The saved voices are read
 * here for the status text, while the list inside the input reads them for its rows. A hook may
 * write the character's own voice into the settings once; the input then shows it like any other
 * stored value.
 */
import { useEffect, useId, useRef } from 'react'
import { LabeledField } from '@/frontend/components/ui/labeled-field'
import { useVideoSettingsContext } from '@/frontend/lib/generation-settings/settings-providers'
import { DEFAULT_VIDEO_GENERATION_SETTINGS } from '@/frontend/lib/generation-settings/video-settings'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { KLING_STOCK_VOICE_IDS } from '@/frontend/lib/models/kling-voices'
import { useCustomVoices } from '@/frontend/lib/universes/use-custom-voices'
import { KlingVoiceInput } from './kling-voice-input'
import { useCharacterVoice } from './use-character-voice'

/** Who speaks the prompt. A character begins with its own voice. */
export function LipSyncVoiceField() {
  const copy = useStudioCopy()
  const id = useId()
  const store = useVideoSettingsContext()
  const { loading, error } = useCustomVoices()
  // Called before the check for a store because hooks must run in the same order on each render.
  useOwnVoiceOnce()
  if (!store) return null
  const state = error
    ? copy('Error loading saved voice IDs: {0}', error)
    : loading && copy('Loading saved voice IDs...')
  return (
    <LabeledField
      label={copy('Voice ID')}
      htmlFor={id}
      description={
        state || copy('Select a saved Kling voice ID, choose a default voice, or paste one manually.')
      }
    >
      <KlingVoiceInput
        id={id}
        voiceId={store.settings.lipSyncVoiceId}
        onChange={store.actions.updateLipSyncVoiceId}
        stock={KLING_STOCK_VOICE_IDS}
        placeholder={copy('Select voice ID')}
      />
    </LabeledField>
  )
}

/** Takes over the character's voice when that has loaded, unless a person has chosen one; later choices stand. */
function useOwnVoiceOnce() {
  const store = useVideoSettingsContext()
  const ownVoice = useCharacterVoice()
  // Stays true after the takeover without causing a render, so going back to the default voice
  // later doesn't bring the character's voice in again.
  const isTaken = useRef(false)
  const voiceId = store?.settings.lipSyncVoiceId
  const speakWith = store?.actions.updateLipSyncVoiceId
  useEffect(() => {
    // The default voice counts as not chosen, and so does an empty one.
    const isChosen = voiceId && voiceId !== DEFAULT_VIDEO_GENERATION_SETTINGS.lipSyncVoiceId
    if (isTaken.current || !ownVoice || isChosen) return
    // Set before the write, as the write changes voiceId and so runs this effect again.
    isTaken.current = true
    speakWith?.(ownVoice)
  }, [ownVoice, voiceId, speakWith])
}
