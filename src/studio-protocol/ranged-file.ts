/*
 * Streams a file from disk, whole or cut to one range. The size comes first, because the range is
 * resolved against it and both `content-length` and `content-range` follow from the result. The
 * file is opened only when a body is due, and the request's signal ends the stream with the
 * request.
 */
import { createReadStream } from 'node:fs'
import { stat } from 'node:fs/promises'
import { Readable } from 'node:stream'

interface ByteRange {
  start: number
  end: number
}

/** Answers GET and HEAD with a file or the one part of it that a `Range` header asks for. */
export async function rangedFile(
  request: Request,
  path: string,
  headers: Record<string, string>,
): Promise<Response> {
  const { size } = await stat(path)
  const asked = request.headers.get('range')
  // An empty file gives an end of -1, so the length below is 0 and no stream is opened;
  // `createReadStream` refuses a negative end.
  const range = asked === null ? { start: 0, end: size - 1 } : byteRange(asked, size)
  const described = { ...headers, 'accept-ranges': 'bytes' }
  if (!range)
    return new Response(null, { status: 416, headers: { ...described, 'content-range': `bytes */${size}` } })

  const { start, end } = range
  const length = end - start + 1
  const body =
    request.method === 'HEAD' || length === 0
      ? null
      : (Readable.toWeb(
          createReadStream(path, { start, end, signal: request.signal }),
        ) as ReadableStream<Uint8Array>)
  return new Response(body, {
    status: asked === null ? 200 : 206,
    headers: {
      ...described,
      'content-length': String(length),
      ...(asked === null ? {} : { 'content-range': `bytes ${start}-${end}/${size}` }),
    },
  })
}

/** The bytes that a `Range` header asks for, or null when the file can't give them. */
export function byteRange(header: string, size: number): ByteRange | null {
  const [, first, last] = /^bytes=(\d*)-(\d*)$/.exec(header) ?? []
  if (first === undefined || last === undefined) return null

  // Of 10 bytes, `bytes=8-99` gives 8 to 9 and `bytes=-3` gives 7 to 9. A suffix longer than the
  // file starts at 0.
  const range = first
    ? { start: Number(first), end: last ? Math.min(Number(last), size - 1) : size - 1 }
    : { start: Math.max(0, size - Number(last)), end: size - 1 }
  // An empty `last` counts as 0, so `bytes=-` is refused just like `bytes=-0`.
  const isSuffixOfNothing = !first && !(Number(last) > 0)
  const isWhole = Number.isSafeInteger(range.start) && Number.isSafeInteger(range.end)
  return isWhole && !isSuffixOfNothing && range.start < size && range.start <= range.end ? range : null
}
