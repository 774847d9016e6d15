import type { CloudFetch } from './cloud-session'
import type { ReadRecovery } from './read-recovery'

/** Sends to the service on a connection chosen beforehand, or null where only the cloud session can. */
export type PreparePostFetch = (address: string) => Promise<CloudFetch | null>

/** The ways to the cloud service, and what all requests of a run share. */
export interface StudioCloud {
  studioOrigin: string
  /** Requests wait for it, where the service starts together with the Studio. */
  started?: Promise<unknown> | undefined
  /** The window shows the Studio under an origin of its own; pages name themselves by that. */
  toHostAddress?: (address: string) => string
  /** The cloud session's own requests. */
  cloudFetch: CloudFetch
  /** Repeats a read outside the cloud session. Only for an https service. */
  retryRead?: CloudFetch | undefined
  preparePostFetch?: PreparePostFetch | undefined
  readRecovery: ReadRecovery
  /** The base of the waiting times before a read takes the other route. */
  retryAfterMs?: number
}
