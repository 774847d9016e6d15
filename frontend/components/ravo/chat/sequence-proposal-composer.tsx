/*
 * Lets somebody question or revise a sequence proposal through the shared request form. `send`
 * either answers from the rationale at hand or posts the instruction, then moves to the new
 * revision number, shows the reply and refreshes the plans. Its boolean tells the form whether to
 * take the sent text out of the field. Errors are caught here and shown as text, so the form gets
 * `false` rather than a rejection.
 */
import { useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { useStateOf } from '@/frontend/components/ui/use-state-of'
import { flushOpenWork } from '@/frontend/lib/autosave/unsaved-work'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import {
  sequencePlanFetch,
  sequencePlansPath,
} from '@/frontend/lib/films/sequence-plans/sequence-plan-request'
import { refreshPlans } from '@/frontend/lib/films/sequence-plans/use-sequence-plan'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { suggestedForSequence } from '@/frontend/lib/ravo/chat/proposal-suggestions'
import { useUnsentRequest } from '@/frontend/lib/ravo/chat/unsent-requests'
import type { ProposalReview } from '@/frontend/lib/ravo/workspace-selection/workspace-selection'
import { isRecord } from '@/frontend/lib/values/json-record'
import { ProposalRequest, type ProposalReply, ProposalSummary } from './proposal-request'

/**
 * Only the start counts, which the form has trimmed: “Why this order?” matches, “Tell me why” and
 * “Explained” don't.
 */
const asksWhy = /^(why|explain|what made you)\b/i

/** Has Ravo revise the plan for a sequence that is being looked at. The Shots stay as they are. */
export function SequenceProposalComposer({ review }: { review: ProposalReview }) {
  const copy = useStudioCopy()
  const client = useQueryClient()
  const { proposalId, revisionNumber, selectedShotLabel, selectedPurpose, selectedRationale } = review
  // The key joins proposal and revision, so a new number for the same proposal makes a new key,
  // too.
  const [revision, setRevision] = useStateOf(`${proposalId} ${revisionNumber}`, revisionNumber)
  const [reply, setReply] = useState<ProposalReply>()
  const [error, setError] = useState<string>()
  const { input, setInput } = useUnsentRequest(proposalId)
  const [isBusy, setBusy] = useState(false)
  // The version is passed in, since `revision` still holds the old number in the render that sent
  // the request.
  const answer = (instruction: string, version: number, said: string) =>
    setReply({ instruction, heading: `Ravo · ${copy('Proposal v{0}', version)}`, text: said })

  async function send(instruction: string): Promise<boolean> {
    setError(undefined)
    // A question about the reason makes no request and no revision: the selected rationale is the
    // answer, or a general sentence when that is empty.
    if (asksWhy.test(instruction)) {
      const reason =
        selectedRationale ||
        copy(
          'This choice is part of the current plan. Select a Shot in Sequence to inspect its purpose and changes.',
        )
      answer(instruction, revision, reason)
      return true
    }
    // Sets `busyText`, which keeps the form from sending a second request meanwhile.
    setBusy(true)
    try {
      // Awaited before the request, within the `try`: if it rejects, nothing is posted and the
      // error is shown.
      await flushOpenWork()
      const made = await sequencePlanFetch<unknown>(
        `${sequencePlansPath(review)}/generate`,
        { method: 'POST', body: { proposal_id: proposalId, instruction: aboutShot(review, instruction) } },
        text('Ravo could not revise the plan. No Shots changed.'),
      )
      // The response is typed as unknown, so each level is checked before the number is read.
      // Without a number the count goes on by one: after v3 comes v4.
      const stored = isRecord(made) && isRecord(made.revision) ? made.revision.revision_number : undefined
      const next = typeof stored === 'number' ? stored : revision + 1
      setRevision(() => next)
      answer(
        instruction,
        next,
        copy(
          'Proposal v{0} is ready. Review the highlighted changes in Sequence before accepting it. Your canonical Shots have not changed.',
          next,
        ),
      )
      // The reply is already set by now, but the form stays busy until this is done.
      await refreshPlans(client, review.storyboardId, proposalId)
      return true
    } catch (failure) {
      setError(copy(humanizeError(failure, text('Ravo could not revise the plan.'))))
      // The form then leaves the text in the field for another try.
      return false
    } finally {
      setBusy(false)
    }
  }

  return (
    <ProposalRequest
      label={copy('Ravo proposal mode')}
      suggestions={suggestedForSequence}
      reply={reply}
      error={error}
      field={{
        label: copy('Refine this proposal with Ravo'),
        placeholder: copy('Ask Ravo to refine this proposal…'),
        send: copy('Send proposal adjustment'),
      }}
      input={input}
      onInput={setInput}
      busyText={isBusy ? copy('Creating a new proposal revision…') : undefined}
      onSend={send}
    >
      <ProposalSummary
        eyebrow={copy('Refining a proposal')}
        headline={copy('Sequence proposal v{0}', revision)}
      >
        <p>
          {selectedShotLabel || copy('Entire Sequence')}{' '}
          {copy('· Changes stay in the plan until you apply them.')}
        </p>
        <p className="text-ink">{selectedPurpose || copy('Shape the whole sequence')}</p>
        {selectedRationale && <p>{selectedRationale}</p>}
      </ProposalSummary>
    </ProposalRequest>
  )
}

/** “This Shot” means the one that is looked at. */
function aboutShot(review: ProposalReview, instruction: string): string {
  const { selectedShotId, selectedShotLabel, selectedPurpose } = review
  // Without a selected Shot the request is about the whole sequence and goes out as written.
  // Otherwise the Shot's label, id and purpose are put before it, while the reply still quotes the
  // bare instruction.
  if (!selectedShotId) return instruction
  return `Selected proposed ${selectedShotLabel} (proposal_shot_id ${selectedShotId}); current proposed purpose: ${selectedPurpose}. Refine that Shot when the request says “this Shot”. Creator request: ${instruction}`
}
