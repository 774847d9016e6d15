/*
 * Joins local footage, Cuts of the web Studio and the sign-in into one developer page. The page's
 * calls arrive through `operations`, while progress and the news that a Cut is available go back
 * as `messages`. A second window shows the web Studio, so signing out and ending have to close
 * that window as well as clear the footage.
 */
import { join } from 'node:path'
import { signOut } from '@/src/browser-auth/sign-out-operation'
import { webStudioCut } from '@/src/cut-render/web-studio-cut'
import type { DesktopProgress } from '@/src/media/desktop-progress'
import { localFootage } from '@/src/media/local-footage'
import { localMediaPage, serveLocalMedia } from '@/src/media/serve-local-media'
import { filmFiles } from './film-files'
import type { Host } from './host'
import { hostExports } from './host-exports'
import { webStudio } from './web-studio'
import type { WindowContent } from './window-content'

/** A page for developers, in the Studio's place: films from camera files and from Cuts of the web Studio. */
export function localMediaContent(host: Host, quit: () => void): WindowContent {
  const { system, folders, tools, session, cloud, signIn, jobs, window, dialogs } = host
  // Looks the window up at each report, so progress that arrives while it is closed is dropped.
  const report = (progress: DesktopProgress) => window.opened?.emit('tembrel.onProgress', progress)
  const footage = localFootage({
    ...filmFiles(dialogs, folders.downloads),
    tools,
    platform: system.platform,
    jobs,
    report,
  })
  const cut = webStudioCut({
    exports: hostExports(host, report),
    studioOrigin: cloud.studioOrigin,
    cloudFetch: cloud.cloudFetch,
    // Read when it is called, not when the page is set up; `serve` below does the same.
    currentOriginal: () => footage.original,
    tellAvailable: (isAvailable) => window.opened?.emit('tembrel.onCutAvailable', isAvailable),
  })
  const studio = webStudio(
    host,
    (address) => cut.visit(address),
    () => {
      // Pairs with `hasOtherWindow`: the program goes on while the page's own window is still
      // open.
      if (!window.opened) quit()
    },
  )

  return {
    host: 'workspace',
    startPage: localMediaPage,
    isOwnPage: (address) => address === localMediaPage,
    serve: (request) =>
      serveLocalMedia(request, join(folders.application, 'out', 'renderer'), footage.original),
    operations: {
      'tembrel.openStudio': () => studio.window.show(),
      'tembrel.signIn': () => signIn.signIn(),
      async 'tembrel.signOut'() {
        // The flag is true during a sign-in or a job. Should this reject, the steps below don't
        // run, and window, Cut and footage stay as they are.
        await signOut(session, signIn.isPending || jobs.isTaken)
        await studio.window.close()
        cut.forget()
        await footage.clearMedia()
      },
      'tembrel.readCut': () => cut.readCut(),
      'tembrel.renderCut': (request) => cut.renderCut(request),
      'tembrel.pick': () => footage.pick(),
      'tembrel.proxy': (id) => footage.proxy(id),
      'tembrel.exportRange': (range) => footage.exportRange(range),
      'tembrel.cancel': () => jobs.cancel(),
    },
    messages: ['tembrel.onProgress', 'tembrel.onCutAvailable'],
    mayUseMicrophone: false,
    shortcuts: {},
    handOff: async () => {},
    signedIn: () => studio.startAgain(),
    hasOtherWindow: () => studio.window.opened !== null,
    async end() {
      await studio.window.close()
      await footage.clearMedia()
    },
  }
}
