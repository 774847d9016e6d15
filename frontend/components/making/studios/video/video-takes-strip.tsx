/*
 * Lists the generated clips as tiles that can be selected or deleted. `takeItems` turns the
 * outputs into strip items; each tile then shows a stored poster if there is one, or else a muted
 * video element. Selection and deletion go back to the caller, so the strip keeps no state of its
 * own.
 */
import { withFirstFrameFragment } from '@/frontend/components/media/tiles/first-video-frame'
import { MediaPicture } from '@/frontend/components/media/tiles/media-picture'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { DialogStudioProps } from '@/frontend/lib/making/generations/media-studio-props'
import { takeItems } from '@/frontend/lib/making/generations/takes'
import { TakesStrip } from '../takes-strip'

interface VideoTakesStripProps extends Pick<
  DialogStudioProps,
  'generatedOutputs' | 'selectedOutputUrl' | 'onDeleteGenerated' | 'posterUrls'
> {
  onSelectOutput: (url: string) => void
}

/** All clips made since the dialog opened, each by its first frame. */
export function VideoTakesStrip(props: VideoTakesStripProps) {
  const { generatedOutputs, selectedOutputUrl, onSelectOutput, onDeleteGenerated, posterUrls } = props
  const copy = useStudioCopy()
  return (
    <TakesStrip
      items={takeItems(generatedOutputs, 'video')}
      selectedOutputUrl={selectedOutputUrl}
      onSelect={onSelectOutput}
      onDelete={({ entryId, url }) => void onDeleteGenerated(entryId, url, 'video')}
      tileClassName="grid h-18 w-32 place-items-center"
      renderTile={({ normalizedUrl }, index) => {
        // Posters are looked up by the normalized URL, while deletion passes on the item's `url`
        // together with its entry id.
        const poster = posterUrls.get(normalizedUrl)
        // The index starts at zero, so the first tile reads "Generated video 1".
        const label = copy('Generated video {0}', index + 1)
        // `preload="metadata"` asks the browser not to fetch whole clips just to fill small tiles.
        return poster ? (
          <MediaPicture src={poster} alt={label} />
        ) : (
          <video
            src={withFirstFrameFragment(normalizedUrl)}
            aria-label={label}
            muted
            playsInline
            preload="metadata"
            className="size-full object-cover"
          />
        )
      }}
    />
  )
}
