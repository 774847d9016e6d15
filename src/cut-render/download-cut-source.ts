import { defaultStudioOrigin, mediaHost } from '@/settings/addresses'
import type { CloudFetch } from '@/src/studio-protocol/cloud-session'

export interface SourceDownload {
  stream: ReadableStream<Uint8Array>
  /** In bytes, when the sender has said it. */
  length: number | null
}

export type DownloadSource = (address: string, signal: AbortSignal) => Promise<SourceDownload>

/** An encoded body would have another length than the one declared. */
const headers = { 'accept-encoding': 'identity' }

/** Downloads sources of a Cut, public ones without the detour over the service. No redirect is ever followed. */
export function downloadCutSource(cloudFetch: CloudFetch, httpFetch: CloudFetch): DownloadSource {
  async function fromMediaHost(address: string, signal: AbortSignal): Promise<SourceDownload | null> {
    const { origin, pathname } = new URL(address)
    if (origin !== defaultStudioOrigin) return null
    try {
      const direct = `https://${mediaHost}${pathname.replace(/^\/api/, '')}`
      const reply = await httpFetch(direct, { headers, credentials: 'omit', redirect: 'error', signal })
      const isPage = reply.headers.get('content-type')?.includes('text/html')
      if (reply.status === 200 && !isPage) return downloadOf(reply)
      await reply.body?.cancel()
    } catch {
      signal.throwIfAborted()
    }
    return null
  }

  return async (address, signal) => {
    const direct = await fromMediaHost(address, signal)
    if (direct) return direct
    const reply = await cloudFetch(address, { headers, credentials: 'include', redirect: 'error', signal })
    const download = reply.status === 200 ? downloadOf(reply) : null
    if (download) return download
    await reply.body?.cancel()
    throw new Error('A Cut source could not be downloaded.')
  }
}

function downloadOf({ body, headers }: Response): SourceDownload | null {
  const length = headers.get('content-length')
  return body && { stream: body, length: length === null ? null : Number.parseInt(length, 10) }
}
