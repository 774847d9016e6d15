/*
 * Sends an instruction about a film's composition and shows what came of it. Without a review it
 * creates a proposal, with one it adjusts that proposal. The answer is keyed by the proposal, the
 * unsent text by the proposal or else the project. After a creation the new proposal is requested
 * for review, and an effect passes the unsent text on when the reviewed proposal changes.
 */
import { useQueryClient } from '@tanstack/react-query'
import { useEffect, useEffectEvent, useRef } from 'react'
import { useStateOf } from '@/frontend/components/ui/use-state-of'
import { flushOpenWork } from '@/frontend/lib/autosave/unsaved-work'
import type { CompositionProposal } from '@/frontend/lib/films/compositions/composition-proposal'
import { CompositionProposalError } from '@/frontend/lib/films/compositions/composition-request'
import {
  describeEditorialTarget,
  editorialTargetHint,
} from '@/frontend/lib/films/compositions/editorial-target'
import {
  compositionProposalErrorMessage,
  isOpenProposal,
} from '@/frontend/lib/films/compositions/proposal-actions'
import {
  proposalKeys,
  useCompositionProposals,
} from '@/frontend/lib/films/compositions/use-composition-proposals'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { suggestedForComposition, suggestedForProposal } from '@/frontend/lib/ravo/chat/proposal-suggestions'
import { passOnRequest, useUnsentRequest } from '@/frontend/lib/ravo/chat/unsent-requests'
import {
  type CompositionContext,
  type CompositionProposalReview,
  useRequestedProposal,
} from '@/frontend/lib/ravo/workspace-selection/workspace-selection'
import { ProposalRequest, type ProposalReply, ProposalSummary } from './proposal-request'

interface CompositionProposalComposerProps {
  context?: CompositionContext
  /** The proposal that is being looked at. Without one, a new one is asked for. */
  review?: CompositionProposalReview
}

/** Asks Ravo for a proposal for a film's composition, or has it adjusted. The composition stays as it is. */
export function CompositionProposalComposer(props: CompositionProposalComposerProps) {
  // A review goes before the context when both are given. Without either there is no universe or
  // project to work in, and nothing is drawn.
  const scope = props.review ?? props.context
  return scope && <OpenComposer {...props} scope={scope} />
}

function OpenComposer({
  context,
  review,
  scope: { universeId, projectId },
}: CompositionProposalComposerProps & { scope: CompositionContext | CompositionProposalReview }) {
  const copy = useStudioCopy()
  const { create, adjust } = useCompositionProposals({ universeId, projectId })
  const { request } = useRequestedProposal()
  const proposalId = review?.proposalId ?? ''
  const [answer, setAnswer] = useStateOf<{ reply?: ProposalReply; error?: string }>(proposalId, {})
  const { input, setInput } = useUnsentRequest(proposalId || projectId)
  const client = useQueryClient()
  // Looks only into the query cache and fetches nothing, so a proposal that is not cached counts
  // as undecided. Being an effect event, it needs no place among the effect's dependencies.
  const isDecided = useEffectEvent((id: string) => {
    const known = client.getQueryData<CompositionProposal>(
      proposalKeys.proposal({ universeId, projectId }, id),
    )
    return known !== undefined && !isOpenProposal(known)
  })
  // `id` is the proposal of the last effect run, `made` the one created here since then. Nothing
  // drawn depends on them, so a ref will do.
  const last = useRef({ id: proposalId, made: '' })
  // Say `p1` is created in project `f1`. Once `p1` comes in as the reviewed proposal, it equals
  // `made`, and the unsent request passes from `f1` to `p1`. Opening a proposal that was not just
  // made here passes nothing on. When the review closes and the cache knows `p1` as decided, the
  // request passes back to `f1`; if `p1` is still open, it stays there.
  useEffect(() => {
    const { id, made } = last.current
    // Clearing `made` at each run makes the passing on happen once: opening the same proposal
    // again later does not repeat it.
    last.current = { id: proposalId, made: '' }
    if (proposalId && proposalId === made) passOnRequest(projectId, proposalId)
    if (id && !proposalId && isDecided(id)) passOnRequest(id, projectId)
  }, [projectId, proposalId])
  const target = describeEditorialTarget({
    surface: context?.surface ?? 'composition',
    compositionName: context?.compositionName,
    proposalRevision: review?.revisionNumber,
    linked: context?.cutLinked,
  })
  // The label holds several parts joined by ` · `. Each part is looked up on its own, as the
  // joined text would be a different key.
  const place = review
    ? copy('Composition proposal v{0}', review.revisionNumber)
    : target.label
        .split(' · ')
        .map((part) => copy(part))
        .join(' · ')
  const heading = `Ravo · ${place}`

  // Resolves to true once there is a reply, even one without a proposal, and to false after a
  // failure, whose message is then shown as the error.
  async function send(instruction: string): Promise<boolean> {
    setAnswer(() => ({}))
    try {
      // Has to come before the request, so that the proposal is asked for after open work has been
      // flushed. If flushing throws, no request goes out and the error is shown.
      await flushOpenWork()
      const { proposal, message } = review
        ? await adjust.mutateAsync({
            proposalId: review.proposalId,
            instruction,
            context: { selected_node_ids: review.selectedNodeIds },
          })
        : await create.mutateAsync({ instruction, context: selectionIn(context) })
      // An answer without a proposal is a reply and not an error: its message is shown, or a
      // general sentence if it has none.
      if (!proposal) {
        const said = message || text('Ravo could not turn that into a change.')
        setAnswer(() => ({ reply: { instruction, heading, text: copy(said) } }))
        return true
      }
      const { revision_number: version, summary = '' } = proposal.revision
      // A new proposal's summary lands inside a sentence, so one full stop at its end is cut:
      // `Shorter opening.` becomes `Proposal v1 is ready: Shorter opening. Review it…`, without a
      // doubled stop.
      const said = review
        ? copy(
            'Proposal v{0} is ready. Review the changes in the Composition before accepting it. Your composition has not changed.',
            version,
          )
        : copy(
            'Proposal v{0} is ready: {1}. Review it in the Composition — your edit and your timeline have not changed.',
            version,
            copy(summary).replace(/\.$/, ''),
          )
      setAnswer(() => ({ reply: { instruction, heading, text: said } }))
      // Only a new proposal has to be opened; an adjusted one is already under review. `made` is
      // set before the request, because the effect compares it with the id that comes in.
      if (!review) {
        last.current.made = proposal.proposal.id
        request(proposal.proposal.id)
      }
      return true
    } catch (failure) {
      const code = failure instanceof CompositionProposalError ? failure.code : undefined
      const said = failure instanceof Error ? failure.message : undefined
      setAnswer(() => ({ error: copy(compositionProposalErrorMessage(code, said)) }))
      return false
    }
  }

  // Nodes and cut clips count together: two nodes and three clips give `5 selected`. With zero the
  // headline falls through to `The whole edit`.
  const selected = (context?.selectedNodeIds.length ?? 0) + (context?.cutClipIds?.length ?? 0)
  const headline = review
    ? copy(review.summary || text('This proposal'))
    : (selected > 0 && copy('{0} selected', selected)) || copy('The whole edit')
  const isBusy = create.isPending || adjust.isPending
  const busyText = review ? text('Creating a new proposal revision…') : text('Making a proposal…')

  return (
    <ProposalRequest
      label={copy('Ravo {0}', place)}
      mode={copy(review ? 'Proposal mode' : 'Film composition')}
      suggestions={review ? suggestedForProposal : suggestedForComposition}
      {...answer}
      field={{
        label: copy(review ? 'Adjust this proposal with Ravo' : 'Ask Ravo for an editorial change'),
        placeholder: copy(review ? 'Adjust this proposal…' : 'Ask Ravo to change the edit…'),
        send: copy(review ? 'Send proposal adjustment' : 'Ask Ravo for a proposal'),
      }}
      input={input}
      onInput={setInput}
      busyText={isBusy ? copy(busyText) : undefined}
      onSend={send}
    >
      <ProposalSummary
        eyebrow={copy(review ? 'Refining a proposal' : 'Editorial proposal')}
        headline={headline}
      >
        <p>{copy(editorialTargetHint(target))}</p>
      </ProposalSummary>
    </ProposalRequest>
  )
}

/**
 * Without a context the node ids are an empty list and the other fields undefined, so a request
 * can be made with nothing selected.
 */
const selectionIn = (context: CompositionContext | undefined) => ({
  selected_node_ids: context?.selectedNodeIds ?? [],
  selected_relation_id: context?.selectedRelationId,
  selected_group_id: context?.selectedGroupId,
  cut_id: context?.cutId,
  cut_clip_ids: context?.cutClipIds,
})
