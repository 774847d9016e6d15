/*
 * Carries out the latest revision of a plan on the shots of a storyboard. The preview is computed
 * afresh from the present state, and all refusals come before the first write. Then removed shots
 * are archived, new ones created and changed ones updated; the order is set last, when each shot
 * it names can be found.
 */
import { Refusal } from '@/cloud/records/refusal'
import { sentTexts } from '@/cloud/records/sent-values'
import type { Fields, Store, StoredRecord } from '@/cloud/records/store'
import { text } from '@/frontend/lib/language/text'
import { arrangeShots, directShot, shotDefaults } from '../shots/stored-shots'
import { archiveShot } from './archived-shots'
import { previewPlan } from './preview-plan'
import { appliedTelling } from './shot-telling'
import { latestRevision } from './stored-plan'

/** Carries out exactly what was previewed, or refuses. */
export function applyPlan(plan: StoredRecord, storyboard: StoredRecord, sent: Fields, store: Store): void {
  const revision = latestRevision(plan)
  const included = sentTexts(sent.included_removals)
  const { preview, order, removed } = previewPlan(revision, storyboard, included, store)
  const [conflict] = preview.conflicts
  if (conflict) throw new Refusal(409, conflict)
  if (preview.preview_hash !== sent.preview_hash) {
    throw new Refusal(409, 'Canonical Sequence changed since this proposal was generated')
  }
  if (preview.protected_removals?.length && sent.confirm_protected_removals !== true) {
    throw new Refusal(409, text('Confirm that Shots with work of their own leave the Sequence.'))
  }

  // Read before anything is archived, as an archived shot is no longer of kind 'shot'. With a, b
  // and c in place and b and c removed, c still remembers a and b.
  const before = store.children('shot', storyboard).map(({ id }) => id)
  for (const shot of removed) archiveShot(shot, plan, before.slice(0, before.indexOf(shot.id)), store)
  for (const planned of revision.plan.shots) {
    const { disposition, proposal_shot_id: id, existing_shot_id: shotId } = planned
    if (disposition === 'CREATE') {
      const fields = { ...shotDefaults, ...appliedTelling(planned, shotDefaults) }
      // Created under its proposal id, so that the order can name it before it exists.
      store.create('shot', fields, { parent: storyboard, id })
    }
    // Other dispositions leave the fields alone; a MOVE takes effect through the order below.
    const shot = disposition === 'UPDATE' && shotId ? store.find('shot', shotId) : undefined
    if (shot) directShot(store, shot, appliedTelling(planned, shot.fields))
  }
  arrangeShots(
    store,
    order.flatMap((id) => store.find('shot', id) ?? []),
  )
}
