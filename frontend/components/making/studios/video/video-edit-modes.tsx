/*
 * Lets a person choose how a video is changed by choosing the model that does it. The mode is not
 * stored: it is found again from `settings.model`, which decides the selected chip and the
 * description below.
 */
import { ChipButton } from '@/frontend/components/ui/chip'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { VideoSettingsStore } from '@/frontend/lib/making/generation-settings/use-video-settings'
import { KLING_VIDEO_EDIT_MODEL } from '@/frontend/lib/making/models/kling'
import { findVideoEditMode, VIDEO_EDIT_MODES } from '@/frontend/lib/making/models/video-edit-modes'
import { TraySection } from '../tray-section'

export function VideoEditModes({ settings, actions }: VideoSettingsStore) {
  const copy = useStudioCopy()
  const mode = findVideoEditMode(settings.model)
  const choose = (model: string) => {
    actions.updateModel(model)
    // Only the edit model keeps the motion setting as it was; with another mode it is switched
    // off, so it does not linger from before.
    if (model !== KLING_VIDEO_EDIT_MODEL) actions.updateMotionPreservation(false)
  }
  return (
    <TraySection label={copy('Edit mode')}>
      <div className="flex flex-wrap gap-1.5">
        {VIDEO_EDIT_MODES.map(({ value, label }) => (
          <ChipButton
            key={value}
            label={copy(label)}
            selected={value === mode.value}
            onClick={() => choose(value)}
          />
        ))}
      </div>
      <p className="text-ui-12 text-ink-2">{copy(mode.description)}</p>
    </TraySection>
  )
}
