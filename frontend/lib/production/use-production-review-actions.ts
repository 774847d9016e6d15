/*
 * Sends a decision about review items to the service and keeps the cached review list in step with
 * it. An approval is written into the cache before the answer arrives. `onMutate` hands the list
 * shown until then to `onError`, which puts its items back if the request fails. Either way the
 * review list and the run's gates are read again afterwards. This works only while the key here
 * equals the one that the review query reads under.
 */
import { useMutation } from '@tanstack/react-query'
import type { Shelf } from '../records/shelves'
import { productionRunQueryKey } from './production-keys'
import { productionRequest, productionRunPath } from './production-request'
import { actionTaskOf, type ProductionReviewItem, type ReviewAction } from './review-item'

interface ReviewDecision {
  taskId: string
  action: ReviewAction
  /** Goes along, such as a note. */
  extra: Record<string, unknown>
  /** Without one, all that the task has made is meant. */
  itemId?: string
}

interface Review {
  items: ProductionReviewItem[]
}

/** Sends what a person decides about something that a run has made. An approval shows at once. */
export function useProductionReviewActions(
  universeId: string,
  projectId: string,
  runId: string,
  shelf?: Shelf,
) {
  const runKey = productionRunQueryKey(universeId, projectId, runId, shelf)
  const reviewKey = [...runKey, 'review']
  const decision = useMutation({
    // `extra` is spread last, so a field in it called `action` or `item_id` would replace the one
    // set here.
    mutationFn: ({ taskId, action, extra, itemId }: ReviewDecision) =>
      productionRequest(`${productionRunPath(universeId, projectId, runId, shelf)}/review/actions`, {
        method: 'POST',
        body: { task_id: taskId, item_id: itemId, action, ...extra },
      }),
    async onMutate(decision, { client }) {
      // Other decisions change nothing ahead of the answer. With `undefined` handed on, `onError`
      // has no former items and leaves each one as it is.
      if (decision.action !== 'approve') return undefined
      // An answer under way would bring back what is approved by now.
      await client.cancelQueries({ queryKey: reviewKey })
      const shown = client.getQueryData<Review>(reviewKey)
      if (shown) client.setQueryData<Review>(reviewKey, { items: withApproval(shown.items, decision) })
      return shown
    },
    onError(_failure, _decision, shown, { client }) {
      // Items go back one by one, not as a whole list, so that what arrived meanwhile survives. If
      // a and b were shown and the list now holds a, b and c, then a and b return to their former
      // state and c stays.
      const former = new Map(shown?.items.map((item) => [item.id, item]))
      client.setQueryData<Review>(
        reviewKey,
        (now) => now && { items: now.items.map((item) => former.get(item.id) ?? item) },
      )
    },
    onSettled(_answer, _failure, _decision, _shown, { client }) {
      // Not awaited, so the decision stops being pending without waiting for these reads.
      void client.invalidateQueries({ queryKey: reviewKey })
      void client.invalidateQueries({ queryKey: [...runKey, 'gates'] })
    },
  })
  // `variables` still holds the last decision after the request has ended, hence the look at
  // `isPending` first.
  const pending = decision.isPending ? decision.variables : undefined
  return {
    ...decision,
    pendingItemId: pending?.itemId,
    pendingTaskId: pending?.taskId,
    execute: (taskId: string, action: ReviewAction, extra = {}, itemId?: string) =>
      decision.mutateAsync({ taskId, action, extra, itemId }),
  }
}

function withApproval(
  items: readonly ProductionReviewItem[],
  { taskId, itemId }: Pick<ReviewDecision, 'taskId' | 'itemId'>,
): ProductionReviewItem[] {
  return items.map((item) => {
    // With an item id only that item is approved. Without one, it is every item whose action task
    // is `taskId`.
    const isMeant = itemId ? item.id === itemId : actionTaskOf(item) === taskId
    if (!isMeant) return item
    const left = item.available_actions.filter(
      (action) => action !== 'approve' && action !== 'request_changes',
    )
    return { ...item, review_status: 'approved', available_actions: left }
  })
}
