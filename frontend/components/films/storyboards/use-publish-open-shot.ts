/*
 * Publishes the open Shot and the actions for it to the assistant's side of the app. Both calls
 * run on every render and follow the same Shot, so the selection and the actions change together.
 * Without a Shot, the selection is undefined and the list of actions is empty.
 */
import type { StoryboardAddress } from '@/frontend/lib/films/shots/direct-shot-addresses'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import { formatShotNumber } from '@/frontend/lib/films/shots/shot-labels'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { askRavoAction } from '@/frontend/lib/ravo/chat/ask-ravo'
import {
  usePublishWorkspaceActions,
  type WorkspaceAction,
} from '@/frontend/lib/ravo/workspace-selection/workspace-actions'
import { usePublishSelectedShot } from '@/frontend/lib/ravo/workspace-selection/workspace-selection'

interface OpenShot {
  storyboard: StoryboardAddress
  sceneId: string
  /**
   * While this is undefined, index is -1 and must not be used for a label.
   */
  shot: Shot | undefined
  /** Its place in the sequence, from 0. */
  index: number
  onShowDetails: () => void
  planAction: WorkspaceAction
}

/** Tells Ravo which Shot is open, and offers what can be done with it. */
export function usePublishOpenShot({ storyboard, shot, index, ...props }: OpenShot) {
  const copy = useStudioCopy()
  // The label counts by the formatted index and falls back to "Untitled" for a Shot without a
  // name. The selected take is the first approved one among the media, or undefined when none is
  // approved.
  usePublishSelectedShot(
    shot && {
      workspace: 'direct',
      shotId: shot.id,
      shotLabel: `${formatShotNumber(index)} · ${shot.label || 'Untitled'}`,
      sceneId: props.sceneId,
      storyboardId: storyboard.storyboardId,
      selectedTakeId: shot.media?.find(({ status }) => status === 'approved')?.id,
      universeId: storyboard.universeId,
      projectId: storyboard.projectId,
    },
  )
  // The empty list matters, as actions for a Shot that is no longer open would otherwise remain on
  // offer. A Shot without a label at index 0 is described as "Shot 1".
  usePublishWorkspaceActions(
    shot
      ? [
          askRavoAction(
            'Help me direct this Shot. Inspect its purpose and cinematic intent, then propose reviewable changes.',
            {
              id: 'shot.ask-ravo',
              label: copy('Ask Ravo about this Shot'),
              description: copy('Finish the shot with a reviewable directing proposal'),
            },
          ),
          askRavoAction('Preview a Slow Push for this Shot and explain what it changes. Do not apply it.', {
            id: 'shot.preview-slow-push',
            label: copy('Preview Slow Push'),
            description: copy('Use the canonical technique registry and preview only'),
          }),
          {
            id: 'shot.show-details',
            label: copy('Open Shot direction and settings'),
            category: 'Find',
            description: shot.label || copy('Shot {0}', index + 1),
            run: props.onShowDetails,
          },
          props.planAction,
        ]
      : [],
  )
}
