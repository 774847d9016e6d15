import type { IncomingHttpHeaders, ServerHttp2Stream } from 'node:http2'

/** The request of an HTTP/2 stream in the form of the web: its body streams, its signal follows the page. */
export function requestOf(stream: ServerHttp2Stream, headers: IncomingHttpHeaders, address: string): Request {
  const passed = new Headers()
  for (const [name, value] of Object.entries(headers)) {
    if (!name.startsWith(':') && name !== 'cookie' && value !== undefined) passed.set(name, String(value))
  }
  const abort = new AbortController()
  stream.once('close', () => abort.abort())

  const method = headers[':method'] ?? 'GET'
  const hasBody = method !== 'GET' && method !== 'HEAD' && !stream.endAfterHeaders
  return new Request(address, {
    method,
    headers: passed,
    signal: abort.signal,
    ...(hasBody && { body: uploadOf(stream), duplex: 'half' }),
  })
}

/**
 * `Readable.toWeb` would wait for the reply to end as well, because an HTTP/2 stream goes both ways:
 * an upload would never finish.
 */
function uploadOf(stream: ServerHttp2Stream): ReadableStream<Uint8Array> {
  let isOpen = true
  return new ReadableStream<Uint8Array>(
    {
      start(controller) {
        stream.pause()
        stream.on('data', (chunk: Buffer) => {
          if (!isOpen) return
          controller.enqueue(chunk)
          if ((controller.desiredSize ?? 0) <= 0) stream.pause()
        })
        stream.once('end', () => {
          if (isOpen) controller.close()
          isOpen = false
        })
        const drop = () => {
          if (isOpen) controller.error(new Error('The request is over.'))
          isOpen = false
          stream.resume()
        }
        stream.once('close', drop)
        // A page waits for its answer until it has sent everything, even when nobody wants the rest.
        stream.once('finish', drop)
      },
      pull() {
        stream.resume()
      },
      cancel() {
        isOpen = false
        stream.resume()
      },
    },
    new ByteLengthQueuingStrategy({ highWaterMark: 2 ** 20 }),
  )
}

/** Sends an answer as fast as the page takes it, and stops its source when the page has left. */
export async function answerStream(
  stream: ServerHttp2Stream,
  answer: () => Promise<Response>,
  extraHeaders: Record<string, string>,
): Promise<void> {
  try {
    const response = await answer()
    if (stream.destroyed) {
      await response.body?.cancel()
      return
    }
    const headers = { ':status': response.status, ...Object.fromEntries(response.headers), ...extraHeaders }
    stream.respond(headers, { endStream: !response.body })
    if (response.body) await sendBody(stream, response.body)
  } catch (failure) {
    if (stream.destroyed) return
    if (!stream.headersSent) {
      console.error('A request of the window failed:', failure)
      stream.respond({ ':status': 500 }, { endStream: true })
    } else {
      // Ending or closing the stream would make half a body look complete.
      stream.destroy(failure as Error)
    }
  }
}

/** All that waits to be sent counts against the connection; a few whole pictures would fill it and end new requests. */
const pieceSize = 64 * 1024

async function sendBody(stream: ServerHttp2Stream, body: ReadableStream<Uint8Array>): Promise<void> {
  const reader = body.getReader()
  let goOn: (() => void) | undefined
  stream.on('drain', () => goOn?.())
  stream.once('close', () => {
    reader.cancel().catch(() => {})
    goOn?.()
  })
  for (;;) {
    const { done, value } = await reader.read()
    if (stream.destroyed) return
    if (done) break
    for (let sent = 0; sent < value.length; sent += pieceSize) {
      if (stream.destroyed) return
      const isTaken = stream.write(value.subarray(sent, sent + pieceSize))
      if (!isTaken) await new Promise<void>((resolve) => (goOn = resolve))
    }
  }
  stream.end()
}
