/*
 * Sends a film to the sharing service and turns its answer into a result or an error with a
 * readable reason. The answer is checked in two stages: first whether the response as a whole is
 * usable, then whether the entry for the requested platform reports success.
 */
import { exchange } from '@/frontend/lib/api/exchange'
import { RequestError } from '@/frontend/lib/api/request-error'
import { text } from '@/frontend/lib/language/text'
import { isRecord } from '@/frontend/lib/values/json-record'
import type { SocialPostAnswer, SocialPostRequest, SocialPostResult } from './social-post'

/** Publishes a film. Fails with what the service says against it. */
export async function postFilm(post: SocialPostRequest): Promise<SocialPostResult> {
  const answer = await exchange('/api/social/post', { method: 'POST', body: post })
  const result = (await readSocialShareResponse(answer))[post.platform]
  // A post that is merely submitted counts as done too. A missing entry fails like a refused one,
  // with the general message.
  if (result?.success || result?.status === 'submitted') return result
  throw new Error(result?.message || text('Failed to post to social media'))
}

export async function readSocialShareResponse(answer: Response): Promise<SocialPostAnswer> {
  // A body that is not JSON becomes undefined and is judged by the checks below. Other failures,
  // such as a broken connection, are passed on unchanged.
  const body: unknown = await answer.json().catch((failure: unknown) => {
    // What broke off on the way says nothing of the film.
    if (!(failure instanceof SyntaxError)) throw failure
  })
  const said = isRecord(body)
    ? [body.error, body.message].find((part) => typeof part === 'string')
    : undefined
  // The status is checked before the shape of the body, so an empty 502 is reported with its
  // number and not as an invalid response.
  if (!answer.ok) {
    const { status } = answer
    throw new RequestError(said ?? `Could not share this video (${status}). Please try again.`, { status })
  }
  if (!isRecord(body)) throw new Error(text('The sharing service returned an invalid response.'))
  return body
}
