/*
 * Reads, creates and deletes the Cuts of a project through the query cache. The list and each
 * single Cut have separate keys; creating or deleting marks only the list as outdated. Paths and
 * requests come from useFilmService, which is given the optional shelf. Neither read starts before
 * the person is signed in and the ids are known.
 */
import { useMutation, useQuery } from '@tanstack/react-query'
import { readRecord, saidIn } from '@/frontend/lib/api/record-request'
import { forgetWordsOf } from '@/frontend/lib/autosave/unsaved-forms'
import type { Shelf } from '@/frontend/lib/records/shelves'
import type { Cut } from '../cut-document/cut-types'
import { type FilmProject, useFilmService } from './use-film-service'

/** A Cut as lists show it. Its timeline is read with the Cut itself. */
export interface CutSummary extends Omit<Cut, 'data'> {
  thumbnail?: string | null
  /** In seconds. */
  duration?: number | null
  updated_at?: string
}

/**
 * Shared by the list and by the changes below, so that they refresh the very entry that useCuts
 * reads.
 */
const cutsKey = ({ universeId, projectId }: FilmProject) => ['cuts', universeId, projectId]
const useCutService = (shelf?: Shelf) => useFilmService('cuts', 'cut', shelf)

/**
 * The empty defaults let a component call this before it knows its ids; the query then stays idle.
 */
export function useCuts(universeId = '', projectId = '', enabled = true, shelf?: Shelf) {
  const { isSignedIn, listPath } = useCutService(shelf)
  const project = { universeId, projectId }
  return useQuery({
    queryKey: cutsKey(project),
    queryFn: () => readRecord<unknown>(listPath(project), saidIn([], 'Failed to fetch cuts')),
    // The cache keeps the answer as it came, and only readers get the checked list. An object such
    // as { cuts: 'none' } becomes an empty list.
    select: (answer) => (Array.isArray(answer) ? (answer as CutSummary[]) : []),
    staleTime: 30_000,
    enabled: enabled && isSignedIn && universeId !== '' && projectId !== '',
  })
}

export function useCut(universeId = '', projectId = '', cutId = '', shelf?: Shelf) {
  const { isSignedIn, read } = useCutService(shelf)
  return useQuery({
    queryKey: ['cut', universeId, projectId, cutId],
    queryFn: () => read<Cut>({ universeId, projectId }, cutId),
    staleTime: 30_000,
    enabled: isSignedIn && universeId !== '' && projectId !== '' && cutId !== '',
  })
}

export function useCreateCut(shelf?: Shelf) {
  const { create } = useCutService(shelf)
  return useMutation({
    // cutData is split off, so that what remains names only the project.
    mutationFn: ({ cutData, ...project }: FilmProject & { cutData: Pick<Cut, 'id' | 'name' | 'data'> }) =>
      create<Cut>(project, cutData),
    onSuccess: (_cut, project, _shown, { client }) =>
      void client.invalidateQueries({ queryKey: cutsKey(project) }),
  })
}

export function useDeleteCut(shelf?: Shelf) {
  const { remove } = useCutService(shelf)
  return useMutation({
    mutationFn: ({ cutId, ...project }: FilmProject & { cutId: string }) => remove(project, cutId),
    onSuccess: (_answer, project, _shown, { client }) => {
      // Done only after the service has agreed, so a refused deletion does not reach this step.
      forgetWordsOf(project.cutId)
      void client.invalidateQueries({ queryKey: cutsKey(project) })
    },
  })
}
