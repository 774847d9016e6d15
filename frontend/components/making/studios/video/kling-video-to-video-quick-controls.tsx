/*
 * Offers the settings most often needed when Kling makes a clip from another video, as a row of
 * small controls without a wrapper of its own. It reads and writes the settings store from
 * context, so it takes no props. Length and aspect ratio appear for the reference model alone;
 * quality and audio are there for each video-to-video model.
 */
import { AudioLines } from 'lucide-react'
import { ChipButton } from '@/frontend/components/ui/chip'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { getClipShape, listClipShapes } from '@/frontend/lib/making/generation-settings/clip-shape'
import { useVideoSettingsContext } from '@/frontend/lib/making/generation-settings/settings-providers'
import { isKlingVideoReferenceModel, isKlingVideoToVideoModel } from '@/frontend/lib/making/models/kling'
import { PillSelect } from '../pill-select'
import { ClipLengthSelect, ClipQualitySelect } from './clip-selects'

/** For clips that Kling makes of another video. */
export function KlingVideoToVideoQuickControls() {
  const copy = useStudioCopy()
  const store = useVideoSettingsContext()
  // The check is repeated here, so the controls stay hidden for other models wherever they are
  // placed.
  if (!store || !isKlingVideoToVideoModel(store.settings.model)) return null
  const { model, klingV2VKeepAudio } = store.settings
  const { updateAspectRatio, updateKlingV2VKeepAudio } = store.actions
  // A fragment, so the caller's container sets the layout of the row.
  return (
    <>
      {/* An edited clip stays as long as it is. */}
      {isKlingVideoReferenceModel(model) && <ClipLengthSelect {...store} label={copy('Duration')} />}
      <ClipQualitySelect {...store} />
      {isKlingVideoReferenceModel(model) && (
        <PillSelect
          label={copy('Aspect ratio')}
          value={getClipShape(store.settings)}
          options={listClipShapes(model).map((value) => ({
            value,
            label: value === 'auto' ? copy('Auto') : value,
          }))}
          onValueChange={updateAspectRatio}
        />
      )}
      <ChipButton
        label={
          <>
            <AudioLines aria-hidden />
            {copy('Keep audio')}
          </>
        }
        selected={klingV2VKeepAudio}
        onClick={() => updateKlingV2VKeepAudio(!klingV2VKeepAudio)}
        className="h-7.5"
      />
    </>
  )
}
