/*
 * Plays one clip in a large frame and, from two clips on, puts a strip of small buttons below it
 * that change which one is large. The choice is a position kept in local state, and both the frame
 * and the pressed mark in the strip follow from it.
 */
import { type ReactNode, useState } from 'react'
import { MediaFrame } from '@/frontend/components/media/tiles/media-frame'
import type { ProductionReviewItem } from '@/frontend/lib/production/review-item'
import { cn } from '@/frontend/lib/styling/cn'

interface ReviewClipsProps {
  title: string
  clips: ProductionReviewItem['previews']
  compact: boolean
  /** Stands in place of a clip that can't be loaded. */
  errorLabel: ReactNode
}

/** Clips to be judged together, one of them large. */
export function ReviewClips({ title, clips, compact, errorLabel }: ReviewClipsProps) {
  // A position, not a clip, so the choice survives a new array with new objects and then points at
  // whatever stands in that place.
  const [place, setPlace] = useState(0)
  // The list can shrink while the position stays: with place 2 and two clips left, clips[2] is
  // undefined and the first clip is shown. An empty list leaves shown undefined, hence the ?. in
  // the frame.
  const shown = clips[place] ?? clips[0]
  return (
    <>
      <MediaFrame
        kind="video"
        live
        controls
        muted={false}
        src={shown?.url}
        poster={shown?.preview_url}
        alt={title}
        fit="contain"
        blurredBackdrop={false}
        errorLabel={errorLabel}
        className={cn('rounded-control', compact ? 'h-40' : 'max-h-[min(55vh,44rem)]')}
      />
      {clips.length > 1 && (
        <div className="-mx-1 mt-1 flex gap-2 overflow-x-auto p-1">
          {clips.map((clip, index) => (
            <button
              key={clip.url}
              type="button"
              aria-label={`${title} ${index + 1}/${clips.length}`}
              aria-pressed={clip === shown}
              onClick={() => setPlace(index)}
              className={cn(
                'aspect-video h-12 shrink-0 overflow-hidden rounded-control',
                clip === shown && 'chosen',
              )}
            >
              <MediaFrame
                kind={clip.preview_url ? 'image' : 'video'}
                src={clip.preview_url ?? clip.url}
                alt=""
                className="size-full"
              />
            </button>
          ))}
        </div>
      )}
    </>
  )
}
