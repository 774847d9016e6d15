import { useMutation, useQuery } from '@tanstack/react-query'
import { apiRequest } from '@/frontend/lib/api/api-client'

/** Work for a 3D stage that neither ended nor failed. Its credits are held until somebody looks into it. */
export interface HeldStageJob {
  id: string
  created_at: string
  /** What is held, in dollars. */
  quote_usd: number
  /** Why it is held. */
  message: string
  /** Who ordered it. */
  owner_id: string
  receipt_id?: string | null
  /** Whether what was ordered can still be looked up. */
  can_recheck: boolean
}

export interface StageJobResolution {
  jobId: string
  action: 'recheck' | 'refund'
  reason: string
}

const queryKey = ['admin-stage-recovery']

export function useHeldStageJobs() {
  return useQuery({
    queryKey,
    queryFn: () => apiRequest<HeldStageJob[]>('/admin/stage-jobs', { method: 'GET' }),
    refetchInterval: 30_000,
  })
}

export function useResolveStageJob() {
  return useMutation({
    mutationFn: ({ jobId, action, reason }: StageJobResolution) =>
      apiRequest(`/admin/stage-jobs/${jobId}/resolve`, { body: { action, reason } }),
    async onSuccess(_answer, _resolution, _shown, { client }) {
      await client.invalidateQueries({ queryKey })
      await client.invalidateQueries({ queryKey: ['admin', 'audit-logs'] })
    },
  })
}
