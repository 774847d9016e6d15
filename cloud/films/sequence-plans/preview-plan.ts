/*
 * Works out what a plan would change in its sequence if it were applied at this moment. It reads
 * the shots from the store as they stand and sets them beside the plan's shots and the snapshot
 * that the plan was made from. The differences become field changes, conflicts and warnings, and a
 * hash over the result lets a later request name exactly the preview that was seen.
 */
import type { PlannedShot } from '@/cloud/artists/directing/planned-shot'
import { contentHash } from '@/cloud/records/content-hash'
import { Refusal } from '@/cloud/records/refusal'
import type { Store, StoredRecord } from '@/cloud/records/store'
import { notFollowed } from '@/cloud/writing/not-followed'
import type {
  PlanDisposition,
  PlanFieldChange,
  SequencePlanPreview,
} from '@/frontend/lib/films/sequence-plans/sequence-plan'
import { text } from '@/frontend/lib/language/text'
import { movedItems, weave } from '@/frontend/lib/values/moved-items'
import { findMainComposition } from '../compositions/main-composition'
import { compositionIn, itemsOf } from '../compositions/stored-composition'
import { approvedScript } from '../scenes/scene-script'
import { sceneOfStoryboard } from '../shots/stored-shots'
import { changesOfTelling, hasWork, isEqual, keptFields, tellingOfShot } from './shot-telling'
import type { KnownShot, StoredPlanRevision } from './stored-plan'

export interface PreviewedPlan {
  preview: SequencePlanPreview
  /** All shots as they will stand, also those that the plan doesn't know. */
  order: string[]
  removed: StoredRecord[]
}

/** What applying a plan would do to its sequence now, with the removals that the person includes. */
export function previewPlan(
  revision: StoredPlanRevision,
  storyboard: StoredRecord,
  included: readonly string[],
  store: Store,
): PreviewedPlan {
  const { shots: planned } = revision.plan
  const suggested = planned.filter(({ disposition }) => disposition === 'REMOVE_SUGGESTED')
  // Only shots that the plan itself suggests for removal can be included. One other id refuses the
  // whole preview, before anything is compared.
  const stray = included.find((id) => !suggested.some(({ existing_shot_id }) => existing_shot_id === id))
  if (stray) throw new Refusal(422, `Shot ${stray} is not a removal suggestion`)

  const shots = store.children('shot', storyboard)
  const live = shots.map(({ id }) => id)
  const removed = shots.filter(({ id }) => included.includes(id))
  // Planned shots whose existing shot has left the sequence drop out, while new ones, which have
  // no existing shot, stay. Planned and live ids are merged as one list, so this relies on a
  // planned shot carrying the id of its existing shot as its proposal_shot_id.
  const order = weave(
    planned.flatMap(({ proposal_shot_id: id, existing_shot_id: shot }) =>
      !shot || live.includes(shot) ? [id] : [],
    ),
    live,
  ).filter((id) => !included.includes(id))
  const moved = new Set(movedItems(live, order))
  const compared = planned.map((shot) => compareShot(shot, shots, revision.input_snapshot.shots))
  const script = approvedScript(sceneOfStoryboard(storyboard, store), store)
  // Compares versions and not texts: approving the same words again still counts as rewritten, and
  // so does having no approved script.
  const isRewritten = script?.id !== revision.script_revision_id

  const changes = compared.flatMap(({ shot, changes: fields }): PlanFieldChange[] => {
    const id = shot.proposal_shot_id
    const membership = {
      field: 'storyboard_membership',
      current: text('In this Sequence'),
      proposed: text('Archived'),
    }
    // Positions count from 1 here. A shot that goes from index 2 to index 0 reads 3 and then 1; an
    // id that isn't in the list gives -1 + 1 = 0.
    const place = { field: 'position', current: live.indexOf(id) + 1, proposed: order.indexOf(id) + 1 }
    // For a shot that is about to leave, edits to its fields or place mean nothing, so only its
    // membership is listed.
    const all = included.includes(id) ? [membership] : [...fields, ...(moved.has(id) ? [place] : [])]
    return all.map((change) => ({ shot_id: id, ...change }))
  })
  // The film's edit matters only for the warnings about removed shots, so it isn't looked up
  // without any.
  const filmed = removed.length > 0 ? shotsOfFilm(storyboard, store) : []
  const isLost = compared.some(({ isOvertaken }) => isOvertaken)
  const those = (...dispositions: PlanDisposition[]) =>
    planned.filter(
      ({ disposition, existing_shot_id: id }) =>
        dispositions.includes(disposition) && !(id && included.includes(id)),
    )
  const preview: Omit<SequencePlanPreview, 'preview_hash'> = {
    conflicts: [
      ...(isRewritten ? ['Approved script revision changed; regenerate this proposal'] : []),
      ...(isLost ? ['Canonical Sequence changed since this proposal was generated'] : []),
    ],
    warnings: [
      ...removed.flatMap(({ id }) =>
        filmed.includes(id) ? [`Shot ${id} is used in the edit of the film`] : [],
      ),
      ...compared.flatMap(({ warnings }) => warnings),
      ...revision.unread.map(notFollowed),
    ],
    rebase_disposition: isEqual(
      live,
      revision.input_snapshot.shots.map(({ id }) => id),
    )
      ? 'CURRENT'
      : 'REBASED',
    changes,
    creates: those('CREATE'),
    updates: those('UPDATE'),
    moves: those('MOVE'),
    // A removal that nobody includes changes nothing.
    retains: those('RETAIN', 'REMOVE_SUGGESTED'),
    included_removals: removed.map(({ id }) => id),
    removals_suggested: suggested.map(({ proposal_shot_id, existing_shot_id, purpose }) => ({
      proposal_shot_id,
      existing_shot_id,
      purpose,
    })),
    protected_removals: removed.filter((shot) => hasWork(shot, store)).map(({ id }) => id),
    preserved_fields: compared.flatMap(({ preserved }) => preserved),
  }
  // The hash covers the revision, the final order and all that the preview says. If a shot, the
  // script or the choice of removals alters any of it, the hash differs and an older one no longer
  // fits.
  return { preview: { ...preview, preview_hash: contentHash([revision.id, order, preview]) }, order, removed }
}

function shotsOfFilm(storyboard: StoredRecord, store: Store): string[] {
  // A missing movie or main composition means that no shot is in use, which gives an empty list.
  const movie = store.find('movie', sceneOfStoryboard(storyboard, store).parentId ?? '')
  const composition = movie && findMainComposition(movie, store)
  return composition ? itemsOf(compositionIn(composition)).map(({ shot_id }) => shot_id) : []
}

/** A planned shot beside the shot as it is now and as it was when the plan was made. */
function compareShot(shot: PlannedShot, shots: readonly StoredRecord[], snapshot: readonly KnownShot[]) {
  const { existing_shot_id: id } = shot
  const present = shots.find((one) => one.id === id)
  const isChange = shot.disposition === 'UPDATE' || shot.disposition === 'CREATE'
  // A shot that isn't there yet is compared with empty fields, so whatever the plan says about it
  // counts as a change.
  const now = tellingOfShot(present ?? { fields: {} })
  const changes = isChange ? changesOfTelling(shot, now) : []
  const { id: _id, ...known } = snapshot.find((one) => one.id === id) ?? { id }
  // The same comparison against the snapshot. Say the plan proposes the purpose "A", the snapshot
  // had "B" and the shot now says "C": the change from C to A isn't among these, which hold B to
  // A, so the shot is overtaken. Edits to fields that the plan leaves alone cause no conflict.
  const then = changesOfTelling(shot, { ...now, ...known })
  const kept = present && shot.disposition === 'UPDATE' ? keptFields(shot, now) : []
  return {
    shot,
    changes,
    // Whoever wrote something newer meanwhile would lose it.
    isOvertaken:
      id && isChange
        ? !present || changes.some((change) => !then.some((one) => isEqual(one, change)))
        : false,
    warnings: kept
      .filter((field) => shot[field] && shot[field] !== now[field])
      .map((field) => `Shot ${id} current ${field} is preserved`),
    preserved: kept.map((field) => `shot:${id}:${field}`),
  }
}
