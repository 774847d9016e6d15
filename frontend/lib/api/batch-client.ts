/*
 * Bundles several requests into one POST and returns each body, or a failure record, under the
 * name that the caller chose. `postBatchRequest` shortens the paths and repeats `sendBatch` until
 * it yields a list; a lost connection, a bad status or an unreadable body fails the whole attempt.
 * A single request refused inside a good answer isn't repeated: `byName` hands it on as a
 * `BatchFailure`.
 */
import { wait } from '@/frontend/lib/values/wait'
import { isRecord } from '../values/json-record'
import { exchange } from './exchange'
import { API_BASE_URL } from './fetch-with-timeout'

export interface BatchRequest {
  path: string
  method?: string
  headers?: Record<string, string>
}

/** What a single request of a batch became when it failed; the others keep their bodies. */
export interface BatchFailure {
  error: string
  status: number
}

interface BatchAnswer {
  id: string
  status: number
  body?: unknown
  error?: string
}

const attemptLimit = 30_000

/** Sends several reads in one request and gives each one's body, or its failure, under its name. */
export async function postBatchRequest(
  requests: Record<string, BatchRequest>,
  attempts = 4,
): Promise<Record<string, unknown>> {
  // `/api/universes` and `universes` both go out as `universes`.
  const entries = Object.entries(requests).map(([id, request]) => ({
    ...request,
    id,
    path: request.path.replace(/^\//, '').replace(/^api\//, ''),
  }))

  let lastFailure = ''
  for (let attempt = 1; attempt <= attempts; attempt++) {
    // The waits are 1000, 2000 and 4000 ms, then 8000 from the fifth attempt on. Each repeat sends
    // the whole batch again, even if only the answer was lost.
    if (attempt > 1) await wait(Math.min(1000 * 2 ** (attempt - 2), 8000))
    try {
      return byName(await sendBatch(entries))
    } catch (failure) {
      lastFailure = failure instanceof Error ? failure.message : String(failure)
    }
  }
  throw new Error(`Batch request failed after ${attempts} attempts: ${lastFailure}`)
}

async function sendBatch(body: object): Promise<BatchAnswer[]> {
  const response = await answerWithin(attemptLimit, (signal) =>
    exchange(`${API_BASE_URL}/batch`, { method: 'POST', body, signal }),
  )
  const answer = await readAnswer(response)
  if (!response.ok) {
    const said = isRecord(answer) && answer.error
    const reason = typeof said === 'string' ? said : 'Unknown error'
    throw new Error(`Batch request failed with status ${response.status}: ${reason}`)
  }
  if (!Array.isArray(answer)) throw new Error('Batch API returned invalid response format')
  return answer as BatchAnswer[]
}

/** The limit ends when the answer begins: a large batch may take its time to arrive. */
async function answerWithin(limit: number, send: (signal: AbortSignal) => Promise<Response>) {
  const controller = new AbortController()
  const timer = setTimeout(() => controller.abort(), limit)
  try {
    return await send(controller.signal)
  } finally {
    // Left running, the timer would abort the body while `readAnswer` is still reading it.
    clearTimeout(timer)
  }
}

async function readAnswer(response: Response): Promise<unknown> {
  const text = await response.text().catch(() => {
    throw new Error(`Batch request failed: Unable to read response from API (${response.status})`)
  })
  try {
    return JSON.parse(text)
  } catch {
    throw new Error(`Batch request failed: Invalid JSON response from API (${response.status})`)
  }
}

/**
 * An error text marks a failure even under a status below 400. A request that the service didn't
 * answer has no key in the result.
 */
function byName(answers: BatchAnswer[]) {
  return Object.fromEntries(
    answers.map(({ id, status, body, error }) => [
      id,
      status >= 400 || error ? ({ error: error || 'Request failed', status } satisfies BatchFailure) : body,
    ]),
  )
}
