/** How a finished sound is stored. */
export interface SoundFormat {
  format?: 'mp3' | 'wav' | 'flac' | 'aac'
  /** Hertz. */
  sampleRate?: number
  /** Bits a second. */
  bitrate?: number
  channels?: 1 | 2
}

/** What FFmpeg writes such a file with, and its name. */
export function soundFile({ format = 'mp3', sampleRate = 44_100, bitrate, channels = 2 }: SoundFormat): {
  name: string
  options: string[]
} {
  const packed = format === 'mp3' || format === 'aac'
  return {
    name: `sound.${format === 'aac' ? 'm4a' : format}`,
    options: `-vn -ar ${sampleRate} -ac ${channels}${packed && bitrate ? ` -b:a ${bitrate}` : ''}`.split(' '),
  }
}
