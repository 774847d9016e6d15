/*
 * Shows beside the sheet which frames it holds, grouped by shot, and lets the user pick a frame,
 * choose the panel it is cut from and say whether a shot continues the one before. The selected
 * frame and the crops live in the review; controls change it through the workflow by handing over
 * a function of the current review. The panel choice and the crop size both follow the selected
 * frame to the crop that its picture is really taken from, which can belong to another frame.
 */
import { DirectField } from '@/frontend/components/films/shot-inspector/direct-field'
import { DirectSelect } from '@/frontend/components/films/shot-inspector/direct-select'
import { ChipButton } from '@/frontend/components/ui/chip'
import type {
  KeyframeSheetFrame,
  KeyframeSheetVersion,
} from '@/frontend/lib/films/keyframe-sheets/keyframe-sheet'
import { FRAME_SIZES, keyframeFormat } from '@/frontend/lib/films/keyframe-sheets/sheet-options'
import {
  panelOf,
  type SheetReview,
  sourceCrop,
  withContinuity,
  withPanelOf,
} from '@/frontend/lib/films/keyframe-sheets/sheet-review'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import { formatShotNumber } from '@/frontend/lib/films/shots/shot-labels'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { SheetWorkflow } from './use-sheet-workflow'

interface FrameMappingProps {
  workflow: SheetWorkflow
  version: KeyframeSheetVersion
  review: SheetReview
  shots: readonly Shot[]
  isLocked: boolean
}

/** Which panel shows which end of which Shot. */
export function FrameMapping({ workflow, version, review, shots, isLocked }: FrameMappingProps) {
  const copy = useStudioCopy()
  const { changeReview } = workflow
  const { frames, sheet } = version
  // Each row stands for a start frame; the end of the same shot joins it if the sheet has one.
  const starts = frames.filter(({ role }) => role === 'start_frame')
  // Gives -1 for a shot that is no longer in the list; its row then shows a dash for the number.
  const indexOf = (shotId: string) => shots.findIndex(({ id }) => id === shotId)
  return (
    <aside className="flex min-w-0 flex-col gap-4">
      <h3 className="text-ui-15 font-semibold">
        {copy('Frames')} <span className="font-normal text-ink-2">{sheet.format}</span>
      </h3>
      <PanelChoice workflow={workflow} review={review} isLocked={isLocked} />
      <ul className="divide-y divide-hairline rounded-surface border border-hairline">
        {starts.map((start) => {
          const end = frames.find(({ shot_id, role }) => shot_id === start.shot_id && role === 'end_frame')
          // The neighbour by place on the sheet, whichever end of a shot it shows. The first frame
          // has none.
          const before = frames.find(({ position }) => position === start.position - 1)
          const index = indexOf(start.shot_id)
          const number = index < 0 ? '—' : formatShotNumber(index)
          // Continuity is offered only if the frame before belongs to the shot directly before
          // this one in the film, such as indexes 2 and 3. The check for index > 0 matters: for
          // the first shot, index - 1 is -1, which would equal the index of a shot that was not
          // found.
          const isNext = before !== undefined && index > 0 && indexOf(before.shot_id) === index - 1
          // Set while this start borrows the picture of another frame; choosing a new shot passes
          // null to end that.
          const shared = review.crops.find(({ id }) => id === start.id)?.shared_with_id
          return (
            <li key={start.id} className="flex flex-wrap items-center gap-2 px-3 py-2 text-ui-13">
              <span className="min-w-0 flex-1 basis-28 truncate">
                <span className="text-ink-2 tabular-nums">{number}</span> {start.label}
              </span>
              <FrameButton frame={start} label={copy('Start')} workflow={workflow} review={review} />
              {end && <FrameButton frame={end} label={copy('End')} workflow={workflow} review={review} />}
              {isNext && (
                <DirectSelect
                  aria-label={copy('Continuity for reviewed Shot {0}', number)}
                  className="h-8 w-full text-ui-12"
                  disabled={isLocked}
                  value={shared ? 'continue' : 'new'}
                  options={[
                    { value: 'new', label: copy('New shot') },
                    { value: 'continue', label: copy('Continue') },
                  ]}
                  onChange={(choice) =>
                    changeReview((now) =>
                      withContinuity(now, start.id, choice === 'continue' ? before.id : null),
                    )
                  }
                />
              )}
            </li>
          )
        })}
      </ul>
      <CropSize review={review} />
    </aside>
  )
}

interface FrameButtonProps {
  frame: KeyframeSheetFrame
  label: string
  workflow: SheetWorkflow
  review: SheetReview
}

function FrameButton({ frame, label, workflow, review }: FrameButtonProps) {
  // A crop of width 0 has no area on the sheet yet, and the dash on the button marks it.
  const crop = review.crops.find(({ id }) => id === frame.id)
  // Selecting stays possible when the review is locked, since it changes only which frame is
  // looked at.
  return (
    <ChipButton
      label={crop?.w === 0 ? `${label} · —` : label}
      selected={review.frameId === frame.id}
      onClick={() => workflow.changeReview((now) => ({ ...now, frameId: frame.id }))}
    />
  )
}

/**
 * Has three outcomes: a note when the picture comes from outside this sheet, nothing when there is
 * no crop or no panel to choose from, and otherwise the list of panels.
 */
function PanelChoice({ workflow, review, isLocked }: Omit<FrameMappingProps, 'version' | 'shots'>) {
  const copy = useStudioCopy()
  const { panels = [], crops, frameId } = review
  const selected = crops.find(({ id }) => id === frameId)
  const source = sourceCrop(review)
  // The frame shares a picture, yet no crop for it is found in this review: it reuses the end of
  // the previous sheet, so there is no panel to pick.
  if (selected?.shared_with_id && !source) {
    return (
      <p className="text-ui-12 text-ink-2">
        {copy('This start reuses the previous sheet’s final end. No crop or second upscale is needed.')}
      </p>
    )
  }
  if (!source || panels.length === 0) return null
  // Is -1 when the crop matches none of the panels; the list then shows its disabled prompt.
  const index = panelOf(source, panels)
  return (
    <DirectField
      label={copy('Source panel for selected frame')}
      hint={
        selected?.shared_with_id
          ? copy('This start uses the previous end’s crop and asset.')
          : copy('Choose the panel that actually shows this action state.')
      }
    >
      {(id) => (
        <DirectSelect
          id={id}
          disabled={isLocked}
          value={index < 0 ? '' : String(index)}
          options={[
            { value: '', label: copy('Choose a panel'), disabled: true },
            ...panels.map((_panel, place) => ({
              value: String(place),
              label: copy('Sheet panel {0}', place + 1),
            })),
          ]}
          onChange={(choice) => {
            // The options carry the place in the list, counted from 0, while their labels count
            // from 1: "2" picks the panel shown as 3.
            const panel = panels[Number(choice)]
            // The change goes to the source crop, not to the selected frame. For a start that
            // shares the previous end's picture, this moves that end's crop, and both frames go on
            // showing the same picture.
            if (panel) workflow.changeReview((now) => withPanelOf(now, source.id, panel))
          }}
        />
      )}
    </DirectField>
  )
}

function CropSize({ review }: { review: SheetReview }) {
  const copy = useStudioCopy()
  const { size, format } = review
  const source = sourceCrop(review)
  // Without the sheet's pixel size or a crop on this sheet there is nothing to reckon.
  if (!size || !source) return null
  // The prepared size depends on the format alone, however large the crop is. The crop itself is a
  // fraction of the sheet: a width of 0.25 on a sheet 2048 pixels wide reads as 512.
  const output = FRAME_SIZES[keyframeFormat(format)]
  return (
    <p className="text-ui-12 text-ink-2 tabular-nums">
      {copy(
        'Crop: {0} × {1} px. Crystal prepares {2}.',
        // As text, so that no separator of thousands sets it apart from the size beside it.
        `${Math.round(source.w * size.width)}`,
        `${Math.round(source.h * size.height)}`,
        `${output.width} × ${output.height}`,
      )}
    </p>
  )
}
