/*
 * Binds the Kling voice field to the lip sync voice in the video settings, and fills in the
 * character's voice at most once per mount. Field and effect write through the same store action,
 * so a voice taken over appears just like one chosen by hand.
 */
import { useEffect, useRef } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useVideoSettingsContext } from '@/frontend/lib/making/generation-settings/settings-providers'
import { DEFAULT_VIDEO_GENERATION_SETTINGS } from '@/frontend/lib/making/generation-settings/video-settings'
import { KLING_STOCK_VOICE_IDS } from '@/frontend/lib/making/voices/kling-voices'
import { KlingVoiceField } from './kling-voice-field'
import { useCharacterVoice } from './use-character-voice'

/** Who speaks the prompt. A character begins with its own voice. */
export function LipSyncVoiceField() {
  const copy = useStudioCopy()
  const store = useVideoSettingsContext()
  // Stands before the null check because hooks must run on every render.
  useOwnVoiceOnce()
  if (!store) return null
  return (
    <KlingVoiceField
      voiceId={store.settings.lipSyncVoiceId}
      onChange={store.actions.updateLipSyncVoiceId}
      stock={KLING_STOCK_VOICE_IDS}
      placeholder={copy('Select voice ID')}
      hint={copy('Select a saved Kling voice ID, choose a default voice, or paste one manually.')}
    />
  )
}

/** Takes over the character's voice when that has loaded, unless a person has chosen one; later choices stand. */
function useOwnVoiceOnce() {
  const store = useVideoSettingsContext()
  const ownVoice = useCharacterVoice()
  const isTaken = useRef(false)
  const voiceId = store?.settings.lipSyncVoiceId
  const speakWith = store?.actions.updateLipSyncVoiceId
  useEffect(() => {
    // An empty id and the default both count as not chosen. Somebody who returns to the default
    // after the takeover keeps it, because `isTaken` is set by then.
    const isChosen = voiceId && voiceId !== DEFAULT_VIDEO_GENERATION_SETTINGS.lipSyncVoiceId
    if (isTaken.current || !ownVoice || isChosen) return
    isTaken.current = true
    speakWith?.(ownVoice)
  }, [ownVoice, voiceId, speakWith])
}
