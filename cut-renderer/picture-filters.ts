import { normalizeVideoFades } from '@/frontend/lib/films/cut-document/clip-fades'
import {
  changesChannels,
  changesSaturation,
  colorGradeTransform,
  effectiveClipColorGrading,
} from '@/frontend/lib/films/cut-document/color-grading'
import type { ColorGrading, TimelineClip } from '@/frontend/lib/films/cut-document/cut-types'
import { frameRoom, playedFrames, playedLength } from '@/frontend/lib/films/cut-document/film-content'
import { cropAxis, cropInsets } from '@/frontend/lib/films/cut-document/picture-crop'
import type { FilmPlan } from './film-plan'
import type { SourceFacts } from './source-facts'

/** A source may end so much earlier than it says. */
const earlyEnd = 0.1

/** All that happens to a clip's picture before titles are laid over it. */
export function pictureFilters(
  clip: TimelineClip,
  picture: NonNullable<SourceFacts['picture']>,
  film: Pick<FilmPlan, 'width' | 'height' | 'fps' | 'grading'>,
): string {
  return [
    `setpts=PTS-${frameRoom}/TB`,
    `fps=${film.fps}:round=up:start_time=0`,
    `trim=end_frame=${playedFrames(clip, film.fps)}`,
    ...cropFilters(clip, picture, film),
    ...colorFilters(effectiveClipColorGrading(film.grading, clip), picture, film),
    `setsar=1`,
    `tpad=stop_mode=clone:stop_duration=${decimal(standingTime(clip, picture) + earlyEnd)}`,
    ...fadeFilters(clip),
  ].join(',')
}

/** How long the last picture stands. Where frames are missing before, the source is damaged. */
function standingTime(clip: TimelineClip, { end }: { end: number }): number {
  const played = Math.min(playedLength(clip), end - clip.in)
  return clip.duration - Math.max(0, played)
}

/** Filters read no exponents. */
export const decimal = (value: number) => String(+value.toFixed(6))

function cropFilters(
  clip: TimelineClip,
  { aspect }: { aspect: number },
  { width, height }: { width: number; height: number },
): string[] {
  const insets = cropInsets(aspect, width / height, clip.crop_position)
  if (!cropAxis(insets)) return []
  const { top, right, bottom, left } = insets
  const kept = { across: 1 - (left + right) / 100, down: 1 - (top + bottom) / 100 }
  return [
    `crop=w=iw*${decimal(kept.across)}:h=ih*${decimal(kept.down)}` +
      `:x=iw*${decimal(left / 100)}:y=ih*${decimal(top / 100)}:exact=1`,
  ]
}

const toFilmColors = 'out_color_matrix=bt709:out_range=tv'

function colorFilters(
  grading: ColorGrading,
  { colorMatrix }: { colorMatrix: string },
  { width, height }: { width: number; height: number },
): string[] {
  const transform = colorGradeTransform(grading)
  const scale = `scale=${width}:${height}:in_color_matrix=${colorMatrix}`
  const saturation = changesSaturation(transform) ? [`hue=s=${decimal(transform.saturate)}`] : []
  const isGraded = changesChannels(transform)
  if (!isGraded && colorMatrix === 'bt709')
    return [`${scale}:${toFilmColors}`, 'format=yuv420p', ...saturation]

  // Red, green and blue are cut off at black and white before the saturation changes, as they are on screen. Other
  // matrices also go this way: the direct one tints greys.
  const channel = (name: string, offset: number) =>
    `${name}=clip(val*${decimal(transform.scale)}+maxval*${decimal(offset)}+0.5\\,0\\,maxval)`
  const { offsetR, offsetG, offsetB } = transform
  const channels = `lutrgb=${channel('r', offsetR)}:${channel('g', offsetG)}:${channel('b', offsetB)}`
  return [
    scale,
    'format=gbrp',
    ...(isGraded ? [channels] : []),
    `scale=${toFilmColors}`,
    'format=yuv420p',
    ...saturation,
  ]
}

function fadeFilters(clip: TimelineClip): string[] {
  const { fadeIn, fadeOut } = normalizeVideoFades(clip.duration, clip.video) ?? { fadeIn: 0, fadeOut: 0 }
  return [
    ...(fadeIn > 0 ? [`fade=t=in:st=0:d=${decimal(fadeIn)}`] : []),
    ...(fadeOut > 0 ? [`fade=t=out:st=${decimal(clip.duration - fadeOut)}:d=${decimal(fadeOut)}`] : []),
  ]
}
