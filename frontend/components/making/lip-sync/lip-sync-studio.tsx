/*
 * Puts the lip sync workspace into a modal window with a title, a short instruction and a close
 * button. isOpen goes to the shell alone; the remaining props pass through to LipSyncWorkspace
 * unchanged.
 */
import { AudioLines } from 'lucide-react'
import { CloseButton } from '@/frontend/components/ui/close-button'
import { menuZIndex } from '@/frontend/components/ui/layers'
import {
  StudioModalShell,
  studioModalHeaderClass,
  studioModalIconClass,
} from '@/frontend/components/ui/modal-shell'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { LipSyncWorkspace, type LipSyncWorkspaceProps } from './lip-sync-workspace'

/** Makes the people in a film speak given sounds. Every opening begins with an empty timeline. */
export function LipSyncStudio({ isOpen, ...workspace }: LipSyncWorkspaceProps & { isOpen: boolean }) {
  const copy = useStudioCopy()
  // Read out here but also left in workspace, since the shell, the close button and the workspace
  // all need the same function.
  const { onClose } = workspace
  // The workspace is keyed by the film's address. Another film therefore mounts a new workspace,
  // and the state of the old one, whose times belong to the old film, is dropped.
  return (
    <StudioModalShell
      isOpen={isOpen}
      onClose={onClose}
      panelZClass={menuZIndex.overlay}
      backdropZClass={menuZIndex.overlay}
      renderHeader={({ titleId }) => (
        <header className={studioModalHeaderClass}>
          <div className="flex min-w-0 items-center gap-3">
            <span className={studioModalIconClass}>
              <AudioLines aria-hidden />
            </span>
            <div className="min-w-0">
              <h2 id={titleId} className="truncate text-ui-15">
                {copy('Lip Sync Studio')}
              </h2>
              <p className="truncate text-ui-12 text-ink-2">
                {copy('Drag audio onto a face track to build the lip sync.')}
              </p>
            </div>
          </div>
          <CloseButton onClick={onClose} />
        </header>
      )}
    >
      <LipSyncWorkspace key={workspace.videoUrl} {...workspace} />
    </StudioModalShell>
  )
}
