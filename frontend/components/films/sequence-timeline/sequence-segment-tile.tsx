/*
 * Draws one shot of the sequence as a tile that can be selected, dragged, moved by keys and given
 * another length. The tile keeps no state of its own: gestures go out through the callbacks, most
 * of them with the shot's id, and the result comes back as new props. The picture, the media mark
 * and the status bar are worked out from the view, media and generation handed in. The duration
 * menu lies beside the large select button and not within it, since HTML allows no button inside
 * another.
 */
import { ChevronDown, Video, GripVertical, ImageIcon } from 'lucide-react'
import { type DragEvent, type KeyboardEvent, memo } from 'react'
import { MediaFrame } from '@/frontend/components/media/tiles/media-frame'
import { MenuOnDemand } from '@/frontend/components/ui/menu-on-demand'
import type { MovieAddress } from '@/frontend/lib/films/shots/direct-shot-addresses'
import type { Shot, ShotMedia } from '@/frontend/lib/films/shots/shot'
import type { VideoModelCapability } from '@/frontend/lib/films/shots/shot-generation'
import type { ShotGenerationRecord } from '@/frontend/lib/films/shots/shot-generation-record'
import { formatShotNumber } from '@/frontend/lib/films/shots/shot-labels'
import { type ShotTimelineStatus, shotTimelineStatus } from '@/frontend/lib/films/shots/shot-timeline-status'
import { formatClockTime, formatSecondsTenth } from '@/frontend/lib/films/storyboards/sequence-timing'
import type { MediaAssetView } from '@/frontend/lib/films/takes/media-asset-view'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { segmentWidth } from './segment-width'
import { ShotDurationPicker } from './shot-duration-picker'

interface SequenceSegmentTileProps extends MovieAddress {
  shot: Shot
  /**
   * Counts from 0, so the spoken and written labels add 1.
   */
  index: number
  startSeconds: number
  /**
   * The length to draw, which need not stand in shot.duration: a shot without one still gets a
   * length here. It sets the tile's width and is the divisor for the second marks in
   * SegmentPicture, so it must be above 0.
   */
  seconds: number
  generation?: ShotGenerationRecord
  /** What stands for the shot. */
  media?: ShotMedia
  view?: MediaAssetView
  isSelected: boolean
  isDropTarget: boolean
  /**
   * SequenceTimeline gives it to the selected shot alone. For the others it is undefined, and
   * ShotDurationPicker looks the model up by itself.
   */
  capability?: VideoModelCapability
  onSelect: (shotId: string) => void
  onSetDuration: (shotId: string, seconds: number) => void
  /** Moves the shot by one place. */
  onStep: (shotId: string, step: -1 | 1) => void
  onDragStart: (shotId: string, event: DragEvent<HTMLElement>) => void
  onDragOver: (shotId: string, event: DragEvent) => void
  onDragLeave: (shotId: string, event: DragEvent) => void
  onDrop: (shotId: string, event: DragEvent) => void
  onDragEnd: () => void
}

/**
 * Any other key yields undefined, which moveByKeys takes as "not for me".
 */
const steps: Partial<Record<string, -1 | 1>> = { ArrowLeft: -1, ArrowRight: 1 }

/** One shot on the timeline. Whoever types into another part of the page doesn’t draw it anew. */
export const SequenceSegmentTile = memo(function SequenceSegmentTile({
  shot,
  index,
  startSeconds,
  seconds,
  generation,
  media,
  view,
  isSelected,
  isDropTarget,
  capability,
  universeId,
  projectId,
  ...changes
}: SequenceSegmentTileProps) {
  const copy = useStudioCopy()
  const status = shotTimelineStatus(shot, generation, copy)
  // A label of nothing but blanks counts as none, because the fallbacks below use || and not ??.
  const label = shot.label?.trim()
  const length = formatSecondsTenth(seconds)

  // Handles the arrows only together with Alt (Option on a Mac). Without it the event passes on
  // untouched, so that handlers further out can still use the arrows.
  const moveByKeys = (event: KeyboardEvent) => {
    const step = steps[event.key]
    // A step is -1 or 1 and never 0, so the falsy test catches just the keys that are missing from
    // the table.
    if (!step || !event.altKey) return
    // Otherwise the window would go back to another page.
    event.preventDefault()
    // The tile doesn't know its neighbours. The parent looks up the target and ignores a step
    // beyond either end.
    changes.onStep(shot.id, step)
  }
  return (
    <div
      data-shot-id={shot.id}
      draggable
      onDragStart={(event) => changes.onDragStart(shot.id, event)}
      onDragOver={(event) => changes.onDragOver(shot.id, event)}
      onDragLeave={(event) => changes.onDragLeave(shot.id, event)}
      onDrop={(event) => changes.onDrop(shot.id, event)}
      onDragEnd={changes.onDragEnd}
      style={segmentWidth(seconds)}
      className={cn(
        'group/segment relative h-16 rounded-control',
        isSelected && 'chosen-inside',
        isDropTarget && 'shadow-[0_0_0_2px_var(--color-attention)]',
      )}
    >
      <button
        type="button"
        aria-current={isSelected || undefined}
        aria-label={copy(
          'Shot {0}, {1}, {2}, {3}',
          index + 1,
          label || copy('Untitled'),
          length,
          status.label,
        )}
        title={copy('{0} · {1} · Drag to reorder', label || copy('Untitled'), length)}
        onClick={() => changes.onSelect(shot.id)}
        onKeyDown={moveByKeys}
        // What lies on a picture looks the same in both themes.
        className="dark absolute inset-0 overflow-hidden rounded-control bg-surface-3 text-left text-ui-11 text-white"
      >
        <SegmentPicture view={view} seconds={seconds} />
        <span className="absolute top-1.5 left-2 flex items-center gap-0.5 font-medium tabular-nums">
          <GripVertical aria-hidden className="size-3 opacity-60" />
          {formatShotNumber(index)} · {formatClockTime(startSeconds)}
        </span>
        <span className="absolute inset-x-2 bottom-1.5 flex items-center gap-2">
          <span className="min-w-0 flex-1 truncate font-semibold">
            {label || copy('Shot {0}', index + 1)}
          </span>
          <MediaMark media={media} view={view} />
        </span>
        <StatusBar status={status} isSelected={isSelected} />
      </button>
      <MenuOnDemand
        modal={false}
        button={
          <button
            type="button"
            aria-label={copy('Shot {0} duration, {1}', index + 1, length)}
            title={copy('Change Shot duration')}
            className="absolute top-1.5 right-1.5 flex h-5 items-center gap-0.5 rounded-full bg-glass pr-1 pl-2 text-ui-11 font-medium text-white tabular-nums hover:bg-black/75"
          >
            {length}
            <ChevronDown aria-hidden className="size-3" />
          </button>
        }
      >
        {() => (
          <ShotDurationPicker
            universeId={universeId}
            projectId={projectId}
            shotId={shot.id}
            seconds={seconds}
            capability={capability}
            onChange={(next) => changes.onSetDuration(shot.id, next)}
          />
        )}
      </MenuOnDemand>
    </div>
  )
})

/**
 * Lays three layers over each other: the picture, a gradient that keeps the white text readable,
 * and a thin line for every second. The lines are one background repeated at 100 / seconds percent
 * of the width: for 4 seconds that is 25%, so they stand at 0, 25, 50 and 75%.
 */
function SegmentPicture({ view, seconds }: { view?: MediaAssetView; seconds: number }) {
  // It also tells TypeScript that view exists, which is why view.poster can be read below without
  // a question mark. The frame is live only for a video that has no poster to show instead.
  const isVideo = view?.type === 'video'
  return (
    <>
      <MediaFrame
        src={view?.url}
        poster={view?.poster}
        kind={isVideo ? 'video' : 'image'}
        live={isVideo && !view.poster}
        forced={view?.unavailable ? 'failed' : undefined}
        fit="cover"
        emptyLabel=""
        errorLabel=""
        rounded="none"
        sizes="260px"
        className="absolute inset-0 size-full bg-transparent"
      />
      <span aria-hidden className="absolute inset-0 bg-linear-to-b from-black/65 via-black/15 to-black/75" />
      <span
        aria-hidden
        className="absolute inset-0 bg-[linear-gradient(to_right,rgb(255_255_255/14%)_1px,transparent_1px)] bg-repeat-x"
        style={{ backgroundSize: `${100 / seconds}% 100%` }}
      />
    </>
  )
}

/** Whether a clip plays here, or a picture stands. */
function MediaMark({ media, view }: { media?: ShotMedia; view?: MediaAssetView }) {
  // This is decided before the view is looked at, so a clip has its mark even while its address is
  // not resolved.
  if (media?.role === 'clip_candidate') return <Video aria-hidden className="size-3 shrink-0" />
  // A video in another role counts as a picture only if it has a poster; an image counts by its
  // own address.
  const hasPicture = view?.type === 'video' ? view.poster : view?.url
  return hasPicture ? <ImageIcon aria-hidden className="size-3 shrink-0" /> : null
}

/**
 * It is hidden from screen readers because the name of the select button already ends with
 * status.label.
 */
function StatusBar({
  status: { kind, needsYou },
  isSelected,
}: {
  status: ShotTimelineStatus
  isSelected: boolean
}) {
  // With nothing failed, running or waiting for the user, a selected tile needs no bar.
  const isUsual = kind !== 'failed' && kind !== 'generating' && !needsYou
  // The ring around it is of the same colour.
  if (isSelected && isUsual) return null
  // Failure goes before needsYou in the choice of colour. On a tile that isn't selected, the bar
  // is scaled to nothing and grows from the left while the pointer is over the tile; on a selected
  // one it stands still, slightly inset.
  return (
    <span
      aria-hidden
      className={cn(
        'absolute h-0.75 origin-left transition-transform duration-200 motion-reduce:transition-none',
        kind === 'failed' ? 'bg-fault' : needsYou ? 'bg-attention' : 'bg-ink',
        kind === 'generating' && 'motion-safe:animate-pulse',
        isSelected ? 'inset-x-1 bottom-1' : 'inset-x-0 bottom-0 scale-x-0 group-hover/segment:scale-x-100',
      )}
    />
  )
}
