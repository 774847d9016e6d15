import type { FilmPlan } from './film-plan'
import { readSourceFacts, type SourceFacts } from './source-facts'

export interface Source {
  path: string
  facts: SourceFacts
}

const readAtOnce = 8

/** Reads every source that is seen or heard once. Gives them by media id. */
export async function readSources(
  film: FilmPlan,
  paths: Readonly<Record<string, string>>,
  ffprobe: string,
  signal: AbortSignal,
): Promise<Map<string, Source>> {
  const clips = [
    ...film.pictures.map(({ played }) => played),
    ...film.sounds.flat().map(({ played }) => played?.clip),
  ]
  const ids = [...new Set(clips.flatMap((clip) => (clip ? [clip.mediaId ?? ''] : [])))]
  const readSource = async (id: string) => {
    const path = paths[id]
    if (!path) throw new Error('The source of a clip is missing.')
    return [id, { path, facts: await readSourceFacts(ffprobe, path, signal) }] as const
  }
  const sources: (readonly [string, Source])[] = []
  while (sources.length < ids.length) {
    const next = ids.slice(sources.length, sources.length + readAtOnce)
    sources.push(...(await Promise.all(next.map(readSource))))
  }
  return new Map(sources)
}
