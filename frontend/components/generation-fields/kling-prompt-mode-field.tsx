/*
 * Switches a clip between one prompt and one prompt per shot. The mode shown is derived from the
 * stored settings, and a switch writes shots and mode back in a single change. Shots after the
 * first move into local state while one prompt is in use, so they last only as long as this
 * component stays mounted.
 */
import { useState } from 'react'
import { LabeledField } from '@/frontend/components/ui/labeled-field'
import { SegmentedControl } from '@/frontend/components/ui/segmented-control'
import { hasKlingShots } from '@/frontend/lib/generation-settings/clip-length'
import { useVideoSettingsContext } from '@/frontend/lib/generation-settings/settings-providers'
import { withKlingShots } from '@/frontend/lib/generation-settings/video-rules'
import { emptyShot, type KlingShotPrompt } from '@/frontend/lib/generation-settings/video-settings'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/** One prompt for the whole clip, or one for each of its shots. */
export function KlingPromptModeField() {
  const copy = useStudioCopy()
  const store = useVideoSettingsContext()
  /** What follows the first shot would be sent, too: it waits here while one prompt tells all. */
  const [waiting, wait] = useState<KlingShotPrompt[]>([])
  if (!store) return null
  const mode = hasKlingShots(store.settings) ? 'multi' : 'single'

  const choose = (klingPromptMode: string) => {
    // Choosing multi again would otherwise put the waiting shots in place of the current ones.
    if (klingPromptMode === mode) return
    // With shots A, B and C, a switch to single passes on [A] and keeps [B, C] waiting; switching
    // back joins them to the first shot again. An empty list gets a fresh first shot.
    const [first = emptyShot(), ...others] = store.settings.klingMultiPrompt
    const shots = klingPromptMode === 'multi' ? [first, ...waiting] : [first]
    wait(others)
    // The mode comes after the spread so that it wins over the one withKlingShots returns.
    store.actions.change((current) => ({ ...withKlingShots(current, shots), klingPromptMode }))
  }
  return (
    <LabeledField
      label={copy('Prompt mode')}
      description={copy(
        'Single prompt uses the main text field. Multi-shot uses one prompt and duration per shot.',
      )}
    >
      <SegmentedControl
        label={copy('Prompt mode')}
        value={mode}
        onChange={choose}
        options={[
          { value: 'single', label: copy('Single prompt') },
          { value: 'multi', label: copy('Multi-shot') },
        ]}
      />
    </LabeledField>
  )
}
