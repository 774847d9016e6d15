import { withDirection } from '@/frontend/lib/styling/writing-direction'
import { clamp } from '@/frontend/lib/values/clamp'
import { finiteOr } from '@/frontend/lib/values/document-values'
import type { StoredTimeline, TextClipStyle, TimelineClip, TimelineMedia } from './cut-types'
import { clampUnit } from './levels'
import { overlayLayersAt, type OverlayLayer } from './overlay-layers'
import { defaultTextShadow, defaultTextStyle, titleBackground } from './text-clips'
import { motionPoseAt } from './title-pose'

/** Sizes in a text's style are pixels at this height. */
const referenceHeight = 480
const smallestText = 10
const longestLine = 0.82
const lineSpacing = 1.18

export const overlayScale = (height: number) => height / referenceHeight

export const overlayFontSize = (size: number, scale: number, height: number) =>
  Math.max(smallestText, size * clampScale(scale) * overlayScale(height))

const clampScale = (scale: unknown) => clamp(finiteOr(scale, 1), 0.1, 4)

/** How far a title still is from its place. It slides in from the left or rises from below. */
export function titleEntranceOffset(
  motion: TextClipStyle['motion'],
  clipTime: number,
  clipEnd: number,
  height: number,
): { x: number; y: number } {
  const window = Math.min(0.5, Math.max(clipEnd / 2, 0.001))
  const amount = (Math.max(0, 1 - Math.max(0, clipTime) / window) ** 2 * height) / 20
  if (motion === 'slide') return { x: -amount, y: 0 }
  if (motion === 'rise') return { x: 0, y: amount }
  return { x: 0, y: 0 }
}

export interface FrameSize {
  width: number
  height: number
}

export interface PlannedPicture {
  kind: 'picture'
  /** The media entry that holds the picture. */
  mediaId: string
  url: string
  opacity: number
  /** The centre. */
  x: number
  y: number
  width: number
}

export interface PlannedText {
  kind: 'text'
  lines: readonly string[]
  opacity: number
  /** The anchor of the text, which is centred on it vertically. */
  x: number
  y: number
  font: string
  fontSize: number
  lineHeight: number
  /** Longer lines are compressed to this width. */
  maxWidth: number
  align: TextClipStyle['align']
  color: string
  background?: string
  shadow?: { color: string; blur: number; x: number; y: number }
  outline?: { color: string; width: number }
}

export type PlannedLayer = PlannedPicture | PlannedText

/**
 * All that is drawn over the picture at a time, as plain data: the preview and the renderer paint the same plan.
 * Equal plans look the same, so a film needs a new picture only when its plan changes.
 */
export function planOverlay(
  timeline: StoredTimeline | undefined,
  time: number,
  media: readonly TimelineMedia[],
  size: FrameSize,
): PlannedLayer[] {
  return overlayLayersAt(timeline, time, media).flatMap((layer) => planLayer(layer, time, size) ?? [])
}

function planLayer(layer: OverlayLayer, time: number, size: FrameSize): PlannedLayer | undefined {
  return layer.layerKind === 'overlay' && layer.media?.type === 'image'
    ? planPicture(layer.clip, layer.media, size)
    : planText(layer.clip, time, size)
}

function planPicture({ transform }: TimelineClip, media: TimelineMedia, size: FrameSize): PlannedPicture {
  return {
    kind: 'picture',
    mediaId: media.id,
    url: media.url,
    opacity: clampUnit(transform.opacity),
    x: ((transform.x ?? 50) / 100) * size.width,
    y: ((transform.y ?? 50) / 100) * size.height,
    width: size.width * 0.4 * clampScale(transform.scale),
  }
}

/** The part of a title's opacity that its fades leave at a time since its start. */
function textFadeAt({ duration, text }: TimelineClip, elapsed: number): number {
  const fadeIn = Math.max(0, text?.animation?.fadeIn ?? 0)
  const fadeOut = Math.max(0, text?.animation?.fadeOut ?? 0)
  const rising = elapsed < fadeIn ? elapsed / fadeIn : 1
  const falling = fadeOut > 0 && elapsed > duration - fadeOut ? (duration - elapsed) / fadeOut : 1
  return Math.max(0, Math.min(rising, falling))
}

function planText(clip: TimelineClip, time: number, { width, height }: FrameSize): PlannedText | undefined {
  const content = clip.text?.content ?? ''
  const elapsed = Math.max(0, time - clip.start)
  const fade = textFadeAt(clip, elapsed)
  if (!content.trim() || fade <= 0) return undefined

  const style = { ...defaultTextStyle, ...clip.text?.style }
  const pose = motionPoseAt(clip, clip.in + elapsed)
  const offset = titleEntranceOffset(style.motion, clip.in + elapsed, clip.in + clip.duration, height)
  const size = Math.max(smallestText, style.fontSize)
  const fontSize = overlayFontSize(size, finiteOr(clip.transform.scale, 1), height)
  const scale = overlayScale(height)
  const { shadow, strokeWidth = 0 } = style
  return {
    kind: 'text',
    lines: content.split(/\r?\n/).map((line) => withDirection(line)),
    opacity: clampUnit(clampUnit(pose.opacity) * fade),
    x: (pose.x / 100) * width + offset.x,
    y: (pose.y / 100) * height + offset.y,
    font: `${style.fontWeight} ${fontSize}px ${style.fontFamily}`,
    fontSize,
    lineHeight: fontSize * lineSpacing,
    maxWidth: width * longestLine,
    align: style.align,
    color: style.color,
    ...(style.backgroundColor === titleBackground && { background: titleBackground }),
    ...(shadow && {
      shadow: {
        color: shadow.color ?? defaultTextShadow.color,
        blur: (shadow.blur ?? defaultTextShadow.blur) * scale,
        x: (shadow.x ?? defaultTextShadow.x) * scale,
        y: (shadow.y ?? defaultTextShadow.y) * scale,
      },
    }),
    ...(strokeWidth > 0 && {
      outline: { color: style.strokeColor ?? 'rgba(0,0,0,0.8)', width: strokeWidth * scale },
    }),
  }
}
