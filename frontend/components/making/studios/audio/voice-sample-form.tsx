/*
 * Asks for a recording and a name, and keeps both out of local state: the target input is handed
 * the store itself, and the name is read from the settings and written back with each change. The
 * model decides no more than which example stands in the empty name field.
 */
import { TargetInput } from '@/frontend/components/media/inputs/target-input'
import { Input } from '@/frontend/components/ui/input'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { AudioSettingsStore } from '@/frontend/lib/making/generation-settings/use-audio-settings'
import { KLING_CREATE_VOICE_MODEL } from '@/frontend/lib/making/models/audio-models'
import { voiceSample } from '@/frontend/lib/making/pick-targets/all-targets'
import { TraySection } from '../tray-section'
import { WordCount } from './word-count'

/**
 * Shared by the input and the count, so that the limit shown is the one enforced. Both count
 * UTF-16 units, so an emoji takes two or more of the 50.
 */
const longestName = 50

/** A voice that is made after a recording, and what it is called from then on. */
export function VoiceSampleForm({ store }: { store: AudioSettingsStore }) {
  const copy = useStudioCopy()
  const { settings, actions } = store
  // Still English here; `copy` translates it where it becomes the placeholder.
  const example =
    settings.model === KLING_CREATE_VOICE_MODEL
      ? text('Voice name — e.g. Hero Kling Voice…')
      : text('Voice name — e.g. Old sailor, Captain Ines…')
  return (
    <>
      <TraySection label={copy('Voice sample')}>
        <TargetInput target={voiceSample} store={store} size="lg" />
      </TraySection>
      <TraySection
        label={copy('Voice name')}
        meta={<WordCount text={settings.voiceName} most={longestName} />}
      >
        <Input
          aria-label={copy('Voice name')}
          autoComplete="off"
          placeholder={copy(example)}
          maxLength={longestName}
          value={settings.voiceName}
          onChange={({ target }) => actions.updateVoiceName(target.value)}
        />
      </TraySection>
    </>
  )
}
