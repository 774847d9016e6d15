/*
 * Shows one kind of media of an entity, and opens two helpers over it: a preview of its videos and
 * a dialog that takes a picture or sound out of a video. A single call of useEntityGalleries
 * supplies the files, the upload handler and the list of videos that both helpers work from. What
 * is extracted goes through the same onUpload as the gallery on show.
 */
import { lazy, Suspense, useState } from 'react'
import type { GalleryMediaType } from '@/frontend/components/media/gallery-files'
import { MediaGallery } from '@/frontend/components/media-gallery/media-gallery'
import type { DescribedEntity } from '@/frontend/components/world-building/visual-identity-lines'
import type { EntityMediaRecord } from '@/frontend/lib/entities/entity-records'
import type { MediaTarget } from '@/frontend/lib/media/entity-media-requests'
import { useEntityGalleries } from './use-entity-galleries'
import { VideoExtraction } from './video-extraction'

/**
 * React.lazy needs a default export, so the named one is wrapped. The viewer's code is fetched
 * when a video is first previewed; its own Suspense boundary keeps the gallery on screen
 * meanwhile.
 */
const VideoPreviewModal = lazy(async () => ({
  default: (await import('@/frontend/components/media-viewers/video-preview-modal')).VideoPreviewModal,
}))

export interface EntityGalleryProps extends MediaTarget {
  mediaType: GalleryMediaType
  entity: EntityMediaRecord & DescribedEntity & { name: string }
  universeName?: string
}

/** The pictures, clips or sounds of an entity, on its page. */
export function EntityGallery({ mediaType, entity, universeName, ...target }: EntityGalleryProps) {
  const media = useEntityGalleries(target, entity)
  const { galleryOf, galleryVideos } = media
  const gallery = galleryOf(mediaType)
  const [isExtracting, setExtracting] = useState(false)
  // Handed to the gallery only for pictures and sounds. The dialog isn't rendered for videos at
  // all.
  const extract = () => setExtracting(true)
  const [previewed, setPreviewed] = useState<string>()
  // Worked out on each render from the address that is kept, so it stays right when the list gains
  // or loses other videos.
  const position = galleryVideos.indexOf(previewed ?? '')
  // Makes a click handler that goes round at both ends. The length is added because % keeps a
  // minus sign in JavaScript: with 3 videos, back from 0 is (0 - 1 + 3) % 3 = 2, and on from 2 is
  // (2 + 1 + 3) % 3 = 0.
  const turn = (step: number) => () =>
    setPreviewed(galleryVideos[(position + step + galleryVideos.length) % galleryVideos.length])
  return (
    <>
      <MediaGallery
        {...target}
        {...gallery}
        {...media.clipsOfPictures}
        mediaType={mediaType}
        entityName={entity.name}
        entityDescription={entity.description ?? undefined}
        entityContextSource={entity}
        universeName={universeName}
        updatedAt={entity.updated_at}
        profileUrl={entity[`profile_${mediaType}`]}
        referenceUrl={entity.reference_image}
        onSetReference={media.setReference}
        onPreview={setPreviewed}
        onGallery3DRefresh={media.refresh}
        prefillVoiceId={entity.voice_id}
        onExtractFrame={mediaType === 'image' ? extract : undefined}
        onExtractAudio={mediaType === 'audio' ? extract : undefined}
      />
      {mediaType !== 'video' && (
        <VideoExtraction
          {...target}
          part={mediaType}
          entityName={entity.name}
          videos={galleryVideos}
          isOpen={isExtracting}
          onClose={() => setExtracting(false)}
          onUpload={gallery.onUpload}
        />
      )}
      <Suspense>
        {previewed && (
          <VideoPreviewModal
            previewVideo={previewed}
            previewVideoIndex={position}
            itemCount={galleryVideos.length}
            onClose={() => setPreviewed(undefined)}
            onPrevious={turn(-1)}
            onNext={turn(1)}
            entityType={target.entityType}
            entityId={target.entityId}
            updatedAt={entity.updated_at}
          />
        )}
      </Suspense>
    </>
  )
}
