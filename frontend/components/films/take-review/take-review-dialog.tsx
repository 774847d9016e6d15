/*
 * Collects flagged issues, notes and, for clips, a range, and saves them as the review of a take.
 * The form shows one review object: the kept words if there are any, otherwise what is stored with
 * the media. Each change writes the whole object back through keep, so the words outlast the
 * dialog until a save or Cancel drops them. After a save the dialog closes, and a revision then
 * hands issues and notes on to the caller.
 */
import { useId } from 'react'
import { CustomVideoPlayer } from '@/frontend/components/media/players/custom-video-player'
import { MediaFrame } from '@/frontend/components/media/tiles/media-frame'
import { CheckboxInput } from '@/frontend/components/ui/checkbox-input'
import { checkboxTheme } from '@/frontend/components/ui/checkbox-theme'
import { DialogFooter } from '@/frontend/components/ui/dialog-footer'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Textarea } from '@/frontend/components/ui/textarea'
import { toast } from '@/frontend/components/ui/toast'
import { WorkspaceDialog } from '@/frontend/components/ui/workspace-dialog'
import { useKeptWords } from '@/frontend/lib/autosave/use-kept-words'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { wordsOfShot } from '@/frontend/lib/films/shots/direct-shot-addresses'
import type { Shot, SourceRange } from '@/frontend/lib/films/shots/shot'
import type { ShotTake } from '@/frontend/lib/films/shots/shot-takes'
import type { MediaAssetView } from '@/frontend/lib/films/takes/media-asset-view'
import { isReviewRange } from '@/frontend/lib/films/takes/review-range'
import { REVIEW_REASONS } from '@/frontend/lib/films/takes/take-revision'
import { useReviewTake } from '@/frontend/lib/films/takes/use-takes'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { ReviewScope } from './review-scope'

interface TakeReviewDialogProps {
  take: ShotTake
  view?: MediaAssetView
  number: number
  universeId: string
  projectId: string
  storyboardId: string
  shot: Shot
  onClose: () => void
  /** Begins a next attempt that mends what the review has found. */
  onRevise: (reasonIds: string[], notes: string) => void
}

/**
 * The kept form of a review. The issues are ids of REVIEW_REASONS, and the range is carried along
 * even while the scope is whole.
 */
interface Review {
  issues: string[]
  notes: string
  scope: 'whole' | 'range'
  range: SourceRange
}

/** Where somebody notes what is wrong with a take. What was written stays until it is saved or given up. */
export function TakeReviewDialog({
  take: { media, view: shown },
  view,
  number,
  onClose,
  onRevise,
  shot,
  ...storyboard
}: TakeReviewDialogProps) {
  const copy = useStudioCopy()
  const id = useId()
  const { mutateAsync: saveReview, isPending } = useReviewTake()
  // Only a starting point: once words are kept, they replace the stored review as a whole, and the
  // two are not mixed field by field.
  const stored = media?.quality_review
  // The key holds the id of the media, so that words written about one take don't turn up at
  // another.
  const [words, keep] = useKeptWords<Review>(wordsOfShot(storyboard, shot, `review/${media?.id}`))
  const review = words ?? {
    issues: stored?.issues ?? [],
    notes: stored?.notes ?? '',
    scope: stored?.scope === 'range' ? 'range' : 'whole',
    range: { in: stored?.source_range?.in ?? 0, out: stored?.source_range?.out ?? view?.duration ?? 0 },
  }
  // With nothing kept or stored, the range spans the clip: a duration of 8 gives { in: 0, out: 8
  // }. While the duration is unknown it is { in: 0, out: 0 }, and it is worked out anew in each
  // render until the first change.
  const { issues, notes, scope, range } = review
  // Keeps all four fields, so the first change also fixes the others as they are at that moment,
  // the range included.
  const change = (changes: Partial<Review>) => keep({ ...review, ...changes })
  const isClip = shown.kind === 'clip'
  // A whole take needs no range, so numbers left over from the other choice don't block saving.
  const isValid = scope === 'whole' || isReviewRange(range, view?.duration)
  // Closing this way keeps the words for the next visit, unlike Cancel below. While a save is on
  // its way it does nothing, so that a failure still finds the dialog open.
  const close = () => {
    if (!isPending) onClose()
  }

  // Both buttons come through here, and isRevision only decides whether the caller goes on to a
  // next attempt. That a revision needs an issue or some notes is held by its button, not here.
  const save = async (isRevision: boolean) => {
    // The buttons are off while a save runs or the range doesn't hold, but not when media is
    // absent. Without it there is no id to save a review under.
    if (!media || isPending || !isValid) return
    try {
      // The range may still be kept from an earlier choice; a review of the whole take is sent
      // without it.
      const sourceRange = scope === 'range' ? range : undefined
      await saveReview({
        ...storyboard,
        shotId: shot.id,
        shotMediaId: media.id,
        issues,
        notes,
        scope,
        sourceRange,
      })
      // Dropped only once the save has worked. On a failure the words and the dialog both stay, to
      // be tried again.
      keep(undefined)
      toast.success(copy('Take review saved'))
      onClose()
      // Runs after closing, so the caller can open its own controls. The issues and notes are
      // those of the render in which the button was pressed, and dropping the kept words doesn't
      // change them.
      if (isRevision) onRevise(issues, notes)
    } catch (error) {
      toast.error(copy(humanizeError(error, text('Could not save review'))))
    }
  }

  return (
    <WorkspaceDialog open onClose={close} title={copy('Review Take {0}', number)} size="lg">
      {view?.type === 'video' && view.url ? (
        <CustomVideoPlayer
          src={view.url}
          poster={view.poster}
          className="h-[min(16rem,22dvh)] w-full shrink-0 bg-black"
        />
      ) : (
        <MediaFrame
          src={view?.url}
          forced={view?.unavailable ? 'failed' : undefined}
          sizes="656px"
          fit="contain"
          className="h-[min(16rem,22dvh)] shrink-0"
        />
      )}
      <p className="text-ui-13 text-ink-2">
        {copy(
          'Check identity, lettering, motion, framing and continuity. Flag what needs to change; keep specific notes for the next Take.',
        )}
      </p>
      {isClip && (
        <ReviewScope
          scope={scope}
          range={range}
          length={view?.duration}
          onScopeChange={(next) => change({ scope: next })}
          onRangeChange={(next) => change({ range: next })}
        />
      )}
      <fieldset className="flex flex-col gap-2">
        <legend className="mb-2 text-ui-13 font-semibold">{copy('Needs attention')}</legend>
        <div className="grid grid-cols-[repeat(auto-fit,minmax(14rem,1fr))] gap-2">
          {REVIEW_REASONS.map((reason) => (
            <label key={reason.id} className={checkboxTheme.container(checkboxTheme.label())}>
              <CheckboxInput
                checked={issues.includes(reason.id)}
                onChange={({ target }) => {
                  // Taken out in either case, so that no id is added twice. From [a, b], checking
                  // b gives [a, b] again and unchecking it gives [a].
                  const others = issues.filter((issue) => issue !== reason.id)
                  change({ issues: target.checked ? [...others, reason.id] : others })
                }}
              />
              {copy(reason.label)}
            </label>
          ))}
        </div>
      </fieldset>
      <div className="flex flex-col gap-1.5">
        <label htmlFor={id} className="text-ui-13 font-semibold">
          {copy('Review notes')}
        </label>
        <Textarea
          id={id}
          rows={3}
          maxLength={3000}
          value={notes}
          placeholder={copy('What should stay, and what should change?')}
          onChange={(event) => change({ notes: event.target.value })}
          className="field-sizing-content max-h-60"
        />
      </div>
      <p className="text-ui-12 text-ink-2">
        {issues.length > 0
          ? copy(
              'Flagged Takes lose approval until reviewed again. Older Takes and existing timelines stay available.',
            )
          : copy('Saving a clear review keeps this Take available for approval.')}{' '}
        {copy(
          'Prepare revision fills the existing generation controls. Review its settings and cost before generating.',
        )}
      </p>
      <DialogFooter
        isBusy={isPending}
        onCancel={() => {
          // Cancelling gives the words up, and the next opening begins with the stored review
          // again.
          keep(undefined)
          onClose()
        }}
      >
        <StudioButton disabled={isPending || !isValid} onClick={() => void save(false)}>
          {copy('Save review')}
        </StudioButton>
        <StudioButton
          variant="primary"
          disabled={isPending || !isValid || (issues.length === 0 && !notes.trim())}
          onClick={() => void save(true)}
        >
          {copy('Prepare revision')}
        </StudioButton>
      </DialogFooter>
    </WorkspaceDialog>
  )
}
