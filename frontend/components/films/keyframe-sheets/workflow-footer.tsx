/*
 * Offers the actions that fit the current step of the sheet workflow: pricing and generating in
 * step 0, confirming in step 2, inserting and going on in step 3. Step 1 has no action of its own,
 * as there is only waiting or opening a version. Most buttons go through `Action`, which locks
 * them while a request runs and picks the paying button where money is spent. Which ones appear in
 * the last step follows from the statuses of the frames.
 */
import { Sparkles } from 'lucide-react'
import type { ReactNode } from 'react'
import { PayingButton } from '@/frontend/components/ui/paying-button'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { MOST_SHEET_SHOTS } from '@/frontend/lib/films/keyframe-sheets/sheet-setup'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { formatDollars } from '@/frontend/lib/making/pricing/format-price'
import type { SheetWorkflow } from './use-sheet-workflow'

/** Where the frames of Shots come from otherwise, and what is made of them. */
export interface WayOn {
  /** Opens the sets of the scene, for frames of this format. */
  onOpenAtlas?: (format: string) => void
  /**
   * Offered once a frame is inserted and no further sheet of the chain is left. Without a handler,
   * the button is left out.
   */
  onGenerateClips?: () => void
}

interface WorkflowFooterProps extends WayOn {
  workflow: SheetWorkflow
}

/** The next step, with what it costs. */
export function WorkflowFooter({ workflow, onOpenAtlas, onGenerateClips }: WorkflowFooterProps) {
  const copy = useStudioCopy()
  const { step, sheets } = workflow
  return (
    <div className="flex min-h-9 flex-wrap items-center justify-end gap-x-3 gap-y-2 text-ui-13 tabular-nums">
      <p className="flex-1 basis-36 text-ui-12 text-ink-2 max-md:basis-full">
        {copy('Fill empty start and end slots. Keep existing selections.')}
      </p>
      {sheets.busy && (
        <span role="status" className="inline-flex">
          <Spinner size="sm" />
          <span className="sr-only">{copy('Working')}</span>
        </span>
      )}
      {step === 0 && onOpenAtlas && (
        <StudioButton disabled={Boolean(sheets.busy)} onClick={() => onOpenAtlas(workflow.choices.format)}>
          {copy('Use Stage frames')}
        </StudioButton>
      )}
      {step === 0 && <SetupActions workflow={workflow} />}
      {step === 2 && <ReviewAction workflow={workflow} />}
      {step === 3 && <InsertActions workflow={workflow} onGenerateClips={onGenerateClips} />}
    </div>
  )
}

interface ActionProps {
  workflow: SheetWorkflow
  /**
   * Undefined when there is nothing to send, as when `insert` finds no active sheet.
   */
  act: () => Promise<unknown> | undefined
  variant?: 'primary' | 'secondary' | 'ghost'
  disabled?: boolean
  costs?: boolean
  children: ReactNode
}

/** What goes wrong stands above, in the sheet. */
function Action({ workflow, act, variant, disabled = false, costs = false, children }: ActionProps) {
  // A rejected promise is caught in the click handler, since it would otherwise surface as an
  // unhandled rejection.
  const Button = costs ? PayingButton : StudioButton
  return (
    <Button
      variant={variant}
      disabled={Boolean(workflow.sheets.busy) || disabled}
      onClick={() => void act()?.catch(() => undefined)}
    >
      {children}
    </Button>
  )
}

/**
 * One place for two buttons: without a valid quote it asks for the price, and with one it spends
 * the money. The workflow withdraws the quote when the setup changes or its time is over, which
 * brings the first button back.
 */
function SetupActions({ workflow }: { workflow: SheetWorkflow }) {
  const copy = useStudioCopy()
  const { plan, quote } = workflow
  // Counted from one. With no sheets planned and index 0, the maximum makes it 1 of 1 instead of 1
  // of 0.
  const place = [plan.setup.sheet_index + 1, Math.max(1, plan.sheets.length)]
  if (quote) {
    return (
      <Action key="generate" workflow={workflow} costs act={workflow.generate}>
        {copy(
          'Generate sheet {0} of {1} · up to {2}',
          ...place,
          formatDollars(quote.quote.max_cost_usd, copy),
        )}
      </Action>
    )
  }
  const count = plan.selected.length
  return (
    <Action
      key="price"
      workflow={workflow}
      variant="primary"
      disabled={count < 1 || count > MOST_SHEET_SHOTS}
      act={workflow.askPrice}
    >
      <Sparkles aria-hidden />
      {copy('Review sheet {0} of {1}', ...place)}
    </Action>
  )
}

function ReviewAction({ workflow }: { workflow: SheetWorkflow }) {
  const copy = useStudioCopy()
  const { active, review, findings } = workflow
  // Missing findings fail the comparison with 0, so `isMismatch` is read only when there are
  // findings. At least one panel must have been found, and none of the conditions makes up for
  // another.
  const isReady =
    active?.url &&
    !active.sheet.processing &&
    review?.size &&
    review.isConfirmed &&
    review.panels?.length &&
    findings?.unmapped === 0 &&
    !findings.isMismatch
  return (
    <Action workflow={workflow} variant="primary" disabled={!isReady} act={workflow.confirmReview}>
      {copy('Review processing')}
    </Action>
  )
}

function InsertActions({ workflow, onGenerateClips }: Omit<WorkflowFooterProps, 'onOpenAtlas'>) {
  const copy = useStudioCopy()
  const { active, review, findings, sheets } = workflow
  if (!active) return null
  const { sheet, frames } = active
  // True if at least one frame has one of the given statuses.
  const has = (...statuses: string[]) => frames.some(({ status }) => statuses.includes(status))
  // Only cropped frames are still to be paid for, and one without a price adds nothing. Two
  // cropped frames at 0.10 and one linked frame give 0.20. A sum of 0 turns the paying button
  // below into a plain one for shared frames.
  const price = frames
    .filter(({ status }) => status === 'cropped')
    .reduce((sum, { max_cost_usd = 0 }) => sum + max_cost_usd, 0)
  // Asks for a saved review, where the step before asked for panels: `isReviewed` is set once the
  // service has answered.
  const isReady =
    !sheet.processing &&
    review?.isReviewed &&
    review.isConfirmed &&
    findings?.unmapped === 0 &&
    !findings.isMismatch
  const chain = sheet.settings?.keyframe_chain
  // A sheet without a chain counts as the last. In a chain of 3, index 0 isn't the last, so the
  // button at the end prepares sheet 0 + 2 = 2 of 3, and only when `isDone` holds.
  const isLast = !chain || chain.index === chain.parts.length - 1
  // Nobody can wait for the frames of a Shot that was deleted.
  const isDone = frames.every(({ status }) => ['inserted', 'preserved', 'deleted'].includes(status))
  // Returns a handler, so nothing is sent before the click.
  const send = (name: 'requote' | 'approve-frames' | 'sync', body: object) => () => sheets.action(name, body)
  return (
    <>
      <Action workflow={workflow} variant="ghost" act={send('sync', {})}>
        {copy('Refresh results')}
      </Action>
      {has('failed', 'cropped') && (
        <Action workflow={workflow} act={send('requote', { id: sheet.id })}>
          {copy('Refresh remaining quote')}
        </Action>
      )}
      {has('inserted') && (
        <Action workflow={workflow} act={send('approve-frames', { id: sheet.id })}>
          {copy('Approve inserted frames')}
        </Action>
      )}
      {has('cropped', 'linked') && (
        <Action
          workflow={workflow}
          variant="primary"
          costs={price > 0}
          disabled={!isReady}
          act={workflow.insert}
        >
          {price > 0
            ? copy('Upscale & insert · up to {0}', formatDollars(price, copy))
            : copy('Insert shared frames')}
        </Action>
      )}
      {has('inserted') && isLast && onGenerateClips && (
        <StudioButton variant="primary" disabled={Boolean(sheets.busy)} onClick={onGenerateClips}>
          {copy('Generate clips')}
        </StudioButton>
      )}
      {!isLast && (
        <StudioButton
          variant="primary"
          disabled={Boolean(sheets.busy) || !isDone}
          onClick={() => workflow.continueChain(active)}
        >
          {copy('Prepare sheet {0} of {1}', chain.index + 2, chain.parts.length)}
        </StudioButton>
      )}
    </>
  )
}
