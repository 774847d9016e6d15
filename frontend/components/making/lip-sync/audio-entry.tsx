/*
 * Draws one sound of a list, with a play button over its waveform, a drag handle in the whole row
 * and a menu that gives it to a face. The row plays and places nothing itself but reports to its
 * parent through callbacks. A hook supplies the duration and the bars of the waveform, and the
 * duration is merged into the sound, so that drag and menu offer the same object. The bars steer
 * the drawing: undefined while they are awaited, null when there are none, otherwise a list of
 * heights.
 */
import { Ellipsis, Music, Pause, Play } from 'lucide-react'
import { type DragEvent, useRef } from 'react'
import { DropdownMenuItem } from '@/frontend/components/ui/dropdown-menu'
import { MenuOnDemand } from '@/frontend/components/ui/menu-on-demand'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import type { UniverseAudio } from '@/frontend/lib/worlds/universes/universe-audios'
import type { OfferedSound } from './use-lip-sync-clip-actions'
import { useSoundThumbnail } from './use-sound-thumbnail'

export interface AudioEntryActions {
  /** The faces that the sound can be given to. */
  faceIds: readonly number[]
  onAdd: (faceId: number, sound: OfferedSound) => void
  /**
   * Called with the sound when a drag begins and with undefined when it ends, whether or not it
   * was dropped.
   */
  onDrag: (sound: OfferedSound | undefined) => void
}

/** A sound that can be heard, dragged onto a track, or given to a face from its menu. */
export function AudioEntry({
  audio,
  isPlaying,
  onTogglePlay,
  faceIds,
  onAdd,
  onDrag,
}: AudioEntryActions & { audio: UniverseAudio; isPlaying: boolean; onTogglePlay: () => void }) {
  const copy = useStudioCopy()
  const entry = useRef<HTMLDivElement>(null)
  const { thumbnail, drawAnyway } = useSoundThumbnail(audio.url)
  // Until the thumbnail arrives, the duration is 0 and the bars are undefined.
  const { duration = 0, bars } = thumbnail ?? {}
  const sound = { ...audio, duration }
  const title = audio.name || copy('Untitled')
  // No thumbnail yet means no text at all. After that, 12.6 seconds read as 13s, and a duration of
  // 0 as unknown.
  const length = thumbnail && (duration > 0 ? `${Math.round(duration)}s` : copy('Duration unknown'))

  // The sound leaves by two ways: as JSON in the data of the drag, and through onDrag. Browsers
  // let a target read the data only on the drop, so whatever must react while the sound is still
  // moving depends on the callback.
  const startDrag = (event: DragEvent) => {
    const { offsetWidth = 0, offsetHeight = 0 } = entry.current ?? {}
    event.dataTransfer.setData('application/json', JSON.stringify(sound))
    // A target that asks for another effect, such as a move, does not get the drop.
    event.dataTransfer.effectAllowed = 'copy'
    // Centres the picture of the row under the pointer: a row of 300 by 60 pixels is held at 150,
    // 30.
    if (entry.current) event.dataTransfer.setDragImage(entry.current, offsetWidth / 2, offsetHeight / 2)
    onDrag(sound)
  }
  const PlayIcon = isPlaying ? Pause : Play
  // Once a waveform is drawn and the sound is silent, the play sign hides until the row is hovered
  // or holds the focus. This applies only on devices that can hover; elsewhere the sign stays
  // visible.
  return (
    <div
      ref={entry}
      draggable
      onDragStart={startDrag}
      onDragEnd={() => onDrag(undefined)}
      className="group flex h-15 cursor-grab items-center gap-2.5 rounded-control px-2 hover:bg-ink/5"
    >
      <button
        type="button"
        aria-label={`${copy(isPlaying ? 'Pause' : 'Play')} ${title}`}
        onClick={onTogglePlay}
        className="relative flex h-10 w-18 shrink-0 items-center justify-center overflow-hidden rounded-[8px] bg-ink/6 text-channel-audio"
      >
        {thumbnail && <Thumbnail bars={bars} />}
        <span
          className={cn(
            'absolute grid size-6 place-items-center rounded-full bg-surface-1/90 text-ink shadow-raised',
            !isPlaying && bars && '[@media(hover:hover)]:not-group-hover:not-group-focus-within:hidden',
          )}
        >
          <PlayIcon aria-hidden fill="currentColor" className="size-3" />
        </span>
      </button>
      <div className="min-w-0 flex-1">
        <p className="line-clamp-2 text-ui-13/4 font-medium wrap-anywhere">{title}</p>
        <p className="truncate text-ui-11 text-ink-2 tabular-nums">
          {length}
          {/* In a narrow window the list covers the tracks. */}
          <span className="max-md:hidden">
            {length && ' · '}
            {copy('Drag to track')}
          </span>
        </p>
      </div>
      {bars === null && (
        <StudioButton size="sm" className="px-2 text-ui-11" onClick={() => void drawAnyway()}>
          {copy('Waveform')}
        </StudioButton>
      )}
      <MenuOnDemand
        button={
          <StudioButton variant="ghost" size="sm" iconOnly aria-label={copy('Place {0}', title)}>
            <Ellipsis aria-hidden />
          </StudioButton>
        }
      >
        {() =>
          faceIds.length > 0 ? (
            faceIds.map((faceId) => (
              <DropdownMenuItem key={faceId} onClick={() => onAdd(faceId, sound)}>
                {copy('Add to Face {0}', faceId)}
              </DropdownMenuItem>
            ))
          ) : (
            <DropdownMenuItem disabled>{copy('No faces detected')}</DropdownMenuItem>
          )
        }
      </MenuOnDemand>
    </div>
  )
}

function Thumbnail({ bars }: { bars: readonly number[] | undefined | null }) {
  // This check must come before the next one, which would take undefined for null and show the
  // note instead of the spinner.
  if (bars === undefined) return <Spinner size="sm" variant="gray" className="opacity-40" />
  if (!bars) return <Music aria-hidden className="size-4" />
  // A height of 0.5 becomes 12 pixels. Very low bars are raised to 3 pixels so that they stay
  // visible: 0.05 would give only 1.2.
  return (
    <span className="flex h-full items-center">
      {bars.map((height, place) => (
        // oxlint-disable-next-line react/no-array-index-key -- A bar is its place.
        <span key={place} style={{ height: Math.max(3, height * 24) }} className="w-px bg-current" />
      ))}
    </span>
  )
}
