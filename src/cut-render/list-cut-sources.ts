import type { SavedCut } from './saved-cut'

type Fields = Record<string, unknown>

/** An entry of the Cut's media list; only its id when the list has none. */
export interface CutSource extends Fields {
  id: unknown
}

export interface CutContent {
  /** The media that the film needs, in the order in which it is met. */
  sources: CutSource[]
  /** The film's length in seconds. */
  duration: number
}

/** Clips that follow each other may share this much, in seconds: a rounding of their editor's. */
const overlapTolerance = 0.001

/** Finds what a film of this Cut needs. Fails when it holds something that a film can't be made of. */
export function listCutSources(cut: SavedCut): CutContent {
  const data = fieldsOf(cut.data)
  const { tracks } = fieldsOf(data.timeline)
  if (!Array.isArray(tracks) || !Array.isArray(data.media))
    throw new Error('The saved Cut has no renderable timeline.')

  const media = data.media.map(fieldsOf)
  const entryOf = (id: unknown): CutSource => ({ ...media.find((entry) => entry.id === id), id })
  const ids = new Set<unknown>()
  const pictures: { start: number; end: number }[] = []
  let duration = 0

  for (const { track, clip } of playedClips(tracks.map(fieldsOf))) {
    const start = Math.max(0, numberOf(clip.start))
    const end = start + lengthOf(clip)
    if ((clip.speed ?? 1) !== 1)
      throw new Error('Set all visible clips to 1× speed in Studio before exporting.')
    if (track.kind === 'video') {
      if (changesPicture(clip))
        throw new Error('The saved Cut uses a visual effect that this exporter cannot render.')
      pictures.push({ start, end })
    }
    if (needsSource(track, clip, entryOf(clip.mediaId))) ids.add(clip.mediaId)
    duration = Math.max(duration, end)
  }

  if (pictures.length === 0) throw new Error('Add a visible video clip in Studio before exporting.')
  pictures.sort((a, b) => a.start - b.start)
  if (pictures.some(({ start }, index) => start < (pictures[index - 1]?.end ?? -Infinity) - overlapTolerance))
    throw new Error('Move or hide overlapping video clips in Studio before exporting.')
  return { sources: [...ids].map(entryOf), duration }
}

const fieldsOf = (value: unknown) => (value ?? {}) as Fields
const numberOf = (value: unknown) => (typeof value === 'number' ? value : 0)

/** Hidden tracks and clips are left out, as are tracks that nobody hears. */
function playedClips(tracks: Fields[]): { track: Fields; clip: Fields }[] {
  const solo = tracks.find((track) => track.kind === 'audio' && track.solo)
  const isPlayed = (track: Fields) =>
    !track.hidden && (track.kind !== 'audio' || (isAudible(track) && (!solo || track === solo)))
  return tracks.filter(isPlayed).flatMap((track) => {
    const clips = Array.isArray(track.clips) ? track.clips.map(fieldsOf) : []
    return clips.filter((clip) => !clip.hidden && lengthOf(clip) > 0).map((clip) => ({ track, clip }))
  })
}

const isAudible = ({ muted, volume }: Fields) => !muted && volume !== 0

function lengthOf(clip: Fields): number {
  const duration = numberOf(clip.duration)
  return duration > 0 ? duration : Math.max(0, numberOf(clip.out) - numberOf(clip.in))
}

/** Grades and sound effects are rendered; opacity and all other effects aren't. */
function changesPicture(clip: Fields): boolean {
  const effects = Array.isArray(clip.effects) ? clip.effects.map(fieldsOf) : []
  return (
    (fieldsOf(clip.transform).opacity ?? 1) !== 1 ||
    effects.some(({ enabled, kind }) => enabled !== false && kind !== 'color' && kind !== 'audio')
  )
}

function needsSource(track: Fields, clip: Fields, { type }: CutSource): boolean {
  if (track.kind === 'audio') return isAudible(clip)
  // What lies over the picture is a text or a still picture.
  if (track.kind === 'overlay') return Boolean(clip.mediaId) && (type === undefined || type === 'image')
  return track.kind === 'video'
}
