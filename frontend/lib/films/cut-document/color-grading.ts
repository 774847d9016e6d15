/*
 * Turns six grading settings, which are neutral at 0 and count in hundredths, into one transform:
 * a scale, an offset for each channel and a saturation. The SVG matrix, the CSS filter and the
 * pixel function all work from that transform, so its formula has to change in one place only. A
 * clip's colour effect can lay its own settings over a base grading before any of this happens.
 */
import { text } from '@/frontend/lib/language/text'
import { clamp } from '@/frontend/lib/values/clamp'
import { givenFields } from '@/frontend/lib/values/document-values'
import type { ClipEffect, ColorGrading, TimelineClip } from './cut-types'

/**
 * `satisfies` checks that each name is a field of `ColorGrading`, not that all fields are here. A
 * field missing from this list is ignored when presets are matched and effects are read.
 */
export const colorGradeControls = [
  'brightness',
  'contrast',
  'saturation',
  'temperature',
  'tint',
  'vibrance',
] as const satisfies readonly (keyof ColorGrading)[]

/**
 * The presets below pass bare numbers, so the order of these parameters is what gives them their
 * meaning.
 */
const grade = (
  brightness: number,
  contrast: number,
  saturation: number,
  temperature: number,
  tint: number,
  vibrance: number,
): ColorGrading => ({ brightness, contrast, saturation, temperature, tint, vibrance })

export const neutralColorGrading = grade(0, 0, 0, 0, 0, 0)

export const colorGradePresets = [
  { id: 'neutral', name: text('Neutral'), grading: neutralColorGrading },
  { id: 'cinematic', name: text('Cinematic'), grading: grade(-5, 12, -8, 8, 0, 10) },
  { id: 'teal-orange', name: text('Teal & Orange'), grading: grade(0, 10, 5, 15, -5, 18) },
  { id: 'warm', name: text('Warm'), grading: grade(5, 5, 8, 25, 0, 10) },
  { id: 'cool', name: text('Cool'), grading: grade(0, 8, -5, -20, 5, 5) },
  { id: 'noir', name: text('Noir'), grading: grade(-10, 25, -100, 0, 0, 0) },
  { id: 'vintage', name: text('Vintage'), grading: grade(5, -5, -15, 18, 8, -5) },
] as const

/** The colour-matrix filter element of the preview, which `colorGradeCssFilter` refers to. */
export const colorGradeFilterId = 'tembrel-color-grade-matrix'

/**
 * Every control must be exactly equal: the warm preset with a brightness of 6 in place of 5 is
 * already "custom".
 */
export function matchColorGradePreset(grading: ColorGrading): string {
  const match = colorGradePresets.find((preset) =>
    colorGradeControls.every((control) => preset.grading[control] === grading[control]),
  )
  return match?.id ?? 'custom'
}

export const normalizeColorGrading = (grading: Partial<ColorGrading> | undefined): ColorGrading =>
  overlayColorGrading(neutralColorGrading, grading ?? {})

export const overlayColorGrading = (base: ColorGrading, partial: Partial<ColorGrading>): ColorGrading => ({
  ...base,
  ...givenFields(partial),
})

/**
 * Contrast and saturation become factors around 1, the others amounts around 0: a contrast of 12
 * gives 1.12, a brightness of -5 gives -0.05. Vibrance counts half, so 10 gives 0.05.
 */
export function colorGradeFactors(grading: ColorGrading) {
  return {
    brightness: grading.brightness / 100,
    contrast: 1 + grading.contrast / 100,
    saturation: 1 + grading.saturation / 100,
    temperature: grading.temperature / 100,
    tint: grading.tint / 100,
    vibrance: (grading.vibrance / 100) * 0.5,
  }
}

/**
 * Warmth raises red and lowers blue: a temperature of 25 without tint gives red 0.125, green -0.05
 * and blue -0.2. A positive tint takes from green and adds to red and blue.
 */
export function temperatureTintOffsets(grading: ColorGrading) {
  const { temperature, tint } = colorGradeFactors(grading)
  return {
    red: 0.5 * temperature + 0.3 * tint,
    green: -0.2 * temperature - 0.6 * tint,
    blue: -0.8 * temperature + 0.3 * tint,
  }
}

/** Each channel times `scale` plus its offset, then the saturation: what the preview and the renderer both apply. */
export interface ColorGradeTransform {
  scale: number
  offsetR: number
  offsetG: number
  offsetB: number
  saturate: number
}

/**
 * Vibrance only multiplies the saturation, so it does nothing at a saturation of -100, where the
 * product is 0.
 */
export function colorGradeTransform(grading: ColorGrading): ColorGradeTransform {
  const { brightness, contrast, saturation, vibrance } = colorGradeFactors(grading)
  const { red, green, blue } = temperatureTintOffsets(grading)
  // Brightness is added first, then contrast spreads the channel around the middle, 0.5. With
  // brightness -0.05 and contrast 1.12 this gives -0.056 - 0.06 = -0.116.
  const base = contrast * brightness + 0.5 * (1 - contrast)
  return {
    scale: contrast,
    offsetR: base + red,
    offsetG: base + green,
    offsetB: base + blue,
    saturate: saturation * (1 + vibrance),
  }
}

/**
 * The small tolerance keeps rounding errors from switching on a filter that changes nothing.
 */
const differs = (value: number, neutral: number) => Math.abs(value - neutral) > 0.000001

export const changesChannels = ({ scale, offsetR, offsetG, offsetB }: ColorGradeTransform) =>
  differs(scale, 1) || [offsetR, offsetG, offsetB].some((offset) => differs(offset, 0))

export const changesSaturation = ({ saturate }: ColorGradeTransform) => differs(saturate, 1)

/** The values of an SVG colour matrix, and whether it changes anything. */
export function colorGradeMatrix(grading: ColorGrading): { values: string; active: boolean } {
  const transform = colorGradeTransform(grading)
  const { scale, offsetR, offsetG, offsetB } = transform
  const rows = [
    [scale, 0, 0, 0, offsetR],
    [0, scale, 0, 0, offsetG],
    [0, 0, scale, 0, offsetB],
    [0, 0, 0, 1, 0],
  ]
  // The matrix is written row by row, and its last row keeps the alpha as it is. A value that
  // isn't finite is written as 0, since "NaN" would not be a valid number there.
  const values = rows.flat().map((value) => (Number.isFinite(value) ? value.toFixed(4) : '0'))
  // Looks at the channels only, because the matrix doesn't hold the saturation.
  return { values: values.join(' '), active: changesChannels(transform) }
}

/**
 * CSS applies filters from left to right, so the matrix must stand before the saturation, the
 * order that `applyColorGradeToPixel` follows too. A neutral grading gives an empty string.
 */
export function colorGradeCssFilter(grading: ColorGrading): string {
  const transform = colorGradeTransform(grading)
  const matrix = changesChannels(transform) ? [`url(#${colorGradeFilterId})`] : []
  const saturation = changesSaturation(transform) ? [`saturate(${transform.saturate})`] : []
  return [...matrix, ...saturation].join(' ')
}

/** Channels run from 0 to 1. */
export function applyColorGradeToPixel(
  red: number,
  green: number,
  blue: number,
  transform: ColorGradeTransform,
): [number, number, number] {
  const { scale, offsetR, offsetG, offsetB, saturate } = transform
  const r = scale * red + offsetR
  const g = scale * green + offsetG
  const b = scale * blue + offsetB
  // The Rec. 709 weights add up to 1, so a grey pixel keeps its value at any saturation. A
  // saturation of 0 sets all three channels to this luma.
  const luma = 0.2126 * r + 0.7152 * g + 0.0722 * b
  const finish = (channel: number) =>
    clamp(changesSaturation(transform) ? luma + (channel - luma) * saturate : channel, 0, 1)
  return [finish(r), finish(g), finish(b)]
}

export function colorEffectSettings(effect: ClipEffect): Partial<ColorGrading> {
  const settings = colorGradeControls.flatMap((control) => {
    const value = effect.params?.[control]
    // Controls without a number are left out, not set to 0, so that the base grading shows through
    // them.
    return typeof value === 'number' ? [[control, value] as const] : []
  })
  return Object.fromEntries(settings)
}

/**
 * Only the first enabled colour effect counts; later ones are not combined with it.
 */
export const findColorEffect = (clip: Pick<TimelineClip, 'effects'>) =>
  clip.effects.find((effect) => effect.kind === 'color' && effect.enabled !== false)

export function clipColorGradeOverride(
  clip: Pick<TimelineClip, 'effects'>,
): Partial<ColorGrading> | undefined {
  const effect = findColorEffect(clip)
  const settings = effect && colorEffectSettings(effect)
  // An effect without any usable setting is treated like no effect at all.
  return settings && Object.keys(settings).length > 0 ? settings : undefined
}

/** A graded clip shows its own grade in place of the Cut's. */
export function effectiveClipColorGrading(
  base: ColorGrading,
  clip: Pick<TimelineClip, 'effects'> | undefined,
): ColorGrading {
  // The override works control by control: an effect that sets only the contrast leaves the other
  // five at the base's values.
  return overlayColorGrading(base, (clip && clipColorGradeOverride(clip)) ?? {})
}
