import { execFile } from 'node:child_process'
import { createReadStream } from 'node:fs'
import { promisify } from 'node:util'
import sharp from 'sharp'
import { text } from '@/frontend/lib/language/text'
import type { MediaAssetType } from '@/frontend/lib/media/media-asset'
import { Refusal } from '../records/refusal'

export interface MediaDescription {
  width?: number
  height?: number
  /** Seconds. */
  duration?: number
  /** A small picture of it, as WebP. */
  thumbnail?: Buffer
}

const run = promisify(execFile)
/** The longer side, in pixels. */
export const thumbnailSize = 640
const patience = { timeout: 20_000, maxBuffer: 64 * 1024 * 1024 }

/** A playlist that calls itself a film could have other files of this machine read. */
const onlyFilms = [
  '-format_whitelist',
  'mov,matroska,avi,mpegts,mpeg,flv,asf,mxf,ogg,mp3,wav,w64,flac,aac,ac3,aiff,caf,amr',
]
/** Pictures that browsers show and the library for pictures can't read. */
const furtherPictures = ['-format_whitelist', 'bmp_pipe,ico']

const unreadable: Record<MediaAssetType, string> = {
  image: text('This file can’t be read as a picture.'),
  video: text('This file can’t be read as a video.'),
  audio: text('This file can’t be read as a sound.'),
  model_3d: text('This file can’t be read as a 3D model.'),
  splat_3d: text('This file can’t be read as a splat.'),
}

/** What can be found out about a stored file. One that isn't what it is said to be would never show: it is refused. */
export async function describeMedia(path: string, type: MediaAssetType): Promise<MediaDescription> {
  try {
    if (type === 'image') return await describePicture(path)
    if (type === 'video' || type === 'audio') return await describeFilm(path, type)
    await checkModel(path, type)
    return {}
  } catch (error) {
    const { code, killed } = error as { code?: unknown; killed?: boolean }
    // Without the tool, or when it takes too long, nobody can tell.
    if (killed || typeof code === 'string') return {}
    throw new Refusal(415, unreadable[type])
  }
}

/** "svg", "png" and so on, or nothing of what is no picture. */
export async function pictureFormat(path: string): Promise<string | undefined> {
  const { format } = await sharp(path)
    .metadata()
    .catch(() => ({ format: undefined }))
  return format
}

/** Its width and height as it is shown, or nothing of what is no picture. */
export async function measurePicture(path: string): Promise<{ width: number; height: number } | undefined> {
  const { autoOrient } = await sharp(path)
    .metadata()
    .catch(() => ({ autoOrient: undefined }))
  return autoOrient
}

async function describePicture(path: string): Promise<MediaDescription> {
  const isKnown = (await measurePicture(path)) !== undefined
  return describePixels(isKnown ? path : await pictureFrom(path, furtherPictures))
}

async function describePixels(source: string | Buffer): Promise<MediaDescription> {
  // Browsers also show what is slightly damaged, and what is very large.
  const picture = sharp(source, { failOn: 'none', limitInputPixels: false })
  const { autoOrient } = await picture.metadata()
  const thumbnail = await picture
    .autoOrient()
    .resize(thumbnailSize, thumbnailSize, { fit: 'inside', withoutEnlargement: true })
    // Hardly larger than with more effort, in two thirds of the time.
    .webp({ quality: 82, effort: 2 })
    .toBuffer()
  return { width: autoOrient.width, height: autoOrient.height, thumbnail }
}

interface FilmMeasures {
  /** Seconds; nothing when it is neither film nor sound. */
  duration?: number
  width?: number
  height?: number
  /** Frames a second, on average. */
  frameRate?: number
  hasSound: boolean
}

/** Whatever can't be read counts as neither film nor sound. */
export const measureFilm = (path: string): Promise<FilmMeasures> =>
  readFilm(path).catch(() => ({ hasSound: false }))

async function readFilm(path: string): Promise<FilmMeasures> {
  const entries = 'format=duration:stream=codec_type,width,height,avg_frame_rate'
  const { stdout } = await run(
    'ffprobe',
    ['-v', 'error', ...onlyFilms, '-show_entries', entries, '-of', 'json', `file:${path}`],
    patience,
  )
  const { format, streams = [] } = JSON.parse(stdout) as {
    format?: { duration?: string }
    streams?: { codec_type?: string; width?: number; height?: number; avg_frame_rate?: string }[]
  }
  const { width, height, avg_frame_rate: rate = '' } = streams.find((stream) => stream.width) ?? {}
  const [frames = 0, seconds = 0] = rate.split('/').map(Number)
  return {
    duration: Number.parseFloat(format?.duration ?? '') || undefined,
    width,
    height,
    frameRate: frames / seconds || undefined,
    hasSound: streams.some((stream) => stream.codec_type === 'audio'),
  }
}

async function describeFilm(path: string, type: 'video' | 'audio'): Promise<MediaDescription> {
  const { duration, width, hasSound } = await readFilm(path)
  // Recordings may lack their length, and play all the same.
  if (!width && !hasSound) throw new Error('It holds neither pictures nor sound.')
  if (type === 'audio') return { duration }
  // The very first picture of a film is often black.
  const moment = Math.min((duration ?? 0) / 4, 3)
  const picture = pictureFrom(path, [...onlyFilms, '-ss', String(moment)]).then(describePixels)
  return { duration, ...(await picture.catch(() => undefined)) }
}

async function pictureFrom(path: string, options: readonly string[]): Promise<Buffer> {
  // For one picture, more threads cost more than they help.
  const calm = ['-v', 'error', '-threads', '1']
  const frame = await run('ffmpeg', [...calm, ...options, '-i', `file:${path}`, ...asOnePicture], {
    ...patience,
    encoding: 'buffer',
  })
  return frame.stdout
}

/** A model is binary or text, a splat packed in either of two ways. */
const beginnings = { model_3d: ['glTF', '{'], splat_3d: ['\u001f\u008b', 'NGSP'] }

async function checkModel(path: string, type: 'model_3d' | 'splat_3d'): Promise<void> {
  const [start] = await createReadStream(path, { end: 63, encoding: 'latin1' }).take(1).toArray()
  const content = String(start).trimStart()
  if (!beginnings[type].some((beginning) => content.startsWith(beginning)))
    throw new Error('It begins otherwise.')
}

/** Turned and stretched as a player shows it, so that its size is the film's. */
const asOnePicture = [
  '-frames:v',
  '1',
  '-vf',
  'scale=iw*sar:ih,setsar=1',
  '-f',
  'image2pipe',
  '-c:v',
  'png',
  '-compression_level',
  '1',
  'pipe:1',
]
