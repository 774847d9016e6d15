/*
 * Plays one clip on the stage and translates the player's events for two listeners. Whether it is
 * playing, its duration and its size are noted for any clip, while progress, end and interruption
 * are passed on only when the whole sequence plays. If the clip can't be loaded, a message with a
 * retry replaces the player.
 */
import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react'
import {
  CustomVideoPlayer,
  type VideoPlayerHandle,
} from '@/frontend/components/media/players/custom-video-player'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { StageMessage, StageSurface } from './stage-surface'

/** How the stage takes part when the whole sequence plays. */
export interface StagePlayback {
  /**
   * True while the whole sequence plays, not merely while this clip runs; the latter is told
   * through onPlayingChange.
   */
  isPlaying: boolean
  /** Another one for each Shot that begins to play. */
  playbackStep: number
  onClipEnded: () => void
  /** 0 to 1. */
  onPlaybackProgress: (fraction: number) => void
  /** Somebody stopped the clip, or it can’t play. */
  onPlaybackInterrupted: () => void
}

interface StageVideoProps extends StagePlayback {
  src: string
  poster?: string
  onPlayingChange: (isPlaying: boolean) => void
  /** In seconds. */
  onDuration: (seconds: number) => void
  /** Lies over the clip. */
  children: ReactNode
}

const stageRatio = 16 / 9
/** How near its end a clip may stop by itself, in seconds. */
const endTolerance = 0.05

export function StageVideo({
  src,
  poster,
  isPlaying,
  onClipEnded,
  onPlaybackProgress,
  onPlaybackInterrupted,
  onPlayingChange,
  onDuration,
  children,
}: StageVideoProps) {
  const copy = useStudioCopy()
  const player = useRef<VideoPlayerHandle>(null)
  // Stays at 0 × 0 until the metadata arrives. Until then the clip is laid out as 16:9 and the
  // caption is left out.
  const [size, setSize] = useState({ width: 0, height: 0 })
  const [hasFailed, setHasFailed] = useState(false)
  // Keeps a clip that somebody plays alone from moving the sequence on or stopping it.
  const whilePlaying = (tell: () => void) => isPlaying && tell()

  // Stops the clip together with the sequence. The pause event that follows isn't taken for an
  // interruption, because isPlaying is already false by then. Starting is left to autoPlay.
  useEffect(() => {
    if (!isPlaying) player.current?.pause()
  }, [isPlaying])
  const tellStopped = useEffectEvent(() => onPlayingChange(false))
  // Runs when the stage drops the clip, since a player that is gone may not report its pause. The
  // effect event calls the latest onPlayingChange although the effect itself is set up once.
  useEffect(() => () => tellStopped(), [])

  if (hasFailed) {
    return (
      <StageSurface role="alert">
        <StageMessage title={copy('This Clip could not be loaded')}>
          <StudioButton onClick={() => setHasFailed(false)}>{copy('Try again')}</StudioButton>
        </StageMessage>
      </StageSurface>
    )
  }
  const { width, height } = size
  // Fits the clip into the 16:9 stage. A 1440 × 1080 clip has ratio 1.33, below 1.78, so its box
  // gets 75% of the width; one of 2560 × 1080 has ratio 2.37 and gets 75% of the height.
  const ratio = width > 0 && height > 0 ? width / height : stageRatio
  return (
    <figure>
      <div className="group/stage relative grid aspect-video place-items-center overflow-hidden rounded-surface bg-black">
        <div
          className="size-full"
          style={
            ratio >= stageRatio
              ? { height: `${(stageRatio / ratio) * 100}%` }
              : { width: `${(ratio / stageRatio) * 100}%` }
          }
        >
          <CustomVideoPlayer
            ref={player}
            src={src}
            poster={poster}
            autoPlay={isPlaying}
            // The arrows lead to the other Takes.
            disableArrowSeek
            className="size-full"
            onPlaybackChange={onPlayingChange}
            onLoadedMetadata={({ duration, videoWidth, videoHeight }) => {
              onDuration(duration)
              setSize({ width: videoWidth, height: videoHeight })
            }}
            onTimeUpdate={({ currentTime, duration }) =>
              whilePlaying(() => {
                // The duration is NaN before the metadata is known and infinite for a stream, and
                // neither gives a usable fraction.
                if (duration > 0 && Number.isFinite(duration)) {
                  onPlaybackProgress(Math.min(1, Math.max(0, currentTime / duration)))
                }
              })
            }
            onPause={({ ended, currentTime, duration }) =>
              whilePlaying(() => {
                // Browsers also send a pause when a clip reaches its end. In a clip of 5 seconds,
                // a stop at 4.96 is within the tolerance and ignored, while one at 4.5 interrupts
                // the sequence. The negated comparison makes an unknown duration count as an
                // interruption too, since comparing with NaN is false.
                if (!ended && !(duration - currentTime <= endTolerance)) onPlaybackInterrupted()
              })
            }
            onEnded={() => whilePlaying(onClipEnded)}
            onPlayError={() => whilePlaying(onPlaybackInterrupted)}
            onError={() => {
              // Removes the player from the page. Try again resets the flag, which mounts a new
              // player that loads the same source afresh.
              setHasFailed(true)
              whilePlaying(onPlaybackInterrupted)
            }}
          />
        </div>
        {children}
      </div>
      {width > 0 && (
        <figcaption className="mt-1 text-ui-11 text-ink-2 tabular-nums">
          {copy('Source')} · {width} × {height}
          {Math.min(width, height) < 1080 && ` · ${copy('Below 1080p')}`}
        </figcaption>
      )}
    </figure>
  )
}
