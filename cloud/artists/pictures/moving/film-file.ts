import { spawn } from 'node:child_process'
import { once } from 'node:events'
import { film as input } from '@/cloud/artists/media-tool'
import type { PictureSize } from '@/cloud/artists/picture-size'

/** Takes pictures one after the other and writes them as H.264, in the size of the finished film. */
export function writeFilm(path: string, { width, height }: PictureSize, output: PictureSize, rate: number) {
  const encoder = spawn(
    'ffmpeg',
    [
      `-v error -f rawvideo -pix_fmt rgb24 -s ${width}x${height} -r ${rate} -i pipe:0 -an`,
      `-vf scale=${output.width}:${output.height}:flags=bicubic:out_color_matrix=bt709,format=yuv420p`,
      '-c:v libx264 -preset veryfast -crf 19 -threads 2',
      '-colorspace bt709 -color_primaries bt709 -color_trc bt709 -y',
    ]
      .flatMap((options) => options.split(' '))
      .concat(path),
    { stdio: ['pipe', 'ignore', 'inherit'] },
  )
  const closed = once(encoder, 'close')
  return {
    async add(picture: Uint8Array | Uint8ClampedArray): Promise<void> {
      // The picture may change before FFmpeg has read it.
      if (!encoder.stdin.write(Buffer.from(picture))) await once(encoder.stdin, 'drain')
    },
    async end(): Promise<void> {
      encoder.stdin.end()
      const [code] = (await closed) as [number]
      if (code !== 0) throw new Error('The clip could not be written.')
    },
  }
}

/** The pictures of a part of a film, in red, green and blue. Another shape shows their middle. */
export async function* readPictures(
  path: string,
  { width, height }: PictureSize,
  rate: number,
  from: number,
  to: number,
): AsyncGenerator<Buffer> {
  const filters = [
    `fps=${rate},trim=start_frame=${from}:end_frame=${to},setpts=PTS-STARTPTS,scale=iw*sar:ih`,
    `scale=${width}:${height}:force_original_aspect_ratio=increase,crop=${width}:${height}`,
  ]
  const decoder = spawn(
    'ffmpeg',
    [
      ...'-v error -nostdin -threads 2'.split(' '),
      ...input(path),
      '-an',
      '-vf',
      filters.join(','),
      ...'-pix_fmt rgb24 -f rawvideo pipe:1'.split(' '),
    ],
    { stdio: ['ignore', 'pipe', 'inherit'] },
  )
  const size = width * height * 3
  let rest: Buffer[] = []
  let length = 0
  for await (const part of decoder.stdout as AsyncIterable<Buffer>) {
    rest.push(part)
    length += part.length
    while (length >= size) {
      const all = Buffer.concat(rest)
      yield all.subarray(0, size)
      rest = [all.subarray(size)]
      length -= size
    }
  }
}
