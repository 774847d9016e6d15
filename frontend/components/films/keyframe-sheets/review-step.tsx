/*
 * Lets somebody compare the found panels and crops with the sheet's picture and confirm them. The
 * crop editor, the manual layout and the frame mapping all work on the same review. Edits made
 * here go through changeReview with an updater, so each builds on the latest state. The findings
 * decide which warnings appear and whether the confirmation can be ticked, and isLocked holds back
 * the parts that change the review.
 */
import type { ReactNode } from 'react'
import { CheckboxInput } from '@/frontend/components/ui/checkbox-input'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import type { KeyframeSheetVersion } from '@/frontend/lib/films/keyframe-sheets/keyframe-sheet'
import {
  ownCrops,
  type SheetReview,
  sourceCrop,
  withCrops,
  withSize,
} from '@/frontend/lib/films/keyframe-sheets/sheet-review'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import { formatShotNumber } from '@/frontend/lib/films/shots/shot-labels'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { KeyframeCropEditor } from './crop-editor'
import { FrameMapping } from './frame-mapping'
import { ManualLayout } from './manual-layout'
import type { SheetWorkflow } from './use-sheet-workflow'

interface ReviewStepProps {
  workflow: SheetWorkflow
  version: KeyframeSheetVersion
  review: SheetReview
  shots: readonly Shot[]
}

/** More of them come out too small to be cut out of one picture. */
const mostFrames = 12

/** Where each frame lies on the sheet. Nothing is cut out before somebody has looked. */
export function ReviewStep({ workflow, version, review, shots }: ReviewStepProps) {
  const copy = useStudioCopy()
  const { sheets, findings, changeReview } = workflow
  // Locked while an action runs or the sheet is still processing, so the review can't change under
  // either. The flag is passed on to the editor, the manual layout and the mapping.
  const isLocked = Boolean(sheets.busy) || version.sheet.processing
  // Without findings the defaults give no warnings, but the confirmation still waits for at least
  // one panel. More than mostFrames needed, say 13, brings up the offer to split the version into
  // smaller sheets. A mismatch hides the notice about unmapped frames, so only one of the two is
  // shown.
  const { needed = 0, unmapped = 0, isMismatch = false } = findings ?? {}
  // Missing and empty panels mean different things: missing ones show just the number of frames
  // needed, while an empty list shows the notice that no reliable layout was found.
  const { panels } = review
  // Crops without width or height are kept from the editor but stay in the review. That is why
  // onChange goes through all of now.crops and swaps in the edited ones by id: storing the
  // editor's list alone would drop those left out here. With crops a, b and c, and only b handed
  // back, a and c stay as they were.
  const shown = ownCrops(review).filter(({ w, h }) => w > 0 && h > 0)
  return (
    <div className="flex flex-col gap-4">
      <div>
        <h3 className="text-ui-15 font-semibold tabular-nums">{useHeading(version, shots)}</h3>
        <p className="text-ui-13 text-ink-2">
          {copy(
            'Select a Shot to review its start, end and continuity. Panel numbers on the image are local to this sheet.',
          )}
        </p>
      </div>
      <div className="flex flex-wrap items-center gap-3 text-ui-13 tabular-nums">
        <span>
          {panels
            ? copy('{0} panels found · {1} needed', panels.length, needed)
            : copy('{0} frames needed', needed)}
        </span>
        <StudioButton
          size="sm"
          disabled={isLocked}
          onClick={() => void workflow.checkLayout()?.catch(() => undefined)}
        >
          {copy('Check layout')}
        </StudioButton>
        <label className="flex ml-auto cursor-pointer items-center gap-3">
          <CheckboxInput
            checked={review.isConfirmed}
            disabled={isLocked || unmapped > 0 || isMismatch || !panels?.length}
            onChange={(event) => {
              // Read while the event is handled, because the updater below may run later.
              const isConfirmed = event.target.checked
              changeReview((now) => ({ ...now, isConfirmed }))
            }}
          />
          {copy('Frames and mapping look right')}
        </label>
      </div>
      {needed > mostFrames && (
        <Notice>
          {copy('This older version asks for too many frames in one image.')}
          <StudioButton size="sm" onClick={() => workflow.splitUp(version)}>
            {copy('Regenerate as smaller sheets')}
          </StudioButton>
        </Notice>
      )}
      {isMismatch ? (
        <Notice>
          {copy(
            'The generated cells don’t match {0}. Create a new version using the layout guide; a narrow center crop would cut off the scene.',
            review.format,
          )}
        </Notice>
      ) : (
        panels &&
        unmapped > 0 && (
          <Notice>
            {copy('{0} frames could not be mapped. Check the layout or create a new version.', unmapped)}
          </Notice>
        )
      )}
      {panels?.length === 0 && (
        <Notice>
          {copy('No reliable panel layout found. Set the actual layout manually before preparing frames.')}
        </Notice>
      )}
      <div className="grid items-start gap-6 @min-[52rem]:grid-cols-[minmax(0,1fr)_20rem]">
        <div className="flex min-w-0 flex-col gap-4">
          <KeyframeCropEditor
            key={version.sheet.id}
            version={version}
            crops={shown}
            selectedId={sourceCrop(review)?.id}
            isLocked={isLocked}
            onSelect={(frameId) => changeReview((now) => ({ ...now, frameId }))}
            onChange={(crops) =>
              changeReview((now) =>
                withCrops(
                  now,
                  now.crops.map((crop) => crops.find(({ id }) => id === crop.id) ?? crop),
                ),
              )
            }
            onSize={(size) => changeReview((now) => withSize(now, size, Boolean(version.sheet.review_hash)))}
          />
          <ManualLayout workflow={workflow} review={review} isLocked={isLocked} />
        </div>
        <FrameMapping
          workflow={workflow}
          version={version}
          review={review}
          shots={shots}
          isLocked={isLocked}
        />
      </div>
    </div>
  )
}

/**
 * The alert role lets screen readers announce a warning when it appears.
 */
const Notice = ({ children }: { children: ReactNode }) => (
  <p
    role="alert"
    className="flex flex-wrap items-center justify-between gap-2 rounded-control bg-attention/12 px-3 py-2 text-ui-13 text-attention"
  >
    {children}
  </p>
)

/**
 * Names the sheet's place in its chain and the range of its Shots. It calls a hook, so ReviewStep
 * has to call it on every render and may not return before it.
 */
function useHeading({ sheet, frames }: KeyframeSheetVersion, shots: readonly Shot[]): string {
  const copy = useStudioCopy()
  const chain = sheet.settings?.keyframe_chain
  // Start frames alone are taken, so a Shot with both frames is counted once. A Shot no longer in
  // the list gives -1 and is dropped before numbering. The range runs from the first to the last
  // in the order of frames; nothing is sorted here.
  const numbers = frames
    .filter(({ role }) => role === 'start_frame')
    .map(({ shot_id }) => shots.findIndex(({ id }) => id === shot_id))
    .filter((index) => index >= 0)
    .map(formatShotNumber)
  // Either part may be absent: a sheet outside a chain has no first part, and one without known
  // Shots no second. The chain index counts from 0, so index 1 of three parts reads as sheet 2 of
  // 3.
  return [
    chain && copy('Sheet {0} of {1}', chain.index + 1, chain.parts.length),
    numbers.length > 0 && copy('Shots {0}–{1}', numbers[0], numbers.at(-1)),
  ]
    .filter(Boolean)
    .join(' · ')
}
