import { type CutExportJob, renderCut } from '@/cut-renderer/render-cut'
import { loadTitleFonts } from '@/cut-renderer/title-fonts'
import { serveCrew } from './crew-member'

type FilmOrder = Omit<CutExportJob, 'ffmpeg' | 'ffprobe'> & {
  /** Of the film, in seconds. */
  duration: number
}

/** Writes the film of a Cut. Whoever orders it ends the process, which ends its media tools. */
async function makeFilm({ duration, ...job }: FilmOrder, onProgress: (share: number) => void) {
  await renderCut(
    { ...job, ffmpeg: 'ffmpeg', ffprobe: 'ffprobe' },
    {
      platform: process.platform,
      signal: new AbortController().signal,
      onProgress: (microseconds) => {
        const share = Number(microseconds) / 1_000_000 / duration
        if (share > 0) onProgress(Math.min(1, share))
      },
    },
  )
}

const skills = { makeFilm }

export type FilmSkills = typeof skills

loadTitleFonts()
serveCrew(skills)
