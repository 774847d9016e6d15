/*
 * Offers to extend, edit or upscale the clip on the stage. Extending runs through the `extension`
 * given by the owner, while the other two are handed to optional callbacks, whose buttons are
 * disabled when there is no callback. Without a selected clip all three are disabled.
 */
import { ImageUpscale, FastForward, Pencil } from 'lucide-react'
import { Spinner } from '@/frontend/components/ui/spinner'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { StudioToolbar, StudioToolbarButton } from '../studio-toolbar'
import type { ClipExtension } from './use-extend'

interface VideoActionsBarProps {
  extension: ClipExtension
  selectedOutputUrl: string | null
  onEditVideo?: (url: string) => void
  onUpscaleVideo?: (url: string) => void
}

/** What the clip on the stage can become next. */
export function VideoActionsBar({
  extension: { isExtending, extend },
  selectedOutputUrl: clip,
  onEditVideo,
  onUpscaleVideo,
}: VideoActionsBarProps) {
  const copy = useStudioCopy()
  // `extend` catches and reports its own failures, so its promise can be dropped with `void`. Its
  // button is disabled while it runs, which keeps a second click from starting another extension.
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
