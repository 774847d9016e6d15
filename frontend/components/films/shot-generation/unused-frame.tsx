/*
 * Warns that a clip won't start with the frame at hand and offers to attach it with one click. The
 * click passes the frame's media asset to `useAttachBoundary`, which is fixed here to the start
 * frame and reports failures itself.
 */
import { StudioButton } from '@/frontend/components/ui/studio-button'
import type { StoryboardAddress } from '@/frontend/lib/films/shots/direct-shot-addresses'
import type { ShotMedia } from '@/frontend/lib/films/shots/shot'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useAttachBoundary } from './use-attach-boundary'

interface UnusedFrameProps {
  storyboard: StoryboardAddress
  shotId: string
  frame: ShotMedia
}

/** Whoever has a Frame expects the Clip to begin with it, and a Clip costs much more. */
export function UnusedFrame({ storyboard, shotId, frame }: UnusedFrameProps) {
  const copy = useStudioCopy()
  // `isPending` disables the button during the request, so a second click can't send the same
  // frame again.
  const { attachApproved, isPending } = useAttachBoundary(storyboard, shotId, 'start_frame')
  // Changes only the wording. The click does the same in both cases, and the hook sends `approve:
  // true` even for a frame that isn't approved yet.
  const isApproved = frame.status === 'approved'
  return (
    <div className="flex flex-wrap items-center justify-between gap-x-3 gap-y-2">
      <p className="text-ui-12 text-attention">
        {copy(
          isApproved
            ? 'This Clip doesn’t begin with your approved Frame.'
            : 'This Clip doesn’t begin with your Frame.',
        )}
      </p>
      <StudioButton size="sm" disabled={isPending} onClick={() => void attachApproved(frame.media_asset_id)}>
        {copy(isApproved ? 'Use approved Frame as start' : 'Use as Start Frame')}
      </StudioButton>
    </div>
  )
}
