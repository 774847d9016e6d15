/*
 * Offers the saved voices of one provider in a select and plays a sample beneath it. The linked
 * voice is looked up by its id, gets an option of its own at the top, and supplies the sample
 * unless the character's profile sound comes first. A choice goes to the form and, where a handler
 * is given, to be saved with its provider.
 */
import { useId } from 'react'
import { AudioPlayer } from '@/frontend/components/media/players/audio-player'
import { OptionalSelect } from '@/frontend/components/ui/optional-select'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { filterCustomVoicesByProvider, type VoiceProvider } from '@/frontend/lib/making/voices/custom-voices'
import { useCustomVoices } from '@/frontend/lib/making/voices/use-custom-voices'
import { voicePreviewUrl } from '@/frontend/lib/media/media-urls'
import { Link } from '@/frontend/lib/navigation/navigation'
import { LabeledParam } from './labeled-param'

interface CharacterVoiceLinkSelectProps {
  label: string
  description: string
  provider: VoiceProvider
  /** The provider's id of the linked voice; empty without one. */
  value: string
  profileAudio?: string | null
  audiosTabHref?: string
  /** Plays the character's own sound before any sample of the voice. */
  showProfilePreview?: boolean
  onChange?: (voiceId: string) => void
  /**
   * Gets the provider as well, so one handler can serve several of these selects.
   */
  onPersist?: (voiceId: string, provider: VoiceProvider) => void
  isPersisting?: boolean
}

/** Links one of the person's saved voices. */
export function CharacterVoiceLinkSelect({
  label,
  description,
  provider,
  value,
  profileAudio,
  audiosTabHref,
  showProfilePreview = false,
  onChange,
  onPersist,
  isPersisting = false,
}: CharacterVoiceLinkSelectProps) {
  const copy = useStudioCopy()
  const id = useId()
  // While the voices load, the select is locked just when nothing is linked: a linked id already
  // has its option.
  const { customVoices, loading, error } = useCustomVoices()
  const ofProvider = filterCustomVoicesByProvider(customVoices, provider)
  const isLinked = ({ voice_id }: { voice_id: string }) => voice_id === value
  // The provider's own voices are searched first, then all of them, so a voice filed under another
  // provider still shows its name.
  const linked = ofProvider.find(isLinked) ?? customVoices.find(isLinked)
  // A voice that isn't in the list is told by the end of its id: of 20 characters the last 12 are
  // shown, and a shorter id appears whole.
  const linkedOption = { value, label: linked?.name ?? copy('Saved voice ({0})', value.slice(-12)) }
  // The linked voice already stands first in the options and would otherwise appear twice.
  const others = ofProvider.filter((voice) => !isLinked(voice))
  const profileSample = showProfilePreview && profileAudio
  const sample = profileSample || voicePreviewUrl(linked?.preview_url)

  return (
    <div>
      <LabeledParam
        id={id}
        label={label}
        hint={error ? copy('Error loading saved voice IDs: {0}', copy(error)) : description}
      >
        <OptionalSelect
          id={id}
          disabled={isPersisting || (loading && !value)}
          unsetLabel={copy(loading ? 'Loading voices…' : 'No voice linked')}
          options={[
            ...(value ? [linkedOption] : []),
            ...others.map(({ voice_id, name }) => ({ value: voice_id, label: name })),
          ]}
          value={value}
          onValueChange={(voiceId) => {
            onChange?.(voiceId)
            onPersist?.(voiceId, provider)
          }}
        />
      </LabeledParam>
      {profileSample && (
        <p className="mt-1.5 text-ui-12 text-ink-2">
          {copy('Profile sample from audio gallery.')}{' '}
          {audiosTabHref && (
            <Link href={audiosTabHref} className="text-ink underline underline-offset-2">
              {copy('Change')}
            </Link>
          )}
        </p>
      )}
      {sample && <AudioPlayer src={sample} variant="embedded" size="compact" className="mt-1.5" />}
      {value && !sample && (
        <p className="mt-1.5 text-ui-12 text-ink-2">{copy('No preview available for this voice.')}</p>
      )}
    </div>
  )
}
