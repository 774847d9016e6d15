/*
 * Looks in a reply for changes it suggests and offers to take them up. A Shot direction comes
 * first: `DirectionReview` lets one be picked if there is a choice. Failing that, a list of
 * revisions goes to `SuggestedRevisions`, where single ones can be left out. Both end in a prompt
 * handed to `onApply`; nothing is changed here directly. A reply with neither shows nothing.
 */
import { ArrowRight } from 'lucide-react'
import { memo, useId, useMemo, useState } from 'react'
import { CheckboxInput } from '@/frontend/components/ui/checkbox-input'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import {
  buildDirectionProposalPrompt,
  extractShotDirection,
  type ShotDirection,
} from '@/frontend/lib/ravo/chat/shot-direction'
import {
  buildRevisionApplyPrompt,
  extractSuggestedRevisions,
} from '@/frontend/lib/ravo/chat/suggested-revisions'
import { Chevron } from './chevron'

interface ShotRevisionReviewProps {
  /** The reply as it came. */
  review: string
  disabled: boolean
  /**
   * Receives the finished prompt text, built from the reply and from what was picked.
   */
  onApply: (prompt: string) => void
}

/** Takes up what a reply suggests for a Shot or a picture. */
export const ShotRevisionReview = memo(function ShotRevisionReview({
  review,
  ...controls
}: ShotRevisionReviewProps) {
  // Both readings depend on the text alone, so a change of `disabled` does not search the reply
  // again.
  const direction = useMemo(() => extractShotDirection(review), [review])
  const revisions = useMemo(() => extractSuggestedRevisions(review), [review])
  // A reply that holds a direction never shows its revisions, even if some were found.
  if (direction) return <DirectionReview direction={direction} {...controls} />
  if (revisions.length === 0) return null
  return <SuggestedRevisions revisions={revisions} review={review} {...controls} />
})

type Controls = Omit<ShotRevisionReviewProps, 'review'>

function DirectionReview({ direction, disabled, onApply }: Controls & { direction: ShotDirection }) {
  const copy = useStudioCopy()
  // Radio buttons with the same name exclude each other across the page, so each review needs a
  // name of its own.
  const group = useId()
  const { shot, directions, choice } = direction
  // With a choice nothing is picked at first and the button stays disabled until somebody decides.
  // Without one the first direction is taken at once and no radio buttons are shown.
  const [picked, setPicked] = useState(choice ? undefined : directions[0])
  return (
    <section aria-label={copy('Review Shot revision')} className="flex flex-col items-start gap-2">
      {choice && (
        <fieldset disabled={disabled} className="flex flex-col gap-1.5 text-ui-13">
          <legend className="mb-1.5 text-ui-12 text-ink-2">{copy('Choose a direction for {0}', shot)}</legend>
          {directions.map((one) => (
            <label key={one} className="flex items-baseline gap-2">
              <input
                type="radio"
                name={group}
                checked={picked === one}
                onChange={() => setPicked(one)}
                className="size-3.5 shrink-0 translate-y-0.5 accent-action"
              />
              {one}
            </label>
          ))}
        </fieldset>
      )}
      <StudioButton
        size="sm"
        disabled={disabled || picked === undefined}
        onClick={() => picked !== undefined && onApply(buildDirectionProposalPrompt(direction, picked))}
      >
        {copy('Review update')}
        <ArrowRight aria-hidden />
      </StudioButton>
      <p className="text-ui-12 text-pretty text-ink-2">
        {copy('Preview the Shot changes, then apply. Existing Takes stay saved.')}
      </p>
    </section>
  )
}

function SuggestedRevisions({
  revisions,
  review,
  disabled,
  onApply,
}: Controls & { revisions: string[]; review: string }) {
  const copy = useStudioCopy()
  const id = useId()
  // Only the list is unmounted on closing. The ticks are kept in this component and are still
  // there when it opens again.
  const [isOpen, setOpen] = useState(false)
  // Holds the positions that were unticked, not the ticked ones. An empty set thus means that
  // everything is applied, which is how the review starts.
  const [cleared, setCleared] = useState<ReadonlySet<number>>(new Set())
  // The order of the reply is kept. Of three revisions with position 1 cleared, the first and
  // third remain and the button reads `Apply 2 changes`; with all cleared it is disabled. The
  // prompt gets the revisions as they came, since the asterisks are removed for display only.
  const selected = revisions.filter((_revision, at) => !cleared.has(at))
  // Builds a new set each time, because React skips the update when it is given the same object.
  // With 0 and 2 cleared, toggling 2 leaves 0, and toggling 1 gives 0, 2 and 1.
  const toggle = (at: number) =>
    setCleared((now) => new Set(now.has(at) ? [...now].filter((one) => one !== at) : [...now, at]))
  return (
    <section aria-label={copy('Apply suggested revisions')} className="flex flex-col items-start gap-2">
      <div className="flex flex-wrap items-center gap-1">
        <StudioButton
          size="sm"
          disabled={disabled || selected.length === 0}
          onClick={() => onApply(buildRevisionApplyPrompt(review, selected))}
        >
          {cleared.size === 0
            ? copy('Apply these changes')
            : copy('Apply {0} change{1}', selected.length, selected.length === 1 ? '' : 's')}
          <ArrowRight aria-hidden />
        </StudioButton>
        <StudioButton
          variant="ghost"
          size="sm"
          aria-expanded={isOpen}
          aria-controls={isOpen ? id : undefined}
          onClick={() => setOpen(!isOpen)}
        >
          {copy('Choose changes')}
          <Chevron isOpen={isOpen} />
        </StudioButton>
      </div>
      {isOpen && (
        <ul id={id} className="flex flex-col gap-2 text-ui-13">
          {revisions.map((revision, at) => (
            <li key={revision}>
              <label className="flex items-baseline gap-2">
                <CheckboxInput
                  checked={!cleared.has(at)}
                  disabled={disabled}
                  onChange={() => toggle(at)}
                  className="translate-y-0.5"
                />
                <span className="min-w-0 whitespace-pre-wrap wrap-anywhere">
                  {revision.replaceAll('**', '')}
                </span>
              </label>
            </li>
          ))}
        </ul>
      )}
      <p className="text-ui-12 text-pretty text-ink-2">
        {copy('Creates a new version for review. Your original stays saved.')}
      </p>
    </section>
  )
}
