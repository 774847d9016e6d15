import { Readable } from 'node:stream'
import type { ReadableStream as NodeStream } from 'node:stream/web'
import { type Dispatcher, request } from 'undici'

interface StreamedRequest {
  method?: string | undefined
  headers: Headers
  body: ReadableStream<Uint8Array>
  signal?: AbortSignal | null | undefined
  dispatcher: Dispatcher
}

const statusesWithoutBody = new Set([204, 205, 304])

/**
 * Sends a body as it arrives. `fetch` would keep all of it in memory until the answer has come, in case a
 * redirect asks for it again. Redirects are shown, not followed.
 */
export async function sendStreamed(address: string, options: StreamedRequest): Promise<Response> {
  const { method = 'POST', headers, body, signal = null, dispatcher } = options
  const reply = await request(address, {
    method,
    headers: { ...Object.fromEntries(headers), 'accept-encoding': 'gzip' },
    body: Readable.from(inLargerPieces(body as NodeStream<Uint8Array>), { objectMode: false }),
    signal,
    dispatcher,
  })
  const received = new Headers()
  for (const [name, value = []] of Object.entries(reply.headers)) {
    for (const each of [value].flat()) received.append(name, each)
  }
  if (statusesWithoutBody.has(reply.statusCode)) {
    await reply.body.dump()
    return new Response(null, { status: reply.statusCode, headers: received })
  }
  const answer = Readable.toWeb(reply.body) as ReadableStream<Uint8Array<ArrayBuffer>>
  const isPacked = received.get('content-encoding') === 'gzip'
  return new Response(isPacked ? answer.pipeThrough(new DecompressionStream('gzip')) : answer, {
    status: reply.statusCode,
    headers: received,
  })
}

const pieceSize = 2 ** 18

/** A window sends 16 KB at a time; a service that stores each piece before it takes the next would need twice as long. */
async function* inLargerPieces(body: NodeStream<Uint8Array>) {
  let pieces: Uint8Array[] = []
  let size = 0
  for await (const piece of body) {
    pieces.push(piece)
    size += piece.length
    if (size < pieceSize) continue
    yield Buffer.concat(pieces)
    pieces = []
    size = 0
  }
  if (size > 0) yield Buffer.concat(pieces)
}
