/*
 * Draws one medium of the list with its preview, name, duration and buttons, and lets it be
 * dragged to the timeline. The row holds no playback state: it hands its id and its media element
 * to the shared actions, and isPlaying, hasFailed and waveform come back as props. A drag carries
 * the medium twice, as JSON in the event and as an object in draggedMedia, which is emptied when
 * the drag ends. Whether it is a video or a sound decides the tile and which buttons appear.
 */
import { Check, Music, Pause, Play, Plus, Trash2 } from 'lucide-react'
import { type DragEvent, memo, useId, useRef } from 'react'
import { onFirstPress } from '@/frontend/components/ui/on-first-press'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import type { TimelineMedia } from '@/frontend/lib/films/cut-document/cut-types'
import { formatShortDuration } from '@/frontend/lib/films/cut-document/frame-times'
import { draggedMedia } from '@/frontend/lib/films/cut-editor/dragged-media'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { cn } from '@/frontend/lib/styling/cn'
import { CutMediaVideoTile } from './cut-media-video-tile'

/** What can be done with the media of the list. They stay the same, so that a row is drawn only when it changes. */
export interface MediaActions {
  /**
   * Takes the row's own video or audio element, so that the preview plays in place; it is null
   * when none is mounted.
   */
  togglePlay: (id: string, element: HTMLMediaElement | null) => void
  add: (media: TimelineMedia) => void
  /** The button gets the focus back. */
  review: (media: TimelineMedia, button: HTMLElement) => void
  /**
   * Only opens the question; the deletion itself waits for the confirmation.
   */
  askToDelete: (media: TimelineMedia) => void
  /**
   * The row offers this only for a sound whose waveform is undefined, so the button goes away once
   * drawing has begun and the value is null.
   */
  drawWaveform: (media: TimelineMedia) => void
}

interface MediaRowProps {
  media: TimelineMedia
  name: string
  /**
   * Passed through copy when drawn, unlike the name, which is shown as it is.
   */
  label: string
  isPlaying: boolean
  /**
   * The preview of this row failed. A video tile tracks its own loading errors separately.
   */
  hasFailed: boolean
  /** It is open in the source viewer. */
  isReviewed: boolean
  /** Of a sound; null while it is drawn. */
  waveform: readonly number[] | null | undefined
  actions: MediaActions
}

/** A medium that can be played, added to the Cut, or dragged onto a track. */
export const CutMediaItemRow = memo(function CutMediaItemRow({
  media,
  name,
  label,
  isPlaying,
  hasFailed,
  isReviewed,
  waveform,
  actions,
}: MediaRowProps) {
  const copy = useStudioCopy()
  // One ref serves both kinds of row. The joined type lets it sit on a video or an audio element,
  // and a row renders just one of them.
  const player = useRef<HTMLVideoElement & HTMLAudioElement>(null)
  const nameId = useId()
  // An absent duration counts as 0, and the row then says "Duration unknown" instead of showing a
  // zero length.
  const { id, url, duration = 0 } = media
  const PlayIcon = isPlaying ? Pause : Play

  // Fills the drag with the medium and uses the whole row as its picture, held at the middle: in a
  // row of 300 by 76 pixels the pointer sits at 150 and 38.
  const startDrag = (event: DragEvent<HTMLElement>) => {
    const { currentTarget: row, dataTransfer } = event
    dataTransfer.setData('text/plain', JSON.stringify(media))
    // A drop target has to settle on the copy effect too, otherwise the browser refuses the drop.
    dataTransfer.effectAllowed = 'copy'
    dataTransfer.setDragImage(row, row.offsetWidth / 2, row.offsetHeight / 2)
    // Browsers keep the data of a drag unreadable until the drop. While the medium is still
    // hovering, code can learn what it is only from this shared reference.
    draggedMedia.current = media
  }
  // Serves the play button and the retry after a failure alike, so a retry is an ordinary toggle.
  const togglePlay = () => actions.togglePlay(id, player.current)
  return (
    <li
      draggable
      title={copy('Drag {0} to the timeline', name)}
      onDragStart={startDrag}
      onDragEnd={() => {
        // The end of a drag is reported after the drop and also after a cancelled drag. A drop
        // handler can therefore still read the medium, and none is left behind when the drag is
        // given up.
        draggedMedia.current = undefined
      }}
      className={cn(
        'group/row flex cursor-grab gap-2.5 rounded-control p-1.5 hover:bg-ink/5',
        isReviewed && 'bg-ink/8 hover:bg-ink/8',
      )}
    >
      <div className="relative h-16 w-24 shrink-0 overflow-hidden rounded-[8px] bg-surface-2">
        {media.type === 'video' ? (
          <CutMediaVideoTile ref={player} media={media} isPlaying={isPlaying} />
        ) : (
          <span className="grid size-full place-items-center text-channel-audio">
            <audio ref={player} src={normalizeMediaUrl(url)} preload="none" />
            <SoundBars waveform={waveform} />
          </span>
        )}
        <button
          type="button"
          aria-label={copy(isPlaying ? 'Pause {0}' : 'Play {0}', name)}
          onClick={togglePlay}
          className={cn(
            'absolute inset-0 m-auto grid size-8 place-items-center rounded-full bg-glass text-white backdrop-blur-md',
            'transition-opacity duration-150 motion-reduce:transition-none',
            '[@media(hover:hover)]:not-group-hover/row:not-focus-visible:opacity-0',
          )}
        >
          <PlayIcon aria-hidden fill="currentColor" className="size-3.5" />
        </button>
      </div>
      <div className="flex min-w-0 flex-1 flex-col">
        <p className="flex gap-1 text-ui-13/4 font-medium">
          <span id={nameId} title={name} className="line-clamp-2 min-w-0 flex-1 wrap-anywhere">
            {name}
          </span>
          {isReviewed && <Check aria-hidden className="size-3.5 shrink-0" />}
        </p>
        <p className="truncate text-ui-11 text-ink-2 tabular-nums">
          {copy(label)} · {duration > 0 ? formatShortDuration(duration) : copy('Duration unknown')}
        </p>
        {hasFailed && (
          <button
            type="button"
            aria-describedby={nameId}
            onClick={togglePlay}
            className="self-start text-left text-ui-11 text-fault hover:underline"
          >
            {copy('Preview failed. Retry')}
          </button>
        )}
        <div className="mt-auto flex flex-wrap gap-1 pt-1">
          <StudioButton
            size="sm"
            title={copy('Add to timeline')}
            aria-describedby={nameId}
            onClick={onFirstPress(() => actions.add(media))}
            className="h-6.5 gap-1 px-2 text-ui-12"
          >
            <Plus aria-hidden className="size-3.5" />
            {copy('Add')}
          </StudioButton>
          {media.type === 'video' && (
            <StudioButton
              variant="ghost"
              size="sm"
              aria-label={copy('Review {0} and select a range', name)}
              onClick={({ currentTarget }) => actions.review(media, currentTarget)}
              className="h-6.5 px-2 text-ui-12"
            >
              {copy('Review')}
            </StudioButton>
          )}
          {media.type === 'audio' && waveform === undefined && (
            <StudioButton
              size="sm"
              aria-describedby={nameId}
              onClick={() => actions.drawWaveform(media)}
              className="h-6.5 px-2 text-ui-12"
            >
              {copy('Waveform')}
            </StudioButton>
          )}
          {media.sourceType === 'extracted' && (
            <StudioButton
              variant="ghost"
              size="sm"
              iconOnly
              title={copy('Delete extracted audio')}
              aria-label={copy('Delete {0}', name)}
              onClick={() => actions.askToDelete(media)}
              className="size-6.5"
            >
              <Trash2 aria-hidden className="size-3.5" />
            </StudioButton>
          )}
        </div>
      </div>
    </li>
  )
})

/**
 * Tells three states apart: null shows the spinner, undefined the music icon, and an array its
 * bars. The test for null has to come first, because the falsy test after it would catch null as
 * well.
 */
function SoundBars({ waveform }: Pick<MediaRowProps, 'waveform'>) {
  if (waveform === null) return <Spinner size="sm" variant="gray" />
  if (!waveform) return <Music aria-hidden className="size-5" />
  // Each bar is 24 pixels high at a height of 1 and never lower than 3: 0.5 gives 12, while 0.05
  // would give 1.2 and is raised to 3, so quiet passages stay visible.
  return (
    <span aria-hidden className="flex items-center">
      {waveform.map((height, place) => (
        // oxlint-disable-next-line react/no-array-index-key -- A bar is its place.
        <span key={place} style={{ height: Math.max(3, height * 24) }} className="w-px bg-current" />
      ))}
    </span>
  )
}
