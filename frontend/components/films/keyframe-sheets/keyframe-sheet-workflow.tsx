/*
 * Frames the keyframe dialog around one shared state: a single useSheetWorkflow call supplies the
 * object that the step buttons, the open step and the footer all receive. The step index picks the
 * content, 0 for setup, 1 for versions, 2 for review and 3 for insertion. The last two also need
 * an active version, and the review needs its review data, or the content stays empty. Each change
 * of step mounts the content anew, which is what lets the keyboard focus follow.
 */
import { type ReactNode, useEffect, useRef } from 'react'
import { WorkspaceSheet } from '@/frontend/components/ui/workspace-sheet'
import { stepFailure, translatedStepError } from '@/frontend/lib/films/keyframe-sheets/keyframe-step-error'
import { KEYFRAME_STEPS } from '@/frontend/lib/films/keyframe-sheets/sheet-options'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { InsertStep } from './insert-step'
import { ReviewStep } from './review-step'
import { SetupStep } from './setup-step'
import { type SheetWorkflow, type SheetWorkflowOptions, useSheetWorkflow } from './use-sheet-workflow'
import { VersionsStep } from './versions-step'
import { type WayOn, WorkflowFooter } from './workflow-footer'

interface KeyframeSheetWorkflowProps extends SheetWorkflowOptions, WayOn {
  onClose: () => void
}

/** Draws the first and last frames of many Shots on one sheet, and brings them into the Shots. */
export function KeyframeSheetWorkflow({
  onClose,
  onOpenAtlas,
  onGenerateClips,
  ...options
}: KeyframeSheetWorkflowProps) {
  const copy = useStudioCopy()
  // The rest props serve twice: the hook gets them all, while open and shots are also read here.
  const workflow = useSheetWorkflow(options)
  const { step, sheets, active, review } = workflow
  const { shots } = options
  // sheets.error goes first. Only when it is empty does a failed query speak, put through
  // stepFailure so that translatedStepError can take either one. With neither set the value is
  // falsy and no alert is drawn.
  const error = sheets.error || (sheets.query.error && stepFailure(sheets.query.error))
  return (
    <WorkspaceSheet
      modal
      open={options.open}
      onClose={onClose}
      title={copy('Create keyframes')}
      width={1280}
      bodyClassName="@container flex flex-col gap-4"
      footer={
        <WorkflowFooter workflow={workflow} onOpenAtlas={onOpenAtlas} onGenerateClips={onGenerateClips} />
      }
    >
      <p className="max-w-[75ch] text-ui-13 text-ink-2">
        {copy('Create a consistent frame sheet, review it, then prepare the frames for your sequence.')}
      </p>
      <StepButtons workflow={workflow} />
      {error && (
        <p role="alert" className="rounded-control bg-fault/10 px-3 py-2 text-ui-13 text-fault">
          {translatedStepError(error, copy)}
        </p>
      )}
      <StepContent key={step}>
        {step === 0 && <SetupStep workflow={workflow} shots={shots} />}
        {step === 1 && <VersionsStep workflow={workflow} />}
        {step === 2 && active && review && (
          <ReviewStep workflow={workflow} version={active} review={review} shots={shots} />
        )}
        {step === 3 && active && <InsertStep workflow={workflow} version={active} />}
      </StepContent>
    </WorkspaceSheet>
  )
}

/** Whoever pressed a button that is gone reads on in the next step. */
function StepContent({ children }: { children: ReactNode }) {
  const content = useRef<HTMLDivElement>(null)
  // Runs once per mount, and key={step} at the call makes each step a new mount. If the pressed
  // button vanished with its step, focus has fallen back to body, and only then is it moved here.
  // A step button that is still there keeps its focus. The tabIndex of -1 lets the div take focus
  // from code without becoming a Tab stop.
  useEffect(() => {
    if (document.activeElement === document.body) content.current?.focus()
  }, [])
  return (
    <div ref={content} tabIndex={-1} className="outline-none">
      {children}
    </div>
  )
}

function StepButtons({ workflow }: { workflow: SheetWorkflow }) {
  const copy = useStudioCopy()
  const { step, setStep, sheets, active } = workflow
  // While sheets is busy no step can be changed. Otherwise indexes 0 and 1 are open, and from 2 on
  // an active version is needed, since those steps would show nothing without one.
  return (
    <nav aria-label={copy('Keyframe workflow')} className="flex flex-wrap gap-1">
      {KEYFRAME_STEPS.map((name, index) => (
        <button
          key={name}
          type="button"
          aria-current={index === step ? 'step' : undefined}
          disabled={Boolean(sheets.busy) || (index > 1 && !active)}
          onClick={() => setStep(index)}
          className={cn(
            'flex h-8 items-center gap-2 rounded-full px-3 text-ui-13 text-ink-2 transition-colors',
            'hover:bg-ink/7 hover:text-ink disabled:pointer-events-none',
            index === step ? 'bg-ink/10 font-medium text-ink' : 'disabled:opacity-45',
          )}
        >
          <span className="text-ui-12 tabular-nums">{index + 1}</span>
          {copy(name)}
        </button>
      ))}
    </nav>
  )
}
