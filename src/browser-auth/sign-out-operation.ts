import type { CloudSession } from '@/src/studio-protocol/cloud-session'

/** Forgets everything the cloud session keeps. Not while something still works with it. */
export async function signOut(
  session: Pick<CloudSession, 'clearStorageData'>,
  isBusy: boolean,
): Promise<void> {
  if (isBusy) throw new Error('Finish sign-in or cancel encoding before signing out.')
  await session.clearStorageData()
}
