import type { CompositionRelation, RelationPayload } from './composition'
import { quoteTitle } from './composition-text'

const kindLabels: Readonly<Record<string, string | undefined>> = {
  hard_cut: 'Hard cut',
  match_cut: 'Match cut',
  smash_cut: 'Smash cut',
  dissolve: 'Dissolve',
  temporal_shift: 'Time shift',
  reaction_over: 'Reaction over',
  sync: 'Sync',
  duck_under: 'Duck under',
  supersedes: 'Supersedes',
}

export function relationKindLabel(relation: Pick<CompositionRelation, 'kind' | 'payload'>): string {
  if (relation.kind !== 'audio_picture_offset') return kindLabels[relation.kind] ?? 'Relation'
  return { j: 'J-cut', l: 'L-cut', other: 'Audio offset' }[offsetOf(relation.payload)]
}

function offsetOf(payload?: RelationPayload): 'j' | 'l' | 'other' {
  if (payload?.direction === 'audio_from_next_begins_before_visual_cut') return 'j'
  return payload?.direction === 'audio_from_current_continues_after_visual_cut' ? 'l' : 'other'
}

export function relationStrengthLabel(strength: CompositionRelation['strength']): string {
  if (strength === 'required') return 'Required'
  return strength === 'advisory' ? 'Advisory' : 'Preferred'
}

/** One end of a relation, as "Dissolve into “The harbour”". */
export function describeRelationFromItem(
  relation: Pick<CompositionRelation, 'kind' | 'payload' | 'subject' | 'object'>,
  side: 'subject' | 'object',
): string {
  const isSubject = side === 'subject'
  const other = quoteTitle(stripAudioSuffix(relation[isSubject ? 'object' : 'subject'].title))
  const towards = `${isSubject ? 'into' : 'from'} ${other}`
  const { kind, payload } = relation
  const label = relationKindLabel(relation)
  switch (kind) {
    case 'match_cut': {
      const target = matchTargetElement(payload)
      return target ? `Match on ${target} ${towards}` : `${label} ${towards}`
    }
    case 'dissolve':
    case 'hard_cut':
    case 'smash_cut':
    case 'temporal_shift':
      return `${label} ${towards}`
    case 'audio_picture_offset':
      return {
        j: isSubject ? `Starts before its picture, under ${other}` : `Line from ${other} starts here`,
        l: isSubject ? 'Carries on after its picture ends' : `Line from ${other} carries on here`,
        other: `${label} with ${other}`,
      }[offsetOf(payload)]
    case 'sync':
      return `Synced with ${other}${payload?.mode === 'lip_sync' ? ' (lip sync)' : ''}`
    case 'reaction_over':
      return isSubject ? `Reaction over ${other}` : `${other} reacts over this`
    case 'duck_under':
      return isSubject ? `Ducks under ${other}` : `${other} ducks under this`
    case 'supersedes':
      return isSubject ? `Replaces ${other}` : `Replaced by ${other}`
    default:
      return `${label} with ${other}`
  }
}

function stripAudioSuffix(title: string): string {
  return title.replace(/\s*\(audio:[^)]*\)\s*$/i, '')
}

function matchTargetElement(payload?: RelationPayload): string | undefined {
  return payload?.basis?.[0]?.target_element?.trim() || undefined
}

const unsatisfiedReasons: Readonly<Record<string, string | undefined>> = {
  not_adjacent: 'These items are no longer next to each other.',
  endpoint_missing: 'One of the items was removed.',
  audio_unowned: 'The audio is no longer tied to this picture.',
}

/** Why a relation no longer holds, where that is known. */
export function describeRelationSatisfaction({
  satisfied,
  unsatisfied_reason: reason = '',
}: Pick<CompositionRelation, 'satisfied' | 'unsatisfied_reason'>): string | undefined {
  return satisfied ? undefined : (unsatisfiedReasons[reason] ?? reason)
}

export interface RelationTiming {
  tone: 'good' | 'warn' | 'bad' | 'neutral'
  label: string
}

const timings: Readonly<Record<string, RelationTiming | undefined>> = {
  exact: { tone: 'good', label: 'Timing exact' },
  aligned: { tone: 'good', label: 'Timing aligned' },
  estimated: { tone: 'warn', label: 'Timing estimated' },
  deferred: { tone: 'neutral', label: 'Timing waits for the timeline' },
  conflict: { tone: 'bad', label: 'Timing conflict' },
}

/** How sure it is when a relation happens. Most kinds need no time of their own. */
export function describeRelationTiming({
  kind,
  payload,
  timing_status: status = '',
  timing = [],
}: Pick<CompositionRelation, 'kind' | 'payload' | 'timing_status' | 'timing'>): RelationTiming | undefined {
  if (status === 'none') {
    const needsReview = kind === 'match_cut' && !isMatchAlignmentConfirmed(payload)
    return needsReview ? { tone: 'warn', label: 'Alignment needs review' } : undefined
  }
  const isForOtherTake = timing.some(({ stale }) => stale)
  const unknown = isForOtherTake ? 'Timing is for another Take' : 'No timing evidence'
  return timings[status] ?? { tone: 'warn', label: unknown }
}

function isMatchAlignmentConfirmed(payload?: RelationPayload): boolean {
  return payload?.confidence === 'verified' || Boolean(payload?.evaluation)
}
