/*
 * Shows three voice choices for a character: the live voice, and one linked voice each for Minimax
 * and Kling. The live voice is picked from a fixed list and falls back on the gender, while the
 * other two are handed to the same link select with different providers. The section holds no
 * choice itself: values come in as props, and changes go out through the callbacks.
 */
import { useId } from 'react'
import { OptionalSelect } from '@/frontend/components/ui/optional-select'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { VoiceProvider } from '@/frontend/lib/making/voices/custom-voices'
import {
  CHARACTER_VOICE_OPTIONS,
  defaultVoiceForGender,
  isCharacterVoice,
  resolveCharacterVoice,
} from '@/frontend/lib/worlds/entity-forms/character-voice'
import { CharacterVoiceLinkSelect } from './character-voice-link-select'
import { LabeledParam } from './labeled-param'

/** A character's voices at the speech providers, which are saved apart from all else. */
export interface CharacterVoiceLinks {
  /**
   * Without an id the section passes an empty string, which the link select takes as no voice
   * linked.
   */
  minimaxVoiceId?: string
  klingVoiceId?: string
  /** The sound that stands for the character. */
  profileAudio?: string | null
  /** Where another one can be chosen. */
  audiosTabHref?: string
  onMinimaxVoiceChange?: (voiceId: string) => void
  onKlingVoiceChange?: (voiceId: string) => void
  /** Saves a link at once; a character that doesn't exist yet takes its voices with it. */
  onPersistProviderVoice?: (voiceId: string, provider: VoiceProvider) => void
  isPersistingVoice?: boolean
}

interface CharacterVoiceSectionProps extends CharacterVoiceLinks {
  gender?: string
  openaiVoice?: string
  /**
   * The one required prop, since a live voice has no separate saving here: this callback is its
   * sole way out.
   */
  onOpenAIVoiceChange: (voice: string) => void
}

export function CharacterVoiceSection({
  gender,
  openaiVoice = '',
  onOpenAIVoiceChange,
  minimaxVoiceId = '',
  klingVoiceId = '',
  onMinimaxVoiceChange,
  onKlingVoiceChange,
  onPersistProviderVoice,
  isPersistingVoice,
  profileAudio,
  audiosTabHref,
}: CharacterVoiceSectionProps) {
  const copy = useStudioCopy()
  const liveVoiceId = useId()
  // Both link selects share one saving handler, which tells them apart by the provider it
  // receives. They are also locked together while a voice is being saved.
  const shared = { onPersist: onPersistProviderVoice, isPersisting: isPersistingVoice }
  // The hint names this voice even when nothing was chosen. The select shows it just when the
  // stored value is a known voice; with any other value it stands on the entry that follows the
  // gender.
  const effective = resolveCharacterVoice(openaiVoice, gender)
  return (
    <div className="flex flex-col gap-3.5">
      <LabeledParam
        id={liveVoiceId}
        label={copy('Live voice (OpenAI)')}
        hint={copy(
          'Used for live character chat when no Minimax speech voice is linked. Effective now: {0}.',
          effective,
        )}
      >
        <OptionalSelect
          id={liveVoiceId}
          unsetLabel={copy('Auto from gender ({0})', defaultVoiceForGender(gender))}
          options={CHARACTER_VOICE_OPTIONS.map(({ value, label, hint }) => ({
            value,
            label: `${copy(label)} — ${copy(hint)}`,
          }))}
          value={isCharacterVoice(openaiVoice) ? effective : ''}
          onValueChange={onOpenAIVoiceChange}
        />
      </LabeledParam>
      <CharacterVoiceLinkSelect
        {...shared}
        label={copy('Speech voice (Minimax)')}
        description={copy('Used for speech generation and live character voice chat TTS.')}
        provider="minimax"
        value={minimaxVoiceId}
        onChange={onMinimaxVoiceChange}
        showProfilePreview
        profileAudio={profileAudio}
        audiosTabHref={audiosTabHref}
      />
      <CharacterVoiceLinkSelect
        {...shared}
        label={copy('Kling voice')}
        description={copy('Prefills Kling lip-sync and native Kling audio / element voice IDs.')}
        provider="kling"
        value={klingVoiceId}
        onChange={onKlingVoiceChange}
      />
    </div>
  )
}
