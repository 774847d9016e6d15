import type { Shelf } from '../records/shelves'

/** Every key of a run begins with that of its project's runs. */
export const productionRunsQueryKey = (universeId: string, projectId: string, shelf: Shelf = 'movie') => [
  'production-runs',
  shelf,
  universeId,
  projectId,
]

export const productionRunQueryKey = (
  universeId: string,
  projectId: string,
  runId: string,
  shelf?: Shelf,
) => [...productionRunsQueryKey(universeId, projectId, shelf), runId]
