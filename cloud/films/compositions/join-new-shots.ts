/*
 * Lets a composition follow storyboards that gain Shots after it was made. One query reads which
 * Shots each known storyboard has now; the ones the composition has not recorded and that have an
 * approved clip then become items beside their neighbours. Nothing is stored here: the caller gets
 * a changed copy, or the very same object when nothing joined.
 */
import type { Store } from '@/cloud/records/store'
import { weave } from '@/frontend/lib/values/moved-items'
import { hasApprovedClip, itemOf } from './read-storyboards'
import type { StoredComposition, StoredItem, StoredSection } from './stored-composition'

export type ShotsOfStoryboards = Record<string, string[] | undefined>

/** The Shots that the storyboards of a composition have now, in their order. */
export function shotsNow(
  { storyboards }: StoredComposition,
  { database, userId }: Store,
): ShotsOfStoryboards {
  // A storyboard without Shots yields no row and therefore no key in the result. The plus before
  // user_id keeps SQLite from choosing an index on that column, so the search goes by parent.
  const rows = database
    .sql(
      `SELECT shot.parent_id AS storyboard, shot.id FROM json_each(?) AS wanted
         JOIN records AS shot ON shot.parent_id = wanted.value AND shot.kind = 'shot' AND +shot.user_id = ?
       ORDER BY shot.position`,
    )
    .all(JSON.stringify(Object.keys(storyboards)), userId) as { storyboard: string; id: string }[]
  const now: ShotsOfStoryboards = {}
  for (const { storyboard, id } of rows) (now[storyboard] ??= []).push(id)
  return now
}

/** Shots that were added to a storyboard join the film where they stand there, each once it has a clip. */
export function joinNewShots(
  composition: StoredComposition,
  now: ShotsOfStoryboards,
  store: Store,
): StoredComposition {
  let { sections, storyboards } = composition
  for (const [storyboard, shots = []] of Object.entries(now)) {
    // Compared with the recorded Shots and not with the items, so a Shot whose item was taken out
    // of the film doesn't come back.
    const known = new Set(storyboards[storyboard])
    const joining = shots
      .filter((id) => !known.has(id))
      .flatMap((id) => store.find('shot', id) ?? [])
      .filter((shot) => hasApprovedClip(shot, store))
    if (joining.length === 0) continue
    for (const shot of joining) {
      // With Shots a, b, c where a and c play, b gets [a] here and lands between them.
      const before = shots.slice(0, shots.indexOf(shot.id))
      // The sections are replaced on each turn, so a Shot that joins next can stand behind this
      // one.
      sections = withItem(sections, itemOf(shot), before, store.find('storyboard', storyboard)?.parentId)
      known.add(shot.id)
    }
    // Shots still without a clip stay unrecorded, so they are tried again next time.
    const told = shots.filter((id) => known.has(id))
    storyboards = { ...storyboards, [storyboard]: weave(storyboards[storyboard] ?? [], told) }
  }
  // Keep the identity: keepUpWithScenes compares with === and would otherwise store a new version
  // on each read.
  return storyboards === composition.storyboards ? composition : { ...composition, sections, storyboards }
}

/** Behind the nearest Shot before it that plays in the film, else first in its scene. */
function withItem(
  sections: readonly StoredSection[],
  item: StoredItem,
  before: readonly string[],
  scene: string | null | undefined,
): StoredSection[] {
  const playing = new Set(sections.flatMap(({ items }) => items.map(({ shot_id: id }) => id)))
  const previous = before.findLast((id) => playing.has(id))
  return sections.map((section) => {
    // Without a previous Shot this gives -1, and at + 1 puts the item first in the scene's
    // section.
    const at = section.items.findIndex(({ shot_id: id }) => id === previous)
    const isHere = previous ? at >= 0 : section.scene_id === scene
    return isHere ? { ...section, items: section.items.toSpliced(at + 1, 0, item) } : section
  })
}
