/*
 * Puts the workspace of a place or a scene in a modal shell and shares its work through a context.
 * `usePlaceSetWorkspace` runs here, above all that is drawn, so the chosen room and the set on the
 * stage outlast a closed modal. The body is drawn from that state, and the price dialog reads the
 * same work from the provider, which is why it must lie inside it.
 */
import { Box } from 'lucide-react'
import { StudioModalShell } from '@/frontend/components/ui/modal-shell'
import { WorkflowGuidePopover } from '@/frontend/components/ui/workflow-guide'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { LeaveQuestion } from './leave-question'
import type { PlaceSetWorkspaceProps } from './place-set-workspace-props'
import { SetPriceDialog } from './set-price-dialog'
import { SetWorkProvider } from './set-work'
import { usePlaceSetWorkspace } from './use-place-set-workspace'
import { WorkspaceBody } from './workspace-body'
import { WorkspaceFooter } from './workspace-footer'

/** Where people build the set of a place or a scene, and come back to it. */
export function PlaceSetWorkspace(props: PlaceSetWorkspaceProps) {
  const copy = useStudioCopy()
  const workspace = usePlaceSetWorkspace(props)
  // `opening` rises when the workspace opens again. As the key of the body it makes React throw
  // away the state held below, while what this hook keeps stays.
  const { work, leaving, isInitialSplat, opening, close } = workspace
  const { isOpen, scope, entityName, assetLabel } = props
  return (
    <SetWorkProvider value={work}>
      <StudioModalShell
        isOpen={isOpen}
        onClose={close}
        title={copy(scope.entity_type === 'place' ? 'Scene workspace' : 'Build a set')}
        eyebrow={[entityName, isInitialSplat && assetLabel].filter(Boolean).join(' · ')}
        icon={<Box aria-hidden />}
        headerExtras={<WorkflowGuidePopover kind="room" />}
        footer={<WorkspaceFooter isSaving={leaving.isSaving} />}
      >
        {/* Whatever was discarded is gone when it opens again. */}
        <WorkspaceBody key={opening} workspace={workspace} {...props} />
      </StudioModalShell>
      {isOpen && <SetPriceDialog />}
      {isOpen && <LeaveQuestion asked={leaving.asked} isOnlyLayout={!leaving.unsaved.stage} />}
    </SetWorkProvider>
  )
}
