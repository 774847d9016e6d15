import { useMutation, useQuery } from '@tanstack/react-query'
import { changeRecord, readRecord, saidIn } from '@/frontend/lib/api/record-request'
import { text } from '@/frontend/lib/language/text'
import { useSessionGate } from '@/frontend/lib/session/session-gate'
import type { SocialAccount, SocialPlatform } from './social-post'

const queryKey = ['socialAccounts']

/** The accounts on which a person can publish films. */
export function useSocialAccounts() {
  const { isSignedIn } = useSessionGate()
  return useQuery({
    queryKey,
    queryFn: () =>
      readRecord<SocialAccount[]>('/api/social/accounts', saidIn([], 'Failed to fetch social accounts')),
    staleTime: 60_000,
    enabled: isSignedIn,
  })
}

/** Answers whether the platform, too, has confirmed that the studio may no longer publish there. */
export function useDisconnectSocialAccount() {
  const { requireSignedIn } = useSessionGate()
  return useMutation({
    async mutationFn({ accountId, platform }: { accountId: string; platform: SocialPlatform }) {
      requireSignedIn('disconnect account')
      return changeRecord<{ revoked?: boolean } | undefined>(
        `/api/social/accounts/${encodeURIComponent(accountId)}/disconnect`,
        { method: 'POST', body: { platform }, failure: saidIn([], text('Failed to disconnect account')) },
      )
    },
    onSuccess(_answer, { accountId }, _shown, { client }) {
      client.setQueryData<SocialAccount[]>(queryKey, (accounts) =>
        accounts?.filter(({ id }) => id !== accountId),
      )
    },
    // It may have worked although no answer came.
    onSettled: (_answer, _failure, _request, _shown, { client }) => client.invalidateQueries({ queryKey }),
  })
}
