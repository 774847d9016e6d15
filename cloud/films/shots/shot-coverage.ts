/*
 * Keeps the tie between a shot and the places of its scene's script. Rows name a script version
 * and anchors within it; they are checked when sent, and later compared with the approved version.
 * If that is another one by now, the old anchors are carried over to likely places in it as
 * suggestions, while the stored rows stay as they are. Anchors are worked out from the text of a
 * version when they are needed.
 */
import { Refusal } from '@/cloud/records/refusal'
import type { Store, StoredRecord } from '@/cloud/records/store'
import type {
  CoverageAnchorField,
  NarrativeAnchorSet,
  ScriptBlock,
  ShotCoverageResolution,
  ShotCoverageRow,
} from '@/frontend/lib/films/shots/shot-details'
import { isRecord } from '@/frontend/lib/values/json-record'
import { anchorsOf, approvedScript, type Passage, passagesOf } from '../scenes/scene-script'
import { sceneOfShot } from './stored-shots'

const kinds = ['primary', 'reaction', 'insert', 'establishing', 'contextual', 'unbound']
const anchorFields: readonly CoverageAnchorField[] = ['start_anchor_id', 'end_anchor_id', 'point_anchor_id']

/** Ties a shot to all lines of a passage. */
export function coverageOfPassage(passage: Passage, revisionId: string): ShotCoverageRow[] {
  const { anchors } = anchorsOf([passage])
  // The first start and the last end enclose the passage however many blocks it has. Without
  // either, the result is an empty list.
  const start = anchors.find(({ kind }) => kind === 'block_start')
  const end = anchors.findLast(({ kind }) => kind === 'block_end')
  if (!start || !end) return []
  return [
    {
      scene_script_revision_id: revisionId,
      coverage_kind: 'primary',
      start_anchor_id: start.id,
      end_anchor_id: end.id,
    },
  ]
}

/** Judges a shot against the approved version of its scene's script. */
export function resolveCoverage(shot: StoredRecord, store: Store): ShotCoverageResolution {
  const rows = (shot.fields.coverage ?? []) as ShotCoverageRow[]
  const selected = approvedScript(sceneOfShot(shot, store), store)
  // The first row speaks for the others, because sentCoverage refuses rows of different versions.
  // If there is no row or its version isn't found, the shot doesn't count as stale.
  const bound = rows[0] && store.find('scriptRevision', rows[0].scene_script_revision_id)
  const isStale = selected !== undefined && bound !== undefined && bound.id !== selected.id
  return {
    ...stateOf(rows, selected, isStale),
    selected_revision: numbered(selected),
    bound_revision: numbered(bound),
    coverage_rows: rows,
    correspondence_suggestions: isStale
      ? correspondingAnchors(rows, scriptAnchors(bound), scriptAnchors(selected))
      : [],
    affected_blocks: bound ? rows.flatMap((row) => coveredBlocks(row, scriptAnchors(bound))) : [],
  }
}

function stateOf(
  rows: readonly ShotCoverageRow[],
  selected: StoredRecord | undefined,
  isStale: boolean,
): Pick<ShotCoverageResolution, 'state' | 'reason'> {
  if (!selected) return { state: 'unmapped', reason: 'no_selected_revision' }
  if (!rows[0]) return { state: 'unmapped', reason: 'no_coverage' }
  // This comes before the check for staleness, so an unbound row is reported as intended even if
  // another version has been approved since.
  if (rows[0].coverage_kind === 'unbound') {
    return { state: 'intentionally_unbound', reason: 'explicitly_unbound' }
  }
  return isStale
    ? { state: 'stale_revision', reason: 'selected_revision_changed' }
    : { state: 'resolved', reason: 'matches_selected_revision' }
}

/** The places of a newer version at which it tells what the rows cover. */
function correspondingAnchors(
  rows: readonly ShotCoverageRow[],
  before: NarrativeAnchorSet,
  now: NarrativeAnchorSet,
) {
  return rows.flatMap((row) =>
    anchorFields.flatMap((field) => {
      const former = before.anchors.find(({ id }) => id === row[field])
      const block = former && correspondingBlock(former.block_id, before.blocks, now.blocks)
      // Matching by kind as well as by block lets a start go to a start. A field that the row
      // leaves out has no former anchor and yields no suggestion.
      const anchor = now.anchors.find(
        ({ kind, block_id }) => kind === former?.kind && block_id === block?.block_id,
      )
      return anchor ? [{ field, suggested_anchor_id: anchor.id }] : []
    }),
  )
}

/** A line keeps its id wherever it goes. One that was changed stands between the same neighbours. */
function correspondingBlock(id: string, before: readonly ScriptBlock[], now: readonly ScriptBlock[]) {
  const kept = now.find(({ block_id }) => block_id === id)
  if (kept) return kept
  const placeNow = (block: ScriptBlock | undefined) =>
    now.findIndex(({ block_id }) => block_id === block?.block_id)
  const isKept = (block: ScriptBlock) => placeNow(block) !== -1
  const place = before.findIndex(({ block_id }) => block_id === id)
  // Counts on from the nearest surviving line before it. If lines A, B, C became A, X, C, then B
  // was at 1 and A is at 0 both times, so 0 + 1 - 0 = 1 points to X, which stands before C at 2.
  // If B was just deleted, C is at 1 itself, 1 < 1 fails and nothing is suggested. With no
  // survivor before it, both positions are -1 and the old index is used.
  const previous = before.slice(0, place).findLastIndex(isKept)
  const next = before.slice(place).find(isKept)
  const changed = placeNow(before[previous]) + place - previous
  return changed < (next ? placeNow(next) : now.length) ? now[changed] : undefined
}

export function coveredBlocks(row: ShotCoverageRow, { blocks, anchors }: NarrativeAnchorSet): ScriptBlock[] {
  const placeOf = (anchorId: string | null | undefined) => {
    const anchor = anchors.find(({ id }) => id === anchorId)
    return blocks.findIndex(({ block_id }) => block_id === anchor?.block_id)
  }
  // A point goes before a start. Without an end, a single block is covered.
  const start = placeOf(row.point_anchor_id ?? row.start_anchor_id)
  const end = row.end_anchor_id ? placeOf(row.end_anchor_id) : start
  // The end is included: from 2 to 4 is slice(2, 5), three blocks. An end before the start, or one
  // that isn't found (-1 + 1 = 0), gives an empty list, by which sentRow knows to refuse the row.
  return start === -1 ? [] : blocks.slice(start, end + 1)
}

/** What a person has chosen, as far as the scene's script has such a place. */
export function sentCoverage(sent: unknown, shot: StoredRecord, store: Store): ShotCoverageRow[] {
  if (!Array.isArray(sent)) throw new Refusal(400, 'Send the list of what the shot covers.')
  const scene = sceneOfShot(shot, store)
  const rows = sent.map((row: unknown) => sentRow(isRecord(row) ? row : {}, scene, store))
  if (new Set(rows.map((row) => row.scene_script_revision_id)).size > 1) {
    throw new Refusal(422, 'A shot covers one version of the script.')
  }
  return rows
}

function sentRow(sent: Record<string, unknown>, scene: StoredRecord, store: Store): ShotCoverageRow {
  const { scene_script_revision_id: id, coverage_kind: kind } = sent
  const version = typeof id === 'string' ? store.find('scriptRevision', id) : undefined
  // An unknown id leaves the version undefined, so it is refused like a version of another scene.
  if (version?.parentId !== scene.id) throw new Refusal(422, 'Choose a version of this scene’s script.')
  if (!kinds.includes(kind as string)) throw new Refusal(422, 'Choose one of the kinds of coverage.')

  const row = { scene_script_revision_id: version.id, coverage_kind: kind } as ShotCoverageRow
  // An unbound row keeps its version but no anchors, even if some were sent.
  if (kind === 'unbound') return row
  for (const field of anchorFields) if (typeof sent[field] === 'string') row[field] = sent[field]
  if (coveredBlocks(row, scriptAnchors(version)).length === 0) {
    throw new Refusal(422, 'Choose where the shot starts in the script, and no end before that.')
  }
  return row
}

export function scriptAnchors(version: StoredRecord): NarrativeAnchorSet {
  return anchorsOf(passagesOf(version.fields.content as string))
}

function numbered(version: StoredRecord | undefined) {
  return version ? { id: version.id, revision: version.fields.revision_number as number } : null
}
