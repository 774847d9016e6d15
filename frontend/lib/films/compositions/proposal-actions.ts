/*
 * Turns the state of a proposal into what the screen offers: a status label and tone, the possible
 * actions, a banner, and the words for a failed request. proposalActionModel decides in a fixed
 * order: final statuses first, then a conflict with the composition, then accepting or applying.
 * The preview only enables or disables those last two actions. The remaining helpers sort
 * proposals into open and closed and tell whether one is outdated, from the same status and
 * staleness values.
 */
import { text } from '@/frontend/lib/language/text'
import type { StatusTone } from '@/frontend/lib/styling/tones'
import type {
  CompositionProposal,
  CompositionProposalPreview,
  ProposalStaleness,
  ProposalStatus,
} from './composition-proposal'

export type ProposalActionKind = 'compile' | 'regenerate' | 'dismiss' | 'apply' | 'accept'

export interface ProposalAction {
  kind: ProposalActionKind
  label: string
  disabled?: boolean
}

export interface ProposalActionModel {
  /**
   * Absent when there is nothing to do next, as for a dismissed proposal.
   */
  primary?: ProposalAction
  secondary: ProposalAction[]
  banner?: { tone: 'info' | 'warn'; text: string }
  /** Nothing further can be decided. */
  isClosed: boolean
}

/**
 * Typed by every ProposalStatus, so a new status doesn't compile until it has a label here and a
 * tone below.
 */
const statusLabels: Record<ProposalStatus, string> = {
  ready_for_review: text('Ready for review'),
  accepted: text('Accepted'),
  applied: text('Applied to Composition'),
  dismissed: text('Dismissed'),
}

export function proposalStatusLabel(status: ProposalStatus): string {
  return statusLabels[status]
}

const dismiss: ProposalAction = { kind: 'dismiss', label: text('Dismiss') }
const regenerate: ProposalAction = { kind: 'regenerate', label: text('Regenerate') }

export const proposalStatusTones: Record<ProposalStatus, StatusTone> = {
  ready_for_review: 'attention',
  accepted: 'ready',
  applied: 'ready',
  dismissed: 'neutral',
}

/** What a person can do with a proposal as it stands. */
export function proposalActionModel(
  proposal: Pick<CompositionProposal, 'proposal' | 'staleness'> | null | undefined,
  preview?: Pick<CompositionProposalPreview, 'can_apply' | 'preview_hash'> | null,
): ProposalActionModel {
  // Without a proposal nothing is offered, yet it doesn't count as closed, since no decision has
  // been made.
  if (!proposal) return { secondary: [], isClosed: false }
  const { status } = proposal.proposal
  if (status === 'dismissed') {
    return {
      secondary: [],
      banner: { tone: 'info', text: text('Dismissed. Nothing in your composition changed.') },
      isClosed: true,
    }
  }
  // Has to come before the staleness check: an applied proposal marked CONFLICT still offers
  // compiling, not a new version.
  if (status === 'applied') {
    return {
      primary: { kind: 'compile', label: text('Compile the composition') },
      secondary: [],
      banner: {
        tone: 'info',
        text: text(
          'Applied to the composition. Your timeline (Cut) has not changed — compile to see how it is affected, then review that update separately.',
        ),
      },
      isClosed: true,
    }
  }
  // Comes before the accepted case, so an accepted proposal in conflict can't be applied, even
  // with a preview that says it can. An empty message from the service gives way to the fixed
  // sentence.
  if (proposal.staleness?.rebase_disposition === 'CONFLICT') {
    return {
      primary: { kind: 'regenerate', label: text('New version from current composition') },
      secondary: [dismiss],
      banner: {
        tone: 'warn',
        text:
          proposal.staleness.message ||
          text('The composition changed while you were reviewing this proposal.'),
      },
      isClosed: false,
    }
  }
  // The two actions treat a missing preview differently. Accepting stays possible unless the
  // preview says can_apply is false. Applying needs both can_apply and a non-empty preview_hash,
  // so { can_apply: true } alone leaves it disabled.
  return {
    primary:
      status === 'accepted'
        ? {
            kind: 'apply',
            label: text('Apply to Composition'),
            disabled: !(preview?.can_apply && preview.preview_hash),
          }
        : { kind: 'accept', label: text('Accept this version'), disabled: preview?.can_apply === false },
    secondary: [regenerate, dismiss],
    banner: compatibleBanner(proposal.staleness),
    isClosed: false,
  }
}

function compatibleBanner(staleness: ProposalStaleness | null | undefined): ProposalActionModel['banner'] {
  // Missing staleness and every other disposition give no banner; CONFLICT has already returned
  // its own in proposalActionModel.
  if (staleness?.rebase_disposition !== 'COMPATIBLE') return undefined
  return {
    tone: 'info',
    text:
      staleness.message ||
      text(
        'The composition changed, but not in anything this proposal touches. Review the preview again before applying.',
      ),
  }
}

/** The review then has to be read again. */
export function isStaleProposalError(code: string | undefined): boolean {
  // One code concerns the preview, the other the proposal itself; either means that what was on
  // screen no longer holds.
  return code === 'preview_stale' || code === 'proposal_stale'
}

export function compositionProposalErrorMessage(code: string | undefined, message?: string): string {
  // The first six codes have fixed sentences and drop the service's message. Only
  // invalid_proposal, context_incomplete and unknown or missing codes let it through, and an empty
  // message falls back to the fixed words because of `||`.
  switch (code) {
    case 'proposal_stale':
      return text(
        'The composition changed while you were reviewing this proposal. Make a new version from the current composition.',
      )
    case 'preview_stale':
      return text('What you reviewed is no longer what would be applied. Review the proposal again.')
    case 'proposal_not_accepted':
      return text('Accept this version of the proposal before applying it.')
    case 'proposal_closed':
      return text('This proposal is already closed.')
    case 'planner_unavailable':
      return text('Ravo’s editorial planner is not available right now. Nothing was changed.')
    case 'invalid_selection':
      return text('Part of your selection is no longer in this composition.')
    case 'invalid_proposal':
      return message || text('Ravo could not turn that into a valid change. Nothing was changed.')
    case 'context_incomplete':
      return message || text('The composition has nothing to edit yet.')
    default:
      return message || text('Something went wrong. Nothing was changed.')
  }
}

/** Whether a proposal still waits for a decision. */
export function isOpenProposal({ proposal: { status } }: Pick<CompositionProposal, 'proposal'>): boolean {
  return status === 'ready_for_review' || status === 'accepted'
}

/**
 * Both lists keep the given order, and each proposal lands in exactly one of them, since the
 * second filter negates the first.
 */
export function splitProposalsByState(proposals: readonly CompositionProposal[]) {
  return {
    open: proposals.filter(isOpenProposal),
    closed: proposals.filter((proposal) => !isOpenProposal(proposal)),
  }
}

/** Whether the composition has changed since the proposal was made. One that doesn't say so is current. */
export function isOutdated(staleness: ProposalStaleness | null | undefined): boolean {
  // COMPATIBLE counts as outdated just as CONFLICT does: the composition has changed in both
  // cases.
  return (staleness?.rebase_disposition ?? 'CURRENT') !== 'CURRENT'
}
