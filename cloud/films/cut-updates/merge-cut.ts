/*
 * Merges three states of a film: as the composition first made it, as it makes it now, and as the
 * person left it. readEdits finds what the person did, decideClip settles each clip that is still
 * in the Cut, and arrangeClips lays the outcome on the timeline. The report and the list of
 * changes are gathered on the way. A conflict doesn't stop the merge: without a choice the
 * person's version goes into the data, and a later call with choices can decide otherwise.
 */
import type {
  CompositionUpdateChange,
  CompositionUpdateConflict,
  CompositionUpdateReport,
  ConflictResolutions,
  ManualOverride,
} from '@/frontend/lib/films/compositions/composition-update'
import { mergeCutMedia } from '@/frontend/lib/films/cut-document/cut-media'
import type { CutData } from '@/frontend/lib/films/cut-document/cut-types'
import { movedItems } from '@/frontend/lib/values/moved-items'
import { settleLeadSounds } from '../cuts/lead-sounds'
import { arrangeClips } from './arrange-clips'
import { editsWithin, order, replacement, trim } from './clip-edits'
import { decideClip } from './decide-clip'
import { type Clips, clipsIn, type PersonsCut, readEdits } from './read-edits'

/** A film as the composition made it when it became a Cut, as it makes it now, and as the person has it. */
export interface Versions {
  base: CutData
  target: CutData
  cut: CutData
}

export interface MergedCut {
  data: CutData
  /** What the composition changed. Without any, nothing else matters. */
  changes: CompositionUpdateChange[]
  report: CompositionUpdateReport
  overrides: Partial<Record<ManualOverride, number>>
  /** Nothing of the composition is left in the Cut. */
  isDetached: boolean
}

/**
 * Brings a Cut to the newest composition and keeps what the person edited. Where both changed the same, the person
 * decides; until then their own version stays.
 */
export function mergeCut({ base, target, cut }: Versions, choices: ConflictResolutions = {}): MergedCut {
  // clipsIn leaves out the early sounds of J-cuts, so they count neither as edits nor as
  // additions. settleLeadSounds sees to them at the end.
  const [before, now] = [clipsIn(base), clipsIn(target)]
  const person = readEdits(before, cut)
  const { edits, clips, deleted, manual } = person
  const reordered = movedItems([...before.keys()], [...now.keys()])
  const hasOwnOrder = [...edits.values()].some((kinds) => kinds.includes(order))
  const ownOrder = person.main?.clips.map(({ id }) => id) ?? []
  // Both sides must have moved something and come to different orders. From "a b c", a composition
  // with "b a c" and a person with "c a b" are in conflict; if both have "b a c", they aren't.
  const isOrderContested =
    hasOwnOrder && reordered.length > 0 && movedItems(ownOrder, [...now.keys()]).length > 0
  // A choice about the order counts only while it is contested. Otherwise the person's own order
  // stays.
  const keepsOrder = hasOwnOrder && !(isOrderContested && choices.order === 'take_compiled')

  const added = [...now].filter(([id]) => !before.has(id))
  // Starts with the new shots; the loop adds those that stay. Shots the person deleted have no
  // entry in edits, so they don't come back and are only listed under user_deleted.
  const merged = new Map(added)
  const report: CompositionUpdateReport = {
    summary: { preserved: 0, manual_kept: manual.length, conflicts: 0 },
    conflicts: isOrderContested ? [contestedOrder] : [],
    preserved: [],
    manual_kept: manual.map((id) => ({ key: id, clip_id: id })),
    detached: [],
    review: [],
    overlaps: [],
    inserted: added.map(([id]) => ({ key: id, clip_id: id, item_id: id })),
    removed: [],
    user_deleted: deleted.filter((id) => now.has(id)).map((id) => ({ key: id, item_id: id })),
  }
  for (const [id, kinds] of edits) {
    const item = { key: id, clip_id: id, item_id: id }
    const [original, mine] = [before.get(id), clips.get(id)]
    // readEdits makes entries only for clips found in both base and Cut, so this serves the type
    // check and skips nothing.
    if (!original || !mine) continue
    const meeting = { before: original, compiled: now.get(id), mine, edits: kinds }
    const { clip, kept, adapted, conflict } = decideClip(meeting, choices[id])
    if (conflict) report.conflicts.push(conflict)
    if (clip) merged.set(id, clip)
    else report.removed.push(item)
    // decideClip knows nothing of the order of the film. If the composition's order is taken, a
    // clip that was only moved is not reported as preserved.
    const stays = kept.filter((kind) => kind !== order || keepsOrder)
    if (stays.length > 0)
      report.preserved.push({ ...item, classes: stays.map((kind) => kind.class), adapted })
  }
  const { timeline, hasMoved } = arrangeClips(person, merged, [...now.keys()], keepsOrder)
  // Sound taken out of a shot isn't in manual, as it moves along with its shot. Only the person's
  // own clips off the main track call for a look.
  if (hasMoved && hasClipsBeside(person)) report.review.push(otherTracks)
  report.summary.preserved = report.preserved.length
  report.summary.conflicts = report.conflicts.length
  // The rest of the Cut's fields pass through unchanged. An entry in edits exists even for an
  // untouched shot, so isDetached means that no shot of the base is left, not that nothing was
  // edited.
  return {
    data: {
      ...cut,
      timeline: settleLeadSounds(timeline, { base, target, cut }),
      media: mergeCutMedia(cut.media, target.media),
    },
    changes: describeChanges(before, now, reordered),
    report,
    overrides: countEdits(person),
    isDetached: edits.size === 0,
  }
}

const contestedOrder: CompositionUpdateConflict = {
  id: 'order',
  item_id: 'order',
  class: 'order',
  reason: 'Both you and the composition changed the order of the shots.',
  options: ['keep_mine', 'take_compiled'],
  default: 'keep_mine',
}

const otherTracks = {
  key: 'other-tracks',
  detail:
    'Shots begin at other times now. What lies on other tracks stays where it is: check that it still fits.',
}

const hasClipsBeside = ({ manual, main }: PersonsCut) =>
  manual.some((id) => !main?.clips.some((clip) => clip.id === id))

function countEdits({ edits, manual, deleted }: PersonsCut): MergedCut['overrides'] {
  const counts: MergedCut['overrides'] = {}
  // Counts kinds of edit, not clips: a shot that was both trimmed and moved adds to both counters.
  // Counters without edits stay absent instead of being 0.
  for (const { counter } of [...edits.values()].flat()) counts[counter] = (counts[counter] ?? 0) + 1
  if (manual.length > 0) counts.manual_clips = manual.length
  if (deleted.length > 0) counts.deleted_clips = deleted.length
  return counts
}

/**
 * Compares two compiled films with the same editsWithin that finds a person's edits. One shot can
 * give several changes, for example a new source and a new place.
 */
export function describeChanges(
  before: Clips,
  now: Clips,
  reordered = movedItems([...before.keys()], [...now.keys()]),
): CompositionUpdateChange[] {
  const changes: CompositionUpdateChange[] = []
  for (const [id, clip] of now) {
    const earlier = before.get(id)
    if (!earlier) changes.push({ kind: 'item_added', item_id: id })
    else {
      const kinds = editsWithin(earlier, clip)
      // Another Take often has another length, too. That is told once, as a new source, and timing
      // is named only when the source stayed.
      if (kinds.includes(replacement)) changes.push({ kind: 'source_changed', item_id: id })
      else if (kinds.includes(trim)) changes.push({ kind: 'timing_changed', item_id: id })
      if (kinds.some((kind) => kind.fields.includes('video')))
        changes.push({ kind: 'relation_changed', item_id: id })
      if (reordered.includes(id))
        changes.push({ kind: 'order_changed', item_id: id, detail: 'Moved to another place.' })
    }
  }
  const removed = [...before.keys()].filter((id) => !now.has(id))
  return [...changes, ...removed.map((id) => ({ kind: 'item_removed', item_id: id }))]
}
