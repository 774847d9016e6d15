/*
 * Shows a video, has its sound extracted and hands the address of the result to the caller. The
 * outer component owns the title and the timer that closes the dialog; the inner one owns playback
 * and the extraction. The shared extraction hook runs the request and then the caller's handler,
 * and starts the timer only if both succeed and its button is still on the page. A failure of
 * either is shown in the dialog, which then stays open.
 */
import { AudioLines, Check, Pause, Play } from 'lucide-react'
import { useEffect, useRef, useState } from 'react'
import { onPlaybackEvents, usePlayback } from '@/frontend/components/media/players/playback'
import { useQuietPage } from '@/frontend/components/media/tiles/use-quiet-page'
import { menuZIndex } from '@/frontend/components/ui/layers'
import { StudioModalFooter, StudioModalShell } from '@/frontend/components/ui/modal-shell'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { useExtractAudio } from '@/frontend/lib/media/media-operations'
import { toProxyMediaUrl } from '@/frontend/lib/media/media-urls'
import { soundTime } from '@/frontend/lib/media/play-time'
import { ExtractionError } from './extraction-error'
import type { VideoChoice } from './select-video-modal'
import { useExtraction } from './use-extraction'

interface ExtractAudioModalProps {
  isOpen: boolean
  onClose: () => void
  /** Receives the address of the sound, and keeps it. The dialog stays open when that fails. */
  onExtractAudio: (url: string) => Promise<void>
  /**
   * Without a video the dialog draws nothing, even when it is open.
   */
  video: VideoChoice | null
  universeId?: string
  projectId?: string
  entityId?: string
  entityType?: string
}

/** How long the good news can be read before the dialog closes by itself, in milliseconds. */
const readingTime = 1500

/** Takes the sound out of a video. */
export function ExtractAudioModal({ isOpen, onClose, video, ...extraction }: ExtractAudioModalProps) {
  const copy = useStudioCopy()
  // Closed by hand meanwhile, it must not close the next one.
  const closing = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(closing.current), [])
  // Every way of closing goes through here, so a timer that still waits is dropped before the
  // parent is told and cannot call onClose a second time.
  const close = () => {
    clearTimeout(closing.current)
    onClose()
  }
  // The timer belongs to the outer component, which may stay mounted while the dialog is shut.
  // That is why both closing and unmounting have to clear it.
  const closeSoon = () => {
    closing.current = setTimeout(close, readingTime)
  }
  // The hooks stand above this return, since React needs them to run in the same order whether or
  // not there is a video.
  if (!video) return null
  return (
    <StudioModalShell
      isOpen={isOpen}
      onClose={close}
      layout="dialog"
      fillDialogBody
      title={copy('Extract Audio from {0}', video.name || copy('Video'))}
      icon={<AudioLines aria-hidden />}
      panelZClass={menuZIndex.overlay}
      backdropZClass={menuZIndex.overlay}
    >
      <SoundExtractor {...extraction} video={video} onDone={closeSoon} />
    </StudioModalShell>
  )
}

/**
 * Kept apart from the shell so that its playback and extraction state starts only when there is a
 * video to show.
 */
function SoundExtractor({
  video,
  onDone,
  onExtractAudio,
  universeId,
  projectId,
  entityId,
  entityType,
}: Omit<ExtractAudioModalProps, 'isOpen' | 'video' | 'onClose'> & {
  video: VideoChoice
  onDone: () => void
}) {
  const copy = useStudioCopy()
  const element = useRef<HTMLVideoElement>(null)
  const [{ isPlaying, time, duration }, read] = usePlayback()
  useQuietPage()
  const [isExtracted, setExtracted] = useState(false)
  const { mutateAsync: extractAudio } = useExtractAudio()
  const { button, isRunning, error, dismissError, run } = useExtraction(text('Failed to extract audio'))

  // The hook's run function catches whatever is thrown in here and shows it, so these steps throw
  // instead of setting an error themselves. onDone is reached only when nothing was thrown.
  const extract = () =>
    run(async () => {
      const { success, audioUrl, message } = await extractAudio({
        videoUrl: video.url,
        universeId,
        projectId,
        entityId,
        entityType,
      })
      // An answer that claims success but carries no address counts as a failure too, because
      // there would be nothing to hand on.
      if (!success || !audioUrl) throw new Error(message || text('Audio extraction failed'))
      // Set before the sound is handed on, so that the message about adding it to the gallery
      // shows during that wait. The button still says "Extracting..." then, as isRunning comes
      // first in its label, and turns to "Extracted!" afterwards.
      setExtracted(true)
      try {
        await onExtractAudio(audioUrl)
      } catch (failure) {
        // Takes back the success message and frees the button for another try, which extracts the
        // sound anew. Throwing again matters: if the failure were swallowed, the dialog would
        // close as though the sound had been kept.
        setExtracted(false)
        throw failure
      }
    }, onDone)
  const PlayIcon = isPlaying ? Pause : Play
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
            className="size-full object-contain"
          />
          <button
            type="button"
            aria-label={copy(isPlaying ? 'Pause' : 'Play')}
            onClick={() =>
              isPlaying ? element.current?.pause() : void element.current?.play().catch(() => undefined)
            }
            className="absolute top-1/2 left-1/2 grid size-14 -translate-1/2 place-items-center rounded-full bg-glass text-white backdrop-blur-md transition-colors hover:bg-black/65 motion-reduce:transition-none"
          >
            <PlayIcon aria-hidden className="size-6 fill-current" />
          </button>
        </div>
        <dl className="grid grid-cols-[1fr_auto] gap-y-1.5 text-ui-13 tabular-nums">
          <dt className="text-ink-2">{copy('Duration')}</dt>
          <dd>{soundTime(duration)}</dd>
          <dt className="text-ink-2">{copy('Current Time')}</dt>
          <dd>{soundTime(time)}</dd>
        </dl>
        {isExtracted && (
          <p
            role="status"
            className="flex items-center gap-2.5 rounded-control bg-ink/6 px-3.5 py-2.5 text-ui-13"
          >
            <Check aria-hidden className="size-4" />
            {copy('Audio extracted successfully! Adding to audio gallery...')}
          </p>
        )}
        <ExtractionError error={error} onDismiss={dismissError} />
      </div>
      <StudioModalFooter
        aside={
          <p className="flex items-center gap-2">
            <AudioLines aria-hidden className="size-4" />
            {copy('Extract audio track from video')}
          </p>
        }
      >
        <StudioButton
          ref={button}
          variant="primary"
          disabled={isRunning || isExtracted}
          onClick={() => void extract()}
          className="min-w-37.5"
        >
          {isRunning && <Spinner size="sm" />}
          {isExtracted && !isRunning && <Check aria-hidden />}
          {!isRunning && !isExtracted && <AudioLines aria-hidden />}
          {copy((isRunning && 'Extracting...') || (isExtracted && 'Extracted!') || 'Extract Audio')}
        </StudioButton>
      </StudioModalFooter>
    </>
  )
}
