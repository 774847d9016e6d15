/*
 * Switches a clip between one prompt and a prompt for each shot. It holds no mode of its own: the
 * choice shown is read from the video settings, and a new choice is turned into changed settings
 * by withKlingPromptMode.
 */
import { LabeledField } from '@/frontend/components/ui/labeled-field'
import { SegmentedControl } from '@/frontend/components/ui/segmented-control'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { hasKlingShots } from '@/frontend/lib/making/generation-settings/clip-length'
import { useVideoSettingsContext } from '@/frontend/lib/making/generation-settings/settings-providers'
import { withKlingPromptMode } from '@/frontend/lib/making/generation-settings/video-rules'

/** One prompt for the whole clip, or one for each of its shots. */
export function KlingPromptModeField() {
  const copy = useStudioCopy()
  const store = useVideoSettingsContext()
  if (!store) return null
  // Derived on each render, so it follows changes made elsewhere to the shots. Choosing the
  // present mode again is ignored below, which leaves the settings untouched; a real switch works
  // on the store's current settings.
  const mode = hasKlingShots(store.settings) ? 'multi' : 'single'
  return (
    <LabeledField
      label={copy('Prompt mode')}
      description={copy(
        'Single prompt uses the main text field. Multi-shot uses one prompt and duration per shot.',
      )}
    >
      <SegmentedControl
        raised
        label={copy('Prompt mode')}
        value={mode}
        onChange={(next) =>
          next !== mode && store.actions.change((current) => withKlingPromptMode(current, next))
        }
        options={[
          { value: 'single', label: copy('Single prompt') },
          { value: 'multi', label: copy('Multi-shot') },
        ]}
      />
    </LabeledField>
  )
}
