/*
 * Turns the end of a finished clip into the start frame of the next one: it reads the clip's
 * length, takes a picture from near the end and puts that into the settings. Nothing here starts a
 * generation.
 */
import { useState } from 'react'
import { toast } from '@/frontend/components/ui/toast'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { VideoSettingsStore } from '@/frontend/lib/making/generation-settings/use-video-settings'
import { useGenerationContext } from '@/frontend/lib/making/generations/generation-context'
import { readVideoDuration } from '@/frontend/lib/media/media-length'
import { useClipFrame } from '@/frontend/lib/media/use-clip-frame'

export type ClipExtension = ReturnType<typeof useExtend>

/** The next clip begins with the picture that this one ends with. */
export function useExtend({ actions }: VideoSettingsStore) {
  const copy = useStudioCopy()
  const { universeId, entityId, entityType } = useGenerationContext()
  const readFrame = useClipFrame()
  const [isExtending, setExtending] = useState(false)

  const extend = async (videoUrl: string) => {
    setExtending(true)
    try {
      // A clip of 5 s is read at 4.95 s, just inside its end; one shorter than 0.05 s is read at
      // 0, not at a negative time.
      const timestamp = Math.max(0, (await readVideoDuration(videoUrl)) - 0.05)
      const scope = { universeId, entityId, entityType }
      // The settings change only after both reads have succeeded, so a failure leaves the former
      // start frame.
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
