/*
 * Shows the files of a generation in the player or viewer that its operation calls for, with a
 * download for each. Video, audio and 3D results use the first url only, and everything else is
 * treated as a set of pictures. Files that fail to load are reported through onMissing; the list
 * of missing ones is held by the parent and comes back as a prop.
 */
import { Download } from 'lucide-react'
import { AudioPlayer } from '@/frontend/components/media/players/audio-player'
import { CustomVideoPlayer } from '@/frontend/components/media/players/custom-video-player'
import { MediaDownloadButton } from '@/frontend/components/media/tiles/media-download-button'
import { MediaPicture } from '@/frontend/components/media/tiles/media-picture'
import { useMediaDownload } from '@/frontend/components/media/tiles/use-media-download'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { AiGeneration } from '@/frontend/lib/making/generations/ai-generation'
import { isVideoGenerationType } from '@/frontend/lib/making/generations/generation-labels'
import { generationFileName } from '@/frontend/lib/making/generations/generation-outcome'
import { useIsDownloading } from '@/frontend/lib/media/media-download'
import { toProxyMediaUrl } from '@/frontend/lib/media/media-urls'
import { GenerationModel } from './generation-model'
import type { PictureSet } from './picture-set-viewer'

interface GenerationFilesProps {
  generation: AiGeneration
  urls: string[]
  /** Those that could not be loaded. */
  missing: readonly string[]
  /**
   * The parent has to add the url to missing, since a picture tile disappears only on the next
   * render with that list. The video, audio and 3D branches report here too but don't read the
   * list.
   */
  onMissing: (url: string) => void
  /**
   * Gets the whole set and the place of the clicked picture in it.
   */
  onOpenPictures: (set: PictureSet) => void
}

/** Shows the files of a generation, each with its download. */
export function GenerationFiles({ generation, ...files }: GenerationFilesProps) {
  const copy = useStudioCopy()
  const { operation } = generation
  const { urls, onMissing } = files
  // An empty list gives '' rather than undefined, so the single-file branches have a string to
  // work with.
  const [url = ''] = urls
  // The download keeps the original url even where the player gets the proxied one. The 0 is the
  // place of this file among the results.
  const download = { url, name: generationFileName(generation, url, 0) }

  if (isVideoGenerationType(operation)) {
    return (
      <div className="flex flex-col items-start gap-3">
        <CustomVideoPlayer
          src={toProxyMediaUrl(url)}
          onError={() => onMissing(url)}
          className="aspect-video w-full max-w-3xl rounded-surface"
        />
        <GenerationDownloadButton {...download} label={copy('Download video')} />
      </div>
    )
  }
  if (operation === 'audio_generation') {
    return (
      <div className="flex flex-col items-start gap-3">
        <AudioPlayer src={url} onError={() => onMissing(url)} className="w-full max-w-3xl" />
        <GenerationDownloadButton {...download} label={copy('Download audio')} />
      </div>
    )
  }
  if (operation === 'model3d_generation' || operation === 'splat_generation') {
    return (
      <div className="flex flex-col items-start gap-3">
        <GenerationModel operation={operation} url={url} onLoadError={() => onMissing(url)} />
        <GenerationDownloadButton {...download} label={copy('Download 3D asset')} />
      </div>
    )
  }
  // No check on the operation here: an unknown or missing one ends up as pictures as well.
  return <PictureTiles generation={generation} {...files} />
}

function PictureTiles({ generation, urls, missing, onMissing, onOpenPictures }: GenerationFilesProps) {
  const copy = useStudioCopy()
  const { downloadFile } = useMediaDownload()
  // Hands over all the urls, missing ones included, because index counts places in the full list.
  const open = (index: number) =>
    onOpenPictures({ title: copy('Generated Image'), urls: urls.map(toProxyMediaUrl), index })
  // Missing pictures are skipped while rendering, not filtered out first, so the numbers don't
  // shift. With three urls and the second one missing, the third is still 'Generated image 3',
  // opens at index 2 and keeps its place in the file name.
  return (
    <ul className="flex flex-wrap gap-3">
      {urls.map(
        (url, index) =>
          !missing.includes(url) && (
            <li key={url} className="group relative size-40">
              <button
                type="button"
                title={copy('View image {0}', index + 1)}
                onClick={() => open(index)}
                className="block size-full cursor-zoom-in overflow-hidden rounded-surface bg-surface-2"
              >
                <MediaPicture
                  src={url}
                  alt={copy('Generated image {0}', index + 1)}
                  onError={() => onMissing(url)}
                />
              </button>
              <MediaDownloadButton
                url={url}
                tone="onMedia"
                title={copy('Download image')}
                onClick={() => void downloadFile(url, generationFileName(generation, url, index))}
                className="absolute right-2 bottom-2 bg-glass backdrop-blur-md transition-opacity [@media(hover:hover)]:not-group-hover:not-focus-visible:opacity-0"
              />
            </li>
          ),
      )}
    </ul>
  )
}

function GenerationDownloadButton({ url, name, label }: { url: string; name: string; label: string }) {
  const { downloadFile } = useMediaDownload()
  // Asked by url, not kept in this button, so the spinner follows the download of that file.
  const isDownloading = useIsDownloading(url)
  return (
    <StudioButton disabled={isDownloading} onClick={() => void downloadFile(url, name)}>
      {isDownloading ? <Spinner size="xs" /> : <Download aria-hidden />}
      {label}
    </StudioButton>
  )
}
