/*
 * Builds the addresses of a project's Cuts or final cuts and sends the requests to them. `plural`
 * goes into the address, `noun` into the messages. Reading goes straight to `readRecord`, while
 * creating and deleting pass through `change`, which calls `requireSignedIn` before it sends
 * anything.
 */
import { apiPath } from '@/frontend/lib/api/api-client'
import { changeRecord, readRecord, saidIn } from '@/frontend/lib/api/record-request'
import { entityDetailApiPath } from '@/frontend/lib/cache/entity-keys'
import type { Shelf } from '@/frontend/lib/records/shelves'
import { useSessionGate } from '@/frontend/lib/session/session-gate'
import { useProjectShelf } from '@/frontend/lib/worlds/projects/use-project'

/** The project that a Cut or final cut belongs to. */
export interface FilmProject {
  universeId: string
  projectId: string
}

/** The requests for Cuts and final cuts, which lie under the shelf of their project. */
export function useFilmService(plural: 'cuts' | 'final-cuts', noun: string, shelfOfProject?: Shelf) {
  const shelf = useProjectShelf(shelfOfProject)
  const { isSignedIn, requireSignedIn } = useSessionGate()

  const listPath = ({ universeId, projectId }: FilmProject) =>
    `${entityDetailApiPath(shelf, universeId, projectId)}/${plural}`
  const path = (project: FilmProject, id: string) => listPath(project) + apiPath`/${id}`

  // With `fetch` and the noun `final cut` the words are "Failed to fetch final cut".
  const failure = (action: string) => saidIn([], `Failed to ${action} ${noun}`)
  // Being async, it turns whatever `requireSignedIn` throws into a rejected promise, and the
  // request is then not sent. Callers need just one way to catch both kinds of failure.
  const change = async <Stored>(
    action: string,
    address: string,
    method: 'POST' | 'DELETE',
    body?: unknown,
  ) => {
    requireSignedIn(`${action} a ${noun}`)
    return changeRecord<Stored>(address, { method, body, failure: failure(action) })
  }

  return {
    isSignedIn,
    listPath,
    read: <Film>(project: FilmProject, id: string) => readRecord<Film>(path(project, id), failure('fetch')),
    create: <Film>(project: FilmProject, film: unknown) =>
      change<Film>('create', listPath(project), 'POST', film),
    remove: (project: FilmProject, id: string) => change<unknown>('delete', path(project, id), 'DELETE'),
  }
}
