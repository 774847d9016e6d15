import { apiPath } from '../api/api-client'
import { exchange, jsonContent, type ServiceRequest } from '../api/exchange'
import { RequestError } from '../api/request-error'
import type { Shelf } from '../records/shelves'
import { parseRecord } from '../values/json-record'
import { readList } from '../values/stored-record'

export interface ProductionRequest extends Omit<ServiceRequest, 'headers'> {
  headers?: Record<string, string>
}

export function productionRunsPath(universeId: string, projectId: string, shelf: Shelf = 'movie'): string {
  const project =
    shelf === 'book' ? apiPath`${universeId}/books/${projectId}` : apiPath`${universeId}/movies/${projectId}`
  return `/api/universes/${project}/production-runs`
}

export const productionRunPath = (universeId: string, projectId: string, runId: string, shelf?: Shelf) =>
  productionRunsPath(universeId, projectId, shelf) + apiPath`/${runId}`

/** Asks the factory, which says in every answer whether it did what was asked. Gives what the answer holds. */
export async function productionRequest(url: string, init: ProductionRequest = {}): Promise<unknown> {
  const answer = await exchange(url, { ...init, headers: { ...jsonContent, ...init.headers } })
  const { success, message, data } = parseRecord(await answer.text())
  if (answer.ok && success !== false) return data ?? {}
  const said = typeof message === 'string' && message ? message : `Request failed (${answer.status})`
  throw new RequestError(said, { status: answer.status })
}

/** Lists come as the `items` of an answer. */
export async function fetchProductionItems(url: string): Promise<unknown[]> {
  const { items } = (await productionRequest(url)) as { items?: unknown }
  return readList(items)
}

/** Whether there is no such thing for this person, however often somebody asks. */
export const isRefusal = (failure: unknown): boolean =>
  failure instanceof RequestError && (failure.status === 403 || failure.status === 404)
