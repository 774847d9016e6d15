/*
 * Lets a person play or step through a video to a moment, and turns that moment into a picture
 * file. The playback state, read from the video element, is the one source for the time shown, for
 * the steps and for the timestamp that is sent. The controls move the element and have the state
 * read again at once; the extraction then uses the time of the latest render. The dialog closes as
 * soon as the picture is handed over, and stays open with the error when something fails.
 */
import { ChevronLeft, ChevronRight, Film, Frame, Pause, Play } from 'lucide-react'
import { type RefObject, useRef } from 'react'
import {
  onPlaybackEvents,
  type Playback,
  seekTo,
  usePlayback,
} from '@/frontend/components/media/players/playback'
import { ActionCluster, ActionClusterButton } from '@/frontend/components/ui/action-cluster'
import { GenerationSlider } from '@/frontend/components/ui/generation-slider'
import { menuZIndex } from '@/frontend/components/ui/layers'
import { StudioModalFooter, StudioModalShell } from '@/frontend/components/ui/modal-shell'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { base64File } from '@/frontend/lib/media/base64-file'
import { useExtractFrame } from '@/frontend/lib/media/media-operations'
import { toProxyMediaUrl } from '@/frontend/lib/media/media-urls'
import { soundTime } from '@/frontend/lib/media/play-time'
import { ExtractionError } from './extraction-error'
import type { VideoChoice } from './select-video-modal'
import { useExtraction } from './use-extraction'

interface ExtractFrameModalProps {
  isOpen: boolean
  onClose: () => void
  /**
   * Its result is not awaited, so the dialog closes without waiting for what the caller does with
   * the picture. An error thrown directly from it is still shown here.
   */
  onExtractFrame: (picture: File) => void
  video: VideoChoice | null
}

/** Finds an exact moment of a video, and makes a picture of it. */
export function ExtractFrameModal({ isOpen, onClose, video, onExtractFrame }: ExtractFrameModalProps) {
  const copy = useStudioCopy()
  // The finder below is mounted only with a video, so its code need not deal with null.
  if (!video) return null
  return (
    <StudioModalShell
      isOpen={isOpen}
      onClose={onClose}
      title={copy('Extract Frame from {0}', video.name || copy('Video'))}
      icon={<Film aria-hidden />}
      panelZClass={menuZIndex.overlay}
      backdropZClass={menuZIndex.overlay}
    >
      <FrameFinder video={video} onExtractFrame={onExtractFrame} onClose={onClose} />
    </StudioModalShell>
  )
}

function FrameFinder({
  video,
  onExtractFrame,
  onClose,
}: Pick<ExtractFrameModalProps, 'onExtractFrame' | 'onClose'> & { video: VideoChoice }) {
  const copy = useStudioCopy()
  const element = useRef<HTMLVideoElement>(null)
  // Calling read with the video element brings the state up to date. It is handed to the playback
  // events, to the end of a seek and to the controls.
  const [playback, read] = usePlayback()
  const { mutateAsync: extractFrame } = useExtractFrame()
  const { button, isRunning, error, dismissError, run } = useExtraction(text('Failed to extract frame'))

  // The time is the one held by the render in which the button was clicked. If the video plays on
  // during the request, the picture is still of that moment.
  const extract = () =>
    run(async () => {
      const { frameData = '', format = 'png' } = await extractFrame({
        videoUrl: video.url,
        timestamp: playback.time,
      })
      // The format serves as both file ending and media type: when the answer names none, the file
      // is frame.png with the type image/png.
      onExtractFrame(base64File(frameData, `frame.${format}`, `image/${format}`))
    }, onClose)
  return (
    <>
      <div className="flex min-h-0 flex-1 flex-col gap-4 p-5">
        <div className="relative min-h-0 flex-1 overflow-hidden rounded-surface bg-black">
          <video
            ref={element}
            src={toProxyMediaUrl(video.url)}
            muted
            playsInline
            {...onPlaybackEvents(read)}
            onSeeked={({ currentTarget }) => read(currentTarget)}
            className="absolute inset-0 size-full object-contain"
          />
        </div>
        <MomentControls element={element} playback={playback} onSeek={read} />
        <ExtractionError error={error} onDismiss={dismissError} />
      </div>
      <StudioModalFooter>
        <StudioButton
          ref={button}
          variant="primary"
          disabled={isRunning}
          onClick={() => void extract()}
          className="min-w-37.5"
        >
          {isRunning ? <Spinner size="sm" /> : <Frame aria-hidden />}
          {copy(isRunning ? 'Extracting...' : 'Extract Frame')}
        </StudioButton>
      </StudioModalFooter>
    </>
  )
}

/**
 * One frame at 30 frames a second, about 0.033 seconds. The rate of the video itself is not looked
 * up.
 */
const FRAME_STEP_SECONDS = 1 / 30

/**
 * The labels are shown untranslated and also serve as React keys, so no two may be the same.
 */
const steps: [label: string, seconds: number][] = [
  ['-0.1s', -0.1],
  ['+0.1s', 0.1],
  ['-1f', -FRAME_STEP_SECONDS],
  ['+1f', FRAME_STEP_SECONDS],
]

function MomentControls({
  element,
  playback: { isPlaying, time, duration },
  onSeek,
}: {
  element: RefObject<HTMLVideoElement | null>
  playback: Playback
  onSeek: (video: HTMLVideoElement) => void
}) {
  const copy = useStudioCopy()
  // With a duration of 0 there is no stretch to move in, so the buttons and the slider stay off
  // until a length has been read.
  const disabled = duration === 0
  // Shared by the arrows, the slider and the step buttons. It takes a moment counted from the
  // start, not a distance, so callers add their step to the current time: +0.1s at 2.5 asks for
  // 2.6. The moment is not limited here before it goes to seekTo.
  const seek = (moment: number) => {
    if (!element.current) return
    seekTo(element.current, moment)
    // Read straight away, so that the next step counts from the new moment and the slider follows
    // without waiting for the seeked event.
    onSeek(element.current)
  }
  // The icon changes with the playback state, not with the click. A play that the browser refuses
  // or breaks off rejects its promise; that is ignored, and the button goes on showing what the
  // state says.
  const togglePlay = () => {
    if (isPlaying) element.current?.pause()
    else void element.current?.play().catch(() => undefined)
  }
  return (
    <div className="flex flex-col gap-2">
      <div className="flex items-center justify-between">
        <ActionCluster>
          <ActionClusterButton
            title={copy('Previous frame')}
            disabled={disabled}
            onClick={() => seek(time - FRAME_STEP_SECONDS)}
          >
            <ChevronLeft aria-hidden />
          </ActionClusterButton>
          <ActionClusterButton
            title={copy(isPlaying ? 'Pause' : 'Play')}
            disabled={disabled}
            onClick={togglePlay}
          >
            {isPlaying ? <Pause aria-hidden /> : <Play aria-hidden />}
          </ActionClusterButton>
          <ActionClusterButton
            title={copy('Next frame')}
            disabled={disabled}
            onClick={() => seek(time + FRAME_STEP_SECONDS)}
          >
            <ChevronRight aria-hidden />
          </ActionClusterButton>
        </ActionCluster>
        <p className="text-ui-12 text-ink-2 tabular-nums">
          {soundTime(time)} / {soundTime(duration)}
        </p>
      </div>
      <GenerationSlider
        hideValueInput
        aria-label={copy('Frame timeline')}
        max={duration}
        step={0.01}
        disabled={disabled}
        value={time}
        onChange={seek}
      />
      <div className="flex justify-between text-ui-11 text-ink-2 tabular-nums">
        {[0, 0.25, 0.5, 0.75, 1].map((share) => (
          <span key={share}>{soundTime(duration * share)}</span>
        ))}
      </div>
      <div className="flex justify-end gap-1.5">
        {steps.map(([label, seconds]) => (
          <StudioButton key={label} size="sm" disabled={disabled} onClick={() => seek(time + seconds)}>
            {label}
          </StudioButton>
        ))}
      </div>
    </div>
  )
}
