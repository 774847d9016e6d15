/*
 * Decides whether data of unknown shape can be shown as a proposal, an analysis or a cut plan, and
 * builds the cache key for a proposal's status. The guards test selected fields, not whole types.
 */
import { isRecord } from '@/frontend/lib/values/json-record'
import type { CutEditPlan, DirectingProposal, SequenceAnalysis } from './agent-records'

/**
 * The hash is part of the key, so a proposal that keeps its id but changes its hash gets an entry
 * of its own.
 */
export const ravoProposalStatusQueryKey = ({
  selected_context,
  proposal_id,
  proposal_hash,
}: DirectingProposal) => ['ravo-proposal-status', selected_context.shot_id, proposal_id, proposal_hash]

const isFilled = (value: unknown) => typeof value === 'string' && value !== ''

export function isDirectingProposal(value: unknown): value is DirectingProposal {
  // An empty `preview_hash` passes only together with a filled `route`; a missing one fails either
  // way.
  return (
    isRecord(value) &&
    value.schema === 'tembrel.directing-proposal/v1' &&
    isFilled(value.proposal_id) &&
    isFilled(value.proposal_hash) &&
    typeof value.preview_hash === 'string' &&
    (value.preview_hash !== '' || isFilled(value.route)) &&
    isRecord(value.selected_context) &&
    Array.isArray(value.candidate_changes) &&
    Array.isArray(value.actions)
  )
}

export function isSequenceAnalysis(value: unknown): value is SequenceAnalysis {
  // An empty list of findings passes, while a single finding that is not a string rejects the
  // whole analysis.
  return (
    isRecord(value) &&
    value.workspace === 'sequence' &&
    typeof value.headline === 'string' &&
    typeof value.storyboard_id === 'string' &&
    Array.isArray(value.findings) &&
    value.findings.every((finding) => typeof finding === 'string')
  )
}

export function isCutEditPlanPayload(value: unknown): value is CutEditPlan {
  // Both inner records must be checked before their fields are read below. Those names may be
  // empty strings, and the entries of `changes` are not looked at.
  if (!isRecord(value) || !isRecord(value.plan) || !isRecord(value.scope)) return false
  const { plan, scope } = value
  return (
    [plan.id, plan.preview_hash, scope.cutId, scope.universeId, scope.projectId].every(
      (name) => typeof name === 'string',
    ) && Array.isArray(plan.changes)
  )
}
