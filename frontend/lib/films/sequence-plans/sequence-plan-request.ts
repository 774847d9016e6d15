/*
 * Builds the addresses of a storyboard's plans and sends requests to them. A request either
 * resolves with data or fails with a message meant for people. For a refusal, that message is
 * drawn from JSON nested in the error text if there is some, else from the body itself, and last
 * from the status.
 */
import { apiPath } from '@/frontend/lib/api/api-client'
import type { ServiceRequest } from '@/frontend/lib/api/exchange'
import { isRecord } from '@/frontend/lib/values/json-record'
import { type StoryboardAddress, storyboardPath } from '../shots/direct-shot-addresses'
import { directShotFetch } from '../shots/direct-shot-request'
import { sequencePlanErrorMessage } from './plan-messages'

export const sequencePlansPath = (storyboard: StoryboardAddress) =>
  `${storyboardPath(storyboard)}/sequence-plans`

export const sequencePlanPath = (storyboard: StoryboardAddress, planId: string) =>
  sequencePlansPath(storyboard) + apiPath`/${planId}`

/** Planning may take as long as it needs: no time limit ends it. `unsaid` stands for a refusal without a reason. */
export async function sequencePlanFetch<Data>(
  path: string,
  request?: ServiceRequest,
  unsaid?: string,
): Promise<Data> {
  const data = await directShotFetch<Data | null | undefined>(path, request, (body, status) =>
    describeRefusal(body, status, unsaid),
  )
  // A successful answer without data is treated as a failure, so callers never have to handle
  // null. The status is given as 200 because the request itself went through.
  if (data === null || data === undefined) throw new Error(sequencePlanErrorMessage(200))
  return data
}

/** The planner’s own refusals arrive as JSON within a text. */
function describeRefusal(body: Record<string, unknown> | undefined, status: number, unsaid?: string): string {
  // The nested refusal replaces the body as a whole: if it is a record, the message and code of
  // the outer body are not consulted.
  const { message, error_code: code } = plannerRefusal(body?.error) ?? body ?? {}
  // The caller's wording steps in only when there is neither a message nor a code.
  if (!message && !code && unsaid) return unsaid
  return sequencePlanErrorMessage(
    status,
    typeof message === 'string' ? message : '',
    typeof code === 'string' ? code : '',
  )
}

function plannerRefusal(error: unknown): Record<string, unknown> | undefined {
  try {
    // A plain sentence is not valid JSON and makes the parser throw, which here just means that
    // nothing is nested. JSON that is no record, such as a number, counts the same.
    const refusal: unknown = typeof error === 'string' ? JSON.parse(error) : undefined
    return isRecord(refusal) ? refusal : undefined
  } catch {
    return undefined
  }
}
