import { execFile } from 'node:child_process'
import { createReadStream } from 'node:fs'
import { stat } from 'node:fs/promises'
import { promisify } from 'node:util'
import sharp from 'sharp'
import { text } from '@/frontend/lib/language/text'
import type { MediaAssetType } from '@/frontend/lib/media/media-asset'
import { largestPicture } from '@/settings/limits'
import { Refusal } from '../records/refusal'
import { readFilm } from './film-facts'
import { onlyFilms } from './media-tool'
import type { PictureSize } from './picture-size'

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
const inTime = () => AbortSignal.timeout(patience.timeout)

/** Pictures that browsers show and the library for pictures can't read. */
const furtherPictures = ['-format_whitelist', 'bmp_pipe,ico']

const shownPictures = ['jpeg', 'png', 'webp', 'gif', 'svg', 'avif']
/** What browsers open. Films may hold pictures that only some can show, as HEVC on a Mac: their player says so. */
const playedFiles = {
  video: ['-format_whitelist', 'mov,matroska'],
  audio: ['-format_whitelist', 'mov,matroska,mp3,wav,ogg,flac,aac'],
}
const playedSounds = /^(aac|mp3|flac|opus|vorbis|pcm_(u8|s16le|s24le|s32le|f32le|alaw|mulaw))$/

const notShown: Record<MediaAssetType, string> = {
  image: text('The Studio can’t show this picture. Save it as JPEG or PNG, then upload it again.'),
  video: text('The Studio can’t play this video. Save it as MP4, then upload it again.'),
  audio: text('The Studio can’t play this sound. Save it as MP3 or WAV, then upload it again.'),
  model_3d: text('This file can’t be read as a 3D model.'),
  splat_3d: text('This file can’t be read as a splat.'),
}
const tooLarge = text('Pictures can have 128 MB at most. Save this one as JPEG, then upload it again.')

/** What can be found out about a stored file. One that the Studio can't show is refused. */
export async function describeMedia(path: string, type: MediaAssetType): Promise<MediaDescription> {
  if (type === 'image' && (await stat(path)).size > largestPicture) throw new Refusal(413, tooLarge)
  try {
    if (type === 'image') return await describePicture(path)
    if (type === 'video' || type === 'audio') return await describeFilm(path, type)
    await checkModel(path, type)
    return {}
  } catch (error) {
    const { code, killed } = error as { code?: unknown; killed?: boolean }
    // Without the tool, or when it takes too long, nobody can tell.
    if (killed || typeof code === 'string') return {}
    throw new Refusal(415, notShown[type])
  }
}

/** "svg", "png" and so on, or nothing of what is no picture. */
export async function pictureFormat(path: string): Promise<string | undefined> {
  const { format, compression } = await sharp(path, { limitInputPixels: false })
    .metadata()
    .catch(() => ({ format: undefined, compression: undefined }))
  return compression === 'av1' ? 'avif' : format
}

/** Its width and height as it is shown, or nothing of what is no picture. */
export async function measurePicture(path: string): Promise<{ width: number; height: number } | undefined> {
  const { autoOrient } = await sharp(path)
    .metadata()
    .catch(() => ({ autoOrient: undefined }))
  return autoOrient
}

async function describePicture(path: string): Promise<MediaDescription> {
  const format = await pictureFormat(path)
  if (format && !shownPictures.includes(format)) throw new Error('Browsers can’t show it.')
  return describePixels(format ? path : await pictureFrom(path, furtherPictures))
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

interface FilmMeasures extends Partial<PictureSize> {
  /** Seconds; nothing when it is neither film nor sound. */
  duration?: number
  /** Frames a second, on average. */
  frameRate?: number
  hasSound: boolean
}

/** Whatever can't be read counts as neither film nor sound. */
export async function measureFilm(path: string): Promise<FilmMeasures> {
  const film = await readFilm(path, inTime()).catch(() => undefined)
  return {
    duration: film?.seconds || undefined,
    width: film?.width || undefined,
    height: film?.height || undefined,
    frameRate: film?.rate,
    hasSound: film?.hasSound ?? false,
  }
}

async function describeFilm(path: string, type: 'video' | 'audio'): Promise<MediaDescription> {
  const { seconds, width, soundCodec = '' } = await readFilm(path, inTime(), playedFiles[type])
  const duration = seconds || undefined
  const isPlayed = playedSounds.test(soundCodec) || (type === 'video' && width)
  if (!isPlayed) throw new Error('Browsers can’t play it.')
  // Recordings may lack their length, and play all the same.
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
