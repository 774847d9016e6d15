/*
 * Sends the requests about compositions and turns refusals into typed errors. The three exported
 * functions differ in method, error class and fallback, and all go through `ask`, which returns
 * the body of a good answer and throws for any other. refusalIn finds the code and the message in
 * the body of a refusal.
 */
import { exchange, type ServiceRequest } from '@/frontend/lib/api/exchange'
import { RequestError } from '@/frontend/lib/api/request-error'
import { isRecord, parseRecord } from '@/frontend/lib/values/json-record'
import { findText } from '@/frontend/lib/values/stored-record'

/** A refused request, with the service's own code for what is wrong. */
export class CompositionError extends RequestError {
  override name = 'CompositionError'

  constructor(
    message: string,
    status: number,
    readonly code?: string,
  ) {
    super(message, { status })
  }
}

/**
 * Still a CompositionError, so a check for that class catches this one too.
 */
export class CompositionProposalError extends CompositionError {
  override name = 'CompositionProposalError'
}

export class CompositionUpdateError extends CompositionError {
  override name = 'CompositionUpdateError'
}

/** Without an answer in words, the failure says `fallback`. */
export function compositionPost<Answer>(address: string, body: object, fallback: string): Promise<Answer> {
  return ask(address, { method: 'POST', body }, CompositionError, fallback)
}

export function compositionProposalFetch<Answer>(address: string, request?: ServiceRequest): Promise<Answer> {
  return ask(address, request, CompositionProposalError, 'The request failed.')
}

export function compositionUpdatePost<Answer>(address: string, body: object): Promise<Answer> {
  return ask(address, { method: 'POST', body }, CompositionUpdateError, 'The update request failed.')
}

/**
 * `Failure` is the class to throw, which lets callers tell by `instanceof` what kind of request
 * was refused.
 */
async function ask<Answer>(
  address: string,
  request: ServiceRequest | undefined,
  Failure: typeof CompositionError,
  fallback: string,
): Promise<Answer> {
  // A failure to get any answer passes through as `exchange` throws it, without becoming a
  // `Failure`.
  const answer = await exchange(address, request)
  // A body that isn't JSON must not hide the status, so it counts as undefined and the refusal
  // gets the fallback.
  const body: unknown = await answer.json().catch(() => undefined)
  if (answer.ok) return body as Answer
  const { code, message = fallback } = refusalIn(body)
  throw new Failure(message, answer.status, code)
}

/** What passed through another service may hold the whole refusal as JSON text in its `error`. */
function refusalIn(body: unknown): { code?: string; message?: string } {
  const { error, message } = isRecord(body) ? body : {}
  // With an `error` of '{"error":"stale","message":"Changed"}' the code is "stale" and the message
  // "Changed". A plain "stale" is itself the code.
  const isWrapped = typeof error === 'string' && error.trimStart().startsWith('{')
  const inner = isWrapped ? parseRecord(error) : { error }
  // A message on the outside wins over the one inside the wrapped refusal.
  return { code: findText(inner.error), message: findText(message) ?? findText(inner.message) }
}
