import { Readable } from 'node:stream'
import type { ReadableStream } from 'node:stream/web'
import type { FastifyReply, FastifyRequest } from 'fastify'
import { mediaHost, objectStorageHost, resultDeliveryHost } from '@/settings/addresses'
import { isOnHost } from '../records/media-address'
import { Refusal } from '../records/refusal'

const passedOn = [
  'cache-control',
  'content-type',
  'content-length',
  'content-range',
  'accept-ranges',
  'etag',
  'last-modified',
]

/** Only the hosts of our own media: the service must not fetch whatever a page names. */
export function mediaSource(address: string | undefined): URL | undefined {
  if (!address || !URL.canParse(address)) return undefined
  const url = new URL(address)
  const known = [mediaHost, objectStorageHost, resultDeliveryHost].some((host) => isOnHost(url, host))
  const plain = url.protocol === 'https:' && !url.port && !url.username && !url.password
  return known && plain ? url : undefined
}

/** Streams a file of a media host through, with its ranges. */
export async function sendFromMediaHost(source: URL, request: FastifyRequest, reply: FastifyReply) {
  const abort = new AbortController()
  reply.raw.once('close', () => abort.abort())
  const { range } = request.headers
  const answer = await fetch(source, {
    method: request.method,
    headers: range ? { range, 'accept-encoding': 'identity' } : {},
    redirect: 'error',
    signal: abort.signal,
  }).catch(() => {
    throw new Refusal(502, 'The media host could not be reached.')
  })
  reply.code(answer.status)
  for (const name of passedOn) {
    const value = answer.headers.get(name)
    // The length is that of the packed bytes, which fetch has unpacked.
    const stale = name === 'content-length' && answer.headers.has('content-encoding')
    if (value && !stale) reply.header(name, value)
  }
  return reply.send(answer.body && Readable.fromWeb(answer.body as ReadableStream))
}
