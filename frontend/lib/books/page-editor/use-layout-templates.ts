/*
 * Reads, saves and deletes the layouts kept with a book. The three hooks share one helper for the
 * path and one for the cache key, both fed with the same two ids. After a successful change the
 * list is invalidated under the key it was read with, and the query fetches it again.
 */
import { useMutation, useQuery } from '@tanstack/react-query'
import { apiPath } from '@/frontend/lib/api/api-client'
import { fetchWithTimeout } from '@/frontend/lib/api/fetch-with-timeout'
import { changeRecord, plainFailure } from '@/frontend/lib/api/record-request'
import { defaultQueryOptions } from '@/frontend/lib/cache/default-query-options'
import { queryKeys } from '@/frontend/lib/cache/query-keys'
import { text } from '@/frontend/lib/language/text'
import { useSessionGate } from '@/frontend/lib/session/session-gate'
import type { BookAddress } from '../chapters/chapter-cache'
import type { LayoutTemplate, TemplateLayer } from '../pages/layout-template'

const templatesPath = ({ universeId, projectId }: BookAddress) =>
  apiPath`/api/universes/${universeId}/books/${projectId}/layout-templates`

/**
 * Reading and invalidating must agree on this key; if they differed, a saved or deleted layout
 * would not refresh the list on screen.
 */
const templatesKey = ({ universeId, projectId }: BookAddress) =>
  queryKeys.chapterLayoutTemplates(universeId, projectId)

/** The layouts that were saved with a book. */
export function useLayoutTemplates(universeId: string, projectId: string, enabled = true) {
  const { isSignedIn } = useSessionGate()
  const book = { universeId, projectId }
  // The caller's `enabled` can hold the query back but not force it: a session and two ids that
  // are not empty are needed too.
  return useQuery({
    ...defaultQueryOptions,
    queryKey: templatesKey(book),
    queryFn: () => fetchWithTimeout<LayoutTemplate[]>(templatesPath(book), {}, 10_000),
    enabled: enabled && isSignedIn && universeId !== '' && projectId !== '',
  })
}

interface NewTemplate extends BookAddress {
  name: string
  layers: readonly TemplateLayer[]
}

export const useSaveLayoutTemplate = () =>
  useMutation({
    // Name and layers are split off for the body, and the rest is the address that the path needs.
    mutationFn: ({ name, layers, ...book }: NewTemplate) =>
      changeRecord<LayoutTemplate>(templatesPath(book), {
        method: 'POST',
        body: { name, layers },
        failure: plainFailure(text('Failed to save layout template')),
      }),
    // The second argument is the whole input of the mutation, from which the key takes only the
    // two ids. The returned promise keeps the mutation pending while the list is fetched again.
    onSuccess: (_template, book, _shown, { client }) =>
      client.invalidateQueries({ queryKey: templatesKey(book) }),
  })

export const useDeleteLayoutTemplate = () =>
  useMutation({
    // The template's id is kept out of `book` and added as the last part of the path.
    mutationFn: ({ templateId, ...book }: BookAddress & { templateId: string }) =>
      changeRecord(templatesPath(book) + apiPath`/${templateId}`, {
        method: 'DELETE',
        failure: plainFailure(text('Failed to delete layout template')),
      }),
    onSuccess: (_nothing, book, _shown, { client }) =>
      client.invalidateQueries({ queryKey: templatesKey(book) }),
  })
