/*
 * Lists the finished films of a movie, with ways to upload, preview, download, file, explain and
 * delete them. The films come from one query, pass through the previews, which add their metadata,
 * and are drawn as cards. For lineage, saving and deleting, a card only notes which film is meant,
 * and the matching dialog is rendered next to the list from that note. The list is read again when
 * the page comes back into view.
 */
import { useEffect, useState } from 'react'
import { MediaGalleryPlaceholderTile } from '@/frontend/components/media/gallery-tiles'
import { useMediaDownload } from '@/frontend/components/media/use-media-download'
import type { MediaGalleryProps } from '@/frontend/components/media-gallery/gallery-props'
import { ConfirmationModal } from '@/frontend/components/ui/confirmation-dialog'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { toast } from '@/frontend/components/ui/toast'
import { type FinalCut, useDeleteFinalCut, useFinalCuts } from '@/frontend/lib/cuts/use-final-cuts'
import { useLanguage, useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useFileUpload } from '@/frontend/lib/media/use-file-upload'
import { FinalCutCard } from './final-cut-card'
import { finalCutFileName, finalCutName } from './final-cut-names'
import { FinalCutPreviewModal } from './final-cut-preview-modal'
import { FinalCutsEmptyState } from './final-cuts-empty-state'
import { FinalCutsHeader } from './final-cuts-header'
import { ReadFinalCuts } from './read-final-cuts'
import { useFinalCutPreviews } from './use-final-cut-previews'
import { useNewFinalCuts } from './use-new-final-cuts'

const SaveMediaModal = lazyScreen(
  () => import('@/frontend/components/media-gallery/save-media-modal'),
  'SaveMediaModal',
  '',
)

/**
 * Rendered only while a film is being explained, so the list itself doesn't need its code.
 */
const FinalCutLineagePanel = lazyScreen(() => import('./final-cut-lineage-panel'), 'FinalCutLineagePanel', '')

interface FinalCutsTabProps {
  universeId: string
  projectId: string
  /** Empty while the universe loads. */
  universeName: string
  /** Files a film in another gallery. It rejects when that fails, so that no dialog takes it for done. */
  onSaveToEntity?: MediaGalleryProps['onSaveToEntity']
}

/**
 * One array for all renders. A new [] each time would look like a changed list to the hooks that
 * are given finalCuts.
 */
const none: FinalCut[] = []

/** The finished films of a movie. */
export function FinalCutsTab({ universeId, projectId, onSaveToEntity }: FinalCutsTabProps) {
  const copy = useStudioCopy()
  // The export date in the lineage panel is written in the studio's language, which may differ
  // from the browser's.
  const { language } = useLanguage()
  const query = useFinalCuts(universeId, projectId, true, 'movie')
  // The fallback stands in until there is data, so an empty list can also mean that nothing has
  // been read yet. ReadFinalCuts therefore gets the whole query and not just the films.
  const { data: finalCuts = none, refetch } = query
  const previews = useFinalCutPreviews(finalCuts)
  const { isUploading, upload, keepGenerated } = useNewFinalCuts({ universeId, projectId }, finalCuts)
  const { downloadFile } = useMediaDownload()
  // The variables name the film of the latest deletion. Together with isPending they mark just
  // that card as being deleted, and not the whole list.
  const { mutateAsync: deleteFinalCut, variables: deletion, isPending } = useDeleteFinalCut('movie')
  // The film that a deletion is being confirmed for; undefined means that no dialog is open. The
  // two states below work in the same way for their own dialogs.
  const [deleting, setDeleting] = useState<FinalCut>()
  const [explained, setExplained] = useState<FinalCut>()
  // Stays unset without onSaveToEntity, since the cards then get no onSave.
  const [saving, setSaving] = useState<FinalCut>()

  useEffect(() => {
    // An export may have finished meanwhile.
    const readAgain = () => void (document.hidden || refetch())
    // The event comes when the page is hidden, too; the check of document.hidden lets only the
    // return read again.
    document.addEventListener('visibilitychange', readAgain)
    // Needs the very function that was added. Otherwise a changed refetch would leave the old
    // listener behind, and each return would read more than once.
    return () => document.removeEventListener('visibilitychange', readAgain)
  }, [refetch])

  // One file input serves both upload buttons, the one in the header and the one shown when there
  // are no films.
  const chooser = useFileUpload({
    accept: 'video/*',
    // A failed upload ends here as a toast, so the promise handed to the chooser doesn't reject.
    onFileSelect: (file) =>
      upload(file).catch((failure: unknown) => {
        console.error('Error uploading file:', failure)
        toast.error(copy('Failed to upload file'))
      }),
  })
  // The confirmation dialog is given this promise. A failure is logged and told by toast here and
  // goes no further, so the promise is fulfilled in either case.
  const remove = ({ id: finalCutId }: FinalCut) =>
    deleteFinalCut({ universeId, projectId, finalCutId }).catch((failure: unknown) => {
      console.error('Error deleting final cut:', failure)
      toast.error(copy('Failed to delete final cut'))
    })
  return (
    <>
      <input {...chooser.inputProps} />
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
            onSave={onSaveToEntity && (() => setSaving(finalCut))}
            onShowLineage={() => setExplained(finalCut)}
            onDelete={() => setDeleting(finalCut)}
          />
        ))}
        {isUploading && <MediaGalleryPlaceholderTile mediaType="video" text={copy('Uploading video…')} />}
      </ReadFinalCuts>
      {/* Without a film there is no list any more, and an open dialog would go with it. */}
      <FinalCutPreviewModal previews={previews} />
      {explained && (
        <FinalCutLineagePanel
          isOpen
          onClose={() => setExplained(undefined)}
          universeId={universeId}
          projectId={projectId}
          finalCutId={explained.id}
          finalCutName={copy(finalCutName(explained))}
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
        itemName={deleting?.name}
        description={copy('Are you sure you want to delete this final cut? This action cannot be undone.')}
        confirmText={copy('Delete Final Cut')}
        confirmingText={copy('Deleting...')}
      />
    </>
  )
}
