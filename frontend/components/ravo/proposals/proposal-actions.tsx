/*
 * Gives a directing proposal its buttons to apply, adjust or dismiss it, or a link to the Shot
 * that it was made for. The requests themselves come from useDirectingProposal through the
 * directing prop, and running tells which of them is under way. An applied proposal shows only a
 * confirmation, and the open adjustment form takes the place of the buttons. AdjustForm keeps no
 * text of its own: the draft lives in ProposalActions and so outlasts the form.
 */
import { Check } from 'lucide-react'
import { useId, useState } from 'react'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton, studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { Textarea } from '@/frontend/components/ui/textarea'
import { useStoryboards } from '@/frontend/lib/films/storyboards/use-storyboards'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'
import type { DirectingProposal } from '@/frontend/lib/ravo/chat/agent-records'
import { directShotHref } from '@/frontend/lib/ravo/chat/directing-proposal'
import { useSelectedShot } from '@/frontend/lib/ravo/workspace-selection/workspace-selection'
import type { useDirectingProposal } from './use-directing-proposal'

interface ProposalActionsProps {
  /**
   * Derived from the hook, so a change to what it returns is checked here by the compiler.
   */
  directing: ReturnType<typeof useDirectingProposal>
  onDismiss: () => void
}

/** Applies a proposal, or leads to where that can be done. */
export function ProposalActions({ directing, onDismiss }: ProposalActionsProps) {
  const copy = useStudioCopy()
  const { proposal, isApplied, isSettled, isGone, running, apply, adjust } = directing
  // Cancelling changes only isOpen, so the draft is still there when "Adjust" is pressed again.
  const [adjusting, setAdjusting] = useState({ isOpen: false, written: '' })
  const selected = useSelectedShot()
  const { shot_id: shotId } = proposal.selected_context
  // A mismatch needs both a selected Shot and a shot id in the proposal. With nothing selected
  // this is false, so a proposal without a route keeps its "Apply" button beside the link.
  const isElsewhere = Boolean(selected && shotId && selected.shotId !== shotId)
  const href = useDirectHref(proposal, !isGone && (!selected || isElsewhere))

  if (isApplied) {
    return (
      <p role="status" className="flex items-center gap-2 font-medium">
        <Check aria-hidden className="size-4 shrink-0" />
        {copy('Applied to the selected Shot')}
      </p>
    )
  }
  // A successful adjustment closes the form only if the trimmed draft is still what was sent. If
  // "longer lens" was sent and the field now says "longer lens, warmer", the form stays open with
  // the newer text.
  if (adjusting.isOpen) {
    return (
      <AdjustForm
        isRunning={running === 'adjust'}
        written={adjusting.written}
        onWrite={(written) => setAdjusting({ isOpen: true, written })}
        onCancel={() => setAdjusting({ ...adjusting, isOpen: false })}
        onAdjust={(adjustment) =>
          adjust(adjustment).then(
            // What was typed meanwhile asks for something else.
            () =>
              setAdjusting((now) =>
                now.written.trim() === adjustment ? { isOpen: false, written: '' } : now,
              ),
            // The card says why.
            () => undefined,
          )
        }
      />
    )
  }
  // Both buttons wait until the proposal is settled and no request is running, so applying and
  // adjusting can't be started over each other from here.
  const canChange = isSettled && !running
  return (
    <div className="flex flex-wrap items-center gap-2">
      {isElsewhere && (
        <p className="basis-full text-pretty text-ink-2">
          {copy(
            'This proposal was made for a different Shot. Open that Shot in Direct to review or apply it.',
          )}
        </p>
      )}
      {href && (
        <Link href={href} className={studioButtonVariants({ size: 'sm' })}>
          {copy('Open in Direct')}
        </Link>
      )}
      {!proposal.route && !isElsewhere && !isGone && (
        <>
          <StudioButton variant="primary" size="sm" disabled={!canChange} onClick={apply}>
            {running === 'apply' && <Spinner size="xs" />}
            {copy('Apply')}
          </StudioButton>
          <StudioButton
            size="sm"
            disabled={!canChange}
            onClick={() => setAdjusting({ ...adjusting, isOpen: true })}
          >
            {copy('Adjust')}
          </StudioButton>
        </>
      )}
      <StudioButton variant="ghost" size="sm" onClick={onDismiss}>
        {copy('Dismiss')}
      </StudioButton>
    </div>
  )
}

/** There is no need to lead to the Shot that is open. */
function useDirectHref({ selected_context: place }: DirectingProposal, isWanted: boolean) {
  const { universe_id: universeId, project_id: projectId, scene_id: sceneId } = place
  // Hooks can't be called conditionally, so this one runs even when no link is wanted, then with
  // an empty scene id. The early return has to come after it.
  const { data: storyboards } = useStoryboards(universeId, projectId, isWanted ? sceneId : '')
  if (!isWanted) return undefined
  const { storyboard_id: storyboardId, shot_id: shotId } = place
  // The storyboards can still be undefined here while they load. The caller draws the link only
  // when it gets an address.
  return directShotHref({ universeId, projectId, sceneId, storyboardId, shotId }, storyboards)
}

function AdjustForm({
  isRunning,
  written,
  onWrite,
  onCancel,
  onAdjust,
}: {
  isRunning: boolean
  written: string
  onWrite: (written: string) => void
  onCancel: () => void
  onAdjust: (adjustment: string) => void
}) {
  const copy = useStudioCopy()
  const id = useId()
  // Only the trimmed text counts, so a draft of nothing but spaces can't be sent. The untrimmed
  // text stays in the field, or typing a space between words would be impossible.
  const adjustment = written.trim()
  const send = () => {
    // Enter in the field calls this directly, past the disabled submit button, so empty text and a
    // running request must be ruled out here too.
    if (adjustment && !isRunning) onAdjust(adjustment)
  }
  return (
    <form
      className="flex flex-col gap-2"
      onSubmit={(event) => {
        // Without this the browser would submit the form itself and load a page.
        event.preventDefault()
        send()
      }}
    >
      <label htmlFor={id} className="sr-only">
        {copy('Adjust proposal')}
      </label>
      <Textarea
        id={id}
        // oxlint-disable-next-line jsx-a11y/no-autofocus -- It opens by a press on "Adjust".
        autoFocus
        rows={2}
        value={written}
        placeholder={copy('Try: Keep the lighting as-is and use a longer lens.')}
        onChange={({ target }) => onWrite(target.value)}
        onKeyDown={(event) => {
          // While an input method is composing, as for Japanese, Enter and Escape confirm or drop
          // its suggestion and must not send or close anything.
          if (event.nativeEvent.isComposing) return
          if (event.key === 'Escape') {
            // The panel would close with it.
            event.preventDefault()
            event.stopPropagation()
            onCancel()
          } else if (event.key === 'Enter' && !event.shiftKey) {
            // Keeps Enter from also adding a line break. Shift+Enter doesn't come here and still
            // adds one.
            event.preventDefault()
            send()
          }
        }}
        className="min-h-0"
      />
      <div className="flex flex-wrap gap-2">
        <StudioButton type="submit" variant="primary" size="sm" disabled={!adjustment || isRunning}>
          {isRunning && <Spinner size="xs" />}
          {copy('Update proposal')}
        </StudioButton>
        <StudioButton variant="ghost" size="sm" onClick={onCancel}>
          {copy('Cancel')}
        </StudioButton>
      </div>
    </form>
  )
}
