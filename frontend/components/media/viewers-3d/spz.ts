import { exchange } from '@/frontend/lib/api/exchange'
import { text } from '@/frontend/lib/language/text'

/** "NGSP", as a number whose lowest byte comes first. */
const spzMagic = 0x5053474e

/** Files that came damaged. Asked for again in this way, they take another route here. */
const damaged = new Set<string>()
const otherRoute = '__tembrel_spz_retry=1'

/** A splat's file as its reader wants it. */
export async function fetchSplatBytes(url: string, signal: AbortSignal): Promise<Uint8Array> {
  const address = damaged.has(url) ? `${url}${url.includes('?') ? '&' : '?'}${otherRoute}` : url
  const answer = await exchange(address, { signal })
  if (!answer.ok) throw new Error(`Failed to load splat (${answer.status})`)
  const bytes = new Uint8Array(await answer.arrayBuffer())
  try {
    return await normalizeSpzBytes(bytes)
  } catch (failure) {
    // Only the Studio's own host knows that way.
    if (url.startsWith('/api/')) damaged.add(url)
    throw failure
  }
}

/** Splats are stored packed or plain, and read packed. */
export async function normalizeSpzBytes(bytes: Uint8Array<ArrayBuffer>): Promise<Uint8Array> {
  if (bytes[0] === 0x1f && bytes[1] === 0x8b) {
    const content = await passThrough(bytes, new DecompressionStream('gzip')).catch(() => {
      throw new Error(text('Invalid gzip SPZ data'))
    })
    if (!isSpz(content)) throw new Error(text('Gzip payload is not a valid SPZ file'))
    return bytes
  }
  if (!isSpz(bytes)) throw new Error(text('Unrecognized splat file format'))
  return passThrough(bytes, new CompressionStream('gzip'))
}

const isSpz = (bytes: Uint8Array) =>
  bytes.length >= 4 && new DataView(bytes.buffer, bytes.byteOffset).getUint32(0, true) === spzMagic

async function passThrough(bytes: Uint8Array<ArrayBuffer>, stream: CompressionStream | DecompressionStream) {
  const passed = new Blob([bytes]).stream().pipeThrough(stream)
  return new Uint8Array(await new Response(passed).arrayBuffer())
}
