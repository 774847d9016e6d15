/*
 * Turns a stored proposal into what the person sees: one revision with a summary in a sentence,
 * the list of all revisions with the newest first, and the difference from the revision before.
 * While the proposal is open, it also tells whether the newest revision still fits the
 * composition. For that, the stored steps are carried out again and the outcome is compared with
 * the changes stored at the time.
 */
import { notFound } from '@/cloud/records/refusal'
import type { StoredRecord } from '@/cloud/records/store'
import type {
  CompositionProposal,
  CompositionProposalChange,
  ProposalRevisionDiff,
  ProposalStaleness,
} from '@/frontend/lib/films/compositions/composition-proposal'
import { lowerFirstLetter } from '@/frontend/lib/films/compositions/composition-text'
import type { StoredComposition } from '../compositions/stored-composition'
import { carryOut, effectiveChanges } from './carry-out'
import type { Named } from './name-marks'
import { proposalIn, type StoredRevision } from './stored-proposal'

/** What the proposals of a composition are read against. */
export interface ReadComposition {
  composition: StoredComposition
  names: readonly Named[]
  /** The Cut that follows the composition. */
  cutId?: string
}

/** Other edits only matter when they change what the proposal would do. */
export function stalenessOf(
  { steps, changes, semantic_version: version }: StoredRevision,
  { composition, names }: ReadComposition,
): ProposalStaleness {
  // The same version needs no second run, so names aren't compared in that case.
  if (composition.semantic_version === version) return { rebase_disposition: 'CURRENT' }
  const titles = new Map(names.map(({ id, title }) => [id, title]))
  const now = carryOut(composition, steps, titles, [])
  // Compared as text, so the order of the changes and their wording count too. Changes hold
  // titles, so a renamed shot can make a conflict once the version differs.
  const isSame = !now.failed && JSON.stringify(now.changes) === JSON.stringify(changes)
  return { rebase_disposition: isSame ? 'COMPATIBLE' : 'CONFLICT' }
}

export function showProposal(record: StoredRecord, read: ReadComposition, number = 0): CompositionProposal {
  const { status, requests, revisions } = proposalIn(record)
  // Revisions are numbered from 1, and 0 means the newest. Of three revisions, 0 shows the third
  // and 4 isn't found.
  const at = number > 0 ? number : revisions.length
  const revision = revisions[at - 1]
  if (!revision) throw notFound('version')
  const { id, kind, instruction, changes } = revision
  // Only an open proposal gets a staleness, and it is that of the newest revision even when an
  // older one is shown.
  const isOpen = status === 'ready_for_review' || status === 'accepted'
  // Once applied, the summary tells only what took effect, while `changes` still lists everything.
  const told = status === 'applied' ? effectiveChanges(changes) : changes
  const hasRemovals = changes.some(({ removal }) => removal)
  return {
    proposal: {
      id: record.id,
      status,
      instruction: requests[0]?.instruction ?? '',
      target_cut_id: read.cutId ?? null,
    },
    revision: {
      id,
      revision_number: at,
      kind,
      instruction,
      summary: told
        .map((change, at) => (at === 0 ? tell(change) : lowerFirstLetter(tell(change))))
        .join(', '),
      changes,
      notes: isOpen && hasRemovals ? ['Nothing is removed unless you include it.'] : [],
      preparation_requests: [],
    },
    revisions: revisions
      .map(({ id, instruction }, place) => ({ id, instruction, revision_number: place + 1 }))
      .reverse(),
    staleness: isOpen ? stalenessOf(revisions.at(-1) ?? revision, read) : null,
    diff: at > 1 ? compareRevisions(at, revisions[at - 2]?.changes ?? [], changes) : null,
  }
}

/** "Move “The gate” after “The lamp”" */
function tell({ op, title, proposed = '' }: CompositionProposalChange): string {
  // Moves have no verb in the table, so they are told by the place they lead to.
  const verb = verbs[op]
  return verb ? `${verb} ${title}` : `Move ${title} ${lowerFirstLetter(proposed)}`
}

const verbs: Record<string, string> = {
  dissolve: 'Dissolve from',
  hard_cut: 'Cut hard from',
  match_cut: 'Match cut from',
  j_cut: 'J-cut from',
  hold_item: 'Hold the end of',
  remove_item: 'Remove',
}

function compareRevisions(
  number: number,
  before: readonly CompositionProposalChange[],
  after: readonly CompositionProposalChange[],
): ProposalRevisionDiff {
  const idsAfter = new Set(after.map((change) => change.op_id))
  const lines: ProposalRevisionDiff['lines'] = [
    ...after.map((change) => {
      // Matched by operation id, which for a join holds both items but not the kind. A dissolve
      // from a to b that becomes a match cut is thus one changed line, not one removed and one
      // added.
      const earlier = before.find((other) => other.op_id === change.op_id)
      const kind = !earlier ? 'added' : earlier.proposed === change.proposed ? 'kept' : 'changed'
      return { kind, text: tell(change) } as const
    }),
    ...before
      .filter((change) => !idsAfter.has(change.op_id))
      .map((change) => ({ kind: 'removed', text: tell(change) }) as const),
  ]
  // Lines that are gone count as well, so a revision that only drops a change isn't unchanged.
  return {
    from_revision: number - 1,
    to_revision: number,
    unchanged: lines.every(({ kind }) => kind === 'kept'),
    lines,
  }
}
