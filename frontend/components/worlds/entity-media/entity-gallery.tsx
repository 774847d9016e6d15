/*
 * Puts an entity's gallery of one media type on its page, with the two things that open from it:
 * the extraction of stills or sound from videos, and a viewer for clips. The media and the actions
 * on them come from `galleries`, while the state here holds only whether extraction is open and
 * which clip is previewed. Extraction gets the same `onUpload` as the gallery.
 */
import { useState } from 'react'
import type { MediaGalleryProps } from '@/frontend/components/library/gallery/gallery-props'
import { MediaGallery } from '@/frontend/components/library/gallery/media-gallery'
import type { GalleryMediaType } from '@/frontend/components/media/tiles/gallery-files'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { useGalleryWork } from '@/frontend/lib/making/generations/use-gallery-work'
import type { EntityMediaRecord } from '@/frontend/lib/records/entity-records'
import type { DescribedEntity } from '@/frontend/lib/worlds/entity-forms/visual-identity-lines'
import type { MediaTarget } from '@/frontend/lib/worlds/entity-media/entity-media-requests'
import type { EntityGalleries } from './use-entity-galleries'
import { type OtherVideos, VideoExtraction } from './video-extraction'

/**
 * Its code is imported apart from the gallery's, and it is rendered only once a clip is chosen.
 */
const VideoPreviewModal = lazyScreen(
  () => import('@/frontend/components/media/viewers/video-preview-modal'),
  'VideoPreviewModal',
  '',
)

export interface EntityGalleryProps
  extends MediaTarget, Pick<MediaGalleryProps, 'showProfileOption' | 'customContext'> {
  /**
   * Also chooses the profile field, as 'image' reads `profile_image`, and what can be extracted: a
   * gallery of videos offers nothing.
   */
  mediaType: GalleryMediaType
  galleries: EntityGalleries
  entity: EntityMediaRecord & DescribedEntity & { name: string }
  universeName?: string
  /** Whether a still can be taken out of one of its videos. */
  canExtractFrame?: boolean
  /** Where stills come from, if not from its own videos. */
  stillsFrom?: OtherVideos
}

/** The pictures, clips or sounds of an entity, on its page. */
export function EntityGallery({
  mediaType,
  galleries,
  entity,
  universeName,
  showProfileOption,
  customContext,
  canExtractFrame = true,
  stillsFrom,
  ...target
}: EntityGalleryProps) {
  const { galleryOf, galleryVideos } = galleries
  const gallery = galleryOf(mediaType)
  const ordered = useGalleryWork({ entityId: target.entityId, mediaType, onChange: galleries.refresh })
  // Takes the greater count and not the sum, so that work known to both sides isn't counted twice:
  // 2 and 3 give 3.
  const generatingCount = Math.max(gallery.generatingCount, ordered)
  const [isExtracting, setExtracting] = useState(false)
  const extract = () => setExtracting(true)
  // An index of -1 means closed, since no clip is found there. The list is the one handed over
  // when the preview opened, and turning stays within it.
  const [{ clips, index }, setPreview] = useState({ clips: [] as string[], index: -1 })
  // Goes round at both ends. Adding the length keeps a step back from turning negative: of 3
  // clips, index 0 with step -1 gives (0 - 1 + 3) % 3 = 2, and index 2 with step 1 gives 0.
  const turn = (step: number) => () =>
    setPreview({ clips, index: (index + step + clips.length) % clips.length })
  // Later props win, so `isGenerating` and `generatingCount` have to follow the spread of
  // `gallery`, whose own count would otherwise replace the combined one.
  return (
    <>
      <MediaGallery
        {...target}
        {...gallery}
        {...galleries.clipsOfPictures}
        isGenerating={generatingCount > 0}
        generatingCount={generatingCount}
        mediaType={mediaType}
        entityName={entity.name}
        entityDescription={entity.description ?? undefined}
        entityContextSource={entity}
        customContext={customContext}
        universeName={universeName}
        updatedAt={entity.updated_at}
        profileUrl={entity[`profile_${mediaType}`]}
        referenceUrl={entity.reference_image}
        showProfileOption={showProfileOption}
        onSetReference={galleries.setReference}
        onPreview={(_url, index, clips) => setPreview({ clips, index })}
        onGallery3DRefresh={galleries.refresh}
        prefillVoiceId={entity.voice_id}
        onExtractFrame={mediaType === 'image' && canExtractFrame ? extract : undefined}
        onExtractAudio={mediaType === 'audio' ? extract : undefined}
      />
      {mediaType !== 'video' && (
        <VideoExtraction
          {...target}
          part={mediaType}
          entityName={entity.name}
          videos={galleryVideos}
          otherVideos={mediaType === 'image' ? stillsFrom : undefined}
          isOpen={isExtracting}
          onClose={() => setExtracting(false)}
          onUpload={gallery.onUpload}
        />
      )}
      {clips[index] && (
        <VideoPreviewModal
          previewVideo={clips[index]}
          previewVideoIndex={index}
          itemCount={clips.length}
          onClose={() => setPreview({ clips, index: -1 })}
          onPrevious={turn(-1)}
          onNext={turn(1)}
          entityType={target.entityType}
          entityId={target.entityId}
          updatedAt={entity.updated_at}
        />
      )}
    </>
  )
}
