/*
 * Creates, deletes and moves Shots through the service, then brings the cached storyboards in
 * line. Each hook gives useShotChange a name, a request and a step that receives the client, the
 * answer and the input of the change. Creating and deleting edit the cached lists directly, while
 * a move only asks for fresh data.
 */
import { apiPath } from '@/frontend/lib/api/api-client'
import { forgetWordsOf } from '@/frontend/lib/autosave/unsaved-forms'
import { editCachedStoryboards, refreshContinuity, refreshStoryboard } from './cached-shots'
import {
  type ShotInStoryboard,
  shotPath,
  type StoryboardAddress,
  storyboardPath,
} from './direct-shot-addresses'
import { directShotFetch } from './direct-shot-request'
import type { Shot } from './shot'
import { useShotChange } from './use-shot-change'

interface NewShot extends StoryboardAddress {
  payload: Partial<Shot> & { directing_intent_id?: string; after_shot_id?: string }
}

export function useCreateShot() {
  return useShotChange(
    'create a shot',
    ({ payload, ...storyboard }: NewShot) =>
      directShotFetch<Shot>(`${storyboardPath(storyboard)}/shots`, { method: 'POST', body: payload }),
    (client, made, storyboard) => {
      // Taking out a Shot with the same id first keeps the new one from standing in a list twice.
      // It goes to the end even when `after_shot_id` names another place, so the refresh has to
      // follow.
      editCachedStoryboards(client, storyboard, (shots) => [
        ...shots.filter(({ id }) => id !== made.id),
        made,
      ])
      refreshStoryboard(client, storyboard)
    },
  )
}

export function useDeleteShot() {
  return useShotChange(
    'delete a shot',
    (address: ShotInStoryboard) => directShotFetch<unknown>(shotPath(address), { method: 'DELETE' }),
    (client, _answer, address) => {
      forgetWordsOf(address.shotId)
      editCachedStoryboards(client, address, (shots) => shots.filter(({ id }) => id !== address.shotId))
    },
  )
}

interface ShotMove extends ShotInStoryboard {
  /** The shot that then follows. */
  beforeShotId?: string
  /** The shot that then comes first. */
  afterShotId?: string
  toFirst?: boolean
  toLast?: boolean
}

export function useReorderShot() {
  return useShotChange(
    'reorder a shot',
    ({ beforeShotId, afterShotId, toFirst, toLast, ...address }: ShotMove) =>
      directShotFetch<unknown>(storyboardPath(address) + apiPath`/shots/${address.shotId}/reorder`, {
        method: 'POST',
        body: {
          before_shot_id: beforeShotId,
          after_shot_id: afterShotId,
          to_first: toFirst,
          to_last: toLast,
        },
      }),
    (client, _answer, address) => {
      // The answer isn't read and no order is worked out here, so the cached lists keep the old
      // one until fresh data comes.
      refreshStoryboard(client, address)
      refreshContinuity(client, address.projectId)
    },
  )
}
