import { type AiRequestOptions, postAiJson } from '@/frontend/lib/api/post-ai-json'
import { orderGeneration } from './order-once'

/** Has the AI do something paid for which a dialog waits, such as a mask. */
export const orderAiJson = <Answer>(
  path: string,
  body: object,
  options: AiRequestOptions = {},
): Promise<Answer> =>
  orderGeneration(
    [path, body],
    (key) => postAiJson<Answer>(path, { ...body, idempotency_key: key }, options),
    options,
  )
