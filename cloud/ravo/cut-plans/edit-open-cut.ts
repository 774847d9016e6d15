import type { StoredRecord } from '@/cloud/records/store'
import type { Hands } from '../hands'
import type { Reply, Rule } from '../rule'
import { prepare } from '../tools/prepare'
import { readCutWish } from './read-cut-wish'

/** "Tighten these clips", "let the title rise", "restore": said of the open Cut, that is a wish. */
export const editOpenCut: Rule = ({ text, cut, selectedClipIds }, hands) =>
  cut && readCutWish(text) ? planFor(cut, text, selectedClipIds, hands) : undefined

/** Shows the edit. The Cut stays as it is until the person applies it. */
export async function planFor(
  cut: StoredRecord,
  instruction: string,
  clipIds: readonly string[],
  hands: Hands,
): Promise<Reply> {
  const ids = { universe_id: cut.universeId, project_id: cut.parentId, cut_id: cut.id }
  await prepare(
    hands,
    'plan_cut_edit',
    { ...ids, instruction, clip_ids: clipIds },
    'Prepare an edit of the Cut',
  )
  return { content: 'Here is the edit.' }
}
