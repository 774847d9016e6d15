/*
 * Holds the buttons for playing, stepping, detecting faces and zooming, next to the current time.
 * Buttons act directly on the shared LipSyncPlayback, and what is shown comes back from it through
 * useLipSyncPlayback. Zoom and detection belong to the parent and are only reported. IconButton is
 * the common small button here and is also used by the audio browser.
 */
import { Pause, Play, ScanFace, SkipBack, StepBack, StepForward, ZoomIn, ZoomOut } from 'lucide-react'
import type { ReactNode } from 'react'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { formatTimelineTime } from '@/frontend/lib/values/timeline-ruler'
import type { LipSyncPlayback } from './playback'
import { useLipSyncPlayback } from './use-lip-sync-playback'

export function LipSyncTransportBar({
  playback,
  zoom,
  onZoom,
  isDetecting,
  onDetectFaces,
  children,
}: {
  playback: LipSyncPlayback
  /** Pixels a second. */
  zoom: number
  /**
   * Takes a factor and not a new zoom. The buttons send 1.2 and 1 / 1.2, which undo each other:
   * 100 goes to 120 and back to 100.
   */
  onZoom: (factor: number) => void
  isDetecting: boolean
  onDetectFaces: () => void
  /** What else stands beside the zoom. */
  children?: ReactNode
}) {
  const copy = useStudioCopy()
  // The bar subscribes to this one value. The time, which changes constantly during playback, is
  // read in TimeReadout, so that the buttons needn't be drawn along with it.
  const isPlaying = useLipSyncPlayback(playback, 'isPlaying')
  // Reads the time at the click, not at the last drawing, so quick clicks add up. The sum is
  // passed on unchecked: at 0.4 seconds, one second back asks for -0.6, and the limits are up to
  // seek.
  const seekBy = (seconds: number) => playback.seek(playback.state().time + seconds)
  // playback.toggle is handed over as a bare function, so it has to work without being called on
  // playback. The detect button is disabled while a search runs, so a second one can't be started
  // from here.
  return (
    <div className="flex shrink-0 flex-wrap items-center gap-x-1 gap-y-1 border-b border-hairline px-3 py-1.5">
      <IconButton label={copy('Go to beginning')} onClick={() => playback.seek(0)}>
        <SkipBack aria-hidden />
      </IconButton>
      <IconButton label={copy('Previous second')} onClick={() => seekBy(-1)}>
        <StepBack aria-hidden />
      </IconButton>
      <Tooltip label={copy(isPlaying ? 'Pause' : 'Play')}>
        <StudioButton
          variant="primary"
          iconOnly
          aria-label={copy(isPlaying ? 'Pause' : 'Play')}
          onClick={playback.toggle}
        >
          {isPlaying ? <Pause aria-hidden fill="currentColor" /> : <Play aria-hidden fill="currentColor" />}
        </StudioButton>
      </Tooltip>
      <IconButton label={copy('Next second')} onClick={() => seekBy(1)}>
        <StepForward aria-hidden />
      </IconButton>
      <TimeReadout playback={playback} />

      <div className="ml-auto flex items-center gap-1">
        <Tooltip label={copy(isDetecting ? 'Detecting faces' : 'Detect faces')}>
          <StudioButton
            variant="ghost"
            size="sm"
            aria-label={copy(isDetecting ? 'Detecting faces' : 'Detect faces')}
            disabled={isDetecting}
            onClick={onDetectFaces}
          >
            {isDetecting ? <Spinner size="sm" /> : <ScanFace aria-hidden />}
            <span className="max-lg:hidden">{copy('Detect faces')}</span>
          </StudioButton>
        </Tooltip>
        {children}
        <span className="mx-1 h-5 w-px bg-hairline" />
        <IconButton label={copy('Zoom out')} onClick={() => onZoom(1 / 1.2)}>
          <ZoomOut aria-hidden />
        </IconButton>
        <span className="min-w-14 text-center text-ui-12 text-ink-2 tabular-nums">
          {Math.round(zoom)} px/s
        </span>
        <IconButton label={copy('Zoom in')} onClick={() => onZoom(1.2)}>
          <ZoomIn aria-hidden />
        </IconButton>
      </div>
    </div>
  )
}

/**
 * A small button with nothing but an icon. Since the icons passed in are aria-hidden, the label
 * has to be given: it is both the tooltip and the accessible name.
 */
export function IconButton({
  label,
  onClick,
  children,
}: {
  label: string
  onClick: () => void
  children: ReactNode
}) {
  return (
    <Tooltip label={label}>
      <StudioButton variant="ghost" size="sm" iconOnly aria-label={label} onClick={onClick}>
        {children}
      </StudioButton>
    </Tooltip>
  )
}

/**
 * A component of its own, so that a change of time draws just this text again.
 */
function TimeReadout({ playback }: { playback: LipSyncPlayback }) {
  const copy = useStudioCopy()
  const time = useLipSyncPlayback(playback, 'time')
  const duration = useLipSyncPlayback(playback, 'duration')
  // The accessible label spells out both times in seconds with three decimals, such as "3.270",
  // while the visible text uses the shorter form from formatTimelineTime.
  return (
    <span
      role="timer"
      aria-label={copy('{0} seconds of {1} seconds', time.toFixed(3), duration.toFixed(3))}
      className="ml-2 text-ui-12 whitespace-nowrap text-ink-2 tabular-nums"
    >
      <span className="text-ink">{formatTimelineTime(time)}</span> / {formatTimelineTime(duration)}
    </span>
  )
}
