/*
 * Shows the pieces that display media: badges, frames, thumbnails, gallery tiles and the image
 * viewer. Media renders them from one picture and one clip, and ProfilePicture adds a viewer that
 * opens on a click. State is held here just for the favourite mark, the open viewer and its focal
 * point; the other handlers do nothing.
 */
import { useState } from 'react'
import { DeletedMediaPlaceholder } from '@/frontend/components/media/tiles/deleted-media'
import { FavoriteToggleButton } from '@/frontend/components/media/tiles/favorite-toggle-button'
import {
  galleryGridStyle,
  galleryTileClassName,
  MediaGalleryPlaceholderTile,
} from '@/frontend/components/media/tiles/gallery-tiles'
import { Image } from '@/frontend/components/media/tiles/image'
import {
  AiSourceBadge,
  CoverBadge,
  MediaClassificationBadges,
  MediaStatusBadge,
  StoryboardReferenceBadge,
} from '@/frontend/components/media/tiles/media-badges'
import { MediaFrame } from '@/frontend/components/media/tiles/media-frame'
import { MediaThumb, VideoThumb } from '@/frontend/components/media/tiles/media-thumb'
import { ImageViewer } from '@/frontend/components/media/viewers/image-viewer'
import { Button } from '@/frontend/components/ui/button'
import { Portal } from '@/frontend/components/ui/portal'
import { Section } from './section'

/**
 * Resolved against the address of this module, so the path is counted from test/kit and not from
 * the page that loads it.
 */
const picture = new URL('../../cloud/sample-universe/media/tove-close.webp', import.meta.url).href
const clip = new URL('../../cloud/sample-universe/media/row-at-dusk.mp4', import.meta.url).href
/**
 * One empty handler shared by the props that take a function. Within this module the name hides
 * the browser's window.open.
 */
const open = () => {}
/**
 * Four kinds at two sizes make eight placeholders for deleted media.
 */
const kinds = ['image', 'video', 'audio', '3d'] as const

const actions = {
  onSetProfile: open,
  onSetReference: open,
  onEdit: open,
  onUpscale: open,
  onCrop: open,
  onExtractSubject: open,
  onImageToVideo: open,
  onGenerate3D: open,
  onSave: open,
  onDownload: open,
}

/** A profile picture, whose point can be chosen. */
function ProfilePicture() {
  // The viewer is mounted only while this is true, so closing it discards the state it held
  // inside.
  const [isOpen, setOpen] = useState(false)
  // Kept outside the viewer, so a chosen point is still there when it is opened again. The cropped
  // frame in Media has its own 50 and 20 and doesn't follow it.
  const [point, setPoint] = useState({ x: 50, y: 20 })
  return (
    <>
      <Button onClick={() => setOpen(true)}>Open the profile picture</Button>
      {isOpen && (
        <Portal>
          <ImageViewer
            imageUrl={picture}
            summary={undefined}
            onShowDetails={open}
            title="Tove Aldern"
            isProfileImage
            currentFocalPoint={point}
            onFocalPointChange={setPoint}
            actions={actions}
            onClose={() => setOpen(false)}
          />
        </Portal>
      )}
    </>
  )
}

export function Media() {
  const [isFavorite, setFavorite] = useState(false)
  // The wrapper around each frame takes its key back from frame.key, because React looks for the
  // key on the outermost element of a list. Each size then gets a section of six tiles: one
  // picture, one clip and the four deleted kinds. In the gallery loop image and video both get the
  // still picture, and audio gets text.
  return (
    <>
      <Section title="Viewer">
        <ProfilePicture />
      </Section>
      <Section title="Marks">
        <MediaClassificationBadges asset={{ role: 'concept', status: 'selected' }} />
        <MediaStatusBadge status="approved" />
        <MediaStatusBadge status="archived" />
        <CoverBadge />
        <AiSourceBadge source="generated" />
        <StoryboardReferenceBadge />
        <FavoriteToggleButton isFavorite={isFavorite} onToggle={() => setFavorite(!isFavorite)} />
      </Section>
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
