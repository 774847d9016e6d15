/*
 * Renders the toolbar above the finished films, with their number and two ways to add one:
 * generating a video or uploading a file. Uploading is only signalled through onUpload, while a
 * generated film comes back as an address through onGenerated. The state of both lives with the
 * caller.
 */
import { Upload } from 'lucide-react'
import { AiGenerateButton } from '@/frontend/components/making/ai-generate/ai-generate-button'
import { ActionClusterButton } from '@/frontend/components/ui/action-cluster'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioTabListToolbar } from '@/frontend/components/ui/tab-toolbar'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

interface FinalCutsHeaderProps {
  universeId: string
  projectId: string
  /**
   * Picks the wording too: 1 gives "final cut", while 0 and 2 both give "final cuts".
   */
  count: number
  /**
   * Swaps the upload icon for a spinner and disables that button; the generate button is not
   * affected by it.
   */
  isUploading: boolean
  onUpload: () => void
  /** Receives the address of the film. */
  onGenerated: (url: string) => Promise<void>
}

export function FinalCutsHeader({
  universeId,
  projectId,
  count,
  isUploading,
  onUpload,
  onGenerated,
}: FinalCutsHeaderProps) {
  const copy = useStudioCopy()
  return (
    <StudioTabListToolbar
      title={copy('Final Cuts')}
      count={count}
      countLabel={copy(count === 1 ? 'final cut' : 'final cuts')}
      actions={
        <>
          <AiGenerateButton
            type="video"
            purpose="gallery"
            entityType="movie"
            entityId={projectId}
            universeId={universeId}
            projectId={projectId}
            context="AI-generated video for final cuts"
            clusterMode
            onGenerated={onGenerated}
          />
          <ActionClusterButton title={copy('Upload Video')} disabled={isUploading} onClick={onUpload}>
            {isUploading ? <Spinner size="xs" /> : <Upload aria-hidden />}
          </ActionClusterButton>
        </>
      }
    />
  )
}
