import { options } from './media-process'

/** What a source says of a stream's times; some say nothing. */
export interface ToldTimes {
  start_time?: string
  duration?: string
  tags?: { DURATION?: string }
}

/** Some files write "3.5", others "00:00:03.5"; not a number when they write neither. */
const secondsOf = (text = '') =>
  text === '' ? NaN : text.split(':').reduce((total, part) => total * 60 + Number(part), 0)

export function toldEnd({ start_time, duration, tags }: ToldTimes): number | undefined {
  return [secondsOf(start_time) + secondsOf(duration), secondsOf(tags?.DURATION)].find(Number.isFinite)
}

/** What the media tool has to show for `findEnd`. */
export const packetTimes = options('-show_entries packet=codec_type,pts_time,duration_time -of csv=p=0')

/** Films that a browser has recorded, among others, don't tell when they end: they have to be read through. */
export function findEnd(packets: Buffer, sourceLength: string | undefined): number {
  const ends = { video: 0, audio: 0 }
  for (const line of packets.toString().split('\n')) {
    const [type, time, length] = line.split(',')
    const end = Number(time) + (Number(length) || 0)
    if ((type === 'video' || type === 'audio') && end > ends[type]) ends[type] = end
  }
  if (Math.max(ends.video, ends.audio) < secondsOf(sourceLength) - 1)
    throw new Error('The source is damaged: its end is missing.')
  return ends.video
}
