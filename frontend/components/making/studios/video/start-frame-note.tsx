import { X } from 'lucide-react'
import { MediaPicture } from '@/frontend/components/media/tiles/media-picture'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { referencePictures } from '@/frontend/lib/making/generation-settings/start-frame'
import type { VideoSettingsStore } from '@/frontend/lib/making/generation-settings/use-video-settings'
import { isKlingVideoToVideoModel } from '@/frontend/lib/making/models/kling'

/** Once a clip stands on the stage, nothing else would tell that the next one begins with a picture. */
export function StartFrameNote({ settings, actions }: VideoSettingsStore) {
  const copy = useStudioCopy()
  const frame = settings.startImageUrl || settings.inputImageUrl
  const { field } = referencePictures(settings.model) ?? {}
  // Several references guide a clip, and none of them begins it. After another video, it begins as that does.
  const isGuide = field !== undefined && settings[field].length > 1
  if (!frame || isGuide || isKlingVideoToVideoModel(settings.model)) return null
  return (
    <div className="flex items-center gap-3 text-ui-12 text-ink-2">
      <span className="block h-9 w-16 shrink-0 overflow-hidden rounded-[6px] bg-surface-2">
        <MediaPicture src={frame} alt="" />
      </span>
      <span className="min-w-0 flex-1">{copy('Begins with this picture')}</span>
      <StudioButton
        variant="ghost"
        size="sm"
        iconOnly
        aria-label={copy('Remove {0}', copy('Start Image'))}
        onClick={() => actions.forgetFile(frame)}
      >
        <X aria-hidden />
      </StudioButton>
    </div>
  )
}
