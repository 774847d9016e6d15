import { exchange, type ServiceRequest } from '@/frontend/lib/api/exchange'
import { RequestError } from '@/frontend/lib/api/request-error'
import { isRecord } from '@/frontend/lib/values/json-record'

/** Words a refusal for a person, given what the service answered. */
type DescribeRefusal = (body: Record<string, unknown> | undefined, status: number) => string

/** Asks the storyboard interface, which says in every answer whether it did what was asked. */
export async function directShotFetch<Data>(
  path: string,
  request?: ServiceRequest,
  describe?: DescribeRefusal,
): Promise<Data> {
  const answer = await exchange(path, request)
  const said: unknown = await answer.json().catch(() => undefined)
  const envelope = isRecord(said) ? said : undefined
  if (answer.ok && envelope?.success === true) return envelope.data as Data

  // How much credit is missing stands only in the details.
  const reason = (answer.status === 402 && envelope?.details) || envelope?.message
  const message = typeof reason === 'string' ? reason : ''
  const sentence = describe?.(envelope, answer.status) ?? (message || directShotStatusText(answer.status))
  throw new RequestError(sentence, { status: answer.status, details: envelope })
}

export function directShotStatusText(status: number): string {
  if (status === 401 || status === 403) return 'You need to sign in again to change this Shot.'
  if (status === 404) return 'That item is no longer available here. Refresh and try again.'
  if (status === 409) return 'This Shot changed elsewhere. Refresh to see the latest before continuing.'
  return 'Something went wrong. Nothing was changed.'
}
