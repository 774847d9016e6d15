/*
 * Asks FFprobe for a file's duration and streams as JSON and turns the answer into a VideoProbe.
 * probeVideo runs the program under a time limit, and readProbe then decides whether the video is
 * accepted. A failing program and an unsuitable video both end in a rejection.
 */
import { limitedSignal } from '@/src/tasks/time-limit'
import { run } from './run-program'

const probeLimitMs = 30_000

export interface VideoProbe {
  /** In seconds. */
  duration: number
  width: number
  height: number
  hasAudio: boolean
}

interface ProbeReport {
  streams?: { codec_type?: string; codec_name?: string; width?: number; height?: number }[]
  /**
   * FFprobe writes the duration as text, such as "2.000000".
   */
  format?: { duration?: string }
}

/** Reads what an H.264 or HEVC file in an MP4 or MOV holds. Nothing but that one local file is opened. */
export async function probeVideo(ffprobe: string, path: string, signal?: AbortSignal): Promise<VideoProbe> {
  const limit = limitedSignal(signal, probeLimitMs)
  const shown = 'format=duration:stream=codec_type,codec_name,width,height'
  const report = await run(
    ffprobe,
    [
      '-v',
      'error',
      '-protocol_whitelist',
      'file',
      '-f',
      'mov',
      '-show_entries',
      shown,
      '-of',
      'json',
      '-i',
      path,
    ],
    { signal: limit.signal },
  ).finally(limit.stopTimer)
  return readProbe(JSON.parse(report) as ProbeReport)
}

function readProbe({ streams = [], format }: ProbeReport): VideoProbe {
  // The first video stream counts, the same one that the encoder picks with 0:v:0.
  const video = streams.find((stream) => stream.codec_type === 'video')
  // A missing duration becomes NaN, which the check below refuses together with zero.
  const duration = Number(format?.duration)
  const isReadable = video?.codec_name === 'h264' || video?.codec_name === 'hevc'
  if (!video || !isReadable || !Number.isFinite(duration) || duration <= 0)
    throw new Error('Choose an H.264 or HEVC MP4 or MOV with a valid video stream.')
  return {
    duration,
    width: video.width ?? 0,
    height: video.height ?? 0,
    hasAudio: streams.some((stream) => stream.codec_type === 'audio'),
  }
}
