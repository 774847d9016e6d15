import { cutFormats, defaultCutFormat } from '@/frontend/lib/films/cut-document/cut-formats'
import type { CutData, CutFormat, Fades, StoredClip } from '@/frontend/lib/films/cut-document/cut-types'
import {
  frameToSeconds,
  normalizeFps,
  roundToMillisecond,
  snapToFrame,
} from '@/frontend/lib/films/cut-document/frame-times'
import { newCutTimeline } from '@/frontend/lib/films/cut-document/starter-timelines'
import { leadSoundId } from './lead-sounds'

/** A file that plays from its first to its last frame. */
export interface PlayedFile {
  clipId: string
  name: string
  asset: string
  type: 'image' | 'video'
  url: string
  thumbnail?: string | null
  /** In seconds. */
  duration: number
  width?: number | null
  height?: number | null
  fades?: Partial<Fades>
  /** For how many seconds its last picture stands. */
  hold?: number
  /** For how many seconds it is heard before it is seen. */
  lead?: number
}

export interface Frame {
  fps?: number
  width?: number
  height?: number
  /** The name of a usual format, such as "9:16". */
  aspectRatio?: string
}

/** A Cut in which the files play one after the other. Without a frame of its own, it is shaped like most of them. */
export function filmOfClips(files: readonly PlayedFile[], frame: Frame = {}): CutData {
  const fps = normalizeFps(frame.fps)
  const format = wantedFormat(frame) ?? usualFormat(files)
  const clips: StoredClip[] = []
  const leads: StoredClip[] = []
  let end = 0
  for (const { clipId, name, asset, duration, fades, hold = 0, lead = 0 } of files) {
    const played = wholeFrames(duration, fps)
    const early = lead > 0 ? wholeFrames(lead, fps) : 0
    const stands = hold > 0 ? wholeFrames(hold, fps) : 0
    const length = roundToMillisecond(played - early + stands)
    const file = { mediaId: asset, sourceName: name, clipType: 'media' }
    clips.push({
      ...file,
      id: clipId,
      start: end,
      in: early,
      out: played,
      duration: length,
      ...(fades && { video: fades }),
    })
    if (early > 0) {
      const start = roundToMillisecond(end - early)
      leads.push({ ...file, id: leadSoundId(clipId), start, in: 0, out: early, duration: early })
    }
    // Otherwise the roundings of all clips would add up.
    end = snapToFrame(end + length, fps)
  }
  const media = files.map(({ asset, type, url, duration, name, thumbnail }) => ({
    id: asset,
    assetId: asset,
    type,
    url,
    duration,
    sourceName: name,
    ...(thumbnail && { metadata: { thumbnailUrl: thumbnail } }),
  }))
  const [pictures, ...others] = newCutTimeline.tracks ?? []
  return {
    timeline: {
      ...newCutTimeline,
      fps,
      width: format.width,
      height: format.height,
      aspectRatio: format.id,
      tracks: [
        ...(pictures ? [{ ...pictures, clips }] : []),
        ...others.map((track) =>
          track.kind === 'audio' && leads.length > 0 ? { ...track, clips: leads } : track,
        ),
      ],
    },
    media: [...new Map(media.map((file) => [file.id, file])).values()],
    format,
  }
}

/** The last frame may be cut short by less than its length. */
function wholeFrames(seconds: number, fps: number): number {
  const roundingRoom = 0.001
  return frameToSeconds(Math.max(1, Math.floor((seconds + roundingRoom) * fps)), fps)
}

/** One clip of another shape mustn't crop the whole film. */
function usualFormat(files: readonly PlayedFile[]): CutFormat {
  const formats = files.map(nearestFormat)
  const count = (format: CutFormat) => formats.filter((other) => other === format).length
  return formats.reduce((usual, format) => (count(format) > count(usual) ? format : usual), defaultCutFormat)
}

function nearestFormat({ width, height }: PlayedFile): CutFormat {
  if (!width || !height) return defaultCutFormat
  const distance = ({ aspectRatio }: CutFormat) => Math.abs(Math.log((aspectRatio * height) / width))
  return cutFormats.reduce((nearest, format) => (distance(format) < distance(nearest) ? format : nearest))
}

function wantedFormat({ width, height, aspectRatio: name }: Frame): CutFormat | undefined {
  const size = width && height ? { width, height } : undefined
  const usual = cutFormats.find((format) =>
    size ? format.width === size.width && format.height === size.height : format.id === name,
  )
  if (usual || !size) return usual
  const id = `${size.width}x${size.height}`
  return { id, name: id, aspectRatio: size.width / size.height, ...size, description: '' }
}
