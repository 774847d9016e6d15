import { execFile } from 'node:child_process'
import { promisify } from 'node:util'
import sharp from 'sharp'
import type { MediaAssetType } from '@/frontend/lib/media/media-asset'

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
const onlyFilms = ['-format_whitelist', 'mov,matroska,avi,mpegts,ogg,mp3,wav,flac,aac']

/** What can be found out about a stored file. Whatever can't be read is stored all the same, undescribed. */
export async function describeMedia(path: string, type: MediaAssetType): Promise<MediaDescription> {
  try {
    if (type === 'image') return await describePicture(path)
    if (type === 'video' || type === 'audio') return await describeFilm(path, type)
  } catch {
    return {}
  }
  return {}
}

/** Its width and height as it is shown, or nothing of what is no picture. */
export async function measurePicture(path: string): Promise<{ width: number; height: number } | undefined> {
  const { autoOrient } = await sharp(path)
    .metadata()
    .catch(() => ({ autoOrient: undefined }))
  return autoOrient
}

async function describePicture(source: string | Buffer): Promise<MediaDescription> {
  const picture = sharp(source)
  const { autoOrient } = await picture.metadata()
  const thumbnail = await picture
    .autoOrient()
    .resize(thumbnailSize, thumbnailSize, { fit: 'inside', withoutEnlargement: true })
    .webp({ quality: 82 })
    .toBuffer()
  return { width: autoOrient.width, height: autoOrient.height, thumbnail }
}

/** In seconds, or nothing of what is neither film nor sound. */
export async function measureDuration(path: string): Promise<number | undefined> {
  const { stdout } = await run(
    'ffprobe',
    ['-v', 'error', ...onlyFilms, '-show_entries', 'format=duration', '-of', 'csv=p=0', `file:${path}`],
    patience,
  ).catch(() => ({ stdout: '' }))
  return Number.parseFloat(stdout) || undefined
}

async function describeFilm(path: string, type: 'video' | 'audio'): Promise<MediaDescription> {
  const duration = await measureDuration(path)
  if (type === 'audio') return { duration }
  // The very first picture of a film is often black.
  const moment = Math.min((duration ?? 0) / 4, 3)
  const frame = await run(
    'ffmpeg',
    ['-v', 'error', '-ss', String(moment), ...onlyFilms, '-i', `file:${path}`, ...asOnePicture],
    { ...patience, encoding: 'buffer' },
  )
  return { duration, ...(await describePicture(frame.stdout)) }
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
  'pipe:1',
]
