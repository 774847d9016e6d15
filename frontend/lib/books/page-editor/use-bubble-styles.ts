/*
 * Reads, saves and deletes the bubble styles of a book, all under one path built from its two ids.
 * The list of each book is cached under its own key, but all keys begin with the same entry.
 * Saving and deleting invalidate by that entry, so the lists of other books are refreshed as well.
 */
import { useMutation, useQuery } from '@tanstack/react-query'
import { apiPath } from '@/frontend/lib/api/api-client'
import { fetchWithTimeout } from '@/frontend/lib/api/fetch-with-timeout'
import { changeRecord, plainFailure } from '@/frontend/lib/api/record-request'
import { defaultQueryOptions } from '@/frontend/lib/cache/default-query-options'
import { entityDetailApiPath } from '@/frontend/lib/cache/entity-keys'
import { text } from '@/frontend/lib/language/text'
import { useSessionGate } from '@/frontend/lib/session/session-gate'
import type { BubbleStyle, BubbleStyleSettings } from '../bubbles/bubble-styles'

/** Styles of the library are listed with every book, so all lists change together. */
const allStyles = ['chapterBubbleStyles']

export interface BookOfStyles {
  universeId: string
  projectId: string
}

/** Where a new style is kept: for one book, or for all of them. */
export type StyleScope = 'project' | 'library'

const stylesPath = ({ universeId, projectId }: BookOfStyles) =>
  `${entityDetailApiPath('book', universeId, projectId)}/bubble-styles`

/** The looks of bubbles that a book offers: its own and those of the person's library. */
export function useBubbleStyles({ universeId, projectId }: BookOfStyles) {
  // Without a session, or while either id is still empty, the query waits and sends no request.
  const { isSignedIn } = useSessionGate()
  return useQuery({
    ...defaultQueryOptions,
    queryKey: [...allStyles, universeId, projectId],
    queryFn: () => fetchWithTimeout<BubbleStyle[]>(stylesPath({ universeId, projectId }), {}, 10_000),
    enabled: isSignedIn && universeId !== '' && projectId !== '',
  })
}

interface NewStyle extends BookOfStyles {
  name: string
  scope: StyleScope
  settings: BubbleStyleSettings
}

export const useSaveBubbleStyle = () =>
  useMutation({
    // What remains in `book` is the address alone. The scope travels in the body, so both kinds of
    // style are posted to the same path.
    mutationFn: ({ name, scope, settings, ...book }: NewStyle) =>
      changeRecord<BubbleStyle>(stylesPath(book), {
        method: 'POST',
        body: { name, scope, settings },
        failure: plainFailure(text('Could not save bubble style')),
      }),
    // The key matches as a prefix, whatever ids follow it. Returning the promise keeps the
    // mutation pending until the lists on screen have been fetched again; lists not in use are
    // only marked as stale.
    onSuccess: (_style, _input, _shown, { client }) => client.invalidateQueries({ queryKey: allStyles }),
  })

export const useDeleteBubbleStyle = () =>
  useMutation({
    // No scope is sent here: the style is named by its own id, behind the path of the book.
    mutationFn: ({ styleId, ...book }: BookOfStyles & { styleId: string }) =>
      changeRecord(stylesPath(book) + apiPath`/${styleId}`, {
        method: 'DELETE',
        failure: plainFailure(text('Could not delete bubble style')),
      }),
    onSuccess: (_nothing, _input, _shown, { client }) => client.invalidateQueries({ queryKey: allStyles }),
  })
