import type { CloudFetch } from '@/src/studio-protocol/cloud-session'
import type { CutPage } from './cut-page'

/** A Cut's record as the service gave it. Nothing of what it holds is certain. */
export type SavedCut = Record<string, unknown>

interface Reading {
  studioOrigin: string
  cloudFetch: CloudFetch
  limitMs: number
  /** What the person is told when the record can't be read. */
  refusal: string
}

export async function readSavedCut(page: CutPage, reading: Reading): Promise<SavedCut> {
  const { universeId, movieId, cutId } = page
  const address = `${reading.studioOrigin}/api/universes/${universeId}/movies/${movieId}/cuts/${cutId}`
  try {
    const reply = await reading.cloudFetch(address, {
      credentials: 'include',
      redirect: 'error',
      signal: AbortSignal.timeout(reading.limitMs),
    })
    if (!reply.ok) throw new Error(`The service answered ${reply.status}.`)
    return ((await reply.json()) ?? {}) as SavedCut
  } catch (error) {
    throw new Error(reading.refusal, { cause: error })
  }
}
