import { apiPath } from '@/frontend/lib/api/api-client'
import { exchange } from '@/frontend/lib/api/exchange'
import type { RequestError } from '@/frontend/lib/api/request-error'
import { wait } from '@/frontend/lib/values/wait'
import { isLostOnTheWay } from './lost-answer'

/** The keys of orders whose answer hasn't come, by all that they ask for. */
const unanswered = new Map<string, string>()

type Send<Answer> = (key: string) => Promise<Answer>

/**
 * Sends an order with a key. While its answer hasn't come, the same order has the same key, and is neither made nor paid
 * for twice. Any answer ends that, a refusal too.
 */
export async function orderOnce<Answer>(order: unknown, send: Send<Answer>): Promise<Answer> {
  const name = JSON.stringify(order)
  const key = unanswered.get(name) ?? crypto.randomUUID()
  unanswered.set(name, key)
  const end = () => unanswered.get(name) === key && unanswered.delete(name)
  try {
    const answer = await send(key)
    end()
    return answer
  } catch (failure) {
    if (!hasNoAnswer(failure)) end()
    throw failure
  }
}

export interface OrderWatch {
  /** Is given the key before the order is sent, to find the work again after the window was loaded anew. */
  keepKey?: (key: string) => void
  /** Ends the waiting for a job that was cancelled. */
  signal?: AbortSignal
}

/** Has something generated. Whoever loses the answer is given it again, as long as the service knows the order. */
export const orderGeneration = <Answer>(
  order: unknown,
  send: Send<Answer>,
  { keepKey, signal }: OrderWatch = {},
): Promise<Answer> =>
  orderOnce(order, async (key) => {
    keepKey?.(key)
    for (let tries = 1; ; tries++) {
      try {
        return await send(key)
      } catch (failure) {
        const isLost = hasNoAnswer(failure) && !signal?.aborted && tries < mostTries
        if (!isLost || !(await isOrderKnown(key, signal))) throw failure
      }
    }
  })

const mostTries = 10

/** Milliseconds before each look. The service may still be reading an order when its answer is lost. */
const looks = [500, 4000, 10_000, 12_000]

/** Whether the service has an order. A service that knows no keys has none either. */
export async function isOrderKnown(key: string, signal?: AbortSignal): Promise<boolean> {
  for (const pause of looks) {
    await wait(pause, signal)
    const limit = AbortSignal.timeout(10_000)
    const look = exchange('/api/ai/generations' + apiPath`/${key}`, { cache: 'no-store', signal: limit })
    if ((await look.catch(() => undefined))?.ok) return true
  }
  return false
}

/** Nothing came, or nothing that can be read. A refusal has the status of its answer, or is worded already. */
function hasNoAnswer(failure: unknown): boolean {
  const { name, status } = failure as Partial<RequestError>
  return isLostOnTheWay(status) || (status === undefined && name !== 'Error')
}
