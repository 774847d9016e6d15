import { useMutation, useQuery } from '@tanstack/react-query'
import { apiRequest } from '@/frontend/lib/api/api-client'
import { isConflict } from '@/frontend/lib/api/request-error'

/** How many accounts the platform has, and how many it admits. */
export interface AccountCapacity extends AccountLimits {
  /** Of free accounts. */
  free: number
  paid: number
  /** Of payments for a plan that haven't come to an end yet. */
  pending: number
}

export interface AccountLimits {
  /** Names the limits that were read. Whoever saves others names it, too. */
  revision: string
  /** 0 admits nobody new. */
  free_limit: number
  paid_limit: number
}

const path = '/admin/capacity'
const queryKey = ['admin', 'capacity']

export function useAccountCapacity() {
  return useQuery({
    queryKey,
    queryFn: ({ signal }) => apiRequest<AccountCapacity>(path, { method: 'GET', signal }),
    refetchInterval: 60_000,
  })
}

/** Tells whether the limits were saved, or had changed since they were read. Then reads them again. */
export function useSaveAccountLimits() {
  return useMutation({
    async mutationFn(limits: AccountLimits): Promise<'saved' | 'changed'> {
      try {
        await apiRequest(path, { body: limits })
        return 'saved'
      } catch (failure) {
        if (isConflict(failure)) return 'changed'
        throw failure
      }
    },
    // What became of the save stands already: it counts as saved also when reading it again fails.
    onSuccess: (_outcome, _limits, _shown, { client }) => client.invalidateQueries({ queryKey }),
  })
}
