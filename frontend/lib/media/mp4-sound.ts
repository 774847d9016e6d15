/** Looks for a sound track in the structure of an MP4 file, from its first and last piece alone. */

import { exchange } from '@/frontend/lib/api/exchange'

const MP4_PROBE_WINDOW = 1024 * 1024

const containers = new Set(['moov', 'trak', 'mdia', 'minf', 'stbl', 'edts', 'udta', 'meta'])
const soundHandler = 'soun'

export async function mp4HasAudioTrack(address: string, signal?: AbortSignal): Promise<boolean> {
  const start = await readBytes(address, 0, MP4_PROBE_WINDOW, signal)
  if (!start) return false
  if (boxesHoldSound(start.bytes)) return true
  if (start.total <= MP4_PROBE_WINDOW) return false
  const end = await readBytes(address, start.total - MP4_PROBE_WINDOW, start.total, signal)
  return end !== undefined && piecesHoldSound(end.bytes)
}

async function readBytes(address: string, from: number, to: number, signal?: AbortSignal) {
  const headers = { Range: `bytes=${from}-${to - 1}` }
  // A media host lets everybody read, but refuses to be sent a session.
  const answer = await exchange(address, { headers, credentials: 'same-origin', signal })
  const length = Number(answer.headers.get('content-length') ?? Infinity)
  // A server that ignores ranges would send the whole film.
  if (!answer.ok || (answer.status !== 206 && length > MP4_PROBE_WINDOW)) {
    await answer.body?.cancel()
    return undefined
  }
  const total = Number(answer.headers.get('content-range')?.split('/').at(-1)) || 0
  return { bytes: new DataView(await answer.arrayBuffer()), total }
}

/** Walks the boxes from the first byte on. One that goes beyond the bytes ends the search. */
function boxesHoldSound(bytes: DataView, start = 0, end = bytes.byteLength): boolean {
  for (let at = start; at + 8 <= end;) {
    const type = textAt(bytes, at + 4)
    const isLong = bytes.getUint32(at) === 1
    if (isLong && at + 16 > end) return false
    const header = isLong ? 16 : 8
    const size = isLong ? Number(bytes.getBigUint64(at + 8)) : bytes.getUint32(at) || end - at
    const next = at + size
    if (size < header || next > end) return false
    if (type === 'hdlr' && size >= header + 12 && textAt(bytes, at + header + 8) === soundHandler) return true
    const children = at + header + (type === 'meta' ? 4 : 0)
    if (containers.has(type) && boxesHoldSound(bytes, children, next)) return true
    at = next
  }
  return false
}

/** The last piece of a file begins inside some box, so the handlers are looked for by their name. */
function piecesHoldSound(bytes: DataView): boolean {
  for (let at = 0; at + 20 <= bytes.byteLength; at++) {
    const isHandler = bytes.getUint32(at + 4) === 0x68646c72 // "hdlr"
    if (!isHandler || textAt(bytes, at + 16) !== soundHandler) continue
    // The letters may also turn up in compressed pictures.
    const size = bytes.getUint32(at)
    if (size >= 20 && size <= bytes.byteLength - at) return true
  }
  return false
}

function textAt(bytes: DataView, at: number): string {
  return String.fromCharCode(...[0, 1, 2, 3].map((place) => bytes.getUint8(at + place)))
}
