import { signOut } from '@/src/browser-auth/sign-out-operation'
import { renderCapabilities } from '@/src/cut-render/local-export'
import { studioCutExport } from '@/src/cut-render/studio-export'
import { studioLanguagePreference } from '@/src/language-preference/language-store'
import type { Host } from './host'
import { hostExports } from './host-exports'
import type { HostOperations } from './host-operations'

/** What every page of the Studio may ask of the host. */
export function studioOperations(host: Host): HostOperations {
  const { session, signIn, jobs, window, cloud, openBrowser } = host
  const language = studioLanguagePreference(host.folders.userData)
  return {
    'tembrelLanguage.read': () => language.read(),
    'tembrelLanguage.write': (code) => language.write(code),
    'tembrelAccount.signIn': () => signIn.signIn(),
    'tembrelAccount.openWebLogin': () => openBrowser(`${cloud.studioOrigin}/login`),
    async 'tembrelAccount.signOut'() {
      await signOut(session, signIn.isPending || jobs.isTaken)
      // The next person must not get answers that were meant for this one.
      await window.opened?.clearCache()
    },
  }
}

export const renderProgress = 'tembrelRender.onProgress'

/** Only a Mac makes films of Cuts itself; elsewhere pages don't even see that it could be asked. */
export function renderOperations(host: Host): HostOperations {
  const { system, jobs, window, cloud } = host
  const renderCut = studioCutExport({
    system,
    jobs,
    exports: hostExports(host, (progress) => window.opened?.emit(renderProgress, progress)),
    studioOrigin: cloud.studioOrigin,
    cloudFetch: cloud.cloudFetch,
    pageAddress: () => window.opened?.address ?? '',
  })
  return {
    'tembrelRender.capabilities': () => renderCapabilities(system),
    'tembrelRender.renderCut': renderCut,
  }
}
