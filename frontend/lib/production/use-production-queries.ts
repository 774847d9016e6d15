/*
 * Reads production runs, their tasks, their review items and a movie's readiness through React
 * Query hooks. A path and a query key are built from the same ids, the answer is fetched with the
 * shared request helpers, and a reader turns it into records. Ids default to the empty string and
 * a query stays disabled until the ids it needs are filled, so a page may call these hooks before
 * it knows its address. The keys of a task and of a review extend the key of their run, so
 * invalidating the run's key as a prefix reaches them too.
 */
import { useQuery } from '@tanstack/react-query'
import { apiPath } from '../api/api-client'
import { readRecord } from '../api/record-request'
import { RequestError } from '../api/request-error'
import { text } from '../language/text'
import type { Shelf } from '../records/shelves'
import { useSessionGate } from '../session/session-gate'
import { listReader } from '../values/stored-record'
import { readMovieReadiness } from './movie-readiness'
import { productionRunQueryKey, productionRunsQueryKey } from './production-keys'
import { productionQuery } from './production-queries'
import {
  fetchProductionItems,
  productionRequest,
  productionRunPath,
  productionRunsPath,
} from './production-request'
import { readProductionRun } from './production-run'
import { readProductionTask } from './production-task'
import { readReviewItem } from './review-item'

/**
 * Only the empty string counts as missing: `areThere('u1', '')` is false, while a blank such as `'
 * '` passes.
 */
const areThere = (...ids: string[]) => ids.every((id) => id !== '')

export function useProductionRuns(universeId = '', projectId = '', enabled = true, shelf?: Shelf) {
  const path = productionRunsPath(universeId, projectId, shelf)
  return useProductionItemsQuery(
    path,
    productionRunsQueryKey(universeId, projectId, shelf),
    readProductionRun,
    enabled && areThere(universeId, projectId),
  )
}

/** `read` makes a record of an entry of the list. */
export function useProductionItemsQuery<Item extends object>(
  url: string,
  queryKey: readonly unknown[],
  read: (stored: unknown) => Item,
  enabled: boolean,
  poll = false,
) {
  // `read` handles a single entry, and `listReader` makes of it a reader for the fetched list.
  // Checking ids is left to the caller, who passes the result in as `enabled`.
  const queryFn = async () => listReader(read)(await fetchProductionItems(url))
  return useQuery(productionQuery({ queryKey, queryFn, enabled, poll }))
}

export function useProductionRun(universeId = '', projectId = '', runId = '', enabled = true, shelf?: Shelf) {
  return useQuery(
    productionQuery({
      queryKey: productionRunQueryKey(universeId, projectId, runId, shelf),
      async queryFn() {
        const run = readProductionRun(
          await productionRequest(productionRunPath(universeId, projectId, runId, shelf)),
        )
        // An answer without an id means that there is no such run. Throwing turns it into the
        // query's `error`, so that no caller takes an empty record for a run.
        if (!run.id) throw new RequestError(text('Production run not found'), { status: 404 })
        return run
      },
      enabled: enabled && areThere(universeId, projectId, runId),
    }),
  )
}

export function useProductionRunTask(
  universeId = '',
  projectId = '',
  runId = '',
  taskId = '',
  shelf?: Shelf,
) {
  const path = productionRunPath(universeId, projectId, runId, shelf) + apiPath`/tasks/${taskId}`
  return useQuery(
    productionQuery({
      queryKey: [...productionRunQueryKey(universeId, projectId, runId, shelf), 'task', taskId],
      queryFn: async () => readProductionTask(await productionRequest(path)),
      enabled: areThere(universeId, projectId, runId, taskId),
    }),
  )
}

/** What a run has made for a person to judge. */
export function useProductionReview(universeId = '', projectId = '', runId = '', shelf?: Shelf) {
  const path = `${productionRunPath(universeId, projectId, runId, shelf)}/review`
  return useQuery(
    productionQuery({
      queryKey: [...productionRunQueryKey(universeId, projectId, runId, shelf), 'review'],
      // The items lie in an object because the review actions read and write this cache entry as
      // `{ items }`. A change of shape or key has to be made there as well.
      queryFn: async () => ({ items: listReader(readReviewItem)(await fetchProductionItems(path)) }),
      enabled: areThere(universeId, projectId, runId),
      poll: true,
    }),
  )
}

/** How far the edit and the export of a run's movie have come. */
export function useMovieArtifactReadiness(universeId = '', projectId = '', runId = '', enabled = true) {
  // Unlike the other hooks here, this one also waits for the session: signed out, it stays
  // disabled even with all ids filled.
  const { isSignedIn } = useSessionGate()
  const path = apiPath`/api/universes/${universeId}/movies/${projectId}/artifact-readiness?run_id=${runId}`
  // `staleTime` stands after the spread so that it wins over a value from `productionQuery`. An
  // answer counts as fresh for three seconds, so another component mounting within that time
  // reuses it.
  return useQuery({
    ...productionQuery({
      queryKey: ['movie-readiness', universeId, projectId, runId],
      queryFn: async () =>
        readMovieReadiness(
          await readRecord<unknown>(path, async () => text('Unable to read the movie readiness')),
        ),
      enabled: enabled && isSignedIn && areThere(universeId, projectId, runId),
      poll: 8000,
    }),
    staleTime: 3000,
  })
}
