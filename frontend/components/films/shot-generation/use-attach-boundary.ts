/*
 * Wraps the mutation that attaches media to a shot, with the shot and the role fixed when the hook
 * is called. A caller then supplies only the asset's id and can follow `isPending`.
 */
import { toast } from '@/frontend/components/ui/toast'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import type { StoryboardAddress } from '@/frontend/lib/films/shots/direct-shot-addresses'
import { useAttachShotMedia } from '@/frontend/lib/films/takes/use-takes'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'

/** Lets a shot's clips begin or end with a picture that was approved already. */
export function useAttachBoundary(
  storyboard: StoryboardAddress,
  shotId: string,
  role: 'start_frame' | 'end_frame',
) {
  const copy = useStudioCopy()
  const { mutateAsync: attach, isPending } = useAttachShotMedia()
  // Failures end in a toast and aren't thrown on, so callers may ignore the promise, but they
  // can't tell from it whether attaching worked.
  const attachApproved = async (mediaAssetId: string) => {
    try {
      await attach({ ...storyboard, shotId, mediaAssetId, role, approve: true })
    } catch (error) {
      toast.error(copy(humanizeError(error, text('Could not set the Clip boundary frame'))))
    }
  }
  return { attachApproved, isPending }
}
