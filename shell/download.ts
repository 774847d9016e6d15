export type Fetch = (address: string, options: { signal: AbortSignal }) => Promise<Response>

/** After so long without a single byte, nothing more is expected. */
const patienceMs = 60_000

/** The whole content of a file, which may have `limit` bytes at most. */
export async function download(fetch: Fetch, address: string, limit: number): Promise<Buffer> {
  const silence = new AbortController()
  const timer = setTimeout(() => silence.abort(new Error(`${address} stopped answering.`)), patienceMs)
  try {
    const response = await fetch(address, { signal: silence.signal })
    if (!response.ok || !response.body) throw new Error(`${address} answered ${response.status}.`)
    const pieces: Uint8Array[] = []
    let size = 0
    for await (const piece of response.body) {
      timer.refresh()
      pieces.push(piece)
      size += piece.length
      if (size > limit) throw new Error(`${address} is larger than anything that belongs there.`)
    }
    return Buffer.concat(pieces)
  } finally {
    clearTimeout(timer)
    // Whatever is still on its way has nobody to read it.
    silence.abort()
  }
}
