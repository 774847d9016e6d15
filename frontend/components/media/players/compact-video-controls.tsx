/*
 * Covers a video tile with one big play or pause button and puts a small fullscreen button in the
 * lower right corner. It keeps no state: the player passes in how the video stands and the actions
 * to call. Clicks stop at the outer box, so the player's own `onVideoClick` hears none of them. In
 * fullscreen the player swaps this for the full bar, which is why the corner button can hold
 * `isFullscreen` at false.
 */
import { Pause, Play } from 'lucide-react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { FullscreenButton, onVideoClass } from './video-buttons'
import type { VideoActions } from './video-controls'

/** For tiles: the whole picture is the play button. */
export function CompactVideoControls({
  isPlaying,
  areShown,
  actions,
}: {
  isPlaying: boolean
  /**
   * False only makes the buttons transparent: they still take clicks, and keyboard focus brings
   * them back into view.
   */
  areShown: boolean
  actions: VideoActions
}) {
  const copy = useStudioCopy()
  return (
    <div
      role="presentation"
      onClick={(event) => event.stopPropagation()}
      className={cn(
        'absolute inset-0 transition-opacity duration-300 has-focus-visible:opacity-100 motion-reduce:transition-none',
        !areShown && 'opacity-0',
        onVideoClass,
      )}
    >
      <button
        type="button"
        aria-label={copy(isPlaying ? 'Pause' : 'Play')}
        onClick={actions.togglePlay}
        className="group/play absolute inset-0 grid place-items-center rounded-[inherit] focus-visible:-outline-offset-4"
      >
        <span className="grid size-11 place-items-center rounded-full bg-glass backdrop-blur-md transition-colors group-hover/play:bg-black/70 motion-reduce:transition-none [&_svg]:size-4.5">
          {isPlaying ? <Pause fill="currentColor" /> : <Play fill="currentColor" className="ml-0.5" />}
        </span>
      </button>
      <FullscreenButton
        isFullscreen={false}
        onClick={actions.toggleFullscreen}
        className="absolute right-1.5 bottom-1.5 size-8 bg-glass hover:bg-black/70"
      />
    </div>
  )
}
