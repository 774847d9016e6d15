/*
 * Switches the panel between the chat and a composer for proposals. The workspace hooks supply the
 * selection and the reviewed proposal, from which `usePanelMode` derives the mode and whether
 * there are tabs. While proposing is possible both parts stay mounted and the idle one is merely
 * hidden, so each keeps its state. The chat gets the page's context as reduced copies of the
 * selection.
 */
import { useEffect } from 'react'
import { useTalkWhileShown } from '@/frontend/components/ravo/voice/use-ravo-talk'
import { ActionCluster } from '@/frontend/components/ui/action-cluster'
import { StudioSegmentedControl } from '@/frontend/components/ui/segmented-control'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { RavoPanelContext } from '@/frontend/lib/ravo/chat/panel-context'
import { useWorkspaceActions } from '@/frontend/lib/ravo/workspace-selection/workspace-actions'
import {
  useCompositionContext,
  useCompositionProposalReview,
  useProposalReview,
  useSelectedShot,
} from '@/frontend/lib/ravo/workspace-selection/workspace-selection'
import { cn } from '@/frontend/lib/styling/cn'
import { AgentChatWidget } from './agent-chat-widget'
import { CompositionProposalComposer } from './composition-proposal-composer'
import { SequenceProposalComposer } from './sequence-proposal-composer'
import { usePanelMode } from './use-panel-mode'
import { useOpenRavoChat } from './use-ravo-chat'

const partClass = 'flex min-h-0 grow flex-col'

/** The chat, or the composer for changes of what is being looked at. What is written in one waits behind the other. */
export function PanelBody({ isOpen, context }: { isOpen: boolean; context: RavoPanelContext }) {
  const copy = useStudioCopy()
  const shot = useSelectedShot()
  const sequence = useProposalReview()
  const composition = useCompositionContext()
  const review = useCompositionProposalReview()
  // A sequence proposal goes before a composition proposal, in the same order as the composers are
  // chosen below, so the mode and the composer speak of the same one.
  const reviewedId = sequence?.proposalId ?? review?.proposalId
  const { mode, canPropose, hasTabs, choose } = usePanelMode(composition, reviewedId)
  const { preamble, subject, suggestions } = context

  // The mode counts as well as `isOpen`, because the chat stays mounted behind the proposal
  // composer and being mounted does not mean being shown.
  useTalkWhileShown(isOpen && mode === 'chat')
  const { actions } = useOpenRavoChat()
  // Each opening asks for the focus anew, while closing asks for nothing.
  useEffect(() => {
    if (isOpen) actions.focus()
  }, [isOpen, actions])

  return (
    <>
      {!sequence && <QuickActions />}
      {hasTabs && (
        <div className="shrink-0 px-3 pt-3 pb-1">
          <StudioSegmentedControl
            aria-label={copy('Ravo mode')}
            value={mode}
            options={[
              { value: 'propose', label: copy('Propose edits') },
              { value: 'chat', label: copy('Chat') },
            ]}
            onChange={choose}
          />
        </div>
      )}
      {canPropose && (
        <div className={cn(partClass, mode === 'chat' && 'hidden')}>
          {sequence ? (
            <SequenceProposalComposer key={sequence.proposalId} review={sequence} />
          ) : (
            <CompositionProposalComposer context={composition} review={review} />
          )}
        </div>
      )}
      <div inert={mode === 'propose'} className={cn(partClass, mode === 'propose' && 'hidden')}>
        <AgentChatWidget
          contextPreamble={preamble ? `Current context: ${preamble}` : undefined}
          focus={subject ? { subject, suggestions } : undefined}
          shotContext={shot && pick(shot, shotFields)}
          compositionContext={composition && pick(composition, compositionFields)}
        />
      </div>
    </>
  )
}

/**
 * The fields of a shot that go to the chat; a new field stays out until it is listed. `as const`
 * keeps the names literal, so `pick` can check them against the shot's own keys.
 */
const shotFields = [
  'workspace',
  'shotId',
  'sceneId',
  'storyboardId',
  'selectedTakeId',
  'universeId',
  'projectId',
] as const

/**
 * Leaves out `compositionName` and `cutLinked`, which only the proposal composer reads from the
 * context here.
 */
const compositionFields = [
  'surface',
  'universeId',
  'projectId',
  'compositionId',
  'selectedNodeIds',
  'selectedRelationId',
  'selectedGroupId',
  'cutId',
  'cutClipIds',
] as const

/**
 * Copies the listed fields into a new object: `{ shotId: 's1', title: 'Rain' }` with only `shotId`
 * listed gives `{ shotId: 's1' }`. A listed field that the record lacks is still there, as
 * undefined. The object is new at each call, so it cannot be compared by identity.
 */
const pick = <Shown extends object>(record: Shown, fields: readonly (keyof Shown)[]) =>
  Object.fromEntries(fields.map((field) => [field, record[field]]))

/** What the page offers to do at once. */
function QuickActions() {
  // Filtering comes before the cut to three, so that other categories take up no place: if the
  // last three of five actions are `Run`, all three are shown.
  const actions = useWorkspaceActions().filter(({ category }) => category === 'Run')
  return (
    <ActionCluster className="shrink-0 flex-wrap justify-start gap-1.5 border-b border-hairline p-3">
      {actions.slice(0, 3).map(({ id, label, description, run }) => (
        <Tooltip key={id} label={description ?? label}>
          <StudioButton size="sm" onClick={run}>
            {label}
          </StudioButton>
        </Tooltip>
      ))}
    </ActionCluster>
  )
}
