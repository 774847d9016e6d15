/*
 * Shows the 3D entries of an entity as cards and ties together making, uploading, importing,
 * viewing and deleting them. The entries come in as props and aren't changed here: whatever adds
 * or removes one calls `onRefresh`, and the new list arrives from the page. Only what is open is
 * kept here, apart from the state of the dialog for making, which is persisted. A place differs
 * from other entities throughout: it builds sets from splats, while the others generate models.
 */
import { useIsMutating } from '@tanstack/react-query'
import { useEffect, useState } from 'react'
import { deletedKinds, deleteMedium } from '@/frontend/components/library/gallery/delete-medium'
import { MediaGalleryFilterMenu } from '@/frontend/components/library/gallery/media-gallery-filter-menu'
import { usePersistedAiModalState } from '@/frontend/components/making/ai-generate/persisted-modal-state'
import { useStandInFocus } from '@/frontend/components/making/ai-generate/use-stand-in-focus'
import { MediaAssetDetailsPanel } from '@/frontend/components/media/details/media-asset-details-panel'
import { useAskedDeletion } from '@/frontend/components/media/tiles/delete-generated-media-dialog'
import { FileDropOverlay } from '@/frontend/components/media/tiles/file-drop-overlay'
import { useMediaDownload } from '@/frontend/components/media/tiles/use-media-download'
import { ThreeDViewerDialog } from '@/frontend/components/media/viewers/three-d-viewer-dialog'
import { TabHead } from '@/frontend/components/ui/tab-toolbar'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { model3DMaking } from '@/frontend/lib/making/generations/model-3d-request'
import { useGalleryWork } from '@/frontend/lib/making/generations/use-gallery-work'
import type { MediaSummary } from '@/frontend/lib/media/use-media-summaries'
import type { Gallery3dEntry } from '@/frontend/lib/records/entity-records'
import { useIsSetUnderWay } from '@/frontend/lib/sets/building/use-set-jobs'
import { useStoredLayout } from '@/frontend/lib/sets/building/use-shown-set'
import type { ConnectedKind } from '@/frontend/lib/worlds/relationships/connected-entities'
import { BuildSetControl } from './build-set-control'
import { Gallery3DCard } from './gallery-3d-card'
import { gallery3DFileName } from './gallery-3d-entries'
import { Gallery3DLibrary } from './gallery-3d-library'
import { Gallery3DPlaceholder } from './gallery-3d-placeholder'
import { Gallery3DToolbar } from './gallery-3d-toolbar'
import { Generate3DControl } from './generate-3d-control'
import { ImportWorldDialog } from './import-world-dialog'
import { use3DUploads } from './use-3d-uploads'
import { useQuiet } from './use-quiet'
import { useShownEntries } from './use-shown-entries'

interface Entity3DMediaGalleryProps {
  /**
   * With `place`, the toolbar builds sets and offers the import of worlds. With any other kind it
   * generates models, from the first gallery image at the start.
   */
  entityType: ConnectedKind
  entityId: string
  entityName: string
  universeId: string
  /** As stored. The first one is what a model is made of, unless a person chooses another. */
  galleryImages?: readonly string[]
  /**
   * All entries, also those that a filter or the archive hides. Only the shown ones become cards.
   */
  gallery3D: readonly Gallery3dEntry[]
  /** Has the page read its entity again. */
  onRefresh: () => Promise<unknown>
  /** The page's own way to delete; it takes the storage key of a file. */
  onDeleteMedia?: (key: string, kind: 'model_3d' | 'splat_3d') => Promise<unknown>
  /**
   * Keeps the controls for making off. An empty list doesn't have to mean that there are no
   * entries while this is true.
   */
  isLoading?: boolean
}

/** The 3D models and splats of an entity, and all that can be done with them. */
export function Entity3DMediaGallery({
  entityType,
  entityId,
  entityName,
  universeId,
  galleryImages = [],
  gallery3D,
  onRefresh,
  onDeleteMedia,
  isLoading = false,
}: Entity3DMediaGalleryProps) {
  const copy = useStudioCopy()
  // Names the entity for uploads, deletion, the library and the generating of models alike.
  const target = { entityType, entityId, universeId }
  // Only the id is kept, so that what is open follows the entry in the newest list.
  const [openedId, setOpenedId] = useState<string>()
  // Here the summary itself is kept, as the panel shows it from the start. A card without a
  // summary sets undefined, and the panel then has no medium.
  const [detailed, setDetailed] = useState<MediaSummary>()
  /** Undefined until it is first opened. */
  const [isLibraryOpen, setLibraryOpen] = useState<boolean>()
  // Plain false, unlike the library: for a place this dialog is rendered from the beginning, and
  // only closed.
  const [isImportOpen, setImportOpen] = useState(false)

  // What passes the filters, each with a name and a number for its label. When nothing passes, the
  // placeholder takes the place of the grid, and has to be told whether there are entries behind
  // it.
  const list = useShownEntries(gallery3D)
  // Deleted meanwhile, it isn't open any more.
  const opened = gallery3D.find(({ id }) => id === openedId)
  // Decides which control, which dialogs and which viewer are used below.
  const isPlace = entityType === 'place'
  // Other tabs can have the dialog open by itself.
  const dialog = usePersistedAiModalState({ type: 'image', modalScope: 'gallery_3d', entityType, entityId })
  // Taken out of `dialog`, so that the effect depends on these two and not on the whole object.
  const { isOpen: isDialogOpen, clearPersistedState } = dialog
  // Whoever leaves the page while a set is open doesn't want to find it open at each return.
  useEffect(() => {
    // Runs as soon as the dialog of a place opens. It clears what would be remembered, while the
    // dialog itself stays open.
    if (isPlace && isDialogOpen) clearPersistedState()
  }, [isPlace, isDialogOpen, clearPersistedState])
  // Goes to the head of the tab, which holds the button that opens the dialog.
  const header = useStandInFocus<HTMLDivElement>(dialog.isOpen)
  // Cards of splats rest until this is true. Cards of models rest only while the dialog or a splat
  // is open, so an opened model doesn't stop them.
  const isQuiet = useQuiet(dialog.isOpen || opened !== undefined)
  // A splat of a place opens among its sets. Everything else, such as a splat of another kind of
  // entity, goes to the viewer dialog, which gets no entry while a set is open. So the two never
  // show the same entry.
  const openedSet = isPlace && opened?.kind === 'splat' ? opened : undefined

  // Work that was ordered for this entity; a change in it has the page read the entity again.
  const ordered = useGalleryWork({ entityId, mediaType: 'model_3d', onChange: onRefresh })
  // The sum is taken before the comparison: one request that is being sent and no ordered work
  // give 1, which is making. Both are needed, since a request ends when the order is placed.
  const isMaking = useIsMutating({ mutationKey: model3DMaking(entityId) }) + ordered > 0
  // The type is fixed as `place` because hooks can't be called conditionally. For other entities
  // these two are called all the same.
  const place = { universe_id: universeId, entity_type: 'place' as const, entity_id: entityId }
  // Kept apart from `isMaking`: building a set marks the button as busy but leaves it on, and
  // doesn't hold up uploads.
  const isBuilding = useIsSetUnderWay(place)
  // Only the placeholder uses the layout, so the condition holds just for a place without any
  // entry, while the dialog is closed.
  const layout = useStoredLayout(place, isPlace && gallery3D.length === 0 && !dialog.isOpen)
  const uploads = use3DUploads(target, onRefresh, isLoading || isMaking)
  const { downloadFile } = useMediaDownload()
  // Asks first and deletes after. The page's own way to delete and its refresh are handed on, so
  // that the gallery doesn't keep a deleted entry.
  const { askToDelete, deletionDialog } = useAskedDeletion(
    (url, kind) =>
      deleteMedium({ ...target, onDeleteGallery3D: onDeleteMedia, onGallery3DRefresh: onRefresh }, url, kind),
    { entityId },
  )
  // Looks among the shown entries, where the names are numbered. A set that is open while a filter
  // hides its card gets an empty label.
  const labelOf = ({ id }: Gallery3dEntry) => {
    const named = list.shown.find(({ entry }) => entry.id === id)
    return named ? copy(named.name, named.number) : ''
  }
  // Not awaited. The file is named after the entity and the kind, not after the label on the card.
  const download = ({ url, kind }: Gallery3dEntry) =>
    void downloadFile(url, gallery3DFileName(entityName, kind))
  return (
    <section
      {...uploads.dropProps}
      aria-label={copy('3D')}
      className="relative flex min-h-[60vh] flex-col gap-4"
    >
      <TabHead ref={header} className="mb-2 flex-wrap gap-2">
        <Gallery3DToolbar
          generateControl={
            isPlace ? (
              <BuildSetControl
                placeId={entityId}
                placeName={entityName}
                universeId={universeId}
                set={
                  openedSet && {
                    url: openedSet.url,
                    label: labelOf(openedSet),
                    // Wrapped, so that it downloads the set that was open in this render.
                    download: () => download(openedSet),
                  }
                }
                isOpen={dialog.isOpen || openedSet !== undefined}
                onOpen={() => dialog.setIsOpen(true)}
                onClose={() => {
                  // Both have to go: the control counts as open through either, so with one left
                  // it would stay open.
                  dialog.setIsOpen(false)
                  setOpenedId(undefined)
                }}
                isBuilding={isBuilding}
                disabled={isLoading}
              />
            ) : (
              <Generate3DControl
                {...target}
                entityName={entityName}
                sourceImage={galleryImages[0]}
                isOpen={dialog.isOpen}
                onOpenChange={dialog.setIsOpen}
                isGenerating={isMaking}
                disabled={isLoading || isMaking}
                onModelGenerated={async () => {
                  // Waits for the new list and drops what the refresh gives.
                  await onRefresh()
                }}
                onDeleteGenerated={(url, kind) => {
                  // The dialog names kinds in its own way. One that has no counterpart here is
                  // left alone, and nobody is asked about it.
                  const type = deletedKinds.get(kind)
                  return type ? askToDelete(url, type) : undefined
                }}
              />
            )
          }
          isLoading={isLoading}
          isGenerating={isMaking}
          isUploading={uploads.isUploading}
          onUpload={uploads.triggerFileSelect}
          onBrowse={() => setLibraryOpen(true)}
          onImportWorld={isPlace ? () => setImportOpen(true) : undefined}
        />
        <input {...uploads.inputProps} />
        <MediaGalleryFilterMenu {...list.filterMenu} />
      </TabHead>
      {uploads.problems.length > 0 && (
        <p
          role="alert"
          className="rounded-control bg-fault/10 px-4 py-3 text-ui-13 whitespace-pre-line text-fault"
        >
          {uploads.problems.join('\n')}
        </p>
      )}
      {list.shown.length === 0 ? (
        <Gallery3DPlaceholder
          isFiltered={gallery3D.length > 0 && list.isFiltered}
          isArchived={gallery3D.length > 0 && !list.isFiltered}
          isLoading={isLoading}
          isUploading={uploads.isUploading}
          isGenerating={isMaking || isBuilding}
          buildsSets={isPlace}
          hasLayout={(layout.data?.version ?? 0) > 0}
          onClearFilters={list.clearFilters}
        />
      ) : (
        <div className="grid gap-x-3 gap-y-5 min-[420px]:grid-cols-2 min-[768px]:grid-cols-3 min-[1024px]:grid-cols-4 min-[1180px]:grid-cols-5 min-[1720px]:grid-cols-6">
          {list.shown.map(({ entry, name, number }) => (
            <Gallery3DCard
              key={entry.id}
              entry={entry}
              label={copy(name, number)}
              summary={list.summaryOf(entry)}
              isResting={entry.kind === 'splat' ? !isQuiet : dialog.isOpen || opened?.kind === 'splat'}
              onOpen={() => setOpenedId(entry.id)}
              onShowDetails={() => setDetailed(list.summaryOf(entry))}
              onDownload={() => download(entry)}
              onDelete={() => void askToDelete(entry.url, entry.kind === 'splat' ? 'splat_3d' : 'model_3d')}
            />
          ))}
        </div>
      )}
      <FileDropOverlay
        active={uploads.isDragActive}
        title={copy('Drop 3D files to upload')}
        hint={copy('.glb and .spz files supported')}
      />
      <ThreeDViewerDialog
        entry={openedSet ? undefined : opened}
        entityName={entityName}
        universeId={universeId}
        onClose={() => setOpenedId(undefined)}
        onDownload={() => opened && download(opened)}
      />
      <MediaAssetDetailsPanel
        mediaId={detailed?.id}
        initialSummary={detailed}
        onClose={() => setDetailed(undefined)}
      />
      {isLibraryOpen !== undefined && (
        <Gallery3DLibrary
          target={target}
          entityName={entityName}
          held={list.addresses}
          isOpen={isLibraryOpen}
          onClose={() => setLibraryOpen(false)}
          onRefresh={onRefresh}
        />
      )}
      {isPlace && (
        <ImportWorldDialog
          isOpen={isImportOpen}
          onClose={() => setImportOpen(false)}
          placeId={entityId}
          placeName={entityName}
          universeId={universeId}
          onImported={onRefresh}
        />
      )}
      {deletionDialog}
    </section>
  )
}
