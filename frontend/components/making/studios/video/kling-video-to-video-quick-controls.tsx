import { AudioLines } from 'lucide-react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { getClipShape, listClipShapes } from '@/frontend/lib/making/generation-settings/clip-shape'
import { useVideoSettingsContext } from '@/frontend/lib/making/generation-settings/settings-providers'
import { isKlingVideoReferenceModel, isKlingVideoToVideoModel } from '@/frontend/lib/making/models/kling'
import { cn } from '@/frontend/lib/styling/cn'
import { PillSelect } from '../pill-select'
import { ClipLengthSelect, ClipQualitySelect } from './clip-selects'

/** For clips that Kling makes of another video. */
export function KlingVideoToVideoQuickControls() {
  const copy = useStudioCopy()
  const store = useVideoSettingsContext()
  if (!store || !isKlingVideoToVideoModel(store.settings.model)) return null
  const { model, klingV2VKeepAudio } = store.settings
  const { updateAspectRatio, updateKlingV2VKeepAudio } = store.actions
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
      <button
        type="button"
        aria-pressed={klingV2VKeepAudio}
        onClick={() => updateKlingV2VKeepAudio(!klingV2VKeepAudio)}
        className={cn(
          'inline-flex h-7.5 items-center gap-1.5 rounded-full px-2.5 text-ui-12 transition-colors duration-150 hover:bg-ink/10 motion-reduce:transition-none',
          klingV2VKeepAudio ? 'bg-ink/14 text-ink' : 'bg-ink/5 text-ink-2',
        )}
      >
        <AudioLines className="size-3.5" aria-hidden />
        {copy('Keep audio')}
      </button>
    </>
  )
}
