/*
 * Reads a movie's composition and its render readiness through the query cache, and offers the
 * mutations that seed it, bind Takes and check its media. All cache keys start with
 * compositionQueryKey, so one invalidation of that prefix reaches the main composition, those read
 * by id and the readiness. Seeding and the media check invalidate the whole prefix, while a Take
 * binding writes the answered view straight into the main entry. Reads wait for a signed-in
 * session and non-empty ids.
 */
import { useMutation, useQuery } from '@tanstack/react-query'
import { apiPath } from '@/frontend/lib/api/api-client'
import { changeRecord, findRecord, saidIn } from '@/frontend/lib/api/record-request'
import { entityDetailApiPath } from '@/frontend/lib/cache/entity-keys'
import { showSaved } from '@/frontend/lib/cache/show-saved'
import { text } from '@/frontend/lib/language/text'
import { useSessionGate } from '@/frontend/lib/session/session-gate'
import type { CompositionView, RenderReadiness } from './composition'
import { compositionPost } from './composition-request'

/** Everything that is cached of a movie's compositions begins with this. */
export function compositionQueryKey(universeId: string, projectId: string): string[] {
  // The bare key is also the main composition's own entry; other reads append to it. Changing its
  // shape would break the invalidations that rely on the prefix.
  return ['composition', universeId, projectId]
}

const compositionsPath = (universeId: string, projectId: string) =>
  `${entityDetailApiPath('movie', universeId, projectId)}/compositions`

const readFailure = saidIn([], 'Failed to load the composition')

/** The composition of a movie, or null while it has none. */
export function useMainComposition(universeId = '', projectId = '') {
  // The ids default to empty strings, so a caller may use the hook before it knows them; the query
  // then stays disabled.
  const { isSignedIn } = useSessionGate()
  return useQuery({
    queryKey: compositionQueryKey(universeId, projectId),
    // The signal lets the query client abort this read when the query is cancelled, so a late
    // answer can't replace newer data.
    queryFn: ({ signal }) =>
      findRecord<CompositionView>(`${compositionsPath(universeId, projectId)}/main`, readFailure, signal),
    staleTime: 10_000,
    refetchOnWindowFocus: true,
    enabled: isSignedIn && universeId !== '' && projectId !== '',
  })
}

export function useCompositionById(universeId = '', projectId = '', compositionId = '', enabled = true) {
  const { isSignedIn } = useSessionGate()
  // The 'by-id' part keeps these entries apart from the main one, yet under its prefix. They count
  // as fresh for a minute, six times as long as the main composition, unless something invalidates
  // them.
  return useQuery({
    queryKey: [...compositionQueryKey(universeId, projectId), 'by-id', compositionId],
    queryFn: () =>
      findRecord<CompositionView>(
        compositionsPath(universeId, projectId) + apiPath`/${compositionId}`,
        readFailure,
      ),
    staleTime: 60_000,
    enabled: enabled && isSignedIn && [universeId, projectId, compositionId].every(Boolean),
  })
}

export function useCompositionRenderReadiness(universeId = '', projectId = '', enabled = true) {
  const { isSignedIn } = useSessionGate()
  // Cached under the composition's prefix because readiness depends on it: a seed or media check
  // makes it load again along with the composition.
  return useQuery({
    queryKey: [...compositionQueryKey(universeId, projectId), 'render-readiness'],
    queryFn: () =>
      findRecord<RenderReadiness>(
        `${compositionsPath(universeId, projectId)}/main/render-readiness`,
        saidIn([], 'Failed to load render readiness'),
      ),
    staleTime: 10_000,
    refetchOnWindowFocus: true,
    enabled: enabled && isSignedIn && universeId !== '' && projectId !== '',
  })
}

/** Makes the composition of a movie's storyboards; a draft also of those that aren't approved yet. */
export function useSeedComposition(universeId: string, projectId: string) {
  return useMutation({
    mutationFn: ({ allowDraft }: { allowDraft: boolean }) =>
      compositionPost<CompositionView>(
        `${compositionsPath(universeId, projectId)}/seed`,
        { allow_draft: allowDraft },
        text('Failed to create the composition'),
      ),
    // It is done when the composition shows.
    onSuccess: (_view, _input, _shown, { client }) =>
      client.invalidateQueries({ queryKey: compositionQueryKey(universeId, projectId) }),
  })
}

interface TakeBinding {
  compositionId: string
  nodeId: string
  /**
   * The revision of the item as the caller last saw it. It goes out as expected_node_revision, so
   * it should come from the view on screen.
   */
  nodeRevision: number
  pinned: boolean
}

/** Keeps the Take that an item shows now, or lets it follow the approved one again. */
export function useSetTakeBinding(universeId: string, projectId: string) {
  // Both outcomes use this key. Success stores the returned view there; failure invalidates with
  // `exact`, so only the main composition is read again and the entries by id and the readiness
  // stay as they are.
  const queryKey = compositionQueryKey(universeId, projectId)
  return useMutation({
    // With pinned true the operation carries binding_mode 'pinned' and pin_current true. With
    // false it carries 'follow_approved' and no pin_current at all, since spreading false adds
    // nothing.
    mutationFn: ({ compositionId, nodeId, nodeRevision, pinned }: TakeBinding) =>
      compositionPost<{ view: CompositionView }>(
        compositionsPath(universeId, projectId) + apiPath`/${compositionId}/mutations`,
        {
          operations: [
            {
              op: 'set_take_binding',
              node_id: nodeId,
              expected_node_revision: nodeRevision,
              binding_mode: pinned ? 'pinned' : 'follow_approved',
              ...(pinned && { pin_current: true }),
            },
          ],
        },
        pinned ? text('Failed to pin this Take.') : text('Failed to follow the approved Take again.'),
      ),
    // The answer already holds the whole view, so no second read is needed to show the change.
    onSuccess: ({ view }, _input, _shown, { client }) => showSaved(client, queryKey, view),
    // The item may have changed elsewhere: with its old revision, every further try would be refused.
    onError: (_failure, _input, _shown, { client }) => client.invalidateQueries({ queryKey, exact: true }),
  })
}

/** Has the service measure the files of a composition again. */
export function useCheckCompositionMedia(universeId: string, projectId: string) {
  return useMutation({
    mutationFn: (compositionId: string) =>
      changeRecord<{ pending: unknown[] }>(
        compositionsPath(universeId, projectId) + apiPath`/${compositionId}/check-media`,
        { method: 'POST', failure: saidIn([], text('Could not check media details. Try again.')) },
      ),
    // Without `exact` this reaches every entry under the prefix. Returning the promise keeps the
    // mutation pending until the active queries have loaded again.
    onSuccess: (_answer, _compositionId, _shown, { client }) =>
      client.invalidateQueries({ queryKey: compositionQueryKey(universeId, projectId) }),
  })
}
