/*
 * Finds Frames that could start a Shot's clip and attaches them as approved start frames, one
 * after another. The batch inspection is then refreshed, so that the list of unused Frames is
 * worked out from the new state. The caller gets back the ids of the Shots that were served.
 */
import { useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { toast } from '@/frontend/components/ui/toast'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { unusedFrames } from '@/frontend/lib/films/clip-batches/batch-selection'
import type { ClipBatchShot } from '@/frontend/lib/films/clip-batches/clip-batch'
import type { StoryboardAddress } from '@/frontend/lib/films/shots/direct-shot-addresses'
import { directShotKeys } from '@/frontend/lib/films/shots/direct-shot-keys'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import { useAttachShotMedia } from '@/frontend/lib/films/takes/use-takes'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'

/** Lets the clips of many Shots begin with the Frames that were approved for them. */
export function useUnusedFrames(
  storyboard: StoryboardAddress,
  shots: readonly ClipBatchShot[],
  sequence: readonly Shot[],
) {
  const copy = useStudioCopy()
  const client = useQueryClient()
  const { mutateAsync: attach } = useAttachShotMedia()
  const [isAttaching, setAttaching] = useState(false)
  const { universeId, projectId, storyboardId } = storyboard
  const frames = unusedFrames(shots, sequence)
  /** Answers with the Shots that now have a start. */
  const attachAll = async () => {
    // Grows after each success: if the third of five Frames fails, the answer holds the first two
    // and the rest aren't tried.
    const done: string[] = []
    setAttaching(true)
    try {
      for (const frame of frames) {
        await attach({ ...storyboard, ...frame, role: 'start_frame', approve: true })
        done.push(frame.shotId)
      }
    } catch (error) {
      toast.error(copy(humanizeError(error, text('Could not set the Clip boundary frame'))))
    }
    // Also runs after a failure, since earlier Frames may be attached by then. Awaiting it keeps
    // isAttaching true until the refetch has settled.
    await client.invalidateQueries({
      queryKey: directShotKeys.clipBatches(universeId, projectId, storyboardId),
    })
    setAttaching(false)
    return done
  }
  return { unused: frames.map(({ shotId }) => shotId), isAttaching, attachAll }
}
