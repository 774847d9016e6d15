import { clamp } from '@/frontend/lib/values/clamp'
import { normalizeClipAudioFades } from './clip-fades'
import type { AudioFade } from './cut-types'

/** The fades of a clip's sound, while they are drawn. One without a length is none. */
export interface DrawnAudioFades {
  fadeIn: Required<AudioFade>
  fadeOut: Required<AudioFade>
}

/** The ends of fades, and the middles at which they are bent. */
export type AudioFadeHandle = 'fadeIn' | 'fadeOut' | 'bendIn' | 'bendOut'

const noFade: Required<AudioFade> = { duration: 0, curve: 'linear', bend: 0.5 }

export function drawnAudioFades(clip: Parameters<typeof normalizeClipAudioFades>[0]): DrawnAudioFades {
  const { fadeIn = noFade, fadeOut = noFade } = normalizeClipAudioFades(clip) ?? {}
  return { fadeIn, fadeOut }
}

/** A press on the end of a fade that isn't there yet begins one. */
export function withNewFade(
  fades: DrawnAudioFades,
  handle: AudioFadeHandle,
  length: number,
): DrawnAudioFades {
  if ((handle !== 'fadeIn' && handle !== 'fadeOut') || fades[handle].duration > 0) return fades
  return { ...fades, [handle]: { ...noFade, duration: Math.min(0.5, 0.15 * length) } }
}

/** The fades once the pointer has moved so many seconds to the right, and so much of the full level up. */
export function dragAudioFade(
  { fadeIn, fadeOut }: DrawnAudioFades,
  handle: AudioFadeHandle,
  { seconds, level }: { seconds: number; level: number },
  length: number,
): DrawnAudioFades {
  const longer = (fade: Required<AudioFade>, by: number) => ({
    ...fade,
    duration: clamp(fade.duration + by, 0, length),
  })
  const bent = (fade: Required<AudioFade>) => ({ ...fade, bend: clamp(fade.bend + level, 0, 1) })
  const moved = {
    fadeIn: () => ({ fadeIn: longer(fadeIn, seconds), fadeOut }),
    fadeOut: () => ({ fadeIn, fadeOut: longer(fadeOut, -seconds) }),
    bendIn: () => ({ fadeIn: bent(fadeIn), fadeOut }),
    bendOut: () => ({ fadeIn, fadeOut: bent(fadeOut) }),
  }[handle]()
  const share = Math.min(1, length / (moved.fadeIn.duration + moved.fadeOut.duration))
  const fitted = (fade: Required<AudioFade>) => ({ ...fade, duration: fade.duration * share })
  return share < 1 ? { fadeIn: fitted(moved.fadeIn), fadeOut: fitted(moved.fadeOut) } : moved
}
