import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { StudioButton } from './studio-button'
import { WorkspaceNotice } from './workspace-notice'

interface DeletedNoticeProps {
  /** Leads to where the record was listed: its own page is gone, too. */
  onLeave: () => void
  className?: string
}

/** What is open here was deleted on another device, or by Ravo. It can't be saved any more, only read and copied. */
export function DeletedNotice({ onLeave, className }: DeletedNoticeProps) {
  const copy = useStudioCopy()
  return (
    <WorkspaceNotice
      isAlert
      className={className}
      choices={
        <StudioButton size="sm" onClick={onLeave}>
          {copy('Leave')}
        </StudioButton>
      }
    >
      {copy('This was deleted elsewhere. Its words stay here until you leave.')}
    </WorkspaceNotice>
  )
}
