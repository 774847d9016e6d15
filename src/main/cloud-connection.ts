/*
 * Opens the HTTP session kept under the user data folder and builds from it the object through
 * which requests reach the service. Ordinary requests go through the session's own fetch, while
 * directStudio, given the session and the plain fetch, supplies the retried reads and the
 * preparation of posts.
 */
import { join } from 'node:path'
import { openHttpSession } from '@/shell/http-session'
import { toHostAddress } from '@/shell/private-address'
import type { CloudSession } from '@/src/studio-protocol/cloud-session'
import { directStudio } from '@/src/studio-protocol/direct-studio'
import { httpFetch } from '@/src/studio-protocol/http-client'
import type { StudioCloud } from '@/src/studio-protocol/studio-cloud'

/** The session that holds the person's sign-in, and the ways that requests take to the service. */
export function connectCloud(
  studioOrigin: string,
  userDataFolder: string,
  environment: NodeJS.ProcessEnv,
  started?: Promise<unknown>,
): { session: CloudSession; cloud: StudioCloud } {
  const session: CloudSession = openHttpSession(join(userDataFolder, 'cloud-session'), environment)
  const { retryCloudRead, preparePostFetch } = directStudio(studioOrigin, session, httpFetch)
  // An origin that is not https, such as a loopback server, gets undefined for retryRead.
  const cloud = {
    studioOrigin,
    started,
    toHostAddress: (address: string) => toHostAddress('tembrel-studio', address),
    cloudFetch: session.fetch,
    retryRead: studioOrigin.startsWith('https:') ? retryCloudRead : undefined,
    preparePostFetch,
    readRecovery: { alternateUntil: 0 },
  }
  return { session, cloud }
}
