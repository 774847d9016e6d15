import { text } from '@/frontend/lib/language/text'
import { type DesktopProgress, progressReporter } from '@/src/media/desktop-progress'
import { encodingFailure } from '@/src/media/encoding-failure'
import { expectMp4Name } from '@/src/media/expect-mp4-name'
import type { ExportTools } from '@/src/media/media-tools'
import type { TaskSlot } from '@/src/tasks/task-slot'
import type { DownloadSource } from './download-cut-source'
import { exportSavedCut } from './export-saved-cut'
import type { SourceBinding } from './fetch-sources'
import { type CutContent, listCutSources } from './list-cut-sources'
import { expectLocalExport, type HostSystem } from './local-export'
import type { SavedCut } from './saved-cut'

export interface ExportSurroundings {
  system: HostSystem
  /** Shared with every other encoding of the host. */
  jobs: TaskSlot
  studioOrigin: string
  tools: ExportTools
  download: DownloadSource
  /** Asks where to save a film of this name: a path, or null. */
  chooseOutput: (name: string) => Promise<string | null>
  report: (progress: DesktopProgress) => void
}

/** What an export starts from, besides the loaded Cut. */
export interface ExportInputs {
  binding?: SourceBinding
  /** Asked once the person has chosen a place, which may take them long. */
  areCurrent?: () => Promise<boolean>
}

/** The saved Cut that was read last, and the films made of it. */
export interface CutExports {
  /** Makes this the Cut that is exported. Fails when no film can be made of it. */
  load(cut: SavedCut): CutContent
  forget(): void
  /** False when the person chose no place. */
  run(version: unknown, prepare: (cut: SavedCut) => Promise<ExportInputs>): Promise<boolean>
}

const failures = {
  missing: text('A required media tool is missing. Build the Cut renderer and install the media tools.'),
  other: text(
    'Cut export failed. Check the source files, available disk space, and supported timeline features.',
  ),
}

export function cutExports(surroundings: ExportSurroundings): CutExports {
  const { system, jobs, chooseOutput, report } = surroundings
  let loaded: SavedCut | null = null

  return {
    load(cut) {
      const content = listCutSources(cut)
      loaded = cut
      return content
    },

    forget() {
      loaded = null
    },

    async run(version, prepare) {
      expectLocalExport(system)
      const cut = loaded
      if (jobs.isTaken || !cut || version !== cut.version)
        throw new Error(text('Read the saved Cut before starting another export.'))
      const { binding, areCurrent } = await prepare(cut)

      const output = await chooseOutput(`cut-v${Number(cut.version) || 0}.mp4`)
      if (output === null) return false
      const isOutdated = areCurrent && !(await areCurrent())
      if (isOutdated || jobs.isTaken || loaded !== cut)
        throw new Error(text('The inputs changed. Start the export again.'))
      expectMp4Name(output)

      await jobs.run(async (signal) => {
        try {
          const onProgress = progressReporter('cut', report)
          await exportSavedCut({ ...surroundings, cut, binding, output, signal, onProgress })
        } catch (error) {
          throw encodingFailure(error, signal, failures)
        }
      })
      return true
    },
  }
}
