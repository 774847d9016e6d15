/*
 * Reads the social accounts through a cached query, which waits until the session gate reports a
 * sign-in and counts an answer as fresh for one minute.
 */
import { useQuery } from '@tanstack/react-query'
import { readRecord, saidIn } from '../api/record-request'
import { useSessionGate } from '../session/session-gate'
import type { SocialAccount } from './social-post'

/** The accounts on which a person can publish films. */
export function useSocialAccounts() {
  const { isSignedIn } = useSessionGate()
  return useQuery({
    queryKey: ['socialAccounts'],
    queryFn: () =>
      readRecord<SocialAccount[]>('/api/social/accounts', saidIn([], 'Failed to fetch social accounts')),
    staleTime: 60_000,
    enabled: isSignedIn,
  })
}
