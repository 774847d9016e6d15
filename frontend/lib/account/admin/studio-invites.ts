/*
 * Reads the list of studio invitations and changes it, through two React Query hooks that share
 * one query key. The read turns a not-found answer into a list that is switched off. A change is
 * posted to the list's address or to one below it, and then has the list read again instead of
 * editing the cached one.
 */
import { useMutation, useQuery } from '@tanstack/react-query'
import { apiPath, apiRequest } from '@/frontend/lib/api/api-client'
import { changeRecord, saidIn } from '@/frontend/lib/api/record-request'
import { isNotFound, RequestError } from '@/frontend/lib/api/request-error'
import type { LanguageCode } from '@/frontend/lib/language/languages'
import { text } from '@/frontend/lib/language/text'

export interface StudioInvite {
  id: string
  email: string
  /** "queued", "failed", or another value once it was sent. */
  delivery: string
  expires_at: string
  accepted_at?: string | null
  revoked_at?: string | null
}

export interface StudioInviteList {
  /** Whether people are invited at all. */
  enabled: boolean
  invites: StudioInvite[]
}

export type StudioInviteChange =
  | { email: string; language: LanguageCode }
  | { inviteId: string; change: 'resend' | 'revoke' }

const path = '/api/admin/invites'
const queryKey = ['admin', 'studio-invites']
const unknownFailure = text('Could not update invitation')

export function useStudioInvites() {
  return useQuery({
    queryKey,
    async queryFn({ signal }): Promise<StudioInviteList> {
      try {
        return await apiRequest('/admin/invites', { method: 'GET', signal })
      } catch (failure) {
        // Not found counts as an answer here: callers get an empty list with enabled false. Other
        // failures are thrown on and become the query's error.
        if (isNotFound(failure)) return { enabled: false, invites: [] }
        throw failure
      }
    },
  })
}

/** Sends, resends or revokes an invitation. It ends when the list was read again, whatever came of it. */
export function useChangeStudioInvites() {
  return useMutation({
    async mutationFn(change: StudioInviteChange) {
      const failure = saidIn(['error'], unknownFailure)
      // An existing invitation is changed below the list's address, as in
      // /api/admin/invites/7/resend. A new one goes to the address itself, with its email and
      // language as the body.
      const target = 'inviteId' in change ? apiPath`/${change.inviteId}/${change.change}` : ''
      const body = 'email' in change ? change : undefined
      try {
        await changeRecord(path + target, { method: 'POST', body, failure })
      } catch (reason) {
        // A RequestError keeps its own message; anything else is replaced by the general one.
        throw reason instanceof RequestError ? reason : new Error(unknownFailure)
      }
    },
    // Returning the promise keeps the mutation pending until the refetch has ended.
    onSettled: (_nothing, _failure, _change, _shown, { client }) => client.invalidateQueries({ queryKey }),
  })
}
