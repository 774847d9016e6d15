import { useQuery } from '@tanstack/react-query'
import { recordInRefusal } from '@/frontend/lib/api/seen-state'
import { createAutosave } from '@/frontend/lib/autosave/autosave'
import type { Held } from '@/frontend/lib/autosave/common-ground'
import { findOpenWork, useOpenWork } from '@/frontend/lib/autosave/open-work'
import { rereadWhenOpened } from '@/frontend/lib/cache/query-client'
import { useRereadBeside } from '@/frontend/lib/cache/use-reread-beside'
import { findMediaAssetId } from '@/frontend/lib/media/find-media-asset'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { mediaAssetApi } from '@/frontend/lib/media/media-asset-api'
import { givenFields } from '@/frontend/lib/values/document-values'
import { areSameWorkspaces, isSamePart, joinWorkspaces } from './join-workspaces'
import { readSplatWorkspace, type SplatWorkspace } from './splat-workspace'

const quietPeriod = 220
const keyOf = (mediaId: string) => `splat/${mediaId}`

export type SplatWork = ReturnType<typeof beginSplatWork>

/** What the service holds of the work on a set, and the time of its file. */
export type HeldWorkspace = Held<SplatWorkspace, string>

const workspaceIn = ({ metadata, updated_at }: Partial<MediaAsset>): HeldWorkspace => ({
  value: readSplatWorkspace(metadata),
  version: updated_at,
})
const readHeldWorkspace = async (mediaId: string) => workspaceIn(await mediaAssetApi.get(mediaId))

/** Keeps what is done in a set beside its file. A save holds only what was changed. */
function beginSplatWork(mediaId: string, { value, version }: HeldWorkspace) {
  const work = createAutosave<SplatWorkspace, string>(
    value,
    {
      delay: quietPeriod,
      isSame: areSameWorkspaces,
      join: joinWorkspaces,
      heldIn(refusal) {
        const newest = recordInRefusal(refusal)
        return newest && workspaceIn(newest)
      },
      readAgain: () => readHeldWorkspace(mediaId),
      async save(workspace, seen) {
        const changed = <Part extends keyof SplatWorkspace>(part: Part) =>
          work.readHeld().some((held) => !isSamePart(held, workspace, part)) ? workspace[part] : undefined
        const changes = givenFields({
          splat_staging: changed('staging'),
          camera_bookmarks: changed('bookmarks'),
        })
        const { updated_at } = await mediaAssetApi.patch(mediaId, changes, seen)
        rereadWhenOpened()
        return updated_at
      },
    },
    version,
  )
  return work
}

/** The work on a set that was just read. It goes on until the last change is stored, and is joined with that of others. */
export function useSplatWork(
  mediaId: string,
  opened: HeldWorkspace,
  tellFailure?: (failure: unknown) => void,
): SplatWork {
  const work = useOpenWork(keyOf(mediaId), () => beginSplatWork(mediaId, opened), tellFailure)
  // What can’t be read now is read the next time.
  useRereadBeside(() => readHeldWorkspace(mediaId).then(work.receive, () => undefined), 60_000)
  return work
}

/** What a set holds now. Read it whenever one is opened: an older state would be saved over newer work. */
export async function loadSplatWorkspace(mediaId: string): Promise<HeldWorkspace> {
  const work = findOpenWork(keyOf(mediaId)) as SplatWork | undefined
  // While the last changes can’t be stored, only the window has them.
  if (work && !(await work.flush())) return work.read()
  return readHeldWorkspace(mediaId)
}

/** The same for a screen. It isn't cached: whoever opens the set again reads it anew. */
export const useSplatWorkspace = (mediaId: string) =>
  useQuery({
    queryKey: ['splat-workspace', mediaId],
    queryFn: () => loadSplatWorkspace(mediaId),
    staleTime: Infinity,
    gcTime: 0,
  })

/** The same by the address of the file. None where the library doesn’t know it. */
export async function loadSplatWorkspaceByUrl(url: string): Promise<SplatWorkspace | undefined> {
  const id = await findMediaAssetId(url)
  return id ? (await loadSplatWorkspace(id)).value : undefined
}

/** Saves what was done in a set, before it is left. False when that failed. */
export const flushSplatWorkspaceSaves = async (mediaId: string): Promise<boolean> =>
  (await findOpenWork(keyOf(mediaId))?.flush()) ?? true

/** For whoever leaves a set although its last changes can’t be saved. What only waits for its turn is saved all the same. */
export function dropFailedSplatWork(mediaId: string) {
  const work = findOpenWork(keyOf(mediaId))
  if (work?.readFailure()) work.discard()
}
