/*
 * Shows the media of a message, with images gathered in one row and the others following one by
 * one. Video and audio go to `Recording`, which swaps itself for a placeholder when loading fails;
 * any other type gets the 3D card.
 */
import { memo, useState } from 'react'
import { CustomVideoPlayer } from '@/frontend/components/media/players/custom-video-player'
import { DeletedMediaPlaceholder } from '@/frontend/components/media/tiles/deleted-media'
import { Generated3DOutputCard } from '@/frontend/components/media/viewers/generated-3d-output-card'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { MessageMedia } from '@/frontend/lib/ravo/chat/message-media'
import { PictureRow } from './picture-row'

/** The pictures, clips, sounds and 3D media of a message. */
export const MessageMediaRow = memo(function MessageMediaRow({ media }: { media: MessageMedia }) {
  // `others` is numbered as a whole, so a 3D output that follows one video gets the index 1, not
  // 0.
  const { name, images, others } = media
  const copy = useStudioCopy()
  return (
    <>
      {images.length > 0 && (
        <PictureRow
          urls={images}
          name={name ?? copy('Image')}
          title={name ?? copy('Generated image')}
          size="size-30"
        />
      )}
      {others.map(({ type, url }, at) =>
        type === 'video' || type === 'audio' ? (
          <Recording key={url} type={type} url={url} />
        ) : (
          <Generated3DOutputCard
            key={url}
            compact
            url={url}
            kind={type}
            index={at}
            entityName={name ?? copy('Generated 3D')}
          />
        ),
      )}
    </>
  )
})

function Recording({ type, url }: { type: 'video' | 'audio'; url: string }) {
  const copy = useStudioCopy()
  // Once set this stays set. Recordings are keyed by their url, so another url starts with a fresh
  // state.
  const [isGone, setGone] = useState(false)
  // Assumed until the player reports the real ratio, so that the frame has a size from the start.
  const [ratio, setRatio] = useState(16 / 9)
  if (isGone) return <DeletedMediaPlaceholder kind={type} size="md" />
  if (type === 'audio') {
    return (
      <audio
        src={url}
        controls
        preload="metadata"
        onError={() => setGone(true)}
        className="h-10 w-full max-w-90"
      >
        {copy('Your browser does not support the audio tag.')}
      </audio>
    )
  }
  // The width is chosen so that the height comes to 360 pixels at most: 16:9 gives 640 wide, 9:16
  // gives 202.5. In a narrower space the width stops at 100% and the ratio lowers the height with
  // it.
  return (
    <div
      className="overflow-hidden rounded-control"
      style={{ aspectRatio: ratio, width: `min(100%, ${360 * ratio}px)` }}
    >
      <CustomVideoPlayer
        src={url}
        onAspectRatioChange={setRatio}
        onError={() => setGone(true)}
        className="size-full"
      >
        {copy('Your browser does not support the video tag.')}
      </CustomVideoPlayer>
    </div>
  )
}
