/*
 * Checks the calculations behind a clip's look and sound: fades, color grades, audio effects and
 * crops. They are called directly with plain values and compared with worked results, so no
 * picture is drawn and no sound is played.
 */
import { expect, it } from 'vitest'
import { audioStages, clipAudioEffectChain, hasAudibleAudioEffect, reverbImpulse } from './audio-effects'
import {
  applyColorGradeToPixel,
  colorGradeCssFilter,
  colorGradeMatrix,
  colorGradePresets,
  colorGradeTransform,
  effectiveClipColorGrading,
  matchColorGradePreset,
  neutralColorGrading,
} from './color-grading'
import type { AudioFade, ClipEffect, FadeCurve } from './cut-types'
import { audioFadeEnvelopePath, audioFadeGainAt, fadeCurveGain, videoFadeOpacityAt } from './fade-curves'
import { cropInsets, movedCrop } from './picture-crop'

/**
 * An id that no preset has gives the neutral grade.
 */
const preset = (id: string) =>
  colorGradePresets.find((each) => each.id === id)?.grading ?? neutralColorGrading

it.each<[FadeCurve, number[]]>([
  ['linear', [0.75, 0.5, 0.25]],
  ['exponential', [0.5, 0.25, 0.125]],
  ['logarithmic', [0.5, 0.6484, 0.8409]],
  ['sCurve', [0.5, 0.5, 0.5]],
])('bends a %s fade', (curve, levels) => {
  // Takes the level halfway through a fade at the lowest, middle and highest bend. A linear fade
  // is straight at 0.5 and sags or bulges at the ends of the range, while the middle of an S-curve
  // stays at half whatever the bend.
  const middle = [0, 0.5, 1].map((bend) => fadeCurveGain(0.5, 1, curve, bend))
  for (const [index, level] of levels.entries()) expect(middle[index]).toBeCloseTo(level, 4)
})

it('shares a short clip between its fades', () => {
  const fade: AudioFade = { duration: 2 }
  // Two fades of 2 s don't fit into 3 s, so both shrink to 1.5 s. They meet at full level at 1.5
  // s, and 0.75 s from either end is half of a fade.
  const gains = [0.75, 1.5, 2.25].map((time) => audioFadeGainAt(3, { fadeIn: fade, fadeOut: fade }, time))
  expect(gains).toEqual([0.5, 1, 0.5])
  expect(audioFadeEnvelopePath(3, undefined, 100, 40)).toBe('M 0 0 L 100 0 L 100 40 L 0 40 Z')
  const clip = { duration: 4, video: { fadeIn: 1, fadeOut: 1 } }
  expect([0.5, 2, 3.75].map((time) => videoFadeOpacityAt(clip, time))).toEqual([0.5, 1, 0.25])
})

it('grades by one transform', () => {
  // Four rows of five values, for red, green, blue and alpha. The fifth value of a row is added
  // after the scaling, and the alpha row changes nothing.
  expect(colorGradeMatrix(preset('cinematic')).values).toBe(
    '1.1200 0.0000 0.0000 0.0000 -0.0760 0.0000 1.1200 0.0000 0.0000 -0.1320 ' +
      '0.0000 0.0000 1.1200 0.0000 -0.1800 0.0000 0.0000 0.0000 1.0000 0.0000',
  )
  // Pure red has to come out with three equal channels, as a gray.
  for (const channel of applyColorGradeToPixel(1, 0, 0, colorGradeTransform(preset('noir')))) {
    expect(channel).toBeCloseTo(0.01575, 5)
  }
  expect(colorGradeCssFilter(neutralColorGrading)).toBe('')
  expect(colorGradeCssFilter({ ...neutralColorGrading, saturation: -50 })).toBe('saturate(0.5)')
  expect(matchColorGradePreset(preset('warm'))).toBe('warm')
  // One value off by 1 is enough for a grade to no longer count as its preset.
  expect(matchColorGradePreset({ ...preset('warm'), tint: 1 })).toBe('custom')
})

it('lets the first enabled grade of a clip replace the grade of the Cut', () => {
  const effects: ClipEffect[] = [
    { id: '1', kind: 'color', name: 'Color Grade', enabled: false, params: { contrast: 90 } },
    { id: '2', kind: 'color', name: 'Color Grade', params: { contrast: 10, tint: 'much' } },
  ]
  // The disabled grade is skipped although it comes first. The second one sets the contrast, but
  // its tint isn't a number, so tint and the values it leaves out stay those of the Cut.
  expect(effectiveClipColorGrading(preset('warm'), { effects })).toEqual({ ...preset('warm'), contrast: 10 })
})

const effect = (name: string, params: Record<string, unknown>): ClipEffect => ({
  id: name,
  kind: 'audio',
  name,
  params,
})

// A name is matched without regard to case or outer spaces, and a preset id counts where the name
// says nothing. The frequency is held to 20000, and 6 dB become a factor of 10 to the power of
// 6/20, about 2.
it('builds the stages of a sound in their order, also of effects that only have a name', () => {
  const clip = {
    effects: [effect(' low-PASS', { frequency: 90000 }), effect('x', { presetId: 'gain', gainDb: 6 })],
  }
  expect(audioStages(clipAudioEffectChain(clip))).toEqual([
    { kind: 'lowpass', frequency: 20000 },
    { kind: 'gain', gain: 10 ** 0.3 },
  ])
  // A high-pass at 120 is present but counts as inaudible, so having an effect isn't the same as
  // hearing one.
  const highPass = (frequency: number) => ({ effects: [effect('High-pass', { frequency })] })
  expect([120, 150].map((frequency) => hasAudibleAudioEffect(highPass(frequency)))).toEqual([false, true])
  expect(reverbImpulse(1000, 0.05)).toHaveLength(480)
})

// Insets are percentages of the picture. A 9:16 part of a 16:9 picture keeps 81/256 of its width,
// so 68.36 % are cut, and position 0 puts all of that on the right. The 21:9 part keeps 16/21 of
// the height, and position 100 cuts the other 23.81 % from the top.
it.each([
  ['a tall part of a wide picture', 16 / 9, 9 / 16, { x: 0, y: 50 }, { left: 0, right: 68.359375 }],
  ['a wide part of a picture', 16 / 9, 21 / 9, { x: 50, y: 100 }, { top: 23.809523, bottom: 0 }],
  ['all of a picture that fits', 1, 1, { x: 0, y: 0 }, { top: 0, right: 0, bottom: 0, left: 0 }],
])('crops %s', (_, picture, format, position, expected) => {
  const insets = cropInsets(picture, format, position)
  for (const [side, value] of Object.entries(expected)) {
    expect(insets[side as keyof typeof insets]).toBeCloseTo(value, 5)
  }
})

it('moves the kept part of a picture along its free side only, and not out of the picture', () => {
  const tall = cropInsets(16 / 9, 9 / 16)
  // The position is a share of the cut-off part, not of the picture: a move by 34.18 % is half of
  // the 68.36 % that are free, so it takes 50 off the position. The height is kept whole, so the
  // vertical move is ignored.
  expect(movedCrop({ x: 50, y: 50 }, { x: -34.1796875, y: 20 }, tall)).toEqual({ x: 0, y: 50 })
  expect(movedCrop({ x: 50, y: 50 }, { x: 90, y: 0 }, tall)).toEqual({ x: 100, y: 50 })
  // 854 by 480 is only a rounding away from 16:9. The sliver that is cut must not count as a free
  // side, or a small drag would throw the position to its end.
  expect(movedCrop({ x: 30, y: 50 }, { x: 9, y: 9 }, cropInsets(854 / 480, 16 / 9))).toEqual({ x: 30, y: 50 })
})
