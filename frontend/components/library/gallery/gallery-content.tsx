/*
 * Chooses what a gallery shows: a skeleton while loading, an error with a way to retry, the media,
 * or a message when there are none. GalleryContent settles loading and failure through ReadList
 * and leaves the rest to GalleryMedia, which is handed over for the empty case as well.
 * GalleryMedia sends audio to its own list and other media to tiles, with labels for work under
 * way among them. Both get the same button for further pages.
 */
import { mediaTypeIcon } from '@/frontend/components/media/tiles/gallery-tiles'
import { LoadMoreButton } from '@/frontend/components/media/tiles/load-more-button'
import { EmptyStateMessage } from '@/frontend/components/ui/empty-state'
import { ReadList } from '@/frontend/components/ui/read-list'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { GalleryEmptyState } from './gallery-empty-state'
import type { MediaGalleryProps } from './gallery-props'
import { GalleryTiles } from './gallery-tiles'
import type { MediaActions } from './media-actions'
import { GalleryTilesSkeleton } from './media-gallery-skeleton'
import { mediumTexts } from './medium-texts'
import { SoundsList } from './sounds-list'
import { labelsUnderWay } from './under-way'
import type { GalleryList } from './use-gallery-list'

interface GalleryContentProps extends MediaGalleryProps {
  profileUrl: string | undefined
  referenceUrl: string | undefined
  list: GalleryList
  /**
   * Changes the wording of the button for further sounds and is passed on to their list; the order
   * of the assets is not changed here.
   */
  isNewestFirst: boolean
  /** Given while a filter may hide media. */
  onClearFilters: (() => void) | undefined
  uploadCount: number
  onChooseFiles: () => void
  /**
   * Undefined leaves the button for browsing out of the empty state.
   */
  onBrowse: (() => void) | undefined
  actions: MediaActions
}

/** The media of a gallery, or what stands in their place. */
export function GalleryContent(content: GalleryContentProps) {
  const { mediaType, maxColumns = 4, isLoading = false, list } = content
  const { error, nextPageError, refetch } = list
  const copy = useStudioCopy()
  const media = <GalleryMedia {...content} />
  // An error of a later page is withheld from ReadList, since it would put the failure message in
  // place of media that are already there. The button for further media reports it instead.
  // Loading counts as empty, so the skeleton can stand in.
  return (
    <ReadList
      query={{ isLoading, error: nextPageError ? null : error, refetch }}
      isEmpty={isLoading || list.assets.length === 0}
      waiting={<GalleryTilesSkeleton mediaType={mediaType} maxColumns={maxColumns} />}
      failed={copy(mediumTexts[mediaType].loadFailed)}
      empty={media}
    >
      {media}
    </ReadList>
  )
}

function GalleryMedia(content: GalleryContentProps) {
  const { mediaType, entityName = '', maxColumns = 4, list, actions, onClearFilters, uploadCount } = content
  const { isGenerating = false, generatingCount = 0, isUploading = false } = content
  const { assets, hasNextPage, nextPageError } = list
  const copy = useStudioCopy()
  const isEmpty = assets.length === 0
  // The gallery's onUpload counts here just as a sign that uploading is possible; the button opens
  // the file chooser.
  const emptyState = {
    showGenerateButton: content.showGenerateButton,
    onUpload: content.onUpload && content.onChooseFiles,
    onBrowse: content.onBrowse,
  }
  const furtherMedia = hasNextPage && (
    <LoadMoreButton
      label={mediaType === 'audio' && content.isNewestFirst ? text('Show older') : undefined}
      isLoading={list.isFetchingNextPage}
      failure={nextPageError ? humanizeError(nextPageError) : undefined}
      onClick={() => void list.fetchNextPage()}
    />
  )
  // Sounds leave before the checks below: their list gets the empty state and the busy flag and
  // deals with both itself.
  if (mediaType === 'audio') {
    return (
      <SoundsList
        sounds={assets}
        entityName={entityName}
        actions={actions}
        isNewestFirst={content.isNewestFirst}
        busyElsewhere={isUploading || uploadCount > 0 || isGenerating}
        footer={furtherMedia}
        maxColumns={maxColumns}
        emptyState={emptyState}
      />
    )
  }

  const progress = { isGenerating, generatingCount, isUploading, uploadCount }
  // Work under way keeps the tiles on screen even when there are no assets, so a first upload or
  // generation is not hidden behind an empty message.
  const underWay = labelsUnderWay(copy, mediaType, isEmpty, progress)
  if (isEmpty && underWay.length === 0) {
    // Without a filter the gallery really holds nothing; with one, media may just be hidden, so
    // the way out is to clear it.
    if (!onClearFilters) return <GalleryEmptyState mediaType={mediaType} {...emptyState} />
    return (
      <EmptyStateMessage
        icon={mediaTypeIcon(mediaType)}
        title={copy('No media matches these filters')}
        hint={copy('Change or clear the filters to see more.')}
        action={<StudioButton onClick={onClearFilters}>{copy('Clear filters')}</StudioButton>}
        className="py-16"
      />
    )
  }
  return (
    <>
      <GalleryTiles
        mediaType={mediaType}
        entityType={content.entityType}
        entityId={content.entityId}
        entityName={entityName}
        updatedAt={content.updatedAt}
        assets={assets}
        actions={actions}
        profileUrl={content.profileUrl}
        referenceUrl={content.referenceUrl}
        underWay={underWay}
        maxColumns={maxColumns}
      />
      {furtherMedia}
    </>
  )
}
