/*
 * Reads and saves the focal point of the signed-in user's picture through one shared cache entry.
 * The query fills that entry; a save writes the new point into it before the request is answered,
 * puts the earlier one back if the request fails, and has the entry read again in either case.
 * Both functions throw when they run without an authenticated session.
 */
import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { text } from '@/frontend/lib/language/text'
import { changeRecord, findRecord, saidIn } from '../api/record-request'
import { defaultQueryOptions } from '../cache/default-query-options'
import type { FocalPoint } from '../records/entity-records'
import { useDesktopSession } from '../session/desktop-session'

const path = '/api/user/focal-point'
export const focalPointKey = ['user', 'focal-point']

/** The point of the user's picture that stays visible when it is cropped; null until one is set. */
export function useUserFocalPoint({ enabled = true } = {}) {
  const isSignedIn = useDesktopSession().status === 'authenticated'
  return useQuery({
    ...defaultQueryOptions,
    queryKey: focalPointKey,
    async queryFn(): Promise<FocalPoint | null> {
      // `enabled` only holds back automatic reads; a caller's own `refetch` still gets here.
      if (!isSignedIn) throw new Error('Please sign in to view focal point')
      const stored = await findRecord<{ focal_point?: FocalPoint | null }>(
        path,
        saidIn([], 'Failed to fetch focal point'),
      )
      // No record and a record without a point both give null, since a query must not resolve to
      // undefined.
      return stored?.focal_point ?? null
    },
    enabled: enabled && isSignedIn,
    gcTime: 30 * 60_000,
    retryDelay: 1000,
  })
}

export function useUpdateUserFocalPoint() {
  const client = useQueryClient()
  const isSignedIn = useDesktopSession().status === 'authenticated'
  return useMutation({
    async mutationFn(point: FocalPoint) {
      if (!isSignedIn) throw new Error('Please sign in to update focal point')
      await changeRecord(path, {
        method: 'PUT',
        body: { focal_point: point },
        failure: async () => text('Failed to update focal point'),
      })
    },
    async onMutate(point) {
      // An older answer that is still under way would bring the old point back.
      await client.cancelQueries({ queryKey: focalPointKey })
      const previous = client.getQueryData<FocalPoint | null>(focalPointKey)
      client.setQueryData(focalPointKey, point)
      return { previous }
    },
    onError(_error, _point, shown) {
      // A cached null is put back too, as it means that no point was set; undefined means that
      // nothing was cached.
      if (shown?.previous !== undefined) client.setQueryData(focalPointKey, shown.previous)
    },
    onSettled: () => client.invalidateQueries({ queryKey: focalPointKey }),
  })
}
