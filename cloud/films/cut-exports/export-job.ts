import { createReadStream } from 'node:fs'
import { join } from 'node:path'
import { crew } from '@/cloud/artists/crew'
import type { FilmSkills } from '@/cloud/artists/film-editor'
import type { JobKind } from '@/cloud/jobs/job-kind'
import { recordSpending } from '@/cloud/making/generations/generation-history'
import { describeFile } from '@/cloud/media/describe-file'
import { pathOfOwnFile } from '@/cloud/media/own-files'
import { createAsset } from '@/cloud/media/stored-assets'
import { notFound } from '@/cloud/records/refusal'
import type { Cut } from '@/frontend/lib/films/cut-document/cut-types'
import type { ExportSettings } from '@/frontend/lib/films/cut-exports/cut-export'
import { type ExportedCut, recordLineage } from '../cuts/final-cut-lineage'

export interface ExportTask {
  /** Tells repeated requests from new ones. */
  requestKey: string
  projectId: string
  universeId?: string
  /** As it was when the export was ordered: people edit on meanwhile. */
  cut: ExportedCut
  fileName: string
  settings: ExportSettings
  /** Storage keys by media id. */
  sources: Record<string, string>
  /** Of the film, in seconds. */
  duration: number
  /** What it takes of the month's allowance. */
  allowanceSeconds: number
}

const edit = crew<FilmSkills>('artists/film-editor', 1)

/** How much of the work is the film itself; the rest is for storing it. */
export const renderedShare = 0.96

/** Makes the film of a Cut, with its poster, and enters it among the movie's final cuts. */
export const exportJob: JobKind<ExportTask> = {
  kind: 'cut_export',
  // Each film takes all of the machine that the Studio leaves free.
  atOnce: 1,
  isWanted: ({ projectId }, store) => store.lineage(projectId).length > 0,
  async run({ projectId, cut, fileName, settings, sources, duration }, work) {
    const { store, save, folder, signal, onProgress } = work
    const output = join(folder, 'film.mp4')
    const paths = Object.entries(sources).map(([id, key]) => [id, pathOfOwnFile(work, key)])
    const order = {
      cut: { ...cut.fields, id: cut.id, version: cut.version } as unknown as Cut,
      sources: Object.fromEntries(paths) as Record<string, string>,
      output,
      quality: settings.quality,
      duration,
    }
    await edit('makeFilm', order, signal, (share) => onProgress(share * renderedShare))
    onProgress(renderedShare)
    const file = await save(createReadStream(output), { prefix: 'videos', extension: output })
    const described = await describeFile(file, { path: output }, save)
    return {
      record() {
        const project = store.find(['movie', 'book'], projectId)
        if (!project) throw notFound('movie')
        const universeId = project.universeId ?? undefined
        const film = createAsset(store, { ...described, name: fileName, source: 'exported', universeId })
        const finalCut = store.create(
          'finalCut',
          {
            name: cut.fields.name,
            original_cut_id: cut.id,
            file_url: film.url,
            file_path: file.key,
            file_size: film.size,
            duration: film.summary.duration ?? duration,
            thumbnail: film.summary.thumbnail_url ?? '',
            export_settings: {
              resolution: `${described.width}x${described.height}`,
              quality: settings.quality,
              format: settings.format,
            },
            is_public: false,
            social_shares: [],
          },
          { parent: project },
        )
        recordLineage(finalCut, cut, store)
        recordSpending(store, work.jobId, {
          operation: 'film_export',
          model: '',
          prompt: fileName,
          result_url: film.url,
          universe_id: universeId,
          project_id: project.id,
          entity_type: project.kind,
          entity_id: project.id,
        })
        return { final_cut_id: finalCut.id }
      },
    }
  },
}
