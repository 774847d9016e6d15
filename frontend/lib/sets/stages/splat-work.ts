import { useQuery } from '@tanstack/react-query'
import { createAutosave } from '@/frontend/lib/autosave/autosave'
import { findOpenWork, useOpenWork } from '@/frontend/lib/autosave/open-work'
import { rereadWhenOpened } from '@/frontend/lib/cache/query-client'
import { findMediaAssetId } from '@/frontend/lib/media/find-media-asset'
import { mediaAssetApi } from '@/frontend/lib/media/media-asset-api'
import { givenFields } from '@/frontend/lib/values/document-values'
import { readSplatWorkspace, type SplatWorkspace } from './splat-workspace'

const quietPeriod = 220
const keyOf = (mediaId: string) => `splat/${mediaId}`

export type SplatWork = ReturnType<typeof beginSplatWork>

/** Keeps what is done in a set beside its file. A save holds only what was changed. */
function beginSplatWork(mediaId: string, opened: SplatWorkspace) {
  /** What the service holds. A part that was sent without an answer may be there or not. */
  let held: Partial<SplatWorkspace> = opened

  return createAutosave<SplatWorkspace>(opened, {
    delay: quietPeriod,
    isSame: (one, other) => one.staging === other.staging && one.bookmarks === other.bookmarks,
    async save({ staging, bookmarks }) {
      const changes = givenFields({
        splat_staging: staging === held.staging ? undefined : staging,
        camera_bookmarks: bookmarks === held.bookmarks ? undefined : bookmarks,
      })
      held = {
        staging: changes.splat_staging ? undefined : staging,
        bookmarks: changes.camera_bookmarks ? undefined : bookmarks,
      }
      await mediaAssetApi.patch(mediaId, changes)
      held = { staging, bookmarks }
      rereadWhenOpened()
    },
  })
}

/** The work on a set that was just read. It goes on until the last change is stored. */
export const useSplatWork = (
  mediaId: string,
  opened: SplatWorkspace,
  tellFailure?: (failure: unknown) => void,
): SplatWork => useOpenWork(keyOf(mediaId), () => beginSplatWork(mediaId, opened), tellFailure)

/** What a set holds now. Read it whenever one is opened: an older state would be saved over newer work. */
export async function loadSplatWorkspace(mediaId: string): Promise<SplatWorkspace> {
  const work = findOpenWork(keyOf(mediaId)) as SplatWork | undefined
  // While the last changes can’t be stored, only the window has them.
  if (work && !(await work.flush())) return work.read().value
  const { metadata } = await mediaAssetApi.get(mediaId)
  return readSplatWorkspace(metadata)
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
  return id ? loadSplatWorkspace(id) : undefined
}

/** Saves what was done in a set, before it is left. False when that failed. */
export const flushSplatWorkspaceSaves = async (mediaId: string): Promise<boolean> =>
  (await findOpenWork(keyOf(mediaId))?.flush()) ?? true

/** For whoever leaves a set although its last changes can’t be saved. What only waits for its turn is saved all the same. */
export function dropFailedSplatWork(mediaId: string) {
  const work = findOpenWork(keyOf(mediaId))
  if (work?.readFailure()) work.discard()
}
