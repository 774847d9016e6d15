/*
 * Draws one clip as a box on its track: a button for the body with the waveform in it, and a trim
 * handle at either end. Position and width come from the clip's seconds times the zoom. The box
 * holds no editing state of its own; presses, keys and menus go to the ClipHandlers with the part
 * that was touched, and the outcome returns through the clip and state props. As the component is
 * memoized, it is drawn again only when a prop changes identity or its own hooks report something
 * new.
 */
import {
  type ComponentProps,
  type DragEvent,
  type KeyboardEvent,
  memo,
  type MouseEvent,
  type PointerEvent,
} from 'react'
import { useClipWaveform } from '@/frontend/components/media/timelines/use-clip-waveform'
import { Spinner } from '@/frontend/components/ui/spinner'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { ClipDrag } from '@/frontend/lib/making/lip-sync/edit-clips'
import type { LipSyncClip } from '@/frontend/lib/making/lip-sync/lip-sync-tracks'
import { cn } from '@/frontend/lib/styling/cn'

/** What can be done with clips; the same functions at every drawing. */
export interface ClipHandlers {
  /**
   * The kind names the part pressed: 'move' for the body, 'trimStart' or 'trimEnd' for a handle.
   * The handles are siblings of the body button, not children, so a press on one doesn't also
   * arrive as a 'move'.
   */
  onPress: (event: PointerEvent, kind: ClipDrag['kind'], clip: LipSyncClip, trackId: string) => void
  onKey: (
    event: KeyboardEvent<HTMLElement>,
    kind: ClipDrag['kind'],
    clip: LipSyncClip,
    trackId: string,
  ) => void
  /**
   * isAdded is the state of the Shift key, for adding to a selection instead of replacing it.
   */
  onSelect: (clipId: string, isAdded: boolean) => void
  /**
   * Without a clipId when the track itself was clicked. Box and row both call this for a click on
   * a clip, so the handler has to stop the event at the box.
   */
  onMenu: (event: MouseEvent, trackId: string, clipId?: string) => void
  onLengthKnown: (audioUrl: string, length: number) => void
  onDragOver: (event: DragEvent, trackId: string) => void
  onDragLeave: (event: DragEvent) => void
  onDrop: (event: DragEvent, trackId: string) => void
}

/** Pixels that even a clip of a second keeps at any zoom. */
export const widestMinimum = 60

/**
 * Worked out by the track row from the running drag. The two drag states lift the box above its
 * neighbours with z-10 and make it partly transparent.
 */
export type ClipState = 'rests' | 'moves' | 'is trimmed'

/** A clip on its track, with handles at both ends. */
export const LipSyncClipBox = memo(function LipSyncClipBox({
  clip,
  trackId,
  zoom,
  isSelected,
  state,
  handlers,
}: {
  clip: LipSyncClip
  trackId: string
  /** Pixels a second. */
  zoom: number
  isSelected: boolean
  state: ClipState
  handlers: ClipHandlers
}) {
  const copy = useStudioCopy()
  const { id, duration } = clip
  // The handler goes straight into the hook, one more reason why handlers must stay the same
  // functions from drawing to drawing.
  const waveform = useClipWaveform(clip, handlers.onLengthKnown)
  // Serves both as the visible text and as the accessible name. A clip of 2.34 seconds reads
  // "2.3s".
  const label = `${copy('Audio')} ${duration.toFixed(1)}s`
  // The box may be wider than its time. At 20 pixels a second, a clip of 1 second would be 20
  // pixels wide but is drawn at 60; one of 0.3 seconds would be 6 and is drawn at 20. The minimum
  // keeps short clips easy to grab, so never work out a clip's end from the width of its box.
  return (
    <div
      onContextMenu={(event) => handlers.onMenu(event, trackId, id)}
      style={{
        left: clip.startTime * zoom,
        width: Math.max(duration * zoom, duration < 0.5 ? 20 : widestMinimum),
      }}
      className={cn(
        'group/clip absolute inset-y-1.5',
        state === 'moves' && 'z-10 opacity-70',
        state === 'is trimmed' && 'z-10 opacity-75',
      )}
    >
      <button
        type="button"
        aria-pressed={isSelected}
        aria-label={label}
        data-clip-id={id}
        onPointerDown={(event) => handlers.onPress(event, 'move', clip, trackId)}
        // The click that follows a press comes too late to select; one of the keyboard counts no presses.
        onClick={(event) => event.detail === 0 && handlers.onSelect(id, event.shiftKey)}
        onKeyDown={(event) => handlers.onKey(event, 'move', clip, trackId)}
        className={cn(
          'relative block size-full cursor-grab touch-none overflow-hidden rounded-[8px] border text-left select-none active:cursor-grabbing',
          'border-(--face)/45 bg-[color-mix(in_srgb,var(--face)_18%,var(--color-surface-1))]',
          isSelected && 'chosen-inside',
        )}
      >
        <ClipBody waveform={waveform} duration={duration} />
        <span className="absolute top-0.5 left-0.5 rounded-[6px] bg-surface-1/75 px-1 text-ui-11 font-medium whitespace-nowrap tabular-nums">
          {label}
        </span>
      </button>
      <TrimHandle
        side="left-0"
        title={copy('Drag to trim start of clip')}
        isReached={isSelected}
        onPointerDown={(event) => handlers.onPress(event, 'trimStart', clip, trackId)}
        onKeyDown={(event) => handlers.onKey(event, 'trimStart', clip, trackId)}
      />
      <TrimHandle
        side="right-0"
        title={copy('Drag to trim end of clip')}
        isReached={isSelected}
        onPointerDown={(event) => handlers.onPress(event, 'trimEnd', clip, trackId)}
        onKeyDown={(event) => handlers.onKey(event, 'trimEnd', clip, trackId)}
      />
    </div>
  )
})

/**
 * The waveform has three states: undefined while it is being made, null when there is none to
 * show, and a list of heights. Spinner and text depend on telling undefined from null, so the two
 * can't be swapped. A clip under 0.05 seconds without a waveform is called too small rather than
 * failed.
 */
function ClipBody({ waveform, duration }: { waveform: number[] | null | undefined; duration: number }) {
  const copy = useStudioCopy()
  if (!waveform) {
    return (
      <span className="absolute inset-0 flex items-center gap-1.5 px-1.5 pt-3 text-ui-11 whitespace-nowrap text-ink-2">
        {waveform === undefined && <Spinner size="xs" />}
        {copy(
          (waveform === undefined && 'Generating waveform...') ||
            (duration < 0.05 ? 'Too small' : 'Waveform failed'),
        )}
      </span>
    )
  }
  // Bars share the width evenly and are centred. A height of 0.5 gives 28 pixels at an opacity of
  // 0.9; a height of 0 still gives 4 pixels at 0.8, so silence shows as a line of dots.
  return (
    <span className="absolute inset-x-px inset-y-0 flex items-center gap-px text-(--face)">
      {waveform.map((height, place) => (
        <span
          // oxlint-disable-next-line react/no-array-index-key -- A bar is its place.
          key={place}
          style={{ height: Math.max(4, height * 56), opacity: 0.8 + 0.2 * height }}
          className="min-w-px flex-1 rounded-full bg-current"
        />
      ))}
    </span>
  )
}

/**
 * The title comes in with the other button attributes and also becomes the accessible name. The
 * attributes are spread after tabIndex and aria-label, so a caller that passes either of these
 * overrides it.
 */
function TrimHandle({
  side,
  isReached,
  ...attributes
}: ComponentProps<'button'> & {
  side: string
  /** By Tab, which would otherwise stop three times at each clip. */
  isReached: boolean
}) {
  // A tabIndex of -1 takes the handle out of the Tab order but leaves it usable with the pointer.
  // Once its clip is selected, Tab reaches it and focus makes it visible.
  return (
    <button
      type="button"
      tabIndex={isReached ? 0 : -1}
      aria-label={attributes.title}
      {...attributes}
      className={cn(
        'absolute inset-y-0 grid w-2.5 cursor-ew-resize touch-none place-items-center opacity-0 transition-opacity group-hover/clip:opacity-100 focus-visible:opacity-100 motion-reduce:transition-none',
        '[@media(hover:none)]:opacity-100',
        side,
      )}
    >
      <span className="h-6 w-1 rounded-full bg-ink" />
    </button>
  )
}
