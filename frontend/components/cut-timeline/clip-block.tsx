/*
 * Draws one clip as a block on its track, with its name, its length and either thumbnails or a
 * waveform behind them, depending on the track and the media. The position comes from props, while
 * the media is looked up in the store by the clip's mediaId. Presses on the body and on the two
 * edges all go to the same onPress and differ only in the kind of drag they ask for. The block
 * itself changes nothing but the selection, by Enter.
 */
import { Type } from 'lucide-react'
import { type CSSProperties, memo, type MouseEvent, type PointerEvent } from 'react'
import { useClipWaveform } from '@/frontend/components/timelines/use-clip-waveform'
import type { TimelineClip, TimelineMedia, TrackKind } from '@/frontend/lib/cut-document/cut-types'
import { isClipMediaMissing } from '@/frontend/lib/cut-document/cut-media'
import type { ClipDrag } from '@/frontend/lib/cut-document/drag-clips'
import { formatShortDuration } from '@/frontend/lib/cut-document/frame-times'
import { readCutEditor, useCutEditorStore } from '@/frontend/lib/cut-editor/cut-editor-store'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { cn } from '@/frontend/lib/styling/cn'

/** What can be done with clips; the same functions at every drawing. */
export interface ClipHandlers {
  /**
   * The body asks for move, the edges for trimStart and trimEnd.
   */
  onPress: (event: PointerEvent, kind: ClipDrag['kind'], clipId: string) => void
  /**
   * Without a clipId the menu is for the track itself.
   */
  onMenu: (event: MouseEvent, trackId: string, clipId?: string) => void
}

interface ClipBlockProps {
  clip: TimelineClip
  trackId: string
  kind: TrackKind
  /**
   * Takes away the trim handles and changes the look. onPress and onMenu are called all the same.
   */
  isLocked: boolean
  /** Pixels a second. */
  zoom: number
  isSelected: boolean
  isDragged: boolean
  handlers: ClipHandlers
}

/**
 * Looked up by any string, so a kind without a colour of its own gets that of video.
 */
const colors: Record<string, string> = {
  video: 'var(--color-channel-video)',
  audio: 'var(--color-channel-audio)',
  text: 'var(--color-channel-image)',
}

/** A clip on its track. It isn't drawn anew while the Cut plays. */
export const ClipBlock = memo(function ClipBlock(props: ClipBlockProps) {
  const { clip, trackId, kind, isLocked, zoom, isSelected, isDragged, handlers } = props
  const copy = useStudioCopy()
  // The selector returns the media object itself, so other changes in the store don't draw the
  // block again as long as that object is the same one.
  const media = useCutEditorStore((editor) => editor.project?.media.find(({ id }) => id === clip.mediaId))
  // Read without subscribing, since only the action is needed.
  const { selectClip } = readCutEditor()
  const isMissing = isClipMediaMissing(clip, media, kind)
  const unnamed = { audio: 'Audio', text: 'Empty text' }[String(kind)] ?? 'Video'
  // A text clip goes by its content, others by their source. A text of nothing but spaces is
  // trimmed to an empty one and falls through to the next choice, in the end to the translated
  // “Empty text”.
  const name = clip.text?.content.trim() || media?.sourceName || copy(unnamed)
  const length = formatShortDuration(clip.duration)
  // At a zoom of 50, a clip that starts at 2 s and lasts 3 s sits at 100 px and is 150 px wide.
  // One of 0.02 s would be 1 px wide and gets the least width of 2. The trim handles stand beside
  // the body and not inside it, so a press on one doesn't bubble up and begin a move as well.
  return (
    <div
      className={cn('group/clip absolute inset-y-1.5', isDragged && 'z-10 opacity-80')}
      style={
        {
          left: clip.start * zoom,
          width: Math.max(2, clip.duration * zoom),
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
        title={isMissing ? copy('This clip’s media is no longer available.') : undefined}
        data-clip={clip.id}
        onPointerDown={(event) => handlers.onPress(event, 'move', clip.id)}
        onKeyDown={(event) => {
          // Space is left out on purpose, though the role is a button: it plays the Cut. Shift is
          // passed on to selectClip.
          if (event.key === 'Enter') selectClip(clip.id, event.shiftKey)
        }}
        onContextMenu={(event) => handlers.onMenu(event, trackId, clip.id)}
        className={cn(
          'relative size-full touch-none overflow-hidden rounded-[8px] border select-none',
          'border-(--clip)/45 bg-[color-mix(in_srgb,var(--clip)_18%,var(--color-surface-1))]',
          isLocked ? 'cursor-not-allowed opacity-80' : 'cursor-grab active:cursor-grabbing',
          isSelected && 'border-ink inset-ring inset-ring-ink',
        )}
      >
        {media?.type === 'audio' && media.url && <Waveform clip={clip} url={media.url} />}
        {kind === 'video' && media && <Thumbnails media={media} />}
        <span className="absolute top-1 left-1 flex max-w-[calc(100%-8px)] items-center gap-1 rounded-[6px] bg-surface-1/80 px-1 text-ui-11">
          {kind === 'text' && <Type aria-hidden className="size-3 shrink-0" />}
          <span className="truncate font-medium">{name}</span>
          <span className="shrink-0 text-ink-2 tabular-nums">{length}</span>
        </span>
        {isMissing && (
          <span className="absolute inset-x-1 bottom-1 truncate text-ui-11 text-attention">
            {copy('Media missing')}
          </span>
        )}
      </div>
      {!isLocked && (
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

/** The film's pictures side by side, or its only one again and again. */
function Thumbnails({ media: { metadata, type, url } }: { media: TimelineMedia }) {
  // The list may hold entries that aren't addresses, so the first string is taken.
  const taken = metadata?.keyframes?.find((picture) => typeof picture === 'string')
  // A thumbnail made for the media comes first. Without one, an image stands for itself and
  // anything else uses its keyframe.
  const picture = metadata?.thumbnailUrl ?? (type === 'image' ? url : taken)
  if (!picture) return null
  // JSON.stringify puts the address in quotes and escapes it, since a bracket or quote in it would
  // otherwise end the CSS url() early. The picture is fitted into the block and repeated along its
  // width.
  return (
    <span
      aria-hidden
      className="absolute inset-0 bg-contain bg-repeat-x opacity-85"
      style={{ backgroundImage: `url(${JSON.stringify(normalizeMediaUrl(picture))})` }}
    />
  )
}

/**
 * The waveform has no use for the length the hook offers. One function outside the component stays
 * the same at each drawing.
 */
const ignoreLength = () => {}

function Waveform({ clip, url }: { clip: TimelineClip; url: string }) {
  // Asks only for the part of the sound that the clip uses, so trimming changes the bars. Until
  // there are bars, the block stays without them.
  const bars = useClipWaveform({ audioUrl: url, in: clip.in, duration: clip.duration }, ignoreLength)
  // A height of 0.5 becomes 40% of the block and a full 1 becomes 80%. Silence still gets 6%, so
  // the row of bars has no holes.
  return (
    <span aria-hidden className="absolute inset-x-px inset-y-0 flex items-center gap-px text-(--clip)">
      {bars?.map((height, place) => (
        <span
          // oxlint-disable-next-line react/no-array-index-key -- A bar is its place.
          key={place}
          style={{ height: `${Math.max(6, height * 80)}%` }}
          className="min-w-px flex-1 rounded-full bg-current opacity-70"
        />
      ))}
    </span>
  )
}

interface TrimHandleProps {
  /**
   * A class that holds the handle to one edge, such as left-0.
   */
  side: string
  title: string
  onPointerDown: (event: PointerEvent) => void
}

/**
 * Appears when the pointer is over the clip. Devices without hover show it at all times, as it
 * couldn't be found there otherwise. touch-none keeps the browser from taking the drag for a
 * scroll.
 */
function TrimHandle({ side, title, onPointerDown }: TrimHandleProps) {
  return (
    <span
      title={title}
      onPointerDown={onPointerDown}
      className={cn(
        'absolute inset-y-0 grid w-2.5 cursor-ew-resize touch-none place-items-center opacity-0 transition-opacity group-hover/clip:opacity-100 motion-reduce:transition-none [@media(hover:none)]:opacity-100',
        side,
      )}
    >
      <span className="h-6 w-1 rounded-full bg-ink" />
    </span>
  )
}
