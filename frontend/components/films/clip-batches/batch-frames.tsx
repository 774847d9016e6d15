/*
 * Puts the start and end pictures of a clip next to each other, each taking an equal share of the
 * width. Addresses go through the media proxy.
 */
import { MediaFrame } from '@/frontend/components/media/tiles/media-frame'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { toProxyMediaUrl } from '@/frontend/lib/media/media-urls'

interface BatchFramesProps {
  start?: string
  end?: string
  /** Whether each picture says which one it is. */
  isMarked?: boolean
}

/** What a clip begins and ends with, side by side. */
export function BatchFrames({ start, end, isMarked = false }: BatchFramesProps) {
  const copy = useStudioCopy()
  // The start keeps its place even without a picture, so there is always at least one frame; the
  // end is dropped when it has none. With only an end, two frames are drawn and the first is
  // empty.
  const frames = [
    { address: start, alt: text('Start frame'), mark: text('Start') },
    { address: end, alt: text('End frame'), mark: text('End') },
  ].filter(({ address }, place) => address || place === 0)
  return (
    <div className="flex size-full gap-px">
      {frames.map(({ address, alt, mark }) => (
        <MediaFrame
          key={alt}
          src={address && toProxyMediaUrl(address)}
          alt={copy(alt)}
          emptyLabel=""
          rounded="none"
          className="h-full min-w-0 flex-1"
        >
          {isMarked && address && (
            <span className="absolute bottom-2 left-2 rounded-full bg-glass px-2 py-0.5 text-ui-11 text-white">
              {copy(mark)}
            </span>
          )}
        </MediaFrame>
      ))}
    </div>
  )
}
