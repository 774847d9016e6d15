/*
 * Checks a page's wish to export a Cut and then hands the saved Cut to the exports. The system,
 * the task slot and the open page are checked in that order before the Cut is read from the
 * service, and the slot and the page once more afterwards. The Cut has to be loaded before it is
 * run, and it runs with the version that was read.
 */
import { text } from '@/frontend/lib/language/text'
import type { CloudFetch } from '@/src/studio-protocol/cloud-session'
import type { TaskSlot } from '@/src/tasks/task-slot'
import type { CutExports } from './cut-exports'
import { type CutPage, cutPageOf } from './cut-page'
import { expectLocalExport, type HostSystem } from './local-export'
import { readSavedCut } from './saved-cut'

interface StudioExport {
  system: HostSystem
  jobs: TaskSlot
  exports: CutExports
  studioOrigin: string
  cloudFetch: CloudFetch
  /** What the Studio's window shows at this moment. */
  pageAddress: () => string
}

interface RenderCutRequest extends CutPage {
  /** The saved version that the editor holds, or 0. */
  version: number
}

/** Exports the Cut whose page is open. The page only names it: the host itself reads what was saved. */
export function studioCutExport({ system, jobs, exports, pageAddress, ...service }: StudioExport) {
  return async (request: unknown): Promise<boolean> => {
    expectLocalExport(system)
    if (jobs.isTaken) throw new Error(text('An export is already running on this Mac.'))

    // A request of null becomes an empty object and fails at the page comparison below, with a
    // sentence for the person.
    const asked = (request ?? {}) as Partial<RenderCutRequest>
    const address = pageAddress()
    const page = cutPageOf(address)
    if (!page || Object.entries(page).some(([name, id]) => asked[name as keyof CutPage] !== id))
      throw new Error(text('Open this Cut in Studio before exporting.'))

    const cut = await readSavedCut(page, {
      ...service,
      limitMs: 15_000,
      refusal: text('Could not read the saved Cut. Check your connection and sign-in.'),
    })
    const isOnPage = () => pageAddress() === address
    // Version 0, or none, skips the comparison, while 7 against a saved 8 is refused.
    const isOtherVersion = Number(asked.version) > 0 && asked.version !== cut.version
    // Reading takes time, in which the window may have moved on or another job may have begun.
    if (!isOnPage() || jobs.isTaken || cut.id !== page.cutId || isOtherVersion)
      throw new Error(text('The Cut changed. Prepare the export again.'))

    exports.load(cut)
    // No original is bound here. The run gets areCurrent to notice that the window has left the
    // address.
    return exports.run(cut.version, async () => ({ areCurrent: async () => isOnPage() }))
  }
}
