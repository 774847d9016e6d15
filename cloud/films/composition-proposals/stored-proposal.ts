/*
 * Turns written requests about a composition into a proposal that is stored as a child record of
 * it. The first request goes to planRevision, which gathers the names in the composition, reads
 * the requests in turn into one list of steps and runs these through carryOut to learn what would
 * change. A plan that fails is thrown as a refusal, so a revision holds steps that could be
 * carried out on the composition with its semantic_version.
 */
import { randomUUID } from 'node:crypto'
import { notFound, Refusal } from '@/cloud/records/refusal'
import type { Store, StoredRecord } from '@/cloud/records/store'
import type {
  CompositionProposalChange,
  ProposalStatus,
} from '@/frontend/lib/films/compositions/composition-proposal'
import { compositionIn, itemsOf } from '../compositions/stored-composition'
import { adjustSteps } from './adjust-steps'
import { carryOut } from './carry-out'
import type { EditOperation } from './edit-operations'
import { namesIn } from './names-in-composition'
import { invalidProposal, type PlannedStep, readInstruction } from './read-instruction'

export interface StoredProposal {
  status: ProposalStatus
  /** All that was asked for, the first request and those that followed it. */
  requests: ProposalRequest[]
  /** The newest last. */
  revisions: StoredRevision[]
}

export interface ProposalRequest {
  instruction: string
  /** What "this" meant. */
  selected: string[]
}

export interface StoredRevision {
  id: string
  kind: 'create' | 'adjust' | 'regenerate'
  instruction: string
  steps: PlannedStep[]
  changes: CompositionProposalChange[]
  /** The edit of the composition that it was planned for. */
  semantic_version: number
}

/**
 * The cast checks nothing at run time, so the record has to be a proposal already.
 */
export const proposalIn = ({ fields }: StoredRecord) => fields as unknown as StoredProposal

export const latestRevision = (record: StoredRecord): StoredRevision => {
  const revision = proposalIn(record).revisions.at(-1)
  if (!revision) throw notFound('version')
  return revision
}

/** A proposal that does what is asked for, once a person has accepted and applied it. */
export function createProposalFor(
  composition: StoredRecord,
  request: ProposalRequest,
  store: Store,
): StoredRecord {
  // planRevision throws before store.create is reached, so a refused request leaves no proposal
  // behind.
  const fields: StoredProposal = {
    status: 'ready_for_review',
    requests: [request],
    revisions: [planRevision('create', [request], composition, store)],
  }
  return store.create('compositionProposal', { ...fields }, { parent: composition })
}

/** Reads all requests anew, against the composition as it is now. */
export function planRevision(
  kind: StoredRevision['kind'],
  requests: readonly ProposalRequest[],
  record: StoredRecord,
  store: Store,
): StoredRevision {
  const composition = compositionIn(record)
  const named = namesIn(record, store)
  if (!named.some((one) => one.kind === 'item')) {
    throw new Refusal(422, 'The composition has nothing to edit yet.', { error: 'context_incomplete' })
  }
  const ids = new Set(named.map(({ id }) => id))
  // Looks at the selection of every request, not just the newest: an id picked in the first one
  // that has since left the composition refuses the whole plan.
  if (requests.some(({ selected }) => selected.some((id) => !ids.has(id)))) {
    throw new Refusal(422, 'Part of your selection is no longer in this composition.', {
      error: 'invalid_selection',
    })
  }
  const order = itemsOf(composition).map(({ id }) => id)
  // Each request meets the steps planned so far. A list from adjustSteps replaces them, even an
  // empty one; on null or undefined the instruction is read as a new wish and its steps go to the
  // end.
  const steps = requests.reduce<PlannedStep[]>(
    (planned, { instruction, selected }) =>
      adjustSteps(instruction, planned, order) ?? [
        ...planned,
        ...readInstruction(instruction, named, selected),
      ],
    [],
  )
  const titles = new Map(named.map(({ id, title }) => [id, title]))
  const { changes, failed } = carryOut(composition, steps, titles, [])
  if (failed) throw invalidProposal(impossible(failed, titles))
  return {
    id: randomUUID(),
    kind,
    instruction: requests.at(-1)?.instruction ?? '',
    steps,
    changes,
    semantic_version: composition.semantic_version,
  }
}

function impossible(operation: EditOperation, titles: ReadonlyMap<string, string>): string {
  // Operations with a `from` name two items, so both titles can be told.
  return 'from' in operation
    ? `“${titles.get(operation.from)}” and “${titles.get(operation.to)}” don’t follow each other in the film.`
    : 'This can’t be done with the shots as they are.'
}
