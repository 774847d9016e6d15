/*
 * Draws one finished film as a card: a video frame with a preview button, a title with a line of
 * details, and a bar of actions. The card holds no data of its own. What it shows comes from the
 * final cut and its measured metadata, and each action is a callback from the parent. The card
 * passes all but the preview on to the action bar, which also asks the download state for this
 * file.
 */
import { Ellipsis, FolderInput, GitFork, Play, Trash2 } from 'lucide-react'
import { revealedActions } from '@/frontend/components/library/gallery/media-card-action-bar'
import { MediaDownloadButton } from '@/frontend/components/media/tiles/media-download-button'
import { MediaFrame } from '@/frontend/components/media/tiles/media-frame'
import { useInViewOnce } from '@/frontend/components/media/tiles/use-in-view-once'
import { ActionCluster, ActionClusterButton } from '@/frontend/components/ui/action-cluster'
import { Badge } from '@/frontend/components/ui/badge'
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuTrigger,
} from '@/frontend/components/ui/dropdown-menu'
import { formatShortDuration } from '@/frontend/lib/films/cut-document/frame-times'
import { finalCutMetaLine } from '@/frontend/lib/films/cuts/final-cut-meta-line'
import type { FinalCut } from '@/frontend/lib/films/cuts/use-final-cuts'
import type { SocialPlatform } from '@/frontend/lib/films/sharing/social-post'
import { useLanguage, useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { MediaMetadata } from '@/frontend/lib/media/measure-media'
import { useIsDownloading } from '@/frontend/lib/media/media-download'
import { cn } from '@/frontend/lib/styling/cn'
import { finalCutName, finalCutOrigin } from './final-cut-names'
import { TikTokIcon, YouTubeIcon } from './platform-icons'

/**
 * Extends the actions so that the parent hands over one flat set of props, which the card then
 * splits.
 */
interface FinalCutCardProps extends FinalCutActions {
  finalCut: FinalCut
  /** What was measured of its file. */
  metadata: MediaMetadata | undefined
  /**
   * Disables the Delete entry and changes its label; the other actions stay available meanwhile.
   */
  isDeleting: boolean
  onPreview: () => void
}

/**
 * Kept apart from the card's props because the action bar takes the same set.
 */
interface FinalCutActions {
  /** Where it can be published. */
  platforms: readonly SocialPlatform[]
  /**
   * Asked per platform, so sharing to one leaves the entry of the other usable.
   */
  isSharing: (platform: SocialPlatform) => boolean
  onShare: (platform: SocialPlatform) => void
  onDownload: () => void
  /** Without it, the film can't be saved elsewhere. */
  onSave?: () => void
  onShowLineage: () => void
  onDelete: () => void
}

/**
 * The rest holds all props not named here, isDeleting included, and is spread into the action bar.
 * A new action therefore needs no change in this component.
 */
export function FinalCutCard({ finalCut, metadata, onPreview, ...actions }: FinalCutCardProps) {
  const copy = useStudioCopy()
  const { language } = useLanguage()
  // The ref goes on the article, so the card itself is what has to come into view.
  const { ref, isVisible } = useInViewOnce()
  // Translated once and used for the heading, its tooltip and the labels of the play and menu
  // buttons.
  const title = copy(finalCutName(finalCut))
  const { duration, thumbnail, created_at, export_settings } = finalCut
  // The source stays an empty string until the card has come into view, so a long list does not
  // load all its videos at once. The order inside the frame matters: the play button covers the
  // whole picture, and the action bar follows it so that its own buttons lie on top. The duration
  // badge also lies above but lets clicks through. Comparing the duration with 0 keeps React from
  // printing a bare 0, and filter(Boolean) drops an empty detail together with its separator.
  return (
    <article ref={ref} data-testid="final-cut-card" className="group min-w-0">
      <MediaFrame
        kind="video"
        src={isVisible ? finalCut.file_url : ''}
        poster={thumbnail}
        live={!thumbnail}
        emptyLabel={copy('No preview')}
        errorLabel={copy('Preview unavailable')}
      >
        <span className="absolute inset-0 grid place-items-center opacity-0 transition-opacity duration-200 group-hover:opacity-100 motion-reduce:transition-none">
          <span className="grid size-12 place-items-center rounded-full bg-glass text-white">
            <Play aria-hidden className="ml-0.5 size-5 fill-current" />
          </span>
        </span>
        <button
          type="button"
          aria-label={copy('Play {0}', title)}
          onClick={onPreview}
          className="absolute inset-0 rounded-[inherit] focus-visible:-outline-offset-2"
        />
        {duration > 0 && (
          <Badge variant="onMedia" className="pointer-events-none absolute bottom-2 left-2 tabular-nums">
            {formatShortDuration(duration)}
          </Badge>
        )}
        <FinalCutActionBar finalCut={finalCut} title={title} {...actions} />
      </MediaFrame>
      <h3 title={title} className="mt-2.5 truncate text-ui-13 font-medium">
        {title}
      </h3>
      <p className="mt-0.5 truncate text-ui-12 text-ink-2">
        {[
          copy(finalCutOrigin(finalCut)),
          finalCutMetaLine({ created_at, export_settings }, metadata, language),
        ]
          .filter(Boolean)
          .join(' · ')}
      </p>
    </article>
  )
}

/**
 * Download and lineage are direct buttons; sharing, saving and deleting sit in the menu.
 */
function FinalCutActionBar({
  finalCut,
  title,
  isDeleting,
  platforms,
  isSharing,
  onShare,
  onDownload,
  onSave,
  onShowLineage,
  onDelete,
}: FinalCutActions & Pick<FinalCutCardProps, 'finalCut' | 'isDeleting'> & { title: string }) {
  const copy = useStudioCopy()
  // Looked up by file URL, the same one the download button gets, so the button can show a running
  // download and block a second one.
  const isDownloading = useIsDownloading(finalCut.file_url)
  // Each platform other than youtube gets the TikTok icon and label, so a third platform needs its
  // own case here. The number behind a share label counts the shares recorded for that platform:
  // two entries for youtube give 'Share on YouTube (2)'. Without onSave the save entry is left out
  // instead of being disabled.
  return (
    <ActionCluster tone="onMedia" className={cn('absolute right-2 bottom-2', revealedActions)}>
      <MediaDownloadButton
        url={finalCut.file_url}
        tone="onMedia"
        title={copy(isDownloading ? 'Downloading…' : 'Download')}
        disabled={isDownloading}
        onClick={onDownload}
      />
      <ActionClusterButton tone="onMedia" title={copy('How this was made')} onClick={onShowLineage}>
        <GitFork aria-hidden />
      </ActionClusterButton>
      <DropdownMenu>
        <DropdownMenuTrigger
          render={<ActionClusterButton tone="onMedia" aria-label={copy('More actions for {0}', title)} />}
        >
          <Ellipsis aria-hidden />
        </DropdownMenuTrigger>
        <DropdownMenuContent align="end" className="min-w-48">
          {platforms.map((platform) => (
            <DropdownMenuItem key={platform} disabled={isSharing(platform)} onClick={() => onShare(platform)}>
              {platform === 'youtube' ? <YouTubeIcon /> : <TikTokIcon />}
              {withCount(
                copy(platform === 'youtube' ? text('Share on YouTube') : text('Share on TikTok')),
                finalCut.social_shares?.filter((share) => share.platform === platform).length,
              )}
            </DropdownMenuItem>
          ))}
          {onSave && (
            <DropdownMenuItem onClick={onSave}>
              <FolderInput aria-hidden />
              {copy('Save to entity')}
            </DropdownMenuItem>
          )}
          <DropdownMenuItem
            disabled={isDeleting}
            onClick={onDelete}
            className="text-fault [&_svg]:text-fault"
          >
            <Trash2 aria-hidden />
            {copy(isDeleting ? 'Deleting…' : 'Delete')}
          </DropdownMenuItem>
        </DropdownMenuContent>
      </DropdownMenu>
    </ActionCluster>
  )
}

/**
 * The default covers a film without a list of shares, where the optional chain gives undefined. A
 * count of 0 returns the bare label.
 */
const withCount = (label: string, count = 0) => (count > 0 ? `${label} (${count})` : label)
