import { memo, useState } from 'react'
import { DeletedMediaPlaceholder } from '@/frontend/components/media/tiles/deleted-media'
import { Generated3DOutputCard } from '@/frontend/components/media/viewers/generated-3d-output-card'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { MessageMedia } from '@/frontend/lib/ravo/chat/message-media'
import { PictureRow } from './picture-row'

/** The pictures, clips, sounds and 3D media of a message. */
export const MessageMediaRow = memo(function MessageMediaRow({ media }: { media: MessageMedia }) {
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
  const [isGone, setGone] = useState(false)
  if (isGone) return <DeletedMediaPlaceholder kind={type} size="md" />
  const player = { src: url, controls: true, preload: 'metadata', onError: () => setGone(true) }
  if (type === 'audio') {
    return (
      <audio {...player} className="h-10 w-full max-w-90">
        {copy('Your browser does not support the audio tag.')}
      </audio>
    )
  }
  return (
    <video {...player} playsInline className="max-h-90 w-fit max-w-full rounded-control bg-black">
      {copy('Your browser does not support the video tag.')}
    </video>
  )
}
