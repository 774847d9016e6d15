/*
 * Answers the requests that make, check, adjust and apply a proposal for one shot. The stored
 * proposal is what these calls share: the later ones send back its id and hash, and go on with the
 * stored record. Adjusting stores a new proposal and links the former one to it. Applying judges
 * the stored actions again and changes the shot if the outcome is the one that was shown. If it is
 * not, a fresh proposal is stored and sent along with a refusal.
 */
import { judgeActions } from '@/cloud/films/shots/shot-actions'
import { directShot } from '@/cloud/films/shots/stored-shots'
import { Refusal } from '@/cloud/records/refusal'
import { sentRecord, sentText } from '@/cloud/records/sent-values'
import type { Fields, Store, StoredRecord } from '@/cloud/records/store'
import type { Call, Family } from '@/cloud/requests/family'
import { intentOf } from '@/frontend/lib/films/shots/direction-patches'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import { text } from '@/frontend/lib/language/text'
import { joinDirections, type PresentView } from './direction-choices'
import { proposeDirection, proposeRelation, storedProposal } from './propose-direction'
import { readDirectionWish, saysNothing } from './read-direction-wish'
import { compareDirections, toldDirection } from './told-direction'

const path = '/universes/:universe/movies/:movie/shots/:shot/ravo-proposals'

/** Changes of a shot's direction that Ravo has prepared. Nothing happens until the person applies one. */
export const directingProposals: Family<Fields> = {
  kind: 'directingProposal',
  path,
  offers: [],
  routes: [
    { method: 'POST', path, answer: 'envelope', run: propose },
    {
      method: 'POST',
      path: `${path}/status`,
      answer: 'envelope',
      // Applied means that an answer was stored. A proposal that was merely replaced has none and
      // reads as false.
      run: (call) => ({ applied: Boolean(storedProposal(sentProposal(call)).answer) }),
    },
    { method: 'POST', path: `${path}/adjust`, answer: 'envelope', run: adjust },
    {
      method: 'POST',
      path: `${path}/apply`,
      answer: 'envelope',
      async runAsync(call) {
        // A shot that has changed makes apply return its Refusal as a value, so the transaction
        // ends normally and what was stored in it stays.
        const answer = call.database.transaction(() => apply(call))
        // Thrown within, it would take the fresh proposal with it that it speaks of.
        if (answer instanceof Refusal) throw answer
        return answer
      },
    },
  ],
}

const notUnderstood = () =>
  new Refusal(
    422,
    text('Name a framing, an angle, a lens, a camera movement or a light, such as “Low angle”.'),
  )

/**
 * A direction goes before a relation: if the words hold both, the shot gets a proposal of its own.
 * The relation is used when no direction was read.
 */
function propose({ record: shot, body, store }: Call) {
  const said = sentText(body.instruction)
  const read = readDirectionWish(said, presentView(shot))
  if (Object.keys(read.direction).length > 0) {
    return changing(proposeDirection(shot, { ...read, said }, store))
  }
  if (!read.relating) throw notUnderstood()
  // This one has no candidate changes by design, so it must not go through changing, which would
  // refuse it.
  return storedProposal(proposeRelation(shot, read.relating, said, store)).proposal
}

/** What the person has is a copy. What counts is what was stored when it was shown. */
function sentProposal({ record: shot, body, store }: Call): StoredRecord {
  const { proposal_id: id, proposal_hash: hash } = sentRecord(body.proposal)
  const record = store.find('directingProposal', sentText(id))
  // An unknown id, a proposal of another shot and a hash that differs all end in the same 404. The
  // check of the parent keeps a proposal from being used under the address of another shot.
  if (record?.parentId !== shot.id || storedProposal(record).proposal.proposal_hash !== hash) {
    throw new Refusal(404, text('This proposal is no longer kept. Ask Ravo for a new one.'))
  }
  return record
}

function adjust(call: Call) {
  const { record: shot, body, store } = call
  const former = sentProposal(call)
  const { wish } = storedProposal(former)
  const said = sentText(body.adjustment)
  // Relative words start from what was proposed, then from the shot. If the shot is medium and the
  // proposal a close_up, "closer" leads to extreme_close_up and not to medium_close_up.
  const { framing, lens } = wish.direction
  const now = presentView(shot)
  const read = readDirectionWish(said, {
    framing: framing ?? now.framing,
    focalLength: lens?.focal_length_mm ?? now.focalLength,
  })
  if (saysNothing(read) || read.relating) throw notUnderstood()
  // What the shot should keep is taken out of the wish: framing and movement, with framing to be
  // kept, leave movement alone.
  const kept = Object.fromEntries(
    Object.entries(wish.direction).filter(([member]) => !read.keeps.some((one) => one === member)),
  )
  const direction = joinDirections(kept, read.direction)
  if (Object.keys(direction).length === 0) {
    throw new Refusal(
      422,
      text('That would leave nothing of the proposal. Dismiss it, or ask for something else.'),
    )
  }
  // A technique that has lost a part may still be listed here. proposeDirection sorts it out when
  // it looks for the parts in the direction.
  const techniques = [...new Set([...wish.techniques, ...read.techniques])]
  const why = read.why ?? wish.why
  const adjusted = changing(proposeDirection(shot, { direction, techniques, why, said }, store))
  // This comes after changing, so a refused adjustment leaves the former proposal without a
  // successor.
  store.change(former, { replacedBy: adjusted.proposal_id })
  return adjusted
}

const isSoAlready = text('The Shot is already directed like this.')

/** The proposal, if it would change anything. */
function changing(record: StoredRecord) {
  const { proposal } = storedProposal(record)
  if (proposal.candidate_changes.length === 0) throw new Refusal(422, isSoAlready)
  return proposal
}

function apply(call: Call) {
  const { record: shot, store } = call
  const record = sentProposal(call)
  const { proposal, answer } = storedProposal(record)
  // Applying twice gives the first answer again and doesn't direct the shot a second time. This
  // has to stand before the actions are judged.
  if (answer) return answer
  if (proposal.route) {
    throw new Refusal(422, text('This belongs between Shots. It can’t be applied to a single one.'))
  }
  const { proposal_id: setId, actions } = proposal
  // The set id and the actions are the stored ones, so that the new hash can be compared with the
  // one kept from the first judging.
  const { preview, changes } = judgeActions(shot, { action_set_id: setId, actions })
  if (preview.preview_hash !== proposal.preview_hash) {
    return proposeAnew(record, shot, store)
  }
  const directed = directShot(store, shot, changes)
  const applied = { applied: true, semantic_version: directed.fields.semantic_version }
  store.change(record, { answer: applied })
  return applied
}

/** The shot has changed since: the same wish again, for the shot as it is now. */
function proposeAnew(record: StoredRecord, shot: StoredRecord, store: Store): Refusal {
  const { wish, seen, proposal: former } = storedProposal(record)
  const { proposal } = storedProposal(proposeDirection(shot, wish, store))
  // The shot has come to what was wished by another way. Nothing is left to offer, and the old
  // record gets no successor.
  if (proposal.candidate_changes.length === 0) {
    return new Refusal(409, isSoAlready)
  }
  store.change(record, { replacedBy: proposal.proposal_id })
  // These are the paths that differ between the shot as it was seen and as it is now. If the
  // former proposal changes one of them too, the person has to look again. If the two lists share
  // no path, it is told as rebase_safe.
  const changed = compareDirections(seen, toldDirection(shot.fields)).map((change) => change.path)
  const isTouched = former.candidate_changes.some((change) => changed.includes(change.path))
  return new Refusal(409, text('This Shot changed since the suggestion was created.'), {
    data: {
      rebase_disposition: isTouched ? 'review_required' : 'rebase_safe',
      updated_proposal: proposal,
      changed_since_preview: changed,
    },
  })
}

function presentView({ fields }: StoredRecord): PresentView {
  const shot = fields as unknown as Shot
  // An empty shot_size falls through to shot_type, which ?? would not allow. Below, a null length
  // becomes undefined, since the default of lensBeside only steps in for undefined.
  return {
    framing: shot.shot_size || shot.shot_type,
    focalLength: intentOf(shot, 'lens').focal_length_mm ?? undefined,
  }
}
