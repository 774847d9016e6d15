import { useState } from 'react'
import { isOpenProposal, proposalActionModel } from '@/frontend/lib/films/compositions/proposal-actions'
import {
  type CompositionScope,
  useCompositionProposal,
  useCompositionProposalPreview,
} from '@/frontend/lib/films/compositions/use-composition-proposals'
import { toggled } from '@/frontend/lib/values/toggled'
import { useProposalDecisions } from './use-proposal-decisions'

/** The version of a proposal that is being read and, of the newest, what applying it would do and the decision. */
export function useProposalReview(scope: CompositionScope, proposalId: string, selectedNodeIds: string[]) {
  const newest = useCompositionProposal(scope, proposalId)
  const newestNumber = newest.data?.revisions[0]?.revision_number ?? 0
  const [wanted, readVersion] = useState(0)
  const isNewest = wanted === 0 || wanted >= newestNumber
  const read = useCompositionProposal(scope, proposalId, isNewest ? 0 : wanted)

  const isOpen = isNewest && newest.data !== undefined && isOpenProposal(newest.data)
  const [ticked, setTicked] = useState<string[]>([])
  const removals = newest.data?.revision.changes.filter(({ removal }) => removal) ?? []
  const includedRemovals = ticked.filter((id) => removals.some((change) => change.op_id === id))
  const previewing = useCompositionProposalPreview(scope, proposalId, includedRemovals, isOpen)
  const preview = isOpen ? previewing.data : undefined
  // What stays in view until the new answer comes can't be applied.
  const applicable = previewing.isPlaceholderData
    ? preview && { ...preview, preview_hash: undefined }
    : preview

  const decisions = useProposalDecisions({
    scope,
    proposalId,
    previewHash: applicable?.preview_hash,
    includedRemovals,
    selectedNodeIds,
    onNewVersion: () => readVersion(0),
  })
  return {
    newest,
    newestNumber,
    read,
    isNewest,
    shownNumber: isNewest ? newestNumber : wanted,
    showVersion: (number: number) => readVersion(number === newestNumber ? 0 : number),
    isOpen,
    preview,
    previewFailure: isOpen && !preview ? previewing.error : null,
    retryPreview: () => void previewing.refetch(),
    impactedCutId: previewing.data?.cut_impact?.cut_id,
    includedRemovals,
    toggleRemoval: (id: string) => setTicked(toggled(ticked, id)),
    model: proposalActionModel(isNewest ? newest.data : undefined, applicable),
    decisions,
    isApplied: decisions.applied !== undefined || newest.data?.proposal.status === 'applied',
  }
}

export type ProposalReview = ReturnType<typeof useProposalReview>
