import { ImageUpscale, FastForward, Pencil } from 'lucide-react'
import { useState } from 'react'
import { Spinner } from '@/frontend/components/ui/spinner'
import { toast } from '@/frontend/components/ui/toast'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { VideoSettingsStore } from '@/frontend/lib/making/generation-settings/use-video-settings'
import { useGenerationContext } from '@/frontend/lib/making/generations/generation-context'
import { readVideoDuration } from '@/frontend/lib/media/media-length'
import { useClipFrame } from '@/frontend/lib/media/use-clip-frame'
import { StudioToolbar, StudioToolbarButton } from '../studio-toolbar'

interface VideoActionsBarProps {
  store: VideoSettingsStore
  selectedOutputUrl: string | null
  onEditVideo?: (url: string) => void
  onUpscaleVideo?: (url: string) => void
}

/** What the clip on the stage can become next. */
export function VideoActionsBar({
  store,
  selectedOutputUrl: clip,
  onEditVideo,
  onUpscaleVideo,
}: VideoActionsBarProps) {
  const copy = useStudioCopy()
  const { isExtending, extend } = useExtend(store)
  return (
    <StudioToolbar label={copy('Video actions')}>
      <StudioToolbarButton
        icon={isExtending ? <Spinner size="xs" /> : <FastForward />}
        label={copy(isExtending ? 'Extending…' : 'Extend')}
        title={copy('Begin the next video with the last frame of this one')}
        disabled={!clip || isExtending}
        onClick={() => clip && void extend(clip)}
      />
      <StudioToolbarButton
        icon={<Pencil />}
        label={copy('Edit video')}
        disabled={!clip || !onEditVideo}
        onClick={() => clip && onEditVideo?.(clip)}
      />
      <StudioToolbarButton
        icon={<ImageUpscale />}
        label={copy('Upscale video')}
        disabled={!clip || !onUpscaleVideo}
        onClick={() => clip && onUpscaleVideo?.(clip)}
      />
    </StudioToolbar>
  )
}

/** The next clip begins with the picture that this one ends with. */
function useExtend({ actions }: VideoSettingsStore) {
  const copy = useStudioCopy()
  const { universeId, entityId, entityType } = useGenerationContext()
  const readFrame = useClipFrame()
  const [isExtending, setExtending] = useState(false)

  const extend = async (videoUrl: string) => {
    setExtending(true)
    try {
      const timestamp = Math.max(0, (await readVideoDuration(videoUrl)) - 0.05)
      const scope = { universeId, entityId, entityType }
      actions.updateStartFrame(await readFrame({ videoUrl, timestamp, lastFrame: true, ...scope }))
    } catch (failure) {
      console.error('Failed to extend video:', failure)
      toast.error(copy(humanizeError(failure, text('Failed to extend video from last frame.'))))
    } finally {
      setExtending(false)
    }
  }
  return { isExtending, extend }
}
