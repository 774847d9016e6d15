/*
 * Reads and changes the final cuts of a project through React Query. The hooks take their
 * addresses and requests from `useFinalCutService`, and share `finalCutsKey`, by which a change
 * finds the cached list that it affects. Creating a film and recording a share mark that list as
 * stale afterwards, while deleting edits it through `optimisticEdit`. A single film is cached
 * apart from the list.
 */
import { useMutation, useQuery } from '@tanstack/react-query'
import { apiPath } from '@/frontend/lib/api/api-client'
import { changeRecord, readRecord, saidIn } from '@/frontend/lib/api/record-request'
import { forgetWordsOf } from '@/frontend/lib/autosave/unsaved-forms'
import type { Shelf } from '@/frontend/lib/records/shelves'
import { optimisticEdit } from '@/frontend/lib/worlds/entities/optimistic-edit'
import type { FinalCutShareRecord } from '../sharing/social-post'
import { type FilmProject, useFilmService } from './use-film-service'

/** A finished film: exported from a Cut, or uploaded. */
export interface FinalCut {
  id: string
  name: string
  /** Empty for an uploaded file. */
  original_cut_id: string
  file_url: string
  file_path: string
  /** In bytes. */
  file_size: number
  /** In seconds; 0 when unknown. */
  duration: number
  thumbnail: string
  export_settings: FinalCutSettings
  is_public: boolean
  social_shares?: SocialShare[]
  created_at: string
}

export interface FinalCutSettings {
  /** As in "1920x1080". */
  resolution?: string
  quality?: string
  /** Without it, mp4. */
  format?: string
  crf?: number | string
  /** Marks a film that was made with AI, not in the Cut editor. */
  source?: 'generated'
}

/** One post of the film on a social platform. */
export interface SocialShare {
  platform: string
  status: string
  shared_at?: string
  share_id?: string
  post_url?: string
}

/**
 * Reading and invalidating must use the same key, or a change would leave the old list on the
 * screen. It takes just the two ids out of its argument, so mutations can hand over their whole
 * variables.
 */
const finalCutsKey = ({ universeId, projectId }: FilmProject) => ['finalCuts', universeId, projectId]
const useFinalCutService = (shelf?: Shelf) => useFilmService('final-cuts', 'final cut', shelf)

/**
 * The ids may be left out while they are not known yet. They are then empty, which keeps the query
 * idle instead of asking for an address with a gap in it.
 */
export function useFinalCuts(universeId = '', projectId = '', enabled = true, shelf?: Shelf) {
  const { isSignedIn, listPath } = useFinalCutService(shelf)
  const project = { universeId, projectId }
  return useQuery({
    queryKey: finalCutsKey(project),
    // The body of a failed answer is read as text, so that the message carries the status and the
    // words of the server.
    queryFn: () =>
      readRecord<FinalCut[]>(
        listPath(project),
        async (answer) => `Failed to fetch final cuts: ${answer.status} ${await answer.text()}`,
      ),
    staleTime: 60_000,
    enabled: enabled && isSignedIn && universeId !== '' && projectId !== '',
  })
}

export function useFinalCut(universeId = '', projectId = '', finalCutId = '', shelf?: Shelf) {
  const { isSignedIn, read } = useFinalCutService(shelf)
  // The key begins with `finalCut`, not `finalCuts`, so invalidating the list leaves this entry as
  // it is.
  return useQuery({
    queryKey: ['finalCut', universeId, projectId, finalCutId],
    queryFn: () => read<FinalCut>({ universeId, projectId }, finalCutId),
    staleTime: 60_000,
    enabled: isSignedIn && universeId !== '' && projectId !== '' && finalCutId !== '',
  })
}

type NewFinalCut = FilmProject & { finalCutData: Omit<FinalCut, 'id' | 'created_at'> }

export function useCreateFinalCut(shelf?: Shelf) {
  const { create } = useFinalCutService(shelf)
  return useMutation({
    // What remains of the variables without `finalCutData` is the project, so its ids go into the
    // address and not into the body.
    mutationFn: ({ finalCutData, ...project }: NewFinalCut) => create<FinalCut>(project, finalCutData),
    onSuccess: (_finalCut, project, _shown, { client }) =>
      void client.invalidateQueries({ queryKey: finalCutsKey(project) }),
  })
}

type FinalCutAddress = FilmProject & { finalCutId: string }

export function useDeleteFinalCut(shelf?: Shelf) {
  const { remove } = useFinalCutService(shelf)
  return useMutation({
    // The order matters: when `remove` rejects, `forgetWordsOf` is not reached, and nothing is
    // forgotten for a film that may still exist.
    async mutationFn({ finalCutId, ...project }: FinalCutAddress) {
      await remove(project, finalCutId)
      forgetWordsOf(finalCutId)
    },
    ...optimisticEdit<FinalCut[], FinalCutAddress>({
      keyOf: finalCutsKey,
      // Gives a new array and leaves the cached one untouched. An id that is not in the list
      // removes nothing.
      edit: (finalCuts, { finalCutId }) => finalCuts.filter(({ id }) => id !== finalCutId),
    }),
  })
}

/** Keeps with a film where it was published. */
export function useRecordFinalCutShare(shelf?: Shelf) {
  const { listPath } = useFinalCutService(shelf)
  return useMutation({
    mutationFn: ({ finalCutId, share, ...project }: FinalCutAddress & { share: FinalCutShareRecord }) =>
      changeRecord<FinalCut>(listPath(project) + apiPath`/${finalCutId}/share`, {
        method: 'POST',
        body: share,
        failure: saidIn(['error', 'message'], 'Failed to record the share'),
      }),
    // Runs after a failure too, since a request that failed here may still have reached the
    // server.
    onSettled: (_finalCut, _failure, project, _shown, { client }) =>
      void client.invalidateQueries({ queryKey: finalCutsKey(project) }),
  })
}
