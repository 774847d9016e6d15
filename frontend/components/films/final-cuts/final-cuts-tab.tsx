/*
 * Shows a movie's finished films and owns every dialog that can open over them. The query result
 * goes through the preview hook first, and the measured films it returns feed both the cards and
 * the sharing hook. Each card only reports what was asked for; the tab then remembers the film
 * concerned in its own state, and that state decides which panel or dialog is rendered. Uploads
 * from the header and from the empty state share one hidden file input. Failed uploads and
 * deletions end as toasts.
 */
import { type RefObject, useEffect, useEffectEvent, useState } from 'react'
import type { MediaGalleryProps } from '@/frontend/components/library/gallery/gallery-props'
import { MediaGalleryPlaceholderTile } from '@/frontend/components/media/tiles/gallery-tiles'
import { useMediaDownload } from '@/frontend/components/media/tiles/use-media-download'
import { ConfirmationModal } from '@/frontend/components/ui/confirmation-dialog'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { toast } from '@/frontend/components/ui/toast'
import { untilStored } from '@/frontend/lib/autosave/unsaved-work'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { type FinalCut, useDeleteFinalCut, useFinalCuts } from '@/frontend/lib/films/cuts/use-final-cuts'
import { useLanguage, useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { useFileUpload } from '@/frontend/lib/media/use-file-upload'
import { useSearchParams } from '@/frontend/lib/navigation/navigation'
import { FinalCutCard } from './final-cut-card'
import { finalCutFileName, finalCutName } from './final-cut-names'
import { FinalCutPreviewModal } from './final-cut-preview-modal'
import { FinalCutsEmptyState } from './final-cuts-empty-state'
import { FinalCutsHeader } from './final-cuts-header'
import { ReadFinalCuts } from './read-final-cuts'
import { ShareStatusLine } from './share-status-line'
import { useFinalCutPreviews } from './use-final-cut-previews'
import { useFinalCutSharing } from './use-final-cut-sharing'
import { useNewFinalCuts } from './use-new-final-cuts'

/**
 * The import sits inside a function, so loading this tab does not load the dialogs with it. The
 * same holds for the two screens below, each of which is rendered only once something asks for it.
 */
const SharingDialogs = lazyScreen(() => import('./sharing-dialogs'), 'SharingDialogs', '')
const SaveMediaModal = lazyScreen(
  () => import('@/frontend/components/library/gallery/save-media-modal'),
  'SaveMediaModal',
  '',
)
const FinalCutLineagePanel = lazyScreen(() => import('./final-cut-lineage-panel'), 'FinalCutLineagePanel', '')

interface FinalCutsTabProps {
  universeId: string
  projectId: string
  /** Empty while the universe loads. */
  universeName: string
  /** Files a film in another gallery. It rejects when that fails, so that no dialog takes it for done. */
  onSaveToEntity?: MediaGalleryProps['onSaveToEntity']
  /** The film whose form the address has opened already. The page keeps it, or it would open on every return. */
  openedShareRef: RefObject<string | null>
}

/** TikTok’s side is whole, and waits for accounts that can be connected. */
const showTiktok: boolean = false

/**
 * One shared array for the time without data. A literal [] as the default would be a new array on
 * each render, and the hooks that receive the films would see a change every time.
 */
const none: FinalCut[] = []

/** The finished films of a movie. */
export function FinalCutsTab({
  universeId,
  projectId,
  universeName,
  onSaveToEntity,
  openedShareRef,
}: FinalCutsTabProps) {
  const copy = useStudioCopy()
  const { language } = useLanguage()
  const query = useFinalCuts(universeId, projectId, true, 'movie')
  // Until the first read succeeds, finalCuts is the empty list, so the code below needs no check
  // for missing data. Whether that means loading, failure or truly no films is told apart by
  // ReadFinalCuts, which gets the whole query.
  const { data: finalCuts = none, refetch } = query
  const previews = useFinalCutPreviews(finalCuts)
  // Has to follow the preview hook, since it works on the measured films and not on the raw query
  // result.
  const sharing = useFinalCutSharing({ universeId, projectId }, previews.measuredFinalCuts)
  const { isUploading, upload, keepGenerated } = useNewFinalCuts({ universeId, projectId }, finalCuts)
  const { downloadFile } = useMediaDownload()
  // The variables are those of the latest deletion. A card compares its id with them only while
  // isPending holds, because before the first deletion there are none to read.
  const { mutateAsync: deleteFinalCut, variables: deletion, isPending } = useDeleteFinalCut('movie')
  // The film the confirmation asks about; undefined keeps that dialog closed. The films for the
  // lineage panel and the save dialog are kept in the same way, but those two are mounted only
  // while a film is set.
  const [deleting, setDeleting] = useState<FinalCut>()
  // The dialogs stay from their first opening on, so that they can move out.
  const [hasShared, setHasShared] = useState(false)
  // Setting state during render makes React render again at once, before anything is painted. The
  // check on hasShared stops this from looping, and nothing sets it back to false.
  if (sharing.shown && !hasShared) setHasShared(true)
  const [explained, setExplained] = useState<FinalCut>()
  const [saving, setSaving] = useState<FinalCut>()

  const shareCut = useSearchParams().get('shareCut')
  // Undefined without a shareCut in the address, while the films are still loading, or when no
  // film has that id. The form therefore opens on the later render in which the film first
  // appears.
  const wanted = finalCuts.find(({ id }) => id === shareCut)
  // An effect event reads the latest film and sharing state when called, so sharing need not be a
  // dependency of the effect below and its changes do not run that effect again.
  const openWanted = useEffectEvent(() => wanted && sharing.open(wanted, 'youtube'))
  useEffect(() => {
    // A new read can bring a new object for the same film and run this effect again. Comparing ids
    // in the ref keeps a form that was closed from opening once more.
    if (!wanted || openedShareRef.current === wanted.id) return
    // Noted before opening, so that a further run of the effect finds the id already there. The
    // ref belongs to the page and so outlives this tab.
    openedShareRef.current = wanted.id
    openWanted()
  }, [wanted, openedShareRef])

  useEffect(() => {
    // An export may have finished meanwhile.
    const readAgain = () => void (document.hidden || refetch())
    document.addEventListener('visibilitychange', readAgain)
    return () => document.removeEventListener('visibilitychange', readAgain)
  }, [refetch])

  const chooser = useFileUpload({
    accept: 'video/*',
    // The catch turns a failed upload into a toast, so the promise handed back to the chooser is
    // fulfilled in that case too.
    onFileSelect: (file) =>
      untilStored(upload(file)).catch((failure: unknown) => {
        console.error('Error uploading file:', failure)
        toast.error(copy(humanizeError(failure, text('Failed to upload file'))))
      }),
  })
  // Fulfils even when the deletion fails, since the error is handled here. The confirmation dialog
  // gets this promise from onConfirm and so never receives a rejection from it.
  const remove = ({ id: finalCutId }: FinalCut) =>
    deleteFinalCut({ universeId, projectId, finalCutId }).catch((failure: unknown) => {
      console.error('Error deleting final cut:', failure)
      toast.error(copy('Failed to delete final cut'))
    })
  return (
    <>
      <input {...chooser.inputProps} />
      {sharing.status && <ShareStatusLine status={sharing.status} onDismiss={sharing.clearStatus} />}
      <ReadFinalCuts
        query={query}
        header={
          <FinalCutsHeader
            universeId={universeId}
            projectId={projectId}
            count={finalCuts.length}
            isUploading={isUploading}
            onUpload={chooser.triggerFileSelect}
            onGenerated={keepGenerated}
          />
        }
        empty={<FinalCutsEmptyState isUploading={isUploading} onUpload={chooser.triggerFileSelect} />}
      >
        {previews.measuredFinalCuts.map((finalCut) => (
          <FinalCutCard
            key={finalCut.id}
            finalCut={finalCut}
            metadata={previews.metadataOf(finalCut)}
            isDeleting={isPending && deletion.finalCutId === finalCut.id}
            onPreview={() => previews.openPreview(finalCut)}
            onDownload={() => void downloadFile(finalCut.file_url, finalCutFileName(finalCut))}
            platforms={showTiktok ? ['youtube', 'tiktok'] : ['youtube']}
            isSharing={(platform) => sharing.isSharing(finalCut, platform)}
            onShare={(platform) => sharing.open(finalCut, platform)}
            onSave={onSaveToEntity && (() => setSaving(finalCut))}
            onShowLineage={() => setExplained(finalCut)}
            onDelete={() => setDeleting(finalCut)}
          />
        ))}
        {isUploading && <MediaGalleryPlaceholderTile mediaType="video" text={copy('Uploading video…')} />}
      </ReadFinalCuts>
      {/* Without a film there is no list any more, and an open dialog would go with it. */}
      <FinalCutPreviewModal previews={previews} />
      {hasShared && (
        <SharingDialogs
          sharing={sharing}
          universeId={universeId}
          projectId={projectId}
          universeName={universeName}
        />
      )}
      {explained && (
        <FinalCutLineagePanel
          isOpen
          onClose={() => setExplained(undefined)}
          universeId={universeId}
          projectId={projectId}
          finalCutId={explained.id}
          finalCutName={copy(finalCutName(explained))}
          isExport={explained.original_cut_id !== ''}
          exportedAt={new Date(explained.created_at).toLocaleString(language)}
        />
      )}
      {saving && onSaveToEntity && (
        <SaveMediaModal
          isOpen
          onCloseAction={() => setSaving(undefined)}
          onSaveAction={onSaveToEntity}
          onSuccess={toast.success}
          imageUrl={saving.file_url}
          mediaName={copy(finalCutName(saving))}
          mediaType="video"
          universeId={universeId}
        />
      )}
      <ConfirmationModal
        isOpen={deleting !== undefined}
        onClose={() => setDeleting(undefined)}
        onConfirm={() => deleting && remove(deleting)}
        title={copy('Delete Final Cut')}
        description={
          <>
            {deleting && <strong className="block text-ink">{copy(finalCutName(deleting))}</strong>}
            {copy('Are you sure you want to delete this final cut? This action cannot be undone.')}
          </>
        }
        confirmText={copy('Delete Final Cut')}
        confirmingText={copy('Deleting...')}
      />
    </>
  )
}
