/*
 * Draws the bar with play, seek track, times, volume and fullscreen. What it shows comes from
 * `playback`, and what the person does goes back through `actions`; its one piece of state is
 * whether it is narrow. A drag on the track first calls `holdPosition`, then `seek` for the press
 * and each move, and lets go at the end. The shaded area lets clicks through to the video, while
 * the row of controls takes them and keeps them from the box around.
 */
import { Pause, Play } from 'lucide-react'
import { type MouseEvent, useLayoutEffect, useRef, useState } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { videoTime } from '@/frontend/lib/media/play-time'
import { cn } from '@/frontend/lib/styling/cn'
import type { Playback } from './playback'
import { TrackSlider } from './track-slider'
import { FullscreenButton, onVideoClass, VideoButton } from './video-buttons'
import { VideoVolume } from './video-volume'

export interface VideoActions {
  togglePlay: () => void
  toggleMute: () => void
  toggleFullscreen: () => void
  /**
   * In seconds. A time beyond either end leads to that end, and nothing moves while the length is
   * unknown.
   */
  seek: (time: number) => void
  /**
   * From 0 to 1. What rounds to 0.00 also mutes, and anything else unmutes.
   */
  setVolume: (volume: number) => void
  /** While the position is dragged, the picture follows the hand alone. */
  holdPosition: (isHeld: boolean) => void
}

interface VideoControlsProps {
  playback: Playback
  actions: VideoActions
  /**
   * False leaves the bar in place but transparent, and keyboard focus inside makes it visible
   * again.
   */
  areShown: boolean
  /**
   * True until the video has played for more than half a second without any sound being found.
   */
  hasSound: boolean
  isFullscreen: boolean
}

/** The bar over the lower edge of a video. */
export function VideoControls({ playback, actions, areShown, hasSound, isFullscreen }: VideoControlsProps) {
  const copy = useStudioCopy()
  const bar = useRef<HTMLDivElement>(null)
  const isNarrow = useIsNarrow(bar)
  const { isPlaying, time, duration } = playback
  const [position, length] = [videoTime(time), videoTime(duration)]
  return (
    <div
      ref={bar}
      className={cn(
        'pointer-events-none absolute inset-x-0 bottom-0 bg-linear-to-t from-black/75 to-transparent pt-12',
        'transition-opacity duration-300 has-focus-visible:opacity-100 motion-reduce:transition-none',
        !areShown && 'opacity-0',
        onVideoClass,
      )}
    >
      <div
        role="presentation"
        onClick={(event) => event.stopPropagation()}
        onMouseDown={leaveFocus}
        className="pointer-events-auto flex flex-wrap items-center gap-x-1 px-3 pb-2 sm:flex-nowrap sm:gap-x-2"
      >
        <VideoButton label={copy(isPlaying ? 'Pause' : 'Play')} onClick={actions.togglePlay}>
          {isPlaying ? <Pause fill="currentColor" /> : <Play fill="currentColor" />}
        </VideoButton>
        <TrackSlider
          label={copy('Seek')}
          value={time}
          max={duration}
          step={5}
          valueText={copy('{0} of {1}', position, length)}
          onChange={actions.seek}
          onDrag={actions.holdPosition}
          className="group/seek relative order-first basis-full rounded-full py-4 sm:order-none sm:-my-4 sm:basis-0 sm:grow"
        >
          <span className="block h-2 overflow-hidden rounded-full bg-white/30">
            <span className="block h-full bg-white" style={{ width: `${share(time, duration)}%` }} />
          </span>
          <span
            className="absolute top-1/2 size-4 -translate-1/2 rounded-full bg-white opacity-0 shadow-raised transition-opacity group-hover/seek:opacity-100 group-focus-visible/seek:opacity-100 motion-reduce:transition-none"
            style={{ left: `${share(time, duration)}%` }}
          />
        </TrackSlider>
        <span className="mr-auto px-1 text-ui-12 whitespace-nowrap tabular-nums sm:mr-0">
          {position} / {length}
        </span>
        {hasSound && (
          <VideoVolume
            volume={playback.isMuted ? 0 : playback.volume}
            isNarrow={isNarrow}
            areControlsShown={areShown}
            onChange={actions.setVolume}
            onToggleMute={actions.toggleMute}
          />
        )}
        <FullscreenButton isFullscreen={isFullscreen} onClick={actions.toggleFullscreen} />
      </div>
    </div>
  )
}

/** A control that was clicked doesn't take the focus, or the next Space would press it instead of the video. */
function leaveFocus(event: MouseEvent) {
  // Keeps the browser from focusing what was pressed; the click itself still comes.
  event.preventDefault()
  // The focus now stays where it was, so a control reached earlier by keyboard has to be left by
  // hand.
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur()
}

/**
 * A percentage for the styles: 30 of 120 gives 25. An unknown length is 0 and gives 0, and a time
 * past the end stops at 100.
 */
const share = (part: number, whole: number) => (whole > 0 ? Math.min(100, (part / whole) * 100) : 0)

/** Without room for a level slider beside the other controls. */
function useIsNarrow(bar: { current: HTMLElement | null }) {
  const [isNarrow, setNarrow] = useState(false)
  useLayoutEffect(() => {
    const element = bar.current
    if (!element) return undefined
    // 419 pixels are narrow, 420 are not. The observer also reports once when it starts, so the
    // first width needs no reading of its own.
    const observer = new ResizeObserver(() => setNarrow(element.clientWidth < 420))
    observer.observe(element)
    return () => observer.disconnect()
  }, [bar])
  return isNarrow
}
