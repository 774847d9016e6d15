/*
 * Draws a clip as a block whose place and width come from its seconds times the zoom, and passes
 * presses on it to the timeline. It looks up the clip's medium in the editor store by id, then
 * puts waveform, pictures or a note on missing media below the name. Presses on the body ask for a
 * move, those on the two ends for a trim; the drag itself is run by whoever gives the handlers.
 * While a selected clip shows its fades, the trim ends are gone and the body no longer starts a
 * drag, so that the fades can be drawn.
 */
import { Type } from 'lucide-react'
import { type CSSProperties, memo, type MouseEvent, type PointerEvent } from 'react'
import { isClipMediaMissing } from '@/frontend/lib/films/cut-document/cut-media'
import type { TimelineClip, TrackKind } from '@/frontend/lib/films/cut-document/cut-types'
import type { ClipDrag } from '@/frontend/lib/films/cut-document/drag-clips'
import { formatShortDuration } from '@/frontend/lib/films/cut-document/frame-times'
import { readCutEditor, useCutEditorStore } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { ClipFades } from './clip-fades'
import { ClipPictures } from './clip-pictures'
import { ClipWaveform } from './clip-waveform'

/** What can be done with clips; the same functions at every drawing. */
export interface ClipHandlers {
  /**
   * Gets 'move' from the body of a clip and 'trimStart' or 'trimEnd' from its ends.
   */
  onPress: (event: PointerEvent, kind: ClipDrag['kind'], clipId: string) => void
  /**
   * Without a clipId the menu is opened for the track, and the selection stays as it is.
   */
  onMenu: (event: MouseEvent, trackId: string, clipId?: string) => void
}

interface ClipBlockProps {
  clip: TimelineClip
  trackId: string
  kind: TrackKind
  /**
   * A locked clip has no trim ends, but it can still be focused and still reports presses.
   */
  isLocked: boolean
  /** Pixels a second. */
  zoom: number
  isSelected: boolean
  isDragged: boolean
  /**
   * Must be the same object at each drawing of the timeline, since memo compares props by
   * identity. CutTimeline therefore makes it with useSteadyFunctions.
   */
  handlers: ClipHandlers
}

/**
 * Keyed by string rather than TrackKind, so a kind without an entry gives undefined and the block
 * falls back to the colour of video.
 */
const colors: Record<string, string> = {
  video: 'var(--color-channel-video)',
  audio: 'var(--color-channel-audio)',
  text: 'var(--color-channel-image)',
}

/** Pixels. */
export const clipHeight = (kind: TrackKind) => (kind === 'video' ? 72 : 60)

/** Pixels from which a clip shows its length beside its name. */
const roomForLength = 72

/** A clip on its track. It isn't drawn anew while the Cut plays. */
export const ClipBlock = memo(function ClipBlock(props: ClipBlockProps) {
  const { clip, trackId, kind, isLocked, zoom, isSelected, isDragged, handlers } = props
  const copy = useStudioCopy()
  // Undefined for a clip whose mediaId isn't in the project. The block is drawn all the same,
  // which is why media is read with a question mark below.
  const media = useCutEditorStore((editor) => editor.project?.media.find(({ id }) => id === clip.mediaId))
  // Video and text can fade as pictures whatever their medium is; other tracks need a medium with
  // sound.
  const hasFades = kind === 'video' || kind === 'text' || media?.type === 'audio'
  // The hook stands first, before the conditions. Behind isSelected it would be skipped for clips
  // that aren't selected, and React needs the same hooks at every drawing.
  const showsFades = useCutEditorStore((editor) => editor.automationMode) && isSelected && hasFades
  const { selectClip } = readCutEditor()
  const isMissing = isClipMediaMissing(clip, media, kind)
  const unnamed = { audio: 'Audio', text: 'Empty text' }[String(kind)] ?? 'Video'
  // Uses || rather than ??, so that a text of nothing but spaces also gives way to the source name
  // and then to the general one.
  const name = clip.text?.content.trim() || media?.sourceName || copy(unnamed)
  const length = formatShortDuration(clip.duration)
  // Keeps at least 2 pixels, so that a very short clip can still be seen: 0.01 s at zoom 120 would
  // be 1.2 pixels wide. At the same zoom, 0.5 s gives 60 pixels and hides the length beside the
  // name, while 0.6 s gives 72 and shows it.
  const width = Math.max(2, clip.duration * zoom)
  return (
    <div
      // Where clips overlap, the selected one lies on top, with both of its ends.
      className={cn(
        'group/clip absolute inset-y-0 my-auto',
        isSelected && 'z-1',
        isDragged && 'z-10 opacity-80',
      )}
      style={
        {
          left: clip.start * zoom,
          width,
          height: clipHeight(kind),
          '--clip': colors[kind] ?? colors.video,
        } as CSSProperties
      }
    >
      {/* Not a button of its own, which would keep Space from playing the Cut. */}
      <div
        role="button"
        tabIndex={0}
        aria-pressed={isSelected}
        aria-label={`${name} ${length}`}
        title={
          isMissing
            ? copy(
                'This clip’s media ({0}) is no longer available. The clip is kept; replace the media to use it.',
                clip.mediaId,
              )
            : undefined
        }
        data-clip={clip.id}
        onPointerDown={(event) => {
          // Whoever draws fades doesn't move the clip.
          if (showsFades) event.stopPropagation()
          else handlers.onPress(event, 'move', clip.id)
        }}
        onKeyDown={(event) => {
          // The second argument is what a click with Ctrl or ⌘ passes in CutTimeline. A click with
          // Shift selects a range instead, so Shift means something else by key than by mouse.
          if (event.key === 'Enter') selectClip(clip.id, event.shiftKey)
        }}
        onContextMenu={(event) => handlers.onMenu(event, trackId, clip.id)}
        className={cn(
          'relative size-full touch-none overflow-hidden rounded-[8px] border select-none',
          'border-(--clip)/45 bg-[color-mix(in_srgb,var(--clip)_18%,var(--color-surface-1))]',
          isLocked ? 'cursor-not-allowed opacity-80' : 'cursor-grab active:cursor-grabbing',
          isSelected && 'chosen-inside border-ink',
          showsFades && 'cursor-default active:cursor-default',
        )}
      >
        {media?.type === 'audio' && media.url && <ClipWaveform clip={clip} media={media} />}
        {kind === 'video' && media && !isMissing && <ClipPictures clip={clip} media={media} zoom={zoom} />}
        {isMissing && <MissingMedia />}
        {!(showsFades && kind === 'video') && (
          <span
            className={cn(
              'absolute top-1.5 left-1.5 flex max-w-[calc(100%-12px)] items-center gap-1 rounded-[6px] bg-surface-1/80 px-1 text-ui-11',
              showsFades && 'top-auto bottom-1 opacity-50',
            )}
          >
            {kind === 'text' && <Type aria-hidden className="size-3 shrink-0" />}
            <span className="truncate font-medium">{name}</span>
            {width >= roomForLength && <span className="shrink-0 text-ink-2 tabular-nums">{length}</span>}
          </span>
        )}
      </div>
      {showsFades && (
        <ClipFades
          clip={clip}
          kind={kind}
          media={media}
          width={width}
          height={clipHeight(kind)}
          isLocked={isLocked}
        />
      )}
      {!isLocked && !showsFades && (
        <>
          <TrimHandle
            side="left-0"
            title={copy('Drag to trim start of clip')}
            onPointerDown={(event) => handlers.onPress(event, 'trimStart', clip.id)}
          />
          <TrimHandle
            side="right-0"
            title={copy('Drag to trim end of clip')}
            onPointerDown={(event) => handlers.onPress(event, 'trimEnd', clip.id)}
          />
        </>
      )}
    </div>
  )
})

/**
 * Fills the clip with stripes and keeps its words at the bottom, as the clip's name is drawn after
 * it at the top.
 */
function MissingMedia() {
  const copy = useStudioCopy()
  return (
    <span className="absolute inset-0 flex items-end bg-[repeating-linear-gradient(135deg,var(--color-attention)_0_1px,transparent_1px_9px)] p-1">
      <span className="truncate rounded-[6px] bg-surface-1 px-1 text-ui-11 text-attention">
        ⚠ {copy('Media missing')}
      </span>
    </span>
  )
}

interface TrimHandleProps {
  /**
   * A whole Tailwind class, left-0 or right-0. Tailwind finds classes by reading the source, so
   * one put together from parts would get no style.
   */
  side: string
  title: string
  onPointerDown: (event: PointerEvent) => void
}

/**
 * Lies beside the body of the clip in the page, not within it, so a press here doesn't also reach
 * the body and ask for a move. Each end takes at most a third of the width: on a clip of 30 pixels
 * both are 10 wide and 10 are left between them.
 */
function TrimHandle({ side, title, onPointerDown }: TrimHandleProps) {
  return (
    <span
      title={title}
      onPointerDown={onPointerDown}
      className={cn(
        // A short clip keeps a middle by which it is moved.
        'absolute inset-y-0 grid w-3 max-w-1/3 cursor-ew-resize touch-none place-items-center opacity-0 transition-opacity group-hover/clip:opacity-100 motion-reduce:transition-none pointer-coarse:w-5 [@media(hover:none)]:opacity-100',
        side,
      )}
    >
      <span className="h-6 w-1 max-w-full rounded-full bg-ink" />
    </span>
  )
}
