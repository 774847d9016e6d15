/*
 * Shows videos as a grid of tiles and reports the one that is clicked, or says that there are
 * none. Each tile loads its picture from the video itself, but not before it has come into view,
 * so a long list does not fetch everything at once. A click passes the chosen video to the caller
 * and then closes the dialog.
 */
import { Play, Video } from 'lucide-react'
import { withFirstFrameFragment } from '@/frontend/components/media/tiles/first-video-frame'
import { useInViewOnce } from '@/frontend/components/media/tiles/use-in-view-once'
import { EmptyStateMessage } from '@/frontend/components/ui/empty-state'
import { menuZIndex } from '@/frontend/components/ui/layers'
import { StudioModalShell } from '@/frontend/components/ui/modal-shell'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { toProxyMediaUrl } from '@/frontend/lib/media/media-urls'

/**
 * Also what the extraction dialogs work on. They send the address as stored with their requests,
 * and turn it into a proxy address for playing.
 */
export interface VideoChoice {
  /**
   * Serves as the React key of a tile, so it must be unique within the list.
   */
  id: string
  /** May be empty. */
  name: string
  /** As stored. */
  url: string
}

/** Lets a person pick one of several videos. */
export function SelectVideoModal({
  isOpen,
  onClose,
  onSelectVideo,
  videos,
  title,
}: {
  isOpen: boolean
  onClose: () => void
  onSelectVideo: (video: VideoChoice) => void
  videos: readonly VideoChoice[]
  /**
   * Replaces the usual heading and is shown as given, so the caller has to translate it.
   */
  title?: string
}) {
  const copy = useStudioCopy()
  return (
    <StudioModalShell
      isOpen={isOpen}
      onClose={onClose}
      layout="dialog"
      title={title ?? copy('Select Video')}
      panelZClass={menuZIndex.overlay}
      backdropZClass={menuZIndex.overlay}
    >
      {videos.length === 0 ? (
        <EmptyStateMessage icon={<Video aria-hidden />} title={copy('No videos available.')} />
      ) : (
        <div className="grid grid-cols-[repeat(auto-fill,minmax(min(12rem,100%),1fr))] gap-4 p-5">
          {videos.map((video) => (
            <SelectableVideoTile
              key={video.id}
              video={video}
              onSelect={() => {
                // The choice is reported before closing, so the caller already knows the video
                // when onClose runs.
                onSelectVideo(video)
                onClose()
              }}
            />
          ))}
        </div>
      )}
    </StudioModalShell>
  )
}

function SelectableVideoTile({ video, onSelect }: { video: VideoChoice; onSelect: () => void }) {
  const copy = useStudioCopy()
  // Until the tile has been seen the video has no source and its black frame stands in, which
  // keeps the layout steady.
  const { ref, isVisible } = useInViewOnce()
  // Used for both the caption and the spoken label, so a video without a name still has something
  // to be called by.
  const name = video.name || copy('Video')
  return (
    <button
      ref={ref}
      type="button"
      aria-label={copy('Select {0}', name)}
      onClick={onSelect}
      className="group min-w-0 text-left"
    >
      <span className="relative block aspect-video overflow-hidden rounded-surface bg-black">
        <video
          src={isVisible ? withFirstFrameFragment(toProxyMediaUrl(video.url)) : undefined}
          muted
          playsInline
          preload="metadata"
          className="size-full object-cover"
        />
        <span className="absolute inset-0 grid place-items-center bg-black/35 text-white transition-colors group-hover:bg-black/10 motion-reduce:transition-none">
          <Play aria-hidden className="size-6 fill-current" />
        </span>
      </span>
      <span className="mt-2 flex items-center gap-1.5 text-ui-13">
        <Video aria-hidden className="size-4 shrink-0 text-ink-2" />
        <span className="truncate">{name}</span>
      </span>
    </button>
  )
}
