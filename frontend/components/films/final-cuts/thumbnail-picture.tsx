/*
 * Draws a thumbnail in plain CSS, with no canvas: the picture is enlarged and shifted behind a box
 * that clips it, and the headline is laid on top. Lengths of the headline are relative to the box,
 * so it looks alike at any size. The headline is exported for places that let it be moved.
 */
import type { ComponentProps, CSSProperties } from 'react'
import type { ShareThumbnail } from '@/frontend/lib/films/sharing/share-form'
import { cropFrameSize, thumbnailFormatOf } from '@/frontend/lib/films/sharing/thumbnail-crop'
import {
  headlineLineHeight,
  headlineShadow,
  lengthOnThumbnail,
  type ThumbnailHeadline,
} from '@/frontend/lib/films/sharing/thumbnail-headline'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { cn } from '@/frontend/lib/styling/cn'

/** A thumbnail as it will be published. */
export function ThumbnailPicture({ url, crop, headline }: ShareThumbnail) {
  // The frame's size is a percentage of the picture. A frame of 50 gives a zoom of 2, so the
  // picture is drawn at 200%; with `crop.x` at 25 it moves left by 50% of the box, which puts the
  // frame's left edge at the box's own.
  const zoom = 100 / cropFrameSize(crop)
  const { aspect } = thumbnailFormatOf(crop)
  return (
    <div
      style={{ aspectRatio: aspect, width: `min(100%, ${aspect * 18}rem)` }}
      className="relative mx-auto overflow-hidden rounded-control bg-surface-2 [container-type:inline-size]"
    >
      <img
        src={normalizeMediaUrl(url)}
        alt=""
        draggable={false}
        style={{
          width: `${zoom * 100}%`,
          height: `${zoom * 100}%`,
          left: `${-crop.x * zoom}%`,
          top: `${-crop.y * zoom}%`,
        }}
        className="absolute max-w-none object-cover"
      />
      <Headline headline={headline} />
    </div>
  )
}

/**
 * `cqw` is a hundredth of the container's width, so whatever holds a `Headline` must set
 * `container-type: inline-size`.
 */
const share = (pixels: number) => `${lengthOnThumbnail(pixels, 100)}cqw`

/** The words of a thumbnail, over a box that measures itself. */
export function Headline({
  headline,
  ...moving
}: { headline: ThumbnailHeadline } & Pick<ComponentProps<'p'>, 'tabIndex' | 'onPointerDown' | 'onKeyDown'>) {
  if (!headline.content.trim()) return null
  const { fontFamily, bold, italic, color, x, y } = headline
  // `x` and `y` mark the middle of the words, as the paragraph is moved back by half its own size.
  const style: CSSProperties = {
    left: `${x}%`,
    top: `${y}%`,
    fontFamily,
    fontSize: share(headline.fontSize),
    lineHeight: headlineLineHeight,
    fontWeight: bold ? 700 : 400,
    fontStyle: italic ? 'italic' : undefined,
    color,
    // As on the finished picture, each paragraph begins on the side of its letters.
    unicodeBidi: 'plaintext',
    textShadow: `0 ${share(headlineShadow.down)} ${share(headlineShadow.blur)} ${headlineShadow.color}`,
  }
  // Only with an `onPointerDown` can the words be grabbed; otherwise the pointer passes through
  // them. Blank lines are folded, so "A", an empty line and "B" take two lines.
  return (
    <p
      style={style}
      {...moving}
      className={cn(
        'absolute w-[98%] -translate-1/2 text-center tracking-normal whitespace-pre-line select-none',
        moving.onPointerDown ? 'cursor-move' : 'pointer-events-none',
      )}
    >
      {headline.content.replace(/\n\s*\n/g, '\n').trim()}
    </p>
  )
}
