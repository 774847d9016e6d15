import { joinFields, type Joined, joinValues } from '@/frontend/lib/autosave/join-changes'
import { isSameWritten } from '@/frontend/lib/autosave/same-written'
import { defaultGroundPlane } from './ground-plane'
import { readSplatWorkspace, type SplatStaging, type SplatWorkspace } from './splat-workspace'

/** As it is read again once it was stored: readers complete some fields. */
const reread = ({ staging, bookmarks }: SplatWorkspace) =>
  readSplatWorkspace({ splat_staging: staging, camera_bookmarks: bookmarks })

export const isSamePart = (one: SplatWorkspace, other: SplatWorkspace, part: keyof SplatWorkspace): boolean =>
  one[part] === other[part] || isSameWritten(reread(one)[part], reread(other)[part])

export const areSameWorkspaces = (one: SplatWorkspace, other: SplatWorkspace): boolean =>
  isSamePart(one, other, 'staging') && isSamePart(one, other, 'bookmarks')

/**
 * What two have done in one set. All that stands there is one thing, so are the saved views, and the camera's paths.
 * Whoever only looks through another view isn't asked.
 */
export function joinWorkspaces(...workspaces: [SplatWorkspace, SplatWorkspace, SplatWorkspace]) {
  const [base, own, theirs] = workspaces.map(reread) as typeof workspaces
  // Whoever opens a set puts a floor into it.
  const floor = theirs.staging.groundPlane ?? own.staging.groundPlane
  const onOneFloor = ({ staging }: SplatWorkspace): SplatStaging => {
    const { groundPlane = defaultGroundPlane(staging.placements) } = staging
    return floor ? { ...staging, groundPlane: { ...groundPlane, id: floor.id } } : staging
  }
  const staging = joinValues(onOneFloor(base), onOneFloor(own), onOneFloor(theirs))
  const bookmarks = joinFields(base.bookmarks, own.bookmarks, theirs.bookmarks)
  const { activePresetId } = bookmarks.own
  const formOf = (whose: keyof Joined<unknown>): SplatWorkspace => ({
    staging: staging[whose],
    bookmarks: { ...bookmarks[whose], activePresetId },
  })
  return { own: formOf('own'), theirs: formOf('theirs') }
}
