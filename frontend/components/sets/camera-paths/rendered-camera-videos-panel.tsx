/*
 * Shows how a film comes along and, where there are saved ones, a picker with a player, a download
 * and the way into a timeline. Everything is read from the one `render` object of
 * `useCameraVideoRender`, and its `phase` decides what can be done. While a film is recorded or
 * saved, the progress and the cancel button are shown, and the picker and the timeline are locked.
 * Once idle again, a film that is still unsaved brings up the offer to retry.
 */
import { Download } from 'lucide-react'
import { CustomVideoPlayer } from '@/frontend/components/media/players/custom-video-player'
import { useMediaDownload } from '@/frontend/components/media/tiles/use-media-download'
import { PlainSelect } from '@/frontend/components/ui/plain-select'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { toProxyMediaUrl } from '@/frontend/lib/media/media-urls'
import type { CameraVideo } from '@/frontend/lib/sets/stages/camera-videos'
import { cn } from '@/frontend/lib/styling/cn'
import { FilmingProgress } from './filming-progress'
import { OpenAsTimeline, type OpenAsTimelineProps } from './open-as-timeline'
import type { CameraVideoRender } from './use-camera-video-render'

interface RenderedCameraVideosPanelProps extends Pick<OpenAsTimelineProps, 'universeId' | 'onLeavePage'> {
  render: CameraVideoRender
  /** A hidden panel stays, and shows its news once somebody can see them. */
  isShown?: boolean
}

/** The button that begins a film can stand far above. */
const showNews = (news: HTMLElement | null) => news?.scrollIntoView?.({ block: 'nearest' })

/** How a film of the set comes along, and those that were taken before. */
export function RenderedCameraVideosPanel({
  render,
  isShown = true,
  ...timeline
}: RenderedCameraVideosPanelProps) {
  const copy = useStudioCopy()
  // `error` and `isPending` are independent. A failed upload leaves both, a film that broke off
  // while recording leaves the error alone, and a cancelled upload leaves the film without an
  // error.
  const { videos, selected, phase, error, isPending, retry } = render
  // The retry block needs this as well, since a recording is already pending while it is first
  // being saved. The block is keyed by `isShown`: when a hidden panel appears, it mounts anew, and
  // its ref scrolls it into view again.
  const isIdle = phase === 'idle'
  return (
    <section aria-label={copy('Rendered camera videos')} className="flex flex-col gap-4 empty:hidden">
      {!isIdle && <FilmingStatus render={render} />}
      {error !== undefined && (
        <p ref={showNews} role="alert" className="text-ui-13 text-fault">
          {copy(humanizeError(error, text('Could not render the video.')))}
        </p>
      )}
      {isPending && isIdle && (
        <div key={String(isShown)} ref={showNews} className="flex flex-col items-start gap-2">
          <p className="text-ui-12 text-ink-2">{copy('The captured video is still in this window.')}</p>
          <StudioButton size="sm" onClick={() => void retry()}>
            {copy('Retry saving video')}
          </StudioButton>
        </div>
      )}
      {videos.isError && (
        <StudioButton size="sm" className="self-start" onClick={() => void videos.refetch()}>
          {copy('Reload saved videos')}
        </StudioButton>
      )}
      {selected && (
        <>
          <ShownVideo render={render} selected={selected} />
          <OpenAsTimeline {...timeline} video={selected} isLocked={!isIdle} />
        </>
      )}
    </section>
  )
}

/**
 * Mounted for as long as a film runs. `showNews` is the same function on each render, so React
 * calls it on mounting and not at every step of the progress. An inline ref would keep pulling the
 * page back here.
 */
function FilmingStatus({ render }: { render: CameraVideoRender }) {
  const copy = useStudioCopy()
  // A share of 0.256 gives a bar of 25.6% and a spoken value of 26. Saving has no known share:
  // without a value the progress bar counts as indeterminate, and without a width it fills its
  // track and pulses.
  const { phase, progress, cancel } = render
  return (
    <div ref={showNews} className="flex flex-col gap-2">
      <FilmingProgress films={render} />
      <div
        role="progressbar"
        aria-label={copy('Render video')}
        aria-valuenow={phase === 'recording' ? Math.round(progress * 100) : undefined}
        className="h-1.5 overflow-hidden rounded-full bg-ink/10"
      >
        <div
          className={cn('h-full rounded-full bg-ink', phase === 'saving' && 'animate-pulse')}
          style={{ width: phase === 'recording' ? `${progress * 100}%` : undefined }}
        />
      </div>
      <p className="text-ui-12 text-ink-2">{copy('Keep this tab visible until rendering finishes.')}</p>
      <StudioButton size="sm" className="self-start" onClick={cancel}>
        {copy('Cancel render')}
      </StudioButton>
    </div>
  )
}

function filmTitle({ path, created_at }: CameraVideo, language: string): string {
  const time = new Date(created_at)
  // A missing or unreadable time gives an invalid date, which would otherwise be printed as
  // "Invalid Date" after the name.
  if (Number.isNaN(time.getTime())) return path.name
  return `${path.name} · ${time.toLocaleString(language, { dateStyle: 'medium', timeStyle: 'short' })}`
}

/**
 * The box of the player is keyed by the film, so another choice starts a new player instead of
 * reusing the old one. It scrolls into view only for a film that was chosen or just saved, not for
 * the one shown by default.
 */
function ShownVideo({ render, selected }: { render: CameraVideoRender; selected: CameraVideo }) {
  const copy = useStudioCopy()
  const { downloadFile } = useMediaDownload()
  const { videos, select, isChosen, phase } = render
  // The path's name becomes the file name, with each run of characters other than a to z and
  // digits turned into one hyphen: "Night Walk" is saved as `Night-Walk.mp4`.
  const { id, url, width, height, fps, path } = selected
  // Empty until the list has loaded. An id that isn't in it selects `undefined`, and the hook then
  // falls back to the first film.
  const listed = videos.data ?? []
  return (
    <div className="flex flex-col gap-3">
      <h3 className="text-ui-13 font-semibold">{copy('Rendered videos')}</h3>
      <PlainSelect
        aria-label={copy('Rendered camera video')}
        value={id}
        options={listed.map((video) => ({ value: video.id, label: filmTitle(video, copy.language) }))}
        disabled={phase !== 'idle'}
        onChange={(chosen) => select(listed.find((video) => video.id === chosen))}
      />
      <div
        key={id}
        ref={isChosen ? showNews : undefined}
        className="max-h-80 overflow-hidden rounded-control"
        style={{ aspectRatio: width / height }}
      >
        <CustomVideoPlayer
          src={toProxyMediaUrl(url)}
          label={copy('Rendered camera video preview')}
          className="size-full"
        />
      </div>
      <p className="text-ui-12 text-ink-2 tabular-nums">
        {`${width} × ${height} · ${fps} ${copy('fps ·')} ${path.duration}s · MP4`}
      </p>
      <StudioButton
        size="sm"
        className="self-start"
        onClick={() => void downloadFile(url, `${path.name.replace(/[^a-z\d]+/gi, '-')}.mp4`)}
      >
        <Download />
        {copy('Download video')}
      </StudioButton>
    </div>
  )
}
