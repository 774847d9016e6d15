import { largestPicture } from '@/settings/limits'
import { limitedSignal } from '@/src/tasks/time-limit'
import type { CloudFetch } from './cloud-session'

const imageReadLimitMs = 60_000
const clipOptionsLimit = 32 * 1024

/** Reads a body to its end. Beyond `limit` bytes the rest is cancelled and the answer is null. */
async function readUpTo(
  body: ReadableStream<Uint8Array>,
  limit: number,
  signal?: AbortSignal,
): Promise<Uint8Array[] | null> {
  const reader = body.getReader()
  const stop = () => void reader.cancel(signal?.reason).catch(() => {})
  signal?.addEventListener('abort', stop, { once: true })
  try {
    const chunks: Uint8Array[] = []
    let size = 0
    for (;;) {
      const { done, value } = await reader.read()
      signal?.throwIfAborted()
      if (done) return chunks
      size += value.byteLength
      if (size > limit) {
        stop()
        return null
      }
      chunks.push(value)
    }
  } finally {
    signal?.removeEventListener('abort', stop)
  }
}

/** The options of a clip inspection, kept so that they can be sent again; null when they are too long. */
export async function bufferClipInspection(
  body: ReadableStream<Uint8Array> | null,
): Promise<Uint8Array<ArrayBuffer> | null> {
  const chunks = body ? await readUpTo(body, clipOptionsLimit) : []
  return chunks && Buffer.concat(chunks)
}

/** Job replies are small; read whole, the page never sees half of one. */
export function readJobResponse(fetch: CloudFetch): CloudFetch {
  return async (address, options) => {
    const reply = await fetch(address, options)
    const isJson = reply.headers.get('content-type')?.includes('application/json')
    return reply.body && isJson ? withWholeBody(reply, [new Uint8Array(await reply.arrayBuffer())]) : reply
  }
}

/** Reads a picture whole, so that the page never decodes one that is still arriving. */
export async function completeImageResponse(reply: Response, pageSignal: AbortSignal): Promise<Response> {
  if (!reply.body) return reply
  const tooLarge = new Error('Image exceeds preview limit')
  if (Number(reply.headers.get('content-length')) > largestPicture) {
    await reply.body.cancel()
    throw tooLarge
  }
  const { signal, stopTimer } = limitedSignal(pageSignal, imageReadLimitMs, 'Image read timed out')
  try {
    const chunks = await readUpTo(reply.body, largestPicture, signal)
    if (!chunks) throw tooLarge
    return withWholeBody(reply, chunks)
  } finally {
    stopTimer()
  }
}

/**
 * Fetching has decoded the body, so its old encoding and length no longer hold. Its chunks are passed on as they are:
 * joined, a large picture would be held twice.
 */
function withWholeBody(reply: Response, chunks: readonly Uint8Array[]): Response {
  const headers = new Headers(reply.headers)
  headers.delete('content-encoding')
  headers.set('content-length', String(chunks.reduce((size, chunk) => size + chunk.byteLength, 0)))
  const body = new ReadableStream({
    start(stream) {
      for (const chunk of chunks) stream.enqueue(chunk)
      stream.close()
    },
  })
  return new Response(body, { status: reply.status, headers })
}
