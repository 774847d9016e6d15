import { reverbImpulse } from '@/frontend/lib/films/cut-document/audio-effects'
import { options, readOutput, sampleRate } from './media-process'
import { decimal } from './picture-filters'

/**
 * A room's echo for both sides, as interleaved samples. It is brought to the loudness that web audio gives an impulse
 * before it uses it, so that a reverb is as strong in the film as in the preview.
 */
export function roomImpulse(roomSize: number): Buffer {
  const sides = [reverbImpulse(sampleRate, roomSize), reverbImpulse(sampleRate, roomSize)]
  const frames = sides[0]?.length ?? 0
  const energy = sides.reduce(
    (sum, side) => sum + side.reduce((total, sample) => total + sample * sample, 0),
    0,
  )
  const power = Math.max(0.000125, Math.sqrt(energy / (sides.length * frames)))
  const gain = (0.00125 * 44100) / sampleRate / power
  const samples = new Float32Array(sides.length * frames)
  for (const [side, channel] of sides.entries()) {
    for (const [frame, sample] of channel.entries()) samples[frame * sides.length + side] = sample * gain
  }
  return Buffer.from(samples.buffer)
}

/**
 * The filter that lays an impulse over a sound. FFmpeg's versions differ in how loud they make it and in the option
 * that leaves it alone, so a single click that should come out as it went in tells.
 */
export async function convolutionFilter(ffmpeg: string, signal: AbortSignal): Promise<string> {
  const help = await readOutput(ffmpeg, options('-hide_banner -h filter=afir'), signal)
  const filter = help.toString().includes('irnorm') ? 'afir=irnorm=-1' : 'afir=gtype=none'
  const click = options('-f lavfi -i aevalsrc=eq(n\\,0):d=0.01')
  const graph = ['-filter_complex', `[0][1]${filter}`, ...options('-f f32le pipe:1')]
  const heard = await readOutput(
    ffmpeg,
    [...options('-v error -nostdin'), ...click, ...click, ...graph],
    signal,
  )
  return `${filter},volume=${decimal(1 / heard.readFloatLE())}`
}
