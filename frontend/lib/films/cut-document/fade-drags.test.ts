/*
 * Checks the arithmetic of dragged fade handles on a four-second clip that only has a fade in, and
 * how a press begins a missing fade.
 */
import { expect, it } from 'vitest'
import { type AudioFadeHandle, dragAudioFade, drawnAudioFades, withNewFade } from './fade-drags'

const clip = { duration: 4, audio: { fadeIn: { duration: 1, bend: 0.2 } } }

it.each<[AudioFadeHandle, number, number, number[]]>([
  ['fadeIn', 1, 9, [2, 0.2, 0]],
  ['fadeIn', -3, 0, [0, 0.2, 0]],
  ['fadeOut', -1.5, 0, [1, 0.2, 1.5]],
  ['fadeOut', -9, 0, [0.8, 0.2, 3.2]],
  ['bendIn', 9, 0.5, [1, 0.7, 0]],
  ['bendIn', 0, 9, [1, 1, 0]],
])('draws %s by %d s and %d of the level', (handle, seconds, level, drawn) => {
  // Fades that outgrow the clip shrink in proportion: pulling the fade out by 9 s clamps it to 4,
  // and 1 + 4 in a 4 s clip scales both by 0.8, to 0.8 and 3.2.
  const { fadeIn, fadeOut } = dragAudioFade(drawnAudioFades(clip), handle, { seconds, level }, clip.duration)
  expect([fadeIn.duration, fadeIn.bend, fadeOut.duration]).toEqual(
    drawn.map((value) => expect.closeTo(value)),
  )
})

it('begins a fade where there is none', () => {
  const fades = drawnAudioFades(clip)
  expect(withNewFade(fades, 'fadeIn', 4)).toBe(fades)
  expect(withNewFade(fades, 'fadeOut', 2).fadeOut).toEqual({ duration: 0.3, curve: 'linear', bend: 0.5 })
})
