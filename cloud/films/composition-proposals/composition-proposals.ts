/*
 * Lets a person ask in words for changes to a movie's main composition, read them as a proposal,
 * and apply them afterwards. A proposal gathers requests and revisions; adjusting or regenerating
 * adds a revision and returns it to review, so it has to be accepted again. Applying needs an
 * accepted proposal, no conflict with the present composition, and the hash of a preview with the
 * same removals. Once applied or dismissed, a proposal can still be read but takes no further
 * POST.
 */
import { Refusal } from '@/cloud/records/refusal'
import { sentRecord, sentText, sentTexts, sentWholeNumber } from '@/cloud/records/sent-values'
import type { Store, StoredRecord } from '@/cloud/records/store'
import type { Call, Family, Route } from '@/cloud/requests/family'
import { inAnyLanguage } from '@/cloud/requests/in-any-language'
import type { CompositionProposal } from '@/frontend/lib/films/compositions/composition-proposal'
import { findMainComposition, requireMainComposition } from '../compositions/main-composition'
import { compositionIn, editComposition } from '../compositions/stored-composition'
import { findFollowingCut } from '../cut-updates/cut-impact'
import { namesIn } from './names-in-composition'
import { previewProposal } from './preview-proposal'
import { type ReadComposition, showProposal, stalenessOf } from './show-proposal'
import {
  createProposalFor,
  latestRevision,
  planRevision,
  proposalIn,
  type ProposalRequest,
  type StoredProposal,
} from './stored-proposal'

const movie = '/universes/:universe/movies/:movie'
const list = `${movie}/compositions/main/proposals`

/** Changes of a composition that a person reads and weighs before anything happens. */
export const compositionProposals: Family<CompositionProposal> = {
  kind: 'compositionProposal',
  path: `${movie}/composition-proposals`,
  offers: [],
  routes: [
    { method: 'GET', path: list, run: listProposals },
    inAnyLanguage({ method: 'POST', path: list, run: createProposal }),
    ofProposal('GET', '', ({ record, query }, { read }) =>
      showProposal(record, read, query.revision ? sentWholeNumber(query.revision, 0) : 0),
    ),
    ofProposal('GET', '/apply-preview', ({ record, query, store }, { composition, read }) => {
      // Op ids joined by commas. Without the parameter no removal is included.
      const included = query.included_removals?.split(',') ?? []
      return previewProposal(record, composition, read, included, store).preview
    }),
    inAnyLanguage(
      ofProposal('POST', '/adjust', (call, { composition }) => {
        // The new request joins the earlier ones, since planRevision gets the whole list and not
        // the revision before.
        const requests = [...proposalIn(call.record).requests, sentRequest(call)]
        return addRevision(call, composition, 'adjust', requests)
      }),
    ),
    ofProposal('POST', '/regenerate', (call, { composition }) =>
      addRevision(call, composition, 'regenerate', proposalIn(call.record).requests),
    ),
    ofProposal('POST', '/accept', (call, { read }) => {
      requireCurrent(call.record, read)
      return settle(call, read, { status: 'accepted' })
    }),
    ofProposal('POST', '/dismiss', (call, { read }) => settle(call, read, { status: 'dismissed' })),
    ofProposal('POST', '/apply', applyProposal),
  ],
}

interface Context {
  composition: StoredRecord
  read: ReadComposition
}

function ofProposal(
  method: Route['method'],
  path: string,
  answer: (call: Call, context: Context) => unknown,
): Route {
  return {
    method,
    path: `${movie}/composition-proposals/:compositionProposal${path}`,
    // Reads the composition anew for each call, so that staleness is judged by its present state.
    // A closed proposal is refused before any of this.
    run(call) {
      if (method === 'POST') requireOpen(call.record)
      const composition = requireMainComposition(call.within('movie'), call.store)
      return answer(call, { composition, read: readComposition(composition, call.store) })
    },
  }
}

/**
 * Holds for one moment only: after an edit it has to be made again, as applyProposal does before
 * it answers.
 */
const readComposition = (record: StoredRecord, store: Store): ReadComposition => ({
  composition: compositionIn(record),
  names: namesIn(record, store),
  cutId: findFollowingCut(record, store),
})

/** The newest first. */
function listProposals({ store, record }: Call): CompositionProposal[] {
  const composition = findMainComposition(record, store)
  if (!composition) return []
  // One reading serves all proposals of the list.
  const read = readComposition(composition, store)
  return store
    .children('compositionProposal', composition)
    .reverse()
    .map((proposal) => showProposal(proposal, read))
}

function createProposal(call: Call) {
  const { store, record, reply } = call
  const composition = requireMainComposition(record, store)
  const proposal = createProposalFor(composition, sentRequest(call), store)
  reply.code(201)
  return { proposal: showProposal(proposal, readComposition(composition, store)) }
}

function sentRequest({ body }: Call): ProposalRequest {
  const instruction = sentText(body.instruction)
  if (!instruction) throw new Refusal(400, 'Say what you would like to change.')
  // The selection is kept with its request, so that “Remove this” can be planned again when the
  // proposal is regenerated.
  return { instruction, selected: sentTexts(sentRecord(body.context).selected_node_ids) }
}

function addRevision(
  { record, store }: Call,
  composition: StoredRecord,
  kind: 'adjust' | 'regenerate',
  requests: ProposalRequest[],
) {
  // Planning comes before the record is changed. If it throws, status, requests and revisions stay
  // as they were.
  const revisions = [...proposalIn(record).revisions, planRevision(kind, requests, composition, store)]
  // Going back to review undoes an earlier acceptance, which was given to a revision that is no
  // longer the latest.
  const changed = store.change(record, { status: 'ready_for_review', requests, revisions })
  return { proposal: showProposal(changed, readComposition(composition, store)) }
}

/**
 * Takes the reading from its caller, because after applying it must be that of the edited
 * composition.
 */
function settle({ record, store }: Call, read: ReadComposition, changes: Partial<StoredProposal>) {
  return { proposal: showProposal(store.change(record, changes), read) }
}

function applyProposal(call: Call, { composition, read }: Context) {
  const { record, store, body } = call
  if (proposalIn(record).status !== 'accepted') {
    const message = 'Accept this version of the proposal before applying it.'
    throw new Refusal(409, message, { error: 'proposal_not_accepted' })
  }
  // Accepting checked this too, but the composition may have changed since.
  requireCurrent(record, read)
  // Made anew with the removals that this request sends. Adding or leaving out one since the
  // preview changes the hash, and the request is refused as stale.
  const { preview, plan } = previewProposal(
    record,
    composition,
    read,
    sentTexts(body.included_removals),
    store,
  )
  if (preview.blocked_reason) {
    throw new Refusal(409, preview.blocked_reason, { error: 'invalid_proposal' })
  }
  if (preview.preview_hash !== body.preview_hash) {
    const message = 'What you reviewed is no longer what would be applied. Review the proposal again.'
    throw new Refusal(409, message, { error: 'preview_stale' })
  }
  // Stores the plan that came with the preview whose hash has just matched, so nothing is planned
  // a second time.
  const { sections, relations } = plan
  const edited = editComposition(composition, { sections, relations }, store)
  // It tells which removals were included.
  const applied = { ...latestRevision(record), changes: preview.semantic_changes }
  // Replaces the latest revision instead of adding one: of three revisions the first two stay, and
  // the third gets the changes as they were applied.
  const revisions = [...proposalIn(record).revisions.slice(0, -1), applied]
  return settle(call, readComposition(edited, store), { status: 'applied', revisions })
}

function requireOpen(proposal: StoredRecord): void {
  // An accepted proposal is still open, so it can be adjusted, regenerated or dismissed.
  const { status } = proposalIn(proposal)
  if (status === 'applied' || status === 'dismissed') {
    throw new Refusal(409, 'This proposal is already closed.', { error: 'proposal_closed' })
  }
}

function requireCurrent(proposal: StoredRecord, read: ReadComposition): void {
  // Only a conflict refuses. A composition that changed in a compatible way, such as by a pinned
  // take, lets the proposal go on.
  if (stalenessOf(latestRevision(proposal), read).rebase_disposition === 'CONFLICT') {
    const message = 'The composition changed while you were reviewing this proposal.'
    throw new Refusal(409, message, { error: 'proposal_stale' })
  }
}
