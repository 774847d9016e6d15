/*
 * Shown in place of the list when a movie has no finished films. It holds no state: the caller
 * passes in the upload state and the handler, so this button and the one in the header can start
 * the same file chooser.
 */
import { CirclePlay, Upload } from 'lucide-react'
import { EmptyStateMessage } from '@/frontend/components/ui/empty-state'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

export function FinalCutsEmptyState({
  isUploading,
  onUpload,
}: {
  /**
   * While true, the button is disabled and its icon and label change, so no second upload starts
   * from here.
   */
  isUploading: boolean
  onUpload: () => void
}) {
  const copy = useStudioCopy()
  return (
    <EmptyStateMessage
      icon={<CirclePlay aria-hidden />}
      title={copy('No final cuts yet')}
      hint={copy('Export a Cut from the editor, or upload a finished video.')}
      action={
        <StudioButton variant="primary" disabled={isUploading} onClick={onUpload}>
          {isUploading ? <Spinner size="sm" /> : <Upload aria-hidden />}
          {copy(isUploading ? 'Uploading…' : 'Upload video')}
        </StudioButton>
      }
      className="min-h-56"
    />
  )
}
