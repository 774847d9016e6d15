/*
 * Draws the row of buttons over a gallery card, and the menu of further actions behind the last of
 * them. Each action is called with the card's asset and index. Details, download and delete have
 * their place on each card, while `menuRows` decides which optional actions are listed. The
 * profile and reference flags affect only the menu, where they hide a row, add a line of text and
 * block deletion.
 */
import { Ellipsis, Info, Pause, Play, Trash2 } from 'lucide-react'
import { MediaDownloadButton } from '@/frontend/components/media/tiles/media-download-button'
import type { TilePlayback } from '@/frontend/components/media/tiles/use-tile-playback'
import { ActionCluster, ActionClusterButton } from '@/frontend/components/ui/action-cluster'
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
} from '@/frontend/components/ui/dropdown-menu'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { cn } from '@/frontend/lib/styling/cn'
import { type MediaActions, menuRows } from './media-actions'
import { mediumTexts } from './medium-texts'

/** On devices with a pointer the bar shows under it, and for as long as something in it is used or busy. */
export const revealedActions = cn(
  'transition-opacity duration-200 motion-reduce:transition-none',
  '[@media(hover:hover)]:not-group-hover:not-has-focus-visible:not-has-aria-busy:not-has-data-popup-open:opacity-0',
)

/** A medium, and what can be done with it. */
export interface CardActions {
  /**
   * Selects the table of menu rows as well as the wording for download and delete.
   */
  mediaType: 'image' | 'video'
  asset: MediaAsset
  /** Its place in the gallery. */
  index: number
  /** Whether it is the entity's profile medium; undefined where none is chosen here. */
  isProfile: boolean | undefined
  /** Likewise for its storyboard reference. */
  isReference: boolean | undefined
  /**
   * The required actions are called directly. An optional one that is absent gets no row in the
   * menu.
   */
  actions: MediaActions
}

interface ActionBarProps extends CardActions {
  /** Of what names the medium: every card has the same buttons. */
  nameId: string
  /** Of a clip. */
  playback?: TilePlayback
}

/**
 * The bar spans the width of the card but takes no pointer events itself; only its direct children
 * do. Clicks between the buttons therefore reach what lies below, which would be blocked without
 * `pointer-events-none`. The play button exists only where `playback` is given, and its label
 * names what a click will do: a running clip shows "Pause".
 */
export function MediaCardActionBar(bar: ActionBarProps) {
  const { mediaType, asset, index, actions, playback, nameId } = bar
  const copy = useStudioCopy()
  return (
    <div
      className={cn(
        'pointer-events-none absolute inset-x-0 bottom-0 flex items-center justify-between gap-2 p-2 *:pointer-events-auto',
        '[@media(hover:hover)]:bg-linear-to-t [@media(hover:hover)]:from-black/60 [@media(hover:hover)]:to-transparent [@media(hover:hover)]:pt-8',
        revealedActions,
      )}
    >
      <button
        type="button"
        aria-label={copy('Show media details')}
        aria-describedby={nameId}
        onClick={() => actions.showDetails(asset, index)}
        className="inline-flex h-8 min-w-8 items-center justify-center gap-1.5 rounded-control border border-white/15 bg-glass px-2 text-ui-12 font-medium text-white transition-colors hover:bg-black/65 motion-reduce:transition-none"
      >
        <Info aria-hidden className="size-4" />
        <span className="max-xl:hidden">{copy('Details')}</span>
      </button>
      {/* A blur below each of a hundred bars would make scrolling three times as slow. */}
      <ActionCluster tone="onMedia" className="backdrop-blur-none">
        {playback && (
          <ActionClusterButton
            tone="onMedia"
            title={copy(playback.isPlaying ? 'Pause' : 'Play')}
            aria-describedby={nameId}
            onClick={playback.toggle}
          >
            {playback.isPlaying ? <Pause aria-hidden /> : <Play aria-hidden />}
          </ActionClusterButton>
        )}
        <MediaDownloadButton
          url={asset.canonical_url}
          tone="onMedia"
          title={copy(mediaType === 'image' ? 'Download image' : 'Download video')}
          aria-describedby={nameId}
          onClick={() => actions.download(asset, index)}
        />
        <MoreActions {...bar} />
      </ActionCluster>
    </div>
  )
}

/**
 * Builds the menu in three groups: what the medium already is, what can be done with it, and
 * deletion. A separator follows each of the first two only if it has entries, so a medium without
 * marks doesn't start with a line.
 */
function MoreActions({ mediaType, asset, index, isProfile, isReference, actions, nameId }: ActionBarProps) {
  const copy = useStudioCopy()
  // An undefined flag hides nothing here. Whether "Set as profile" is listed then depends only on
  // whether the gallery gives that action.
  const rows = menuRows(mediaType, actions, { isProfile, isReference })
  // A flag that isn't set leaves false or undefined in the list, and the filter keeps only the
  // texts. With `isProfile` true and `isReference` undefined, one mark remains; a medium that is
  // both gets two.
  const marks = [
    isProfile && text('Current profile media'),
    isReference && text('Current storyboard reference'),
  ].filter((mark) => typeof mark === 'string')
  // The profile medium and the storyboard reference can't be deleted while they are in use as
  // such. The delete row stays visible but disabled, and its label gives the reason. If both
  // apply, the profile is named, because it is checked first; if neither does, the label comes
  // from `mediumTexts` for the media type.
  return (
    <DropdownMenu>
      <DropdownMenuTrigger
        render={<ActionClusterButton tone="onMedia" title={copy('More actions')} aria-describedby={nameId} />}
      >
        <Ellipsis aria-hidden />
      </DropdownMenuTrigger>
      <DropdownMenuContent align="end" className="min-w-52">
        {marks.map((mark) => (
          <p key={mark} className="px-2 py-1.5 text-ui-12 text-ink-2">
            {copy(mark)}
          </p>
        ))}
        {marks.length > 0 && <DropdownMenuSeparator />}
        {rows.map(([name, label, Icon]) => (
          <DropdownMenuItem key={name} onClick={() => actions[name]?.(asset, index)}>
            <Icon aria-hidden />
            {copy(label)}
          </DropdownMenuItem>
        ))}
        {rows.length > 0 && <DropdownMenuSeparator />}
        <DropdownMenuItem
          disabled={isProfile || isReference}
          onClick={() => actions.delete(asset, index)}
          className="text-fault [&_svg]:text-fault"
        >
          <Trash2 aria-hidden />
          {copy(
            (isProfile && text('Cannot delete current profile')) ||
              (isReference && text('Cannot delete current storyboard reference')) ||
              mediumTexts[mediaType].delete,
          )}
        </DropdownMenuItem>
      </DropdownMenuContent>
    </DropdownMenu>
  )
}
