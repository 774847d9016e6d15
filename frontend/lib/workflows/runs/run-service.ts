/*
 * Connects a workflow run with the server and the query cache. It gathers what prices are worked
 * out from, sends the request of a node, and waits for an order that was placed earlier. A fresh
 * request and a followed order both end in `rereadResults`, so what shows media and spending is
 * refreshed before the caller gets the answer.
 */
import { invalidateCustomVoices } from '@/frontend/lib/cache/invalidation'
import { queryClient, rereadWhenOpened } from '@/frontend/lib/cache/query-client'
import { rereadSpending } from '@/frontend/lib/making/generations/after-generation'
import type { GenerationResult } from '@/frontend/lib/making/generations/generation-request'
import { GenerationServiceBase } from '@/frontend/lib/making/generations/generation-service'
import { pollOrder } from '@/frontend/lib/making/generations/generation-status'
import type { PixelSize } from '@/frontend/lib/making/models/image-sizes'
import { buildPricingCatalogMap } from '@/frontend/lib/making/pricing/catalog-prices'
import { pricingCatalogQuery } from '@/frontend/lib/making/pricing/use-ai-pricing-catalog'
import { pictureSizeQuery } from '@/frontend/lib/media/use-picture-size'
import { requestBuildSet } from '@/frontend/lib/sets/building/build-set-request'
import { invalidateEntityMedia } from '@/frontend/lib/worlds/entity-media/invalidate-entity-media'
import { mirrorWorkflowPrompt } from '../mirror-prompt'
import type { NodeRequest } from '../requests/workflow-step'
import type { WorkflowScopeRef } from '../workflow-scope'
import { isPaid } from './run-set'
import type { FollowOrder, WorkflowRunService } from './workflow-run'

const sender = new GenerationServiceBase()
const minute = 60_000

/** How long an answer may take. The service says before whether the work goes on; then it is followed. */
const timeLimits: Record<Exclude<NodeRequest['path'], 'build-set'>, number> = {
  'generate-text': minute,
  'generate-image': 2 * minute,
  'generate-audio': 5 * minute,
  'upscale-image': 5 * minute,
  'generate-video': 10 * minute,
  // These two answer only when they are done.
  'generate-3d-model': 60 * minute,
  'merge-video-clips': 60 * minute,
}

export const workflowRunService: WorkflowRunService = {
  async readPriceFacts(pictures) {
    // A `staleTime` of 0 has the catalog fetched anew at each call, so a price is never checked
    // against a cached one. The pictures are measured meanwhile.
    const [{ entries }, sizes] = await Promise.all([
      queryClient.fetchQuery({ ...pricingCatalogQuery, staleTime: 0 }),
      Promise.all(pictures.map(measure)),
    ])
    // Rejecting here makes the price check refuse the run, where an empty catalog would have to be
    // told apart later.
    if (!entries) throw new Error('There are no prices.')
    return { catalog: buildPricingCatalogMap(entries), pictureSizes: new Map(sizes.flat()) }
  },

  // When sending fails, the error goes straight to the caller and nothing is reread.
  async generate(request, scope, keepKey) {
    const answer = await send(request, scope, keepKey)
    await rereadResults(answer, scope)
    return answer
  },

  keepPrompt: mirrorWorkflowPrompt,
}

/**
 * Needs only the key that was kept while the order was sent; nothing is ordered a second time.
 */
export const followWorkflowOrder: FollowOrder = async (key, scope) => {
  const answer = await pollOrder(key)
  await rereadResults(answer, scope)
  return answer
}

/** What can't be measured has no price, which says more than a failure here would. */
const measure = (url: string): Promise<[string, PixelSize][]> =>
  queryClient.fetchQuery(pictureSizeQuery(url)).then(
    (size) => [[url, size]],
    () => [],
  )

/**
 * Sets go by a request of their own and come back as a bare `url`, with no time limit from the
 * table. Everything else goes through the shared sender to the path below `/api/ai/`.
 */
async function send(
  request: NodeRequest,
  scope: WorkflowScopeRef,
  keepKey: (key: string) => void,
): Promise<GenerationResult> {
  const { path, body } = request
  if (path === 'build-set') {
    const place = { universe_id: scope.universeId, entity_type: 'place' as const, entity_id: scope.entityId }
    return { url: await requestBuildSet(place, String(body.prompt), String(body.imageUrl)) }
  }
  // Clips take long: being told of one at once, nobody loses sight of it with the connection.
  const sent = path === 'generate-video' ? { ...body, trackProgress: true } : body
  // Only paid requests get `keepKey`, so a merge of clips leaves no order on its node to be
  // followed after a reload.
  const watch = isPaid(request) ? { keepKey } : {}
  // `build-set` has returned above, so the path has a limit here: 60,000 ms for text, 600,000 ms
  // for a clip.
  return sender.makeRequest(`/api/ai/${path}`, sent, timeLimits[path], watch)
}

/**
 * Voices are reread only when the answer names one. Without a `voiceId` the list holds a plain
 * falsy value, which `allSettled` takes as done.
 */
async function rereadResults({ voiceId }: GenerationResult, scope: WorkflowScopeRef): Promise<void> {
  const { entityType, universeId, entityId } = scope
  rereadWhenOpened()
  rereadSpending()
  // The result is there even when what shows it can't be refreshed.
  await Promise.allSettled([
    invalidateEntityMedia(queryClient, entityType, universeId, entityId),
    voiceId && invalidateCustomVoices(),
  ])
}
