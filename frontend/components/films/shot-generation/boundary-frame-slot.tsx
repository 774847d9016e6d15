/*
 * Shows the start or end frame of a shot together with its state and the buttons that fit it.
 * frameAt picks the frame and its label by role, and the slot follows from two questions: is there
 * a frame, and is it approved? Choosing, approving and removing are left to the caller's
 * callbacks, whereas attaching the shot's approved illustration goes through useAttachBoundary
 * right here. While that is pending, the button for changing the frame is disabled as well.
 */
import { MediaFrame } from '@/frontend/components/media/tiles/media-frame'
import { DropdownMenuItem } from '@/frontend/components/ui/dropdown-menu'
import { MenuOnDemand } from '@/frontend/components/ui/menu-on-demand'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import type { StoryboardAddress } from '@/frontend/lib/films/shots/direct-shot-addresses'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import type { ResolvedMedia } from '@/frontend/lib/films/takes/media-asset-view'
import { usableMedia } from '@/frontend/lib/films/takes/representative-media'
import { startFrameState, startFrameStateLabel } from '@/frontend/lib/films/takes/start-frame-state'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { cn } from '@/frontend/lib/styling/cn'
import { useAttachBoundary } from './use-attach-boundary'

interface BoundaryFrameSlotProps {
  storyboard: StoryboardAddress
  shot: Shot
  resolvedMedia: ResolvedMedia
  role: 'start_frame' | 'end_frame'
  /** Pick another one from the library. */
  onChange: () => void
  /**
   * Takes the id of the shot's media entry, as onRemove does, and not the media_asset_id by which
   * resolvedMedia is read.
   */
  onApprove: (shotMediaId: string) => void
  onRemove: (shotMediaId: string) => void
  /**
   * Without it, there is only one way to get a frame, so the button calls onChange directly and
   * opens no menu.
   */
  onExtract?: () => void
  extractLabel: string
  extracting: boolean
}

/**
 * Translation waits until the component draws, because copy comes from a hook and can't be had at
 * module level.
 */
const names = {
  start_frame: {
    title: text('Start Frame'),
    attachApproved: text('Use approved Frame as start'),
    approve: text('Use as Start Frame'),
  },
  end_frame: {
    title: text('End Frame'),
    attachApproved: text('Use approved Frame as end'),
    approve: text('Use as End Frame'),
  },
}

/** The frame with which a shot's clips begin or end. */
export function BoundaryFrameSlot({
  storyboard,
  shot,
  resolvedMedia,
  role,
  onChange,
  onApprove,
  onRemove,
  onExtract,
  extractLabel,
  extracting,
}: BoundaryFrameSlotProps) {
  const copy = useStudioCopy()
  // Bound to this slot's role, so the same approved illustration can be attached as a start in one
  // slot and as an end in the other.
  const { attachApproved, isPending } = useAttachBoundary(storyboard, shot.id, role)
  const { media, isApproved, label } = frameAt(role, shot)
  // Undefined both without a frame and while its asset isn't resolved; the picture stays empty
  // then, but the label and buttons still go by media.
  const view = media && resolvedMedia[media.media_asset_id]
  const title = copy(names[role].title)
  // An approved illustration of the shot is not yet a boundary. It is offered as one for as long
  // as the slot has no approved frame of its own.
  const approvedFrame = shot.media?.find(
    (one) => one.role === 'illustration_candidate' && one.status === 'approved',
  )
  const word = media ? copy('Change') : copy('Add')
  // Opens the menu and therefore has no onClick. Its look, name and disabled state match the plain
  // button that stands here when there is nothing to extract.
  const button = (
    <StudioButton size="sm" disabled={extracting || isPending} aria-label={`${word} ${title}`}>
      {extracting ? copy('Extracting…') : word}
    </StudioButton>
  )
  // A video asset contributes its poster, as only a still can stand here. With a frame that isn't
  // approved and an approved illustration, two offers appear side by side: approving the former by
  // its entry id, or attaching the latter by its asset id.
  return (
    <div className="flex items-center gap-3">
      <MediaFrame
        src={view?.type === 'image' ? view.url : view?.poster}
        forced={view?.unavailable ? 'failed' : undefined}
        sizes="96px"
        rounded="none"
        className="w-24 shrink-0 rounded-control"
      />
      <div className="flex min-w-0 flex-1 flex-col items-start gap-1">
        <p className="text-ui-13 font-medium">{title}</p>
        <p className={cn('text-ui-12', media && !isApproved ? 'text-attention' : 'text-ink-2')}>
          {copy(label)}
        </p>
        <div className="flex flex-wrap gap-1">
          {onExtract ? (
            <MenuOnDemand button={button}>
              {() => (
                <>
                  <DropdownMenuItem onSelect={onExtract}>{extractLabel}</DropdownMenuItem>
                  <DropdownMenuItem onSelect={onChange}>{copy('Choose from library')}</DropdownMenuItem>
                </>
              )}
            </MenuOnDemand>
          ) : (
            <StudioButton
              size="sm"
              disabled={extracting || isPending}
              aria-label={`${word} ${title}`}
              onClick={onChange}
            >
              {extracting ? copy('Extracting…') : word}
            </StudioButton>
          )}
          {media && !isApproved && (
            <StudioButton size="sm" onClick={() => onApprove(media.id)}>
              {copy(names[role].approve)}
            </StudioButton>
          )}
          {!isApproved && approvedFrame && (
            <StudioButton
              size="sm"
              disabled={isPending}
              onClick={() => void attachApproved(approvedFrame.media_asset_id)}
            >
              {copy(names[role].attachApproved)}
            </StudioButton>
          )}
          {media && (
            <StudioButton
              variant="ghost"
              size="sm"
              aria-label={copy('Remove {0}', title)}
              onClick={() => onRemove(media.id)}
            >
              {copy('Remove')}
            </StudioButton>
          )}
        </div>
      </div>
    </div>
  )
}

/**
 * Brings both roles into one form: the frame, whether it is approved, and a label that is still to
 * be translated.
 */
function frameAt(role: 'start_frame' | 'end_frame', shot: Shot) {
  if (role === 'start_frame') {
    const { state, media } = startFrameState(shot)
    return { media, isApproved: state === 'approved', label: startFrameStateLabel(state) }
  }
  // An approved frame wins over earlier ones; otherwise the first usable one stands. Two frames of
  // which the second is approved give the second and "Approved", a single unapproved one gives
  // "Not approved", and none gives no media and "Optional final image".
  const frames = usableMedia(shot, role)
  const approved = frames.find(({ status }) => status === 'approved')
  const media = approved ?? frames[0]
  const label = approved ? text('Approved') : media ? text('Not approved') : text('Optional final image')
  return { media, isApproved: approved !== undefined, label }
}
