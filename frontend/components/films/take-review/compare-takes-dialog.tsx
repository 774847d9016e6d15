/*
 * Shows the takes of one role next to each other in a dialog, where each can be approved. The
 * takes are narrowed to that role and joined with their media views, and from these one frame
 * shape is worked out for all cards. A card plays a video or shows an image, and falls back to a
 * label when there is nothing to show. Approval is passed up to the caller; nothing is stored
 * here.
 */
import { Check } from 'lucide-react'
import { CustomVideoPlayer } from '@/frontend/components/media/players/custom-video-player'
import { MediaFrame } from '@/frontend/components/media/tiles/media-frame'
import { cardClass } from '@/frontend/components/ui/card'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { WorkspaceDialog } from '@/frontend/components/ui/workspace-dialog'
import type { ShotMediaRole } from '@/frontend/lib/films/shots/shot'
import type { ShotTake } from '@/frontend/lib/films/shots/shot-takes'
import type { MediaAssetView, ResolvedMedia } from '@/frontend/lib/films/takes/media-asset-view'
import { canApproveTake } from '@/frontend/lib/films/takes/take-approval'
import { takeNumber } from '@/frontend/lib/films/takes/take-selection'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { cn } from '@/frontend/lib/styling/cn'

/**
 * Both open and role are needed: without a role the dialog stays closed even if open is true.
 */
interface CompareTakesDialogProps {
  open: boolean
  onClose: () => void
  /** Which takes are compared. */
  role?: ShotMediaRole
  /** All of the shot, the newest first. */
  takes: readonly ShotTake[]
  /**
   * Looked up by the id of the media asset. An entry may still be absent, and its card then says
   * that it is loading.
   */
  mediaViews: ResolvedMedia
  onApprove: (take: ShotTake) => void
}

/**
 * A role without an entry here gets the title Compare Takes.
 */
const titles: Partial<Record<ShotMediaRole, string>> = {
  clip_candidate: text('Compare Clips'),
  illustration_candidate: text('Compare Frames'),
}

/** Takes of a shot side by side, each whole and in its own shape. */
export function CompareTakesDialog({
  open,
  onClose,
  role,
  takes,
  mediaViews,
  onApprove,
}: CompareTakesDialogProps) {
  const copy = useStudioCopy()
  // The check for media matters while role is undefined: media?.role would equal it, and takes
  // without media would be counted.
  const compared = takes.filter(({ media }) => media && media.role === role)
  const viewOf = ({ media }: ShotTake) => mediaViews[media?.media_asset_id ?? '']
  // The smallest width by height wins, so that the tallest take fits whole. For 1920×1080 and
  // 1080×1920 that is min(1.78, 0.56) = 0.56, and the wide one leaves space above and below. A
  // view that is absent or has no size counts as 16:9. With no takes the result is Infinity, but
  // then there is no card to use it.
  const shape = tallestShape(compared.map(viewOf))
  const title = copy((role && titles[role]) ?? 'Compare Takes')
  return (
    <WorkspaceDialog
      open={open && role !== undefined}
      onClose={onClose}
      title={title}
      closeButton={{ 'aria-label': copy('Close comparison') }}
      size="wide"
      initialFocus="container"
      className="max-w-[1600px]"
    >
      <p className="-mt-4 text-ui-13 text-ink-2">
        {copy('{0} takes · Full images shown in their original proportions', compared.length)}
      </p>
      <ul className={cn('grid gap-4 sm:grid-cols-2', compared.length > 2 && 'xl:grid-cols-3')}>
        {compared.map((take, index) => (
          <ComparedTake
            key={take.view.id}
            take={take}
            number={takeNumber(compared, index)}
            view={viewOf(take)}
            shape={shape}
            onApprove={() => onApprove(take)}
          />
        ))}
      </ul>
    </WorkspaceDialog>
  )
}

/** Width by height of a box in which each is seen whole, without bars where all have one shape. */
const tallestShape = (views: readonly (MediaAssetView | undefined)[]) =>
  Math.min(...views.map((view) => (view?.width && view.height ? view.width / view.height : 16 / 9)))

/**
 * One card, with the media above and its number, length and approval below. The number is counted
 * among the compared takes, not among all takes of the shot.
 */
function ComparedTake({
  take,
  number,
  view,
  shape,
  onApprove,
}: {
  take: ShotTake
  number: number
  /**
   * Absent means still loading, and present without a url means that there is no preview. One
   * marked unavailable is shown as failed, unless it is a video with a url, which goes to the
   * player.
   */
  view?: MediaAssetView
  /**
   * Width divided by height, the same for each card, so that the frames match across a row.
   */
  shape: number
  onApprove: () => void
}) {
  const copy = useStudioCopy()
  // An approved take shows a mark in place of the button, so it can't be approved again from here.
  const isApproved = take.media?.status === 'approved'
  const name = copy('Take {0}', number)
  return (
    <li aria-label={name} className={cn(cardClass, 'overflow-hidden', isApproved && 'chosen')}>
      <div className="max-h-[clamp(240px,38dvh,440px)] min-h-0 bg-black" style={{ aspectRatio: shape }}>
        {view?.type === 'video' && view.url ? (
          <CustomVideoPlayer src={view.url} poster={view.poster} className="size-full" />
        ) : (
          <MediaFrame
            src={view?.type === 'image' ? view.url : undefined}
            forced={view?.unavailable ? 'failed' : view && !view.url ? 'missing' : undefined}
            emptyLabel={copy(view ? 'No preview' : 'Loading…')}
            errorLabel={copy('Clip unavailable')}
            showEmptyLabel
            fit="contain"
            blurredBackdrop={false}
            sizes="800px"
            rounded="none"
            className="size-full bg-black"
          />
        )}
      </div>
      <div className="flex min-h-13 items-center gap-3 px-4 py-2 text-ui-13">
        <span className="font-semibold">{name}</span>
        {view?.duration !== undefined && (
          <span className="text-ink-2 tabular-nums">{view.duration.toFixed(1)}s</span>
        )}
        <span className="flex-1" />
        {isApproved ? (
          <span className="flex items-center gap-1.5 text-ink-2">
            <Check aria-hidden className="size-4" /> {copy('Approved')}
          </span>
        ) : (
          <StudioButton size="sm" disabled={!canApproveTake(take)} onClick={onApprove}>
            {copy('Approve')}
          </StudioButton>
        )}
      </div>
    </li>
  )
}
