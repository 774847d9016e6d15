/*
 * Connects the exports of saved Cuts to this run's tools, task slot, service and save dialog,
 * which starts in the downloads folder.
 */
import { type CutExports, cutExports } from '@/src/cut-render/cut-exports'
import { downloadCutSource } from '@/src/cut-render/download-cut-source'
import type { DesktopProgress } from '@/src/media/desktop-progress'
import { httpFetch } from '@/src/studio-protocol/http-client'
import { filmFiles } from './film-files'
import type { Host } from './host'

/** The films that this run makes of saved Cuts. */
export function hostExports(host: Host, report: (progress: DesktopProgress) => void): CutExports {
  const { system, jobs, tools, cloud, dialogs, folders } = host
  // The order of the two fetches counts: the first asks the service with the session, the second
  // asks the media host without it.
  return cutExports({
    system,
    jobs,
    tools,
    studioOrigin: cloud.studioOrigin,
    download: downloadCutSource(cloud.cloudFetch, httpFetch),
    chooseOutput: filmFiles(dialogs, folders.downloads).chooseOutput,
    report,
  })
}
