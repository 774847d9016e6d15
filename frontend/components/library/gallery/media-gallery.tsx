/*
 * Puts a whole gallery together and owns the state its parts share: the filters, the asset whose
 * details are open, and the open tool. The filters feed the list, and the list feeds the content,
 * the viewer and the URLs passed to the dialogs. What a tile can do is gathered in one actions
 * object, used by the content and the viewer alike. Deleting goes through a single asking
 * function, whether it starts at a tile, the generate button or a dialog. The outer section also
 * takes dropped files.
 */
import { useState } from 'react'
import { MediaAssetDetailsPanel } from '@/frontend/components/media/details/media-asset-details-panel'
import { useAskedDeletion } from '@/frontend/components/media/tiles/delete-generated-media-dialog'
import { FileDropOverlay } from '@/frontend/components/media/tiles/file-drop-overlay'
import { TabHead } from '@/frontend/components/ui/tab-toolbar'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { DEFAULT_MEDIA_GALLERY_FILTERS, hasActiveGalleryFilters } from '@/frontend/lib/media/gallery-filters'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { deletedKinds, deleteMedium } from './delete-medium'
import { GalleryContent } from './gallery-content'
import { GalleryDialogs } from './gallery-dialogs'
import { canGenerate, GalleryGenerateButton } from './gallery-generate-button'
import { hasLibrary } from './gallery-library'
import type { MediaGalleryProps } from './gallery-props'
import { GalleryViewer } from './gallery-viewer'
import { isFileAt } from './is-file-at'
import { MediaGalleryFilterMenu } from './media-gallery-filter-menu'
import { MediaGalleryToolbar } from './media-gallery-toolbar'
import { mediumTexts } from './medium-texts'
import { useGalleryActions } from './use-gallery-actions'
import { useGalleryContext } from './use-gallery-context'
import { useGalleryList } from './use-gallery-list'
import { useGalleryUploads } from './use-gallery-uploads'
import { useGalleryViewer } from './use-gallery-viewer'
import { useOpenTools } from './use-open-tools'

/** All pictures, clips or sounds of an entity, and all that can be done with them. */
export function MediaGallery(gallery: MediaGalleryProps) {
  const { mediaType, entityType, entityId, entityName = '' } = gallery
  const { profileUrl, referenceUrl, showProfileOption = true, isLoading = false } = gallery
  const copy = useStudioCopy()
  // Starts as the shared default object itself, not a copy. The menu's visibility below compares
  // by identity, and clearing the filters puts the same object back.
  const [filters, setFilters] = useState(DEFAULT_MEDIA_GALLERY_FILTERS)
  const list = useGalleryList({ entityType, entityId, mediaType }, filters)
  const uploads = useGalleryUploads(mediaType, gallery.onUploadFiles)
  const viewer = useGalleryViewer(list)
  // Keeps the asset as it was when its details were asked for, so the panel has a summary to start
  // with. Setting it to undefined closes the panel.
  const [detailed, setDetailed] = useState<MediaAsset>()
  const tools = useOpenTools()
  // Gives a function that asks and the dialog it needs. The dialog must be rendered below, or no
  // one could answer the question.
  const { askToDelete, deletionDialog } = useAskedDeletion(
    (url, kind) => deleteMedium(gallery, url, kind),
    gallery,
  )
  // Stays undefined without a library, which removes the entry from the toolbar and the browse
  // action from the content. Note that tools.open returns a function, which is called right away.
  const openLibrary = hasLibrary(gallery) ? () => tools.open('library')() : undefined
  // Also decides whether the toolbar offers editing and upscaling, which need their own action
  // besides.
  const showGenerateButton = canGenerate(gallery)
  const context = useGalleryContext(gallery)

  const isImage = mediaType === 'image'
  // A function, so that an action reads the URLs when it runs. They follow the order of the list,
  // which keeps them in step with the index given to onPreview.
  const shownUrls = () => list.assets.map(({ canonical_url }) => canonical_url)
  const actions = useGalleryActions(gallery, {
    // Pictures open in this gallery's own viewer. Clips and sounds are left to the caller, and
    // nothing happens if it gave no onPreview.
    preview: (asset, index) =>
      isImage ? viewer.open(asset) : gallery.onPreview?.(asset.canonical_url, index, shownUrls()),
    showDetails: setDetailed,
    // The tile doesn't wait for the answer, so the promise is dropped explicitly.
    delete: ({ canonical_url }) => void askToDelete(canonical_url, mediaType),
    shownUrls,
    tools,
  })

  // Either the caller is still loading the entity or the list is still loading its media.
  const isListLoading = isLoading || list.isLoading
  const isFiltered = hasActiveGalleryFilters(filters)
  // Sounds are worth filtering from four on, pictures and clips from one. Three sounds show no
  // menu unless a filter is active or a changed one is loading.
  const isWorthFiltering = list.assets.length >= (mediaType === 'audio' ? 4 : 1)
  // For the content, an undefined profileUrl means that the option isn't offered, while an empty
  // string means it is offered but nothing is set; referenceUrl follows the same rule, depending
  // on setReference. A dialog reports a kind that deletedKinds translates, with the gallery's own
  // medium as fallback. The viewer is drawn for pictures only, although its hook runs for each
  // medium.
  return (
    <section
      {...uploads.dropProps}
      aria-label={copy(mediumTexts[mediaType].plural)}
      className="relative flex min-h-[60vh] flex-col gap-4"
    >
      <TabHead className="mb-2 flex-wrap gap-2">
        <MediaGalleryToolbar
          mediaType={mediaType}
          isUploading={gallery.isUploading || uploads.uploadCount > 0}
          generateButton={
            showGenerateButton && (
              <GalleryGenerateButton
                {...gallery}
                context={context}
                onDeleteGenerated={(url) => askToDelete(url, mediaType)}
              />
            )
          }
          onOpenMediaLibrary={openLibrary}
          onOpenEdit={showGenerateButton && actions.edit ? () => tools.open('edit')() : undefined}
          onOpenUpscale={showGenerateButton && actions.upscale ? () => tools.open('upscale')() : undefined}
          triggerFileSelect={uploads.triggerFileSelect}
          inputProps={uploads.inputProps}
          onExtractFrame={gallery.onExtractFrame}
          onExtractAudio={gallery.onExtractAudio}
        />
        <MediaGalleryFilterMenu
          filters={filters}
          onFiltersChange={setFilters}
          // While a chosen filter's media load, its menu stays open.
          visible={
            isFiltered || isWorthFiltering || (isListLoading && filters !== DEFAULT_MEDIA_GALLERY_FILTERS)
          }
          availableTags={list.availableTags}
        />
      </TabHead>
      <GalleryContent
        {...gallery}
        list={list}
        isLoading={isListLoading}
        isNewestFirst={filters.sort === 'newest'}
        onClearFilters={isFiltered ? () => setFilters(DEFAULT_MEDIA_GALLERY_FILTERS) : undefined}
        uploadCount={uploads.uploadCount}
        showGenerateButton={showGenerateButton}
        onChooseFiles={uploads.triggerFileSelect}
        onBrowse={openLibrary}
        profileUrl={showProfileOption ? (profileUrl ?? '') : undefined}
        referenceUrl={actions.setReference && (referenceUrl ?? '')}
        actions={actions}
      />
      <FileDropOverlay
        active={uploads.isDragActive}
        title={copy(mediumTexts[mediaType].drop)}
        hint={copy('Multiple files supported')}
      />
      <GalleryDialogs
        gallery={gallery}
        tools={tools}
        shownUrls={shownUrls()}
        onDeleteGenerated={(url, kind) => askToDelete(url, deletedKinds.get(kind) ?? mediaType)}
      />
      {deletionDialog}
      {isImage && (
        <GalleryViewer
          viewer={viewer}
          shownUrls={shownUrls()}
          title={entityName}
          actions={actions}
          isProfile={isFileAt(profileUrl)(viewer.shown)}
          isReference={isFileAt(referenceUrl)(viewer.shown)}
        />
      )}
      <MediaAssetDetailsPanel
        mediaId={detailed?.id}
        initialSummary={detailed}
        onClose={() => setDetailed(undefined)}
      />
    </section>
  )
}
