/*
 * Works out from resolved items and stored relations whether a film can be made, and lays it out
 * if so. Relations come first, since they decide the fades and early sound of each clip; blockers
 * and warnings follow, and the status comes from these. The inputs are hashed by group, so that a
 * later compile can be compared with this one group by group.
 */
import { contentHash } from '@/cloud/records/content-hash'
import type { CompositionFinding, RelationCounts } from '@/frontend/lib/films/compositions/composition'
import type { CutData } from '@/frontend/lib/films/cut-document/cut-types'
import { filmOfClips, type PlayedFile } from '../cuts/film-of-clips'
import { findLeftOut, findMissingTakes, findUnknownLengths } from './composition-findings'
import { viewRelations } from './composition-relations'
import type { ResolvedItem } from './resolve-items'
import type { StoredRelation } from './stored-composition'

/** Grows when the same composition would become another film. */
export const compilerVersion = 'v1'
/** Grows when the renderer learns to play something. */
export const capabilityVersion = 'v1'

export interface CompiledFilm {
  status: 'ok' | 'needs_review' | 'blocked'
  blockers: CompositionFinding[]
  warnings: CompositionFinding[]
  summary: RelationCounts
  /** By what a change of theirs is called: what the film was made from. */
  inputs: Record<string, string>
  /** Missing while something blocks it. The id of each clip is that of its item. */
  data?: CutData
}

/** Lays a composition out as a film, without storing anything. */
export function compileFilm(
  items: readonly ResolvedItem[],
  storedRelations: readonly StoredRelation[],
): CompiledFilm {
  const relations = viewRelations(storedRelations, items)
  const satisfied = (...kinds: string[]) =>
    relations.filter((relation) => relation.satisfied && kinds.includes(relation.kind))
  const dissolves = satisfied('dissolve')
  const offsets = satisfied('audio_picture_offset')
  // An offset's subject is the item heard early, the later of the two. Its clip must last more
  // than twice the lead, 0.5 × 2 = 1 second: one of 1.2 seconds qualifies, one of exactly 1 second
  // doesn't.
  const heardEarly = new Set(
    items.flatMap(({ item, source }) => {
      const isLongEnough = source?.type === 'video' && (source.duration ?? 0) > leadLength * 2
      return isLongEnough && offsets.some(({ subject }) => subject.item_id === item.id) ? item.id : []
    }),
  )
  const blockers = [...findMissingTakes(items), ...findUnknownLengths(items)]
  // Items without a source or a length drop out here. An unknown length is also a blocker, so such
  // a gap doesn't reach the film data.
  const played = items.flatMap(({ item, title, source }): PlayedFile[] => {
    if (!source?.duration) return []
    // A dissolve runs from subject to object: the subject fades out and the object fades in, half
    // a second each. An item between two dissolves gets both.
    const begins = dissolves.some(({ object }) => object.item_id === item.id)
    const ends = dissolves.some(({ subject }) => subject.item_id === item.id)
    const half = dissolveLength / 2
    const fades =
      begins || ends ? { ...(begins && { fadeIn: half }), ...(ends && { fadeOut: half }) } : undefined
    return [
      {
        ...source,
        duration: source.duration,
        hold: item.hold,
        lead: heardEarly.has(item.id) ? leadLength : 0,
        clipId: item.id,
        name: title,
        fades,
      },
    ]
  })
  // Reached when the composition is empty or its items were all left out. With another blocker
  // present, that one already explains the silence.
  if (played.length === 0 && blockers.length === 0) {
    blockers.push({ code: 'nothing_to_play', message: 'The composition holds nothing to play.' })
  }
  const hard = offsets.filter(({ subject }) => !heardEarly.has(subject.item_id))
  const warnings = [
    ...findLeftOut(items),
    ...dissolves.map(({ id, subject, object }) => ({
      code: 'relation_approximated',
      message: `The dissolve from “${subject.title}” to “${object.title}” plays as a fade through black.`,
      ref: id,
    })),
    ...hard.map(({ id, subject, object }) => ({
      code: 'relation_approximated',
      message: `The J-cut from “${object.title}” to “${subject.title}” plays as a hard cut, since “${subject.title}” is too short for it.`,
      ref: id,
    })),
  ]
  // Blockers outweigh warnings. In the summary an offset that became a hard cut moves from
  // realized to approximated: 2 plain cuts and 3 offsets, one of them too short, give 2 + 3 - 1 =
  // 4 realized and 1 approximated.
  return {
    status: blockers.length > 0 ? 'blocked' : warnings.length > 0 ? 'needs_review' : 'ok',
    blockers,
    warnings,
    summary: {
      realized: satisfied('hard_cut', 'match_cut').length + offsets.length - hard.length,
      approximated: dissolves.length + hard.length,
      unsupported: 0,
      unresolved: relations.filter(({ satisfied }) => !satisfied).length,
      blocked: 0,
    },
    inputs: {
      composition_changed: contentHash(
        items.map(({ item, title }) => [item.id, title, ...(item.hold ? [item.hold] : [])]),
      ),
      source_changed: contentHash(items.map(({ source }) => source && [source.asset, source.duration])),
      relation_changed: contentHash(storedRelations),
      compiler_changed: compilerVersion,
      capability_changed: capabilityVersion,
    },
    ...(blockers.length === 0 && { data: filmOfClips(played) }),
  }
}

/** In seconds. Either clip gives half of it. */
const dissolveLength = 1

/** In seconds. So long is the next item heard before one sees it. */
const leadLength = 0.5
