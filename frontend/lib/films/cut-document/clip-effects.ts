/*
 * Changes the effects on clips and gives each change back as an edit result. The functions for a
 * single clip go through `changeEffects`, which reads the present list, lets a callback make the
 * new one and hands it to `updateClip`. `applyEffectToClipSet` walks the tracks itself, so that
 * many clips change in one edit. Both ways leave clips on locked tracks as they are.
 */
import { text } from '@/frontend/lib/language/text'
import { mapItems, withFields } from '@/frontend/lib/values/document-values'
import type { ClipEffect, Timeline, TimelineClip } from './cut-types'
import {
  changeTracks,
  counted,
  type CutEditResult,
  edited,
  findClip,
  unchanged,
  withClips,
} from './edit-result'
import { normalizeTimeline } from './normalize-timeline'
import { updateClip } from './update-clips'

/** Puts one effect on several clips; a clip that has it already gets its new form. */
export function applyEffectToClipSet(
  timeline: Timeline,
  clipIds: readonly string[],
  effect: ClipEffect,
): CutEditResult {
  const current = normalizeTimeline(timeline)
  const wanted = new Set(clipIds)
  // Filled by `apply` while the tracks are walked, so it must be read only after `changeTracks`
  // has run.
  const changedIds: string[] = []

  const apply = (clip: TimelineClip) => {
    if (!wanted.has(clip.id) || clip.locked) return clip
    const known = clip.effects.some(({ id }) => id === effect.id)
    // A known effect is patched where it stands and keeps its place in the order. A new one goes
    // to the end.
    const effects = known ? patchedEffects(clip.effects, effect.id, effect) : [...clip.effects, effect]
    // Compares the arrays themselves, not their contents: only a clip whose list was replaced is
    // counted as changed.
    if (effects === clip.effects) return clip
    changedIds.push(clip.id)
    return withFields(clip, { effects })
  }
  const next = changeTracks(current, (track) =>
    track.locked ? track : withClips(track, track.clips.map(apply)),
  )
  // Gives back the timeline as it came, not the normalized copy.
  if (changedIds.length === 0) return unchanged(timeline)
  return edited(
    next,
    changedIds,
    counted(text('Applied effect to {0} clip'), text('Applied effect to {0} clips'), changedIds.length),
  )
}

export function appendClipEffect(timeline: Timeline, clipId: string, effect: ClipEffect): CutEditResult {
  return changeEffects(timeline, clipId, (effects) => [...effects, effect])
}

export function patchClipEffect(
  timeline: Timeline,
  clipId: string,
  effectId: string,
  patch: Partial<ClipEffect>,
): CutEditResult {
  return changeEffects(timeline, clipId, (effects) => patchedEffects(effects, effectId, patch))
}

export function dropClipEffect(timeline: Timeline, clipId: string, effectId: string): CutEditResult {
  return changeEffects(timeline, clipId, (effects) => effects.filter(({ id }) => id !== effectId))
}

/** Effects that the list does not name follow in their old order. */
export function orderClipEffects(
  timeline: Timeline,
  clipId: string,
  effectIds: readonly string[],
): CutEditResult {
  return changeEffects(timeline, clipId, (effects) => {
    // Ids that no effect has are skipped. The set then keeps the first place of each effect: with
    // effects a, b, c and the list c, x, a, the named ones are c, a and the result is c, a, b.
    const named = effectIds.flatMap((id) => effects.find((effect) => effect.id === id) ?? [])
    return [...new Set([...named, ...effects])]
  })
}

type Effects = readonly ClipEffect[]

const patchedEffects = (effects: Effects, effectId: string, patch: Partial<ClipEffect>): Effects =>
  mapItems(effects, (effect) => (effect.id === effectId ? withFields(effect, patch) : effect))

function changeEffects(
  timeline: Timeline,
  clipId: string,
  change: (effects: Effects) => Effects,
): CutEditResult {
  // The normalized copy serves only to find the clip and read its effects. `updateClip` gets the
  // timeline as it was given.
  const current = normalizeTimeline(timeline)
  const track = current.tracks.find((candidate) => findClip(candidate, clipId))
  const clip = findClip(track, clipId)
  if (!clip || track?.locked) return unchanged(timeline)
  return updateClip(timeline, clipId, { effects: change(clip.effects) })
}
