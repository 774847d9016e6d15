import { useEffect, useEffectEvent } from 'react'
import { toast } from '@/frontend/components/ui/toast'
import { useStateOf } from '@/frontend/components/ui/use-state-of'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { useClipFrame } from '@/frontend/lib/media/use-clip-frame'
import type { MediaGalleryProps } from './gallery-props'

const failed = text('Failed to prepare video extension.')

/**
 * The picture with which a clip ends, empty until it is there. It is asked for as long as there is an address of a
 * clip, and what was asked for earlier is forgotten.
 */
export function useLastFrame(
  clip: string,
  { universeId, entityId, entityType }: Pick<MediaGalleryProps, 'universeId' | 'entityId' | 'entityType'>,
  onFail: () => void,
): string {
  const copy = useStudioCopy()
  const readFrame = useClipFrame()
  const [frame, setFrame] = useStateOf(clip, '')

  const prepare = useEffectEvent(() =>
    readFrame({ videoUrl: clip, lastFrame: true, universeId, entityId, entityType }),
  )
  const fail = useEffectEvent((failure: unknown) => {
    console.error('Failed to prepare video extension:', failure)
    toast.error(copy(humanizeError(failure, failed)))
    onFail()
  })
  useEffect(() => {
    if (!clip) return undefined
    let isAwaited = true
    prepare().then(
      (url) => isAwaited && setFrame(() => url),
      (failure: unknown) => isAwaited && fail(failure),
    )
    return () => {
      isAwaited = false
    }
  }, [clip, setFrame])
  return frame
}
