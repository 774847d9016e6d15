import { DeletedMediaPlaceholder } from '@/frontend/components/media/deleted-media'
import {
  galleryGridStyle,
  galleryTileClassName,
  MediaGalleryPlaceholderTile,
} from '@/frontend/components/media/gallery-tiles'
import { Image } from '@/frontend/components/media/image'
import { MediaFrame } from '@/frontend/components/media/media-frame'
import { MediaThumb, VideoThumb } from '@/frontend/components/media/media-thumb'
import { Section } from './section'

const picture = new URL('../../cloud/sample-universe/media/tove-close.webp', import.meta.url).href
const clip = new URL('../../cloud/sample-universe/media/row-at-dusk.mp4', import.meta.url).href
const open = () => {}
const kinds = ['image', 'video', 'audio', '3d'] as const

export function Media() {
  return (
    <>
      <Section title="Frames">
        {[
          <MediaFrame key="whole" src={picture} raw />,
          <MediaFrame key="cropped" src={picture} raw fit="cover" focalPoint={{ x: 50, y: 20 }} />,
          <MediaFrame key="clip" kind="video" src={clip} raw live controls />,
          <MediaFrame key="empty" emptyType="scene" showEmptyLabel />,
          <MediaFrame key="failed" src={picture} forced="failed" onRetry={open} />,
        ].map((frame) => (
          <div key={frame.key} className="w-56">
            {frame}
          </div>
        ))}
      </Section>
      {(['sm', 'md'] as const).map((size) => (
        <Section key={size} title={`Thumbnails, ${size}`}>
          <MediaThumb src={picture} alt="Tove" size={size} onClick={open} showOpenHint />
          <VideoThumb src={clip} alt="The Row at dusk" size={size} onClick={open} showOpenHint />
          {kinds.map((kind) => (
            <DeletedMediaPlaceholder key={kind} kind={kind} size={size} />
          ))}
        </Section>
      ))}
      {(['image', 'video', 'audio'] as const).map((mediaType) => (
        <div key={mediaType} className="grid gap-4" style={galleryGridStyle(mediaType, 3)}>
          <div className={galleryTileClassName(mediaType)}>
            {mediaType === 'audio' ? 'Lamp bell' : <Image src={picture} className="size-full object-cover" />}
          </div>
          <MediaGalleryPlaceholderTile mediaType={mediaType} text="Uploading…" />
        </div>
      ))}
    </>
  )
}
