import { ffmpegOutput, film } from './media-tool'
import type { Place } from './place'

/**
 * How loud people hear things, in LUFS. Voices lie between -19 and -14, and those of a film may speak over any clip: its
 * noises stay well below them.
 */
export const levels = { effects: -18, noises: -30, music: -24 }

/** A sound to be mixed with others. */
export interface Layer {
  path: string
  loud: number
}

/** Turned down to be heard at that level. Soft sounds stay as they are. */
export const atLevel = async (path: string, level: number, place: Place): Promise<Layer> => ({
  path,
  loud: Math.min(1, 10 ** ((level - (await heardAt(path, place))) / 20)),
})

/** How loud people hear a sound, in LUFS. */
export async function heardAt(path: string, { signal }: Pick<Place, 'signal'> = {}): Promise<number> {
  const measure = 'ebur128=metadata=1,ametadata=print:key=lavfi.r128.I:file=-'
  const told = await ffmpegOutput([...film(path), '-af', measure, '-f', 'null', '-'], { signal })
  return Number(told.trim().split('=').at(-1))
}
