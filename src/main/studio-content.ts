/*
 * Describes the Studio's pages to the main window: which addresses are its own, how their requests
 * are answered, what they may call, and where other addresses go. It works through the host's
 * window, session and dialogs, which therefore have to exist first.
 */
import { join } from 'node:path'
import { browserHandoff } from '@/src/browser-navigation/browser-handoff'
import { getProviderRedirect } from '@/src/browser-navigation/social-connection'
import { loadBuildFile } from '@/src/studio-protocol/build-files'
import { serveStudio } from '@/src/studio-protocol/serve-studio'
import { isStudioPageURL } from '@/src/studio-protocol/studio-pages'
import type { Host } from './host'
import { renderOperations, renderProgress, studioOperations } from './studio-operations'
import type { WindowContent } from './window-content'

/** The Studio itself. */
export function studioContent(host: Host): WindowContent {
  const { window, cloud, session, dialogs, openBrowser } = host
  // Elsewhere both the render operations and their progress message are left out, since the bridge
  // is built from these names.
  const isMac = host.system.platform === 'darwin'
  const buildFolder = join(host.folders.application, 'studio-build')
  return {
    host: 'app',
    startPage: 'tembrel-studio://app/studio/universes',
    isOwnPage: isStudioPageURL,
    serve: (request) => serveStudio(request, { ...cloud, buildFolder, loadFile: loadBuildFile }),
    operations: { ...studioOperations(host), ...(isMac && renderOperations(host)) },
    messages: isMac ? [renderProgress] : [],
    mayUseMicrophone: true,
    shortcuts: { 'mod+shift+h': () => void window.show('tembrel-studio://app/studio') },
    handOff: browserHandoff({
      studioOrigin: cloud.studioOrigin,
      openBrowser,
      loadStudioPage: (address) => window.show(address),
      readRedirect: getProviderRedirect(session.fetch),
      warn: (message, detail) =>
        void dialogs.tell({ title: 'Tembrel Studio', message, detail, isWarning: true }),
    }),
    // Without an address, an open window comes to the front on the page it shows; a closed one
    // opens at `startPage`.
    signedIn: () => window.show(),
    // With no second window to wait for, closing the main one quits the program.
    hasOtherWindow: () => false,
    end: async () => {},
  }
}
