import type { ReactNode } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { StudioButton } from './studio-button'
import { WorkspaceNotice } from './workspace-notice'

interface ConflictNoticeProps {
  onTakeStored: () => unknown
  /** None where these edits can't be stored any more. */
  onKeepOwn?: () => unknown
  disabled?: boolean
  className?: string
  /** Tells what was changed. */
  children: ReactNode
}

/** Somebody else has changed the same thing. Nothing is saved until the person chooses whose edits stay. */
export function ConflictNotice({
  onTakeStored,
  onKeepOwn,
  disabled,
  className,
  children,
}: ConflictNoticeProps) {
  const copy = useStudioCopy()
  return (
    <WorkspaceNotice
      isAlert
      className={className}
      choices={
        <>
          <StudioButton size="sm" disabled={disabled} onClick={() => void onTakeStored()}>
            {copy('Load latest (discard my edits)')}
          </StudioButton>
          {onKeepOwn && (
            <StudioButton size="sm" disabled={disabled} onClick={() => void onKeepOwn()}>
              {copy('Keep my edits and save over it')}
            </StudioButton>
          )}
        </>
      }
    >
      {children}
    </WorkspaceNotice>
  )
}
