import type { SignIn } from '@/src/browser-auth/sign-in-operation'
import { signOut } from '@/src/browser-auth/sign-out-operation'
import { studioLanguagePreference } from '@/src/language-preference/language-store'
import type { CloudSession } from '@/src/studio-protocol/cloud-session'
import type { HostOperations } from './host-operations'

interface StudioOperationParts {
  userDataFolder: string
  session: CloudSession
  signIn: SignIn
  openWebLogin: () => Promise<void>
  clearWindowCache: () => Promise<void>
}

/** All that a page of the Studio may ask of the host. */
export function studioOperations(parts: StudioOperationParts): HostOperations {
  const { session, signIn } = parts
  const language = studioLanguagePreference(parts.userDataFolder)
  return {
    'tembrelLanguage.read': () => language.read(),
    'tembrelLanguage.write': (code) => language.write(code),
    'tembrelAccount.signIn': () => signIn.signIn(),
    'tembrelAccount.openWebLogin': () => parts.openWebLogin(),
    async 'tembrelAccount.signOut'() {
      await signOut(session, signIn.isPending)
      // The next person must not get answers that were meant for this one.
      await parts.clearWindowCache()
    },
  }
}
