import { useQuery } from '@tanstack/react-query'
import { useEffect, useEffectEvent } from 'react'
import { toast } from '@/frontend/components/ui/toast'
import { isNotFound } from '@/frontend/lib/api/request-error'
import { rereadWhenOpened } from '@/frontend/lib/cache/query-client'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import type { StoryboardAddress } from '@/frontend/lib/films/shots/direct-shot-addresses'
import type { AgentOperation } from '@/frontend/lib/films/shots/shot-generation'
import type { ShotGenerationRecord } from '@/frontend/lib/films/shots/shot-generation-record'
import { useAgentOperation } from '@/frontend/lib/films/shots/use-shot-generation'
import { useStoryboard } from '@/frontend/lib/films/storyboards/use-storyboards'
import { takeRole } from '@/frontend/lib/films/takes/take-kinds'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { rereadSpending } from '@/frontend/lib/making/generations/after-generation'
import { findMediaAssetId } from '@/frontend/lib/media/find-media-asset'
import { wait } from '@/frontend/lib/values/wait'

const GENERATION_CONFIRM_ATTEMPTS = 6
const betweenAttempts = 500
const afterFailedRead = 2000

const notAttached = 'Generation finished, but its candidate Take is not attached yet'
const withoutResult = 'Generation completed without a result URL'

interface GenerationWatcherProps extends StoryboardAddress {
  shotId: string
  generation: ShotGenerationRecord
  onGenerationSettled: () => void
  /** `resultUrl` is what was made and hasn’t reached the Shot yet. */
  onGenerationFailed: (message: string, resultUrl?: string) => void
}

/** Follows one generation until its Take has reached the Shot. A Take that comes late still ends a failure. */
export function GenerationWatcher({
  universeId,
  projectId,
  storyboardId,
  shotId,
  generation,
  onGenerationSettled,
  onGenerationFailed,
}: GenerationWatcherProps) {
  const copy = useStudioCopy()
  const isPending = generation.status === 'pending'
  const operation = useAgentOperation(isPending ? generation.operationId : '')
  const storyboard = useStoryboard(universeId, projectId, storyboardId)

  const url = generation.resultUrl ?? operation.data?.result?.url
  const { data: assetId } = useQuery({
    queryKey: ['generated-take', url],
    queryFn: async () => (url && (await findMediaAssetId(url))) || null,
    // Until the library knows it, whatever keeps it from that.
    refetchInterval: ({ state }) => !state.data && afterFailedRead,
    enabled: Boolean(url),
  })
  const role = takeRole(generation.mediaType)
  const media = storyboard.data?.shots.find(({ id }) => id === shotId)?.media ?? []
  const hasArrived =
    Boolean(assetId) && media.some((one) => one.role === role && one.media_asset_id === assetId)

  const fail = useEffectEvent((message: string) => onGenerationFailed(message, url))
  const tell = useEffectEvent((message: string) => {
    const isWithoutResult = message === withoutResult
    toast.error(
      isWithoutResult
        ? copy('Generation completed but returned no result URL.')
        : copy(humanizeError(message)),
    )
  })
  const settle = useEffectEvent(() => {
    toast.success(copy('New candidate ready — approve it in Takes.'))
    onGenerationSettled()
    // It came without a change of this page, so nobody else has heard of it.
    rereadWhenOpened()
    rereadSpending()
  })
  const readStoryboard = useEffectEvent(() => storyboard.refetch())

  useEffect(() => {
    if (hasArrived) settle()
  }, [hasArrived])

  const failure = isPending ? failureOf(operation.data, operation.error) : undefined
  useEffect(() => {
    if (!failure) return
    tell(failure)
    fail(failure)
  }, [failure])

  const isAwaited = isPending && Boolean(url) && !hasArrived
  useEffect(() => {
    const watch = new AbortController()
    const look = async () => {
      for (let misses = 0; !watch.signal.aborted && misses < GENERATION_CONFIRM_ATTEMPTS;) {
        const { isError } = await readStoryboard()
        // What couldn’t be read says nothing of the Take.
        if (!isError) misses++
        await wait(isError ? afterFailedRead : betweenAttempts, watch.signal)
      }
      if (!watch.signal.aborted) fail(notAttached)
    }
    if (isAwaited) void look()
    return () => watch.abort()
  }, [isAwaited])
  return null
}

/** Why an operation won’t give a Take any more. While it can’t be asked, it may well go on. */
function failureOf(operation: AgentOperation | undefined, error: unknown): string | undefined {
  if (error && isNotFound(error)) return 'Generation failed'
  if (!operation) return undefined
  const { status, result, message } = operation
  if (status === 'succeeded') return result?.url ? undefined : withoutResult
  if (status === 'queued' || status === 'running') return undefined
  return operation.error || message || 'Generation failed'
}
