/*
 * Puts a video element, its notices and one of two sets of controls into a box and connects them
 * to the hooks. `useVideo` reads the element through the events spread on it and gives the
 * actions; controls, keys and the caller's `ref` all share these. Fullscreen is asked for the box
 * and not the video, so the controls stay over the picture there. A file that failed to load gets
 * a notice and no controls.
 */
import { type MouseEvent, type ReactNode, type Ref, useImperativeHandle, useRef } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { CompactVideoControls } from './compact-video-controls'
import { useControlsVisibility } from './use-controls-visibility'
import { useFullscreen } from './use-fullscreen'
import { useVideo, type VideoOptions } from './use-video'
import { useVideoShortcuts } from './use-video-shortcuts'
import { VideoControls } from './video-controls'

export interface VideoPlayerHandle {
  togglePlay: () => void
  play: () => void
  pause: () => void
  toggleFullscreen: () => void
}

export interface CustomVideoPlayerProps extends VideoOptions {
  poster?: string
  /** What is seen, for who can't see it. */
  label?: string
  className?: string
  /** Starts without sound. A later change mutes or unmutes. */
  muted?: boolean
  loop?: boolean
  /** A click that no control took. */
  onVideoClick?: (event: MouseEvent) => void
  /** For tiles: one button over the whole picture. */
  compact?: boolean
  /** For callers whose own left and right arrows lead to other videos. */
  disableArrowSeek?: boolean
  ref?: Ref<VideoPlayerHandle>
  /** For a browser that plays no video. */
  children?: ReactNode
}

/** The Studio's video player. */
export function CustomVideoPlayer({
  poster,
  label,
  className,
  muted,
  loop,
  onVideoClick,
  compact = false,
  disableArrowSeek = false,
  ref,
  children,
  ...options
}: CustomVideoPlayerProps) {
  const copy = useStudioCopy()
  const box = useRef<HTMLDivElement>(null)
  const { element, playback, isSilent, lacksPicture, actions: videoActions, events } = useVideo(options)
  const { isPlaying, hasFailed } = playback
  // The remaining handlers go on the box, so moving over the controls counts as moving over the
  // video.
  const { areShown, show, ...pointerEvents } = useControlsVisibility(isPlaying)
  const { isFullscreen, toggleFullscreen } = useFullscreen(box)
  // A tile in fullscreen gets the full bar, and its single button again afterwards.
  const isTile = compact && !isFullscreen
  const actions = { ...videoActions, toggleFullscreen }
  const { togglePlay, play, pause } = actions
  // With no dependency list the handle is renewed after each render. Kept from an earlier one,
  // `togglePlay` would go by an old `isPlaying`.
  useImperativeHandle(ref, () => ({ togglePlay, play, pause, toggleFullscreen }))
  useVideoShortcuts(box, {
    Space: togglePlay,
    KeyM: actions.toggleMute,
    KeyF: toggleFullscreen,
    ArrowUp: actions.louder,
    ArrowDown: actions.quieter,
    ...(!disableArrowSeek && {
      // Seconds. From 4 s this asks for -6, which `seekTo` turns into 0. Without these two entries
      // the arrows are not taken at all and stay free for the caller.
      ArrowLeft: () => actions.skip(-10),
      ArrowRight: () => actions.skip(10),
    }),
  })

  return (
    <div
      ref={box}
      role="presentation"
      onClick={onVideoClick}
      {...pointerEvents}
      className={cn('relative overflow-hidden bg-black', !areShown && 'cursor-none', className)}
    >
      <video
        ref={element}
        src={options.src || undefined}
        poster={poster || undefined}
        aria-label={label || undefined}
        // Only a change of it reaches the element: between them the person decides.
        muted={muted}
        loop={loop}
        playsInline
        preload={options.autoPlay ? 'auto' : 'metadata'}
        {...events}
        onPlay={(event) => {
          // This handler replaces the one spread above, so that one must be called here or the
          // state would miss the start.
          events.onPlay(event)
          // Controls that hid during an earlier play would otherwise vanish again as soon as play
          // resumes.
          show()
        }}
        onClick={(event) => {
          // The click already plays or pauses; going on to the box it would count as
          // `onVideoClick` too.
          event.stopPropagation()
          togglePlay()
        }}
        className="size-full object-contain"
      >
        {children}
      </video>
      {hasFailed && !lacksPicture && (
        <p className="absolute inset-0 grid place-items-center bg-black p-3 text-center text-ui-12 text-white/75">
          {copy('Preview unavailable')}
        </p>
      )}
      {lacksPicture && (
        <p
          className={cn(
            'pointer-events-none absolute inset-0 grid place-items-center bg-black/60 p-3 text-center text-ui-13 text-white',
            isTile && 'items-start text-ui-12',
          )}
        >
          {copy('No picture can be shown here. Save this video as MP4 (H.264) to see it everywhere.')}
        </p>
      )}
      {!hasFailed && isTile && <CompactVideoControls {...{ isPlaying, areShown, actions }} />}
      {!hasFailed && !isTile && (
        <VideoControls {...{ playback, actions, areShown, isFullscreen }} hasSound={!isSilent} />
      )}
    </div>
  )
}
