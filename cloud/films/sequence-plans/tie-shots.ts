import type { Store, StoredRecord } from '@/cloud/records/store'
import type { ShotCoverageRow } from '@/frontend/lib/films/shots/shot-details'
import { type Passage, passagesOf } from '../scenes/scene-script'
import { coveredBlocks, scriptAnchors } from '../shots/shot-coverage'
import type { SourcePanel } from '../shots/stored-shots'

/** A shot beside the part of the script that it tells. */
export interface TiedShot {
  shot: StoredRecord
  /** That part as the shot knows it. Without one, the shot was never tied to the script. */
  before?: Passage
  /** That part is only known by what the shot says itself, which a person may have written. */
  isOwn?: boolean
  /** The same part now. Missing when the script no longer has it. */
  now?: Passage
}

/** Finds the shots' parts in a newer script by their lines, and by the titles of their panels where no line is left. */
export function tieShots(
  shots: readonly StoredRecord[],
  passages: readonly Passage[],
  store: Store,
): { tied: TiedShot[]; untold: Passage[] } {
  const known = shots.map((shot) => ({ shot, ...formerPart(shot, store) }))
  const found = known.map(({ before }) => passages.filter((passage) => tellsSame(passage, before)))
  for (const [index, { before }] of known.entries()) {
    const isFree = (passage: Passage) => !found.some((some) => some.includes(passage))
    const titled = passages.find((passage) => before?.headerTitle === passage.headerTitle && isFree(passage))
    if (found[index]?.length === 0 && before?.headerTitle && titled) found[index] = [titled]
  }
  const tied = known.map(({ shot, before, isOwn }, index): TiedShot => {
    const parts = found[index] ?? []
    const isShared = parts.some((part) => found.filter((some) => some.includes(part)).length > 1)
    const now = joined(
      isShared ? parts.map((part) => ({ ...part, ...written(linesOf(part, before)) })) : parts,
    )
    // What a person wrote of their own was never in the script, so it isn't gone from there.
    return { shot, before: now || !isOwn ? before : undefined, isOwn, now }
  })
  return { tied, untold: passages.filter((passage) => !found.some((parts) => parts.includes(passage))) }
}

const countTelling = (blocks: Passage['blocks'] = []) =>
  blocks.filter(({ content }) => /\p{Ll}|\p{Lo}/u.test(content)).length

/** One line may stand anywhere: "Yes." is said in many scenes, and names of speakers tell nothing. */
function tellsSame(passage: Passage, other: Passage | undefined): boolean {
  const fewest = Math.min(countTelling(passage.blocks), countTelling(other?.blocks))
  const common = countTelling(linesOf(passage, other))
  return common > 0 && common * 3 >= fewest
}

const linesOf = ({ blocks }: Passage, other: Passage | undefined) =>
  blocks.filter(({ block_id: id }) => other?.blocks.some(({ block_id }) => block_id === id))

const written = (blocks: Passage['blocks']) => ({
  blocks,
  body: blocks.map(({ content }) => content).join('\n'),
})

function joined([first, ...others]: readonly Passage[]): Passage | undefined {
  if (!first || others.length === 0) return first
  const all = [first, ...others]
  return {
    ...first,
    body: all.map(({ body }) => body).join('\n\n'),
    blocks: all.flatMap(({ blocks }) => blocks),
    durationSeconds: all.reduce((sum, { durationSeconds = 0 }) => sum + durationSeconds, 0) || undefined,
  }
}

/** What a shot was made from, or tied to by hand; else its own words, which may stand in the script. */
function formerPart(shot: StoredRecord, store: Store): { before?: Passage; isOwn?: boolean } {
  const rows = shot.fields.coverage as ShotCoverageRow[]
  const version = rows[0] && store.find('scriptRevision', rows[0].scene_script_revision_id)
  if (rows[0]?.coverage_kind === 'unbound') return {}
  if (version) {
    const anchors = scriptAnchors(version)
    const covered = new Set(
      rows.flatMap((row) => coveredBlocks(row, anchors)).map(({ block_id }) => block_id),
    )
    const parts = passagesOf(version.fields.content as string).flatMap((passage) => {
      const blocks = passage.blocks.filter(({ block_id }) => covered.has(block_id))
      if (blocks.length === passage.blocks.length) return [passage]
      return blocks.length > 0 ? [{ ...passage, ...written(blocks) }] : []
    })
    return { before: joined(parts) }
  }
  const { title = '', body, durationSeconds } = (shot.fields.script_panel ?? {}) as Partial<SourcePanel>
  const [part] = passagesOf(body ?? (shot.fields.notes as string))
  if (!part && !title) return {}
  const before = { number: 1, body: '', blocks: [], ...part, headerTitle: title, durationSeconds }
  return { before, isOwn: body === undefined }
}
