/*
 * Holds the two dialogs in which Takes are judged, reviewing one and comparing several, and `open`
 * says which of them is shown. Both get the same Takes and resolved views from the parent, and
 * hand decisions back through its callbacks without keeping any state here.
 */
import { CompareTakesDialog } from '@/frontend/components/films/take-review/compare-takes-dialog'
import { TakeReviewDialog } from '@/frontend/components/films/take-review/take-review-dialog'
import type { StoryboardAddress } from '@/frontend/lib/films/shots/direct-shot-addresses'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import type { ShotTake } from '@/frontend/lib/films/shots/shot-takes'
import type { ResolvedMedia } from '@/frontend/lib/films/takes/media-asset-view'
import { compareTakeRole } from '@/frontend/lib/films/takes/take-approval'

export type TakeDialog = 'review' | 'compare'

interface TakeDialogsProps {
  open: TakeDialog
  onClose: () => void
  storyboard: StoryboardAddress
  shot: Shot
  takes: readonly ShotTake[]
  /** The Take on the stage. */
  take: ShotTake | undefined
  number: number
  resolvedMedia: ResolvedMedia
  onApprove: (take: ShotTake) => void
  onRevise: (reasonIds: string[], notes: string) => void
}

/** Where Takes are judged. */
export function TakeDialogs({ open, onClose, take, takes, resolvedMedia, ...props }: TakeDialogsProps) {
  // The review dialog is mounted only while it is open and the staged Take has media. Its key is
  // the media id, so what was entered for one Take doesn't carry over to the next. The compare
  // dialog stays mounted and is told by `open` when to show.
  return (
    <>
      {open === 'review' && take?.media && (
        <TakeReviewDialog
          key={take.media.id}
          {...props.storyboard}
          shot={props.shot}
          take={take}
          number={props.number}
          view={resolvedMedia[take.media.media_asset_id]}
          onRevise={props.onRevise}
          onClose={onClose}
        />
      )}
      <CompareTakesDialog
        open={open === 'compare'}
        onClose={onClose}
        role={compareTakeRole(takes, take)}
        takes={takes}
        mediaViews={resolvedMedia}
        onApprove={props.onApprove}
      />
    </>
  )
}
