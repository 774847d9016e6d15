/*
 * Takes a request from the page through a fixed series of steps: check the path, wait for the
 * service, prepare the body, send, then adapt the reply. Each step may stop the series by
 * throwing. A `Refusal` carries its own status, message and headers to the page, and any other
 * error becomes a plain 502. The order matters: a forbidden request neither waits nor reaches the
 * service, and an oversized body is refused before sending.
 */
import { checkoutRequestBody } from '@/src/browser-navigation/checkout-return'
import { acceptsStudioRequest } from './allowed-requests'
import type { CloudRequest } from './cloud-session'
import { headersToPage } from './forwarded-headers'
import {
  inspectsClips,
  sessionCheckPath,
  startsJob,
  traitsOf,
  type RequestTraits,
} from './request-connection'
import { sendToCloud } from './send-to-cloud'
import type { StudioCloud } from './studio-cloud'
import { bufferClipInspection, completeImageResponse } from './whole-bodies'

const startingAnswerMs = 5000

/** Sends a request of the Studio's page to the service. Never fails: every failure is a reply. */
export async function forwardStudioRequest(request: Request, cloud: StudioCloud): Promise<Response> {
  try {
    const traits = traitsOf(request)
    if (!acceptsStudioRequest(traits.method, traits.path))
      throw new Refusal(405, 'This action is unavailable in the desktop build.')

    await serviceStart(traits, cloud)
    const reply = await sendToCloud(request, traits, await bodyToForward(request, traits, cloud), cloud)
    // A 304 answers a conditional read from the page's cache and is no redirect.
    if (reply.status >= 300 && reply.status < 400 && reply.status !== 304) {
      // The body will not be read, and cancelling it lets go of the connection.
      await reply.body?.cancel()
      throw new Refusal(401, 'The request redirected. Check your session or open the appropriate web flow.')
    }
    return replyToPage(await completePicture(request, reply), traits)
  } catch (error) {
    const { status, message, headers } =
      error instanceof Refusal ? error : new Refusal(502, 'Couldn’t connect to Tembrel.')
    return Response.json(
      { message },
      { status, headers: { 'x-content-type-options': 'nosniff', ...headers } },
    )
  }
}

/** A reply of the host's own. */
class Refusal extends Error {
  constructor(
    readonly status: number,
    message: string,
    readonly headers: Record<string, string> = {},
  ) {
    super(message)
  }
}

/** A page takes a session check without an answer for a lost connection, so it hears that the service still starts. */
async function serviceStart({ path }: RequestTraits, { started }: StudioCloud): Promise<void> {
  if (!started || path !== sessionCheckPath) {
    // Without `started` this continues at once. A start that fails rejects here and ends as the
    // 502.
    await started
    return
  }
  const tellPage = new Promise<never>((_, reject) => {
    const refusal = new Refusal(503, 'Tembrel is still starting.', { 'x-tembrel-starting': '1' })
    // The timer isn't cleared when the service wins the race; its late rejection then has no
    // effect, and `unref` keeps it from holding the process open.
    setTimeout(reject, startingAnswerMs, refusal).unref()
  })
  await Promise.race([started, tellPage])
}

async function bodyToForward(
  request: Request,
  traits: RequestTraits,
  cloud: StudioCloud,
): Promise<CloudRequest['body']> {
  // Only a second attempt needs the options kept, so without a direct route they take the usual
  // way below.
  if (cloud.retryRead && inspectsClips(traits)) {
    const options = await bufferClipInspection(request.body)
    if (!options) throw new Refusal(413, 'Clip options are too large.')
    return options
  }
  return startsJob(traits) ? request.text() : checkoutRequestBody(request, traits.path, cloud)
}

async function completePicture(request: Request, reply: Response): Promise<Response> {
  // A partial answer (206) or a HEAD reply has no whole picture to complete and passes as it is.
  const isPicture =
    request.method === 'GET' &&
    reply.status === 200 &&
    reply.headers.get('content-type')?.startsWith('image/')
  return isPicture ? completeImageResponse(reply, request.signal) : reply
}

function replyToPage(reply: Response, { path }: RequestTraits): Response {
  // These statuses allow no body, not even an empty one.
  const body = [204, 205, 304].includes(reply.status) ? null : reply.body
  return new Response(body, {
    status: reply.status,
    headers: headersToPage(reply.headers, path === sessionCheckPath),
  })
}
