/*
 * Shows the film beside the share form: a player, a short table of facts and the thumbnail with
 * its buttons. Choosing and refining a thumbnail are passed to the caller, which holds the result;
 * only the download is done here. Whether the film counts as a Short is asked of isShort in two
 * places, for the YouTube row of the table and for the shape of the empty thumbnail frame.
 */
import { Download, Image, SlidersHorizontal } from 'lucide-react'
import { CustomVideoPlayer } from '@/frontend/components/media/players/custom-video-player'
import { Badge } from '@/frontend/components/ui/badge'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { toast } from '@/frontend/components/ui/toast'
import type { FinalCut } from '@/frontend/lib/films/cuts/use-final-cuts'
import { composeThumbnail } from '@/frontend/lib/films/sharing/compose-thumbnail'
import { isShort, type ShareThumbnail } from '@/frontend/lib/films/sharing/share-form'
import type { SocialPlatform } from '@/frontend/lib/films/sharing/social-post'
import { THUMBNAIL_FORMATS } from '@/frontend/lib/films/sharing/thumbnail-crop'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { toProxyMediaUrl } from '@/frontend/lib/media/media-urls'
import { soundTime } from '@/frontend/lib/media/play-time'
import { saveFile } from '@/frontend/lib/media/save-file'
import { finalCutName } from './final-cut-names'
import { ThumbnailPicture } from './thumbnail-picture'

interface SharedFilmProps {
  finalCut: FinalCut
  platform: SocialPlatform
  /**
   * Undefined until an image is chosen. Then the frame, the badge and the text show the default
   * state, Refine is disabled and the download button is absent.
   */
  thumbnail: ShareThumbnail | undefined
  onChooseThumbnail: () => void
  onEditThumbnail: () => void
}

/** The film that is about to be published, and its thumbnail. */
export function SharedFilm({ finalCut, platform, ...thumbnail }: SharedFilmProps) {
  // The rest object called thumbnail holds the thumbnail together with its two callbacks; it is
  // spread into the Thumbnail section below.
  const copy = useStudioCopy()
  const { duration, file_size: size, export_settings: settings } = finalCut
  // Pairs of label and finished value. A resolution of 1920x1080 becomes 1920 × 1080, a missing
  // format is shown as MP4, and 5,242,880 bytes divided by 1,048,576 give 5.0 MB. A size of 0 is
  // treated like an unknown one and shows a dash. Labels double as React keys, so each must be
  // different.
  const facts = [
    [text('Duration'), soundTime(duration)],
    [text('Resolution'), settings.resolution?.replace('x', ' × ') || '—'],
    [text('Format'), (settings.format || 'mp4').toUpperCase()],
    [text('File size'), size ? `${(size / 1_048_576).toFixed(1)} MB` : '—'],
    ...(platform === 'youtube'
      ? [[text('YouTube format'), copy(isShort(finalCut) ? text('YouTube Short') : text('Normal'))]]
      : []),
  ]
  return (
    <div className="flex flex-col gap-6">
      <section className="flex flex-col gap-3">
        <div>
          <p className="text-ui-12 text-ink-2">{copy('Selected final cut')}</p>
          <h3 className="truncate text-ui-15 font-medium">{copy(finalCutName(finalCut))}</h3>
        </div>
        <CustomVideoPlayer
          src={toProxyMediaUrl(finalCut.file_url)}
          className="aspect-video w-full overflow-hidden rounded-control bg-black"
        />
        <dl className="grid grid-cols-[auto_1fr] gap-x-6 gap-y-1 text-ui-12">
          {facts.map(([label = '', value]) => (
            <div key={label} className="contents">
              <dt className="text-ink-2">{copy(label)}</dt>
              <dd className="text-right tabular-nums">{value}</dd>
            </div>
          ))}
        </dl>
      </section>
      <Thumbnail finalCut={finalCut} platform={platform} {...thumbnail} />
    </div>
  )
}

/**
 * Shows the chosen picture or an empty frame of the same kind of shape, with the actions that fit.
 * The advice at the end is about YouTube and is left out for other platforms.
 */
function Thumbnail({ finalCut, platform, thumbnail, onChooseThumbnail, onEditThumbnail }: SharedFilmProps) {
  const copy = useStudioCopy()
  // Gives the empty frame its shape from the film itself. The width of aspect × 18rem makes the
  // frame 18rem high whatever its shape: 16:9 comes to 32rem wide and 9:16 to about 10rem. In a
  // narrower column the 100% limit applies and the height shrinks along.
  const { aspect } = THUMBNAIL_FORMATS[isShort(finalCut) ? '9:16' : '16:9']
  return (
    <section className="flex flex-col gap-3">
      <div className="flex items-start justify-between gap-4">
        <div>
          <h3 className="text-ui-13 font-medium">{copy('Thumbnail')}</h3>
          <p className="text-ui-12 text-ink-2">
            {copy(
              thumbnail ? text('Custom image selected') : text('Choose an image that represents this cut.'),
            )}
          </p>
        </div>
        <Badge variant="secondary">{copy(thumbnail ? text('Custom') : text('Default'))}</Badge>
      </div>
      {thumbnail ? (
        <ThumbnailPicture {...thumbnail} />
      ) : (
        <div
          style={{ aspectRatio: aspect, width: `min(100%, ${aspect * 18}rem)` }}
          className="mx-auto flex flex-col items-center justify-center gap-2 rounded-control bg-ink/5 text-ui-12 text-ink-2"
        >
          <Image aria-hidden className="size-6" />
          {copy('No thumbnail selected')}
        </div>
      )}
      <div className="flex flex-wrap gap-2">
        <StudioButton size="sm" onClick={onChooseThumbnail}>
          <Image aria-hidden />
          {copy('Choose')}
        </StudioButton>
        <StudioButton size="sm" disabled={!thumbnail} onClick={onEditThumbnail}>
          <SlidersHorizontal aria-hidden />
          {copy('Refine')}
        </StudioButton>
        {thumbnail && <DownloadThumbnail {...thumbnail} />}
      </div>
      {platform === 'youtube' && (
        <p className="text-ui-12 text-ink-2">
          {copy(
            'Use 9:16 for Shorts and 16:9 for regular videos. YouTube may crop thumbnails on different surfaces. If YouTube rejects the upload, download the image and set it in YouTube Studio on a computer.',
          )}
        </p>
      )}
    </section>
  )
}

/**
 * Mounted only when a thumbnail exists, so the address, crop and headline are there to be composed
 * into the saved image.
 */
function DownloadThumbnail({ url, crop, headline }: ShareThumbnail) {
  const copy = useStudioCopy()
  // Handles its own failures, which is why the button can drop the promise with void.
  const download = async () => {
    // Taken from the crop and not from the film, so the file name matches the picture that is
    // saved: a 9:16 crop gives youtube-thumbnail-short.jpg.
    const kind = crop.aspectRatio === '9:16' ? 'short' : 'video'
    try {
      // The image is composed anew on each click, with the crop and headline of the moment. If
      // that fails, saveFile is not reached and nothing is saved.
      saveFile(await composeThumbnail(url, crop, headline), `youtube-thumbnail-${kind}.jpg`)
    } catch (failure) {
      // The console keeps the real cause, while the toast stays general.
      console.error('Failed to compose thumbnail:', failure)
      toast.error(copy('Could not download this file.'))
    }
  }
  return (
    <StudioButton size="sm" onClick={() => void download()}>
      <Download aria-hidden />
      {copy('Download thumbnail')}
    </StudioButton>
  )
}
