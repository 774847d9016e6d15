import { createReadStream } from 'node:fs'
import { stat } from 'node:fs/promises'
import { join } from 'node:path'
import { soundWaveform } from '@/frontend/lib/media/waveforms'
import { ffmpeg, film } from './media-tool'
import { finishIn, type Place } from './place'

const bytesPerSample = 2

/** So many levels, from 0 to 1, over the length of a sound. */
export async function takeWaveform(sound: string, count: number, place: Place): Promise<number[]> {
  let levels: number[] = []
  await finishIn(place, async (folder) => {
    const run = { folder, signal: place.signal }
    await ffmpeg([...film(sound), '-vn', '-ac', '1', '-ar', '8000', '-f', 's16le', 'samples'], run)
    const powers = await powersOf(join(folder, 'samples'), count)
    levels = soundWaveform({ duration: 0, powers }, count).map((level) => Math.round(level * 100) / 100)
    return []
  })
  return levels
}

/** The mean square of each part. The samples of a long film are more than should be held at once. */
async function powersOf(path: string, count: number): Promise<Float32Array> {
  const samples = Math.floor((await stat(path)).size / bytesPerSample)
  const powers = new Float32Array(count)
  const sizes = new Uint32Array(count)
  let at = 0
  // Parts of an even size: no sample lies in two of them.
  for await (const part of createReadStream(path, { highWaterMark: 1 << 20 }) as AsyncIterable<Buffer>) {
    for (let offset = 0; offset + 1 < part.length; offset += bytesPerSample) {
      const place = Math.min(count - 1, Math.floor((at++ / samples) * count))
      powers[place] = (powers[place] ?? 0) + (part.readInt16LE(offset) / 32_768) ** 2
      sizes[place] = (sizes[place] ?? 0) + 1
    }
  }
  return powers.map((power, place) => power / Math.max(1, sizes[place] ?? 0))
}
