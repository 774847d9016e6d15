/*
 * Sends changes to the takes of a Shot and carries each one over into the cached storyboard. Every
 * hook hands useShotChange a label, a request and a follow-up that receives the query client, the
 * answer and what was sent. The follow-up edits the cached takes first, then refreshes the
 * continuity of the project, and the storyboard too where an approval or a review may have changed
 * it.
 */
import { apiPath } from '@/frontend/lib/api/api-client'
import { editCachedTakes, refreshContinuity, refreshStoryboard } from '../shots/cached-shots'
import { type ShotInStoryboard, shotPath } from '../shots/direct-shot-addresses'
import { directShotFetch } from '../shots/direct-shot-request'
import type { ShotMedia, ShotMediaRole, SourceRange, TakeReview } from '../shots/shot'
import { useShotChange } from '../shots/use-shot-change'

type TakeAddress = ShotInStoryboard & { shotMediaId: string }

/**
 * Removing, selecting and reviewing share this path; the latter two add their own ending to it.
 */
const takePath = (take: TakeAddress) => shotPath(take) + apiPath`/media/${take.shotMediaId}`

interface NewTake extends ShotInStoryboard {
  mediaAssetId: string
  role: ShotMediaRole
  approve?: boolean
}

export function useAttachShotMedia() {
  return useShotChange(
    'attach media to a shot',
    ({ mediaAssetId, role, approve, ...shot }: NewTake) =>
      directShotFetch<ShotMedia>(`${shotPath(shot)}/media`, {
        method: 'POST',
        body: { media_asset_id: mediaAssetId, role, status: approve ? 'approved' : undefined },
      }),
    (client, made, { approve, ...shot }) => {
      editCachedTakes(client, shot, (takes) => {
        // Leaves out a take with the same id, so an answer for one already cached replaces it
        // instead of doubling it. The new take goes last, where unusedFrame looks for the newest.
        const others = takes.filter(({ id }) => id !== made.id)
        // The status in the answer decides, not the wish that was sent: the earlier approval falls
        // only if the service really approved the new take.
        return [...(made.status === 'approved' ? withoutApproved(others, made.role) : others), made]
      })
      if (approve) refreshStoryboard(client, shot)
      refreshContinuity(client, shot.projectId)
    },
  )
}

export function useRemoveShotMedia() {
  return useShotChange(
    'remove shot media',
    (take: TakeAddress) => directShotFetch<unknown>(takePath(take), { method: 'DELETE' }),
    (client, _answer, take) => {
      // The answer isn't needed, as the id that was sent tells which take to drop.
      editCachedTakes(client, take, (takes) => withoutTake(takes, take.shotMediaId))
      refreshContinuity(client, take.projectId)
    },
  )
}

/** Approves a take in place of the one before. */
export function useSelectTake() {
  return useShotChange(
    'select a take',
    (take: TakeAddress) =>
      directShotFetch<{ role: ShotMediaRole; shot_media_id: string }>(`${takePath(take)}/select`, {
        method: 'POST',
      }),
    (client, { role, shot_media_id: approvedId }, take) => {
      // Touches all takes of the role, rejected ones included: with 'old' chosen, a rejected 'bad'
      // of the same role turns into a candidate. Other roles keep their status.
      editCachedTakes(client, take, (takes) =>
        takes.map((media) =>
          media.role === role
            ? { ...media, status: media.id === approvedId ? 'approved' : 'candidate' }
            : media,
        ),
      )
      refreshStoryboard(client, take)
      refreshContinuity(client, take.projectId)
    },
  )
}

interface Review extends TakeAddress, Pick<TakeReview, 'issues' | 'notes' | 'scope'> {
  sourceRange?: SourceRange
}

export function useReviewTake() {
  return useShotChange(
    'review a Take',
    ({ issues, notes, scope, sourceRange, ...take }: Review) =>
      directShotFetch<ShotMedia>(`${takePath(take)}/review`, {
        method: 'PUT',
        body: { issues, notes, scope, source_range: sourceRange },
      }),
    (client, reviewed, take) => {
      // Fields in the answer win, and cached fields that it lacks stay.
      editCachedTakes(client, take, (takes) =>
        takes.map((media) => (media.id === reviewed.id ? { ...media, ...reviewed } : media)),
      )
      refreshStoryboard(client, take)
      refreshContinuity(client, take.projectId)
      // A film is put together from the reviewed takes.
      void client.invalidateQueries({ queryKey: ['composition', take.universeId, take.projectId] })
    },
  )
}

/**
 * Only an approved take of this role steps back to candidate; rejected ones stay rejected, unlike
 * in useSelectTake.
 */
function withoutApproved(takes: readonly ShotMedia[], role: ShotMediaRole): ShotMedia[] {
  return takes.map((media) =>
    media.role === role && media.status === 'approved' ? { ...media, status: 'candidate' } : media,
  )
}

/** A clip can't start or end on a frame that is gone. */
function withoutTake(takes: readonly ShotMedia[], removedId: string): ShotMedia[] {
  // Looked up before filtering, because its role and asset decide what else goes. If the id isn't
  // cached, nothing is removed.
  const removed = takes.find(({ id }) => id === removedId)
  const isBoundaryOfRemoved = ({ role, media_asset_id }: ShotMedia) =>
    removed?.role === 'illustration_candidate' &&
    (role === 'start_frame' || role === 'end_frame') &&
    media_asset_id === removed.media_asset_id
  return takes.filter((media) => media.id !== removedId && !isBoundaryOfRemoved(media))
}
