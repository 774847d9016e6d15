/*
 * Renders the panel beside a cut-out: finding subjects, improving the mask with AI runs or clicks,
 * and brushing by hand. The mask, the tool and the busy flag live in the `cutout` that is passed
 * in; the steps read them and call its methods, and only the typed description is held here. The
 * last two steps share one `tool`, so choosing a click tool takes the selection from the brush,
 * and the other way round. Whether there is a mask decides which actions are offered and how a new
 * selection joins it.
 */
import { Eraser, MousePointerClick, Paintbrush, ScanSearch, Sparkles, Undo2 } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import { ChipButton } from '@/frontend/components/ui/chip'
import { GenerationSlider } from '@/frontend/components/ui/generation-slider'
import { Input } from '@/frontend/components/ui/input'
import { SegmentedControl } from '@/frontend/components/ui/segmented-control'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useCutoutPrices } from './cutout-price'
import type { Cutout } from './use-cutout'

interface CutoutControlsProps {
  cutout: Cutout
  /**
   * Held by the caller and shown in px. The slider offers whole numbers from 4 to 120.
   */
  brushSize: number
  onBrushSizeChange: (size: number) => void
}

/** From finding the subject to the last stroke at its edge, in the order in which one goes about it. */
export function CutoutControls({ cutout, ...brush }: CutoutControlsProps) {
  const copy = useStudioCopy()
  // The first two steps are there from the start, while the brush waits for a mask to work on. An
  // error and the busy line can stand together, since each has its own condition.
  return (
    <div className="flex shrink-0 flex-col gap-6 overflow-y-auto overscroll-contain border-hairline p-5 max-md:flex-1 max-md:border-t md:w-84 md:border-l">
      <FindSubject cutout={cutout} />
      <ImproveCutout cutout={cutout} />
      {cutout.mask && <RefineByHand cutout={cutout} {...brush} />}
      {(cutout.error || cutout.isBusy) && (
        // Whatever was pressed further up must be seen to have done something.
        <div className="sticky -bottom-5 -mx-5 mt-auto -mb-5 border-t border-hairline bg-surface-1 p-5 text-ui-13">
          {cutout.error && (
            <p role="alert" className="text-fault">
              {copy(cutout.error)}
            </p>
          )}
          {cutout.isBusy && (
            <p role="status" className="flex items-center gap-2 text-ink-2">
              <Spinner size="sm" />
              {copy('Working on your cutout…')}
            </p>
          )}
        </div>
      )}
    </div>
  )
}

/**
 * The title is both the visible heading and the accessible name of the section, so the two can't
 * drift apart. The heading row has a minimum height, so it doesn't shrink where a step has no
 * `action`.
 */
function Step({ title, action, children }: { title: string; action?: ReactNode; children: ReactNode }) {
  return (
    <section aria-label={title} className="flex flex-col gap-3">
      <div className="flex min-h-7.5 items-center justify-between gap-2">
        <h3 className="text-ui-13 font-medium">{title}</h3>
        {action}
      </div>
      {children}
    </section>
  )
}

const Note = ({ children }: { children: ReactNode }) => <p className="text-ui-12 text-ink-2">{children}</p>

/**
 * Finding and extracting are separate runs, each with its own price: `findSubjects` leads to the
 * list in `subjects`, and pressing an entry hands that subject to `extract`. The promises aren't
 * awaited here, so the panel learns of progress and failure through `isBusy` and `error`.
 */
function FindSubject({ cutout }: { cutout: Cutout }) {
  const { picture, isBusy, subjects, showsBoxes } = cutout
  const copy = useStudioCopy()
  // `detection` can be missing, and the note then says 'Included' in place of a price. `selection`
  // is shown as it comes.
  const { detection, selection } = useCutoutPrices()
  const count = subjects.length
  // The count, the box switch and the list need at least one subject, so a search that found none
  // leaves this step as it was before the first. Entries are numbered and keyed by position, from
  // 1 on, because two subjects may have the same label: '1. Person' and '2. Person' stay apart.
  return (
    <Step title={copy('1. Find a subject')}>
      <Note>
        {copy('Find characters and objects in the image, then choose the whole subject to extract.')}
      </Note>
      <StudioButton
        variant="primary"
        disabled={isBusy || !picture}
        onClick={() => void cutout.findSubjects()}
      >
        <ScanSearch aria-hidden />
        {copy(count > 0 ? 'Find subjects again' : 'Find subjects')}
      </StudioButton>
      <Note>
        {copy('Detection: {0}. Extracting a chosen subject: {1}.', detection ?? copy('Included'), selection)}
      </Note>
      {count > 0 && (
        <>
          <div className="flex items-center justify-between gap-2">
            <span className="text-ui-12">
              {count === 1 ? copy('1 subject found') : copy('{0} subjects found', count)}
            </span>
            <StudioButton variant="ghost" size="sm" onClick={() => cutout.setShowsBoxes(!showsBoxes)}>
              {copy(showsBoxes ? 'Hide boxes' : 'Show boxes')}
            </StudioButton>
          </div>
          <ul className="flex flex-wrap gap-1.5">
            {subjects.map((subject, index) => (
              <li key={index} className="max-w-full">
                <StudioButton
                  size="sm"
                  className="max-w-full"
                  disabled={isBusy}
                  onClick={() => void cutout.extract(subject)}
                >
                  <span className="truncate">
                    {index + 1}. {copy(subject.label)}
                  </span>
                </StudioButton>
              </li>
            ))}
          </ul>
        </>
      )}
    </Step>
  )
}

/**
 * The controls work in two ways. `select` starts a run at once and says how its result joins the
 * mask, while `setTool` only changes what the next click on the picture is for. With a mask, the
 * automatic run refines it and a description keeps or adds to it; without one, both start a new
 * mask by 'replace'.
 */
function ImproveCutout({ cutout }: { cutout: Cutout }) {
  const { picture, mask, tool, isBusy, select, setTool } = cutout
  const copy = useStudioCopy()
  const prices = useCutoutPrices()
  // Not cleared after a run, so the same words can be used again or changed a little.
  const [prompt, setPrompt] = useState('')
  // Shared by all the controls that start a run or choose a click tool: they need a loaded picture
  // and no other run under way.
  const isOff = isBusy || !picture
  // Used by the button and by the Enter key, so both treat an existing mask alike.
  const keepDescribed = () => void select({ mode: 'prompt', prompt }, mask ? 'keep' : 'replace')
  // Adding a described object, clicking the main body and clicking to remove all need a mask to
  // change. 'Click to add' doesn't, so a cut-out can begin with a click.
  return (
    <Step title={copy('2. Improve the cutout')}>
      <Note>
        {copy(
          'Automatic background removal helps with fine edges such as hair. You can also describe a subject the detector missed.',
        )}
      </Note>
      <StudioButton
        disabled={isOff}
        onClick={() => void select({ mode: 'auto' }, mask ? 'refine' : 'replace')}
      >
        <Sparkles aria-hidden />
        {copy(mask ? 'Refine hair and edges' : 'Remove background')}
      </StudioButton>
      <Note>{copy('Estimated AI cost: {0} per run.', prices.backgroundRemoval)}</Note>
      <label className="flex flex-col gap-1.5 text-ui-12 font-medium">
        {copy('Describe the full subject')}
        <Input
          value={prompt}
          maxLength={120}
          placeholder={copy('e.g. the whole person in blue')}
          onChange={(event) => setPrompt(event.target.value)}
          onKeyDown={(event) => {
            // While someone composes text with an input method, as for Japanese, Enter only
            // confirms the characters. Without the check on `isComposing`, that key press would
            // start a run that costs money.
            if (event.key === 'Enter' && !event.nativeEvent.isComposing && !isOff) keepDescribed()
          }}
        />
      </label>
      <div className="grid grid-cols-2 gap-1.5 *:h-auto *:min-h-9 *:px-3 *:py-1.5 *:whitespace-normal">
        <StudioButton disabled={isOff || !prompt.trim()} onClick={keepDescribed}>
          {copy('Keep described subject')}
        </StudioButton>
        <StudioButton
          disabled={isOff || !prompt.trim() || !mask}
          onClick={() => void select({ mode: 'prompt', prompt }, 'add')}
        >
          {copy('Add described object')}
        </StudioButton>
        <ChipButton
          className="col-span-2 justify-center"
          disabled={isOff || !mask}
          selected={tool === 'keep'}
          label={
            <>
              <MousePointerClick aria-hidden />
              {copy('Or click the main body')}
            </>
          }
          onClick={() => setTool('keep')}
        />
        <ChipButton
          className="justify-center"
          disabled={isOff}
          selected={tool === 'select'}
          label={copy('Click to add')}
          onClick={() => setTool('select')}
        />
        <ChipButton
          className="justify-center"
          disabled={isOff || !mask}
          selected={tool === 'remove'}
          label={copy('Click to remove')}
          onClick={() => setTool('remove')}
        />
      </div>
      <Note>
        {copy(
          'Estimated AI cost: {0} per selection. Click and description use the same selection model.',
          prices.selection,
        )}
      </Note>
    </Step>
  )
}

/**
 * Rendered only while there is a mask, so it doesn't check for one itself. Undo is blocked while a
 * run is under way, which keeps the mask from being changed back underneath it; the brush and its
 * size can still be chosen meanwhile.
 */
function RefineByHand({ cutout, brushSize, onBrushSizeChange }: CutoutControlsProps) {
  // `tool` may also be 'keep', 'select' or 'remove' from the step above, and then neither brush
  // option matches. The tool 'add' is the brush, not the 'add' that `select` takes for joining a
  // result to the mask.
  const { tool, setTool, isBusy, canUndo, undo } = cutout
  const copy = useStudioCopy()
  return (
    <Step
      title={copy('3. Refine by hand')}
      action={
        <Tooltip label={copy('Undo last edit')}>
          <StudioButton
            variant="ghost"
            size="sm"
            iconOnly
            aria-label={copy('Undo last edit')}
            disabled={!canUndo || isBusy}
            onClick={undo}
          >
            <Undo2 aria-hidden />
          </StudioButton>
        </Tooltip>
      }
    >
      <Note>{copy('Brush edits are free. Zoom in for edges, then use Pan to move around.')}</Note>
      <SegmentedControl
        raised
        label={copy('Brush')}
        value={tool}
        options={[
          { value: 'add', label: copy('Add'), icon: <Paintbrush aria-hidden /> },
          { value: 'erase', label: copy('Erase'), icon: <Eraser aria-hidden /> },
        ]}
        onChange={setTool}
        className="w-full [&_button]:grow"
      />
      <div className="flex flex-col gap-1">
        <span className="text-ui-12 tabular-nums">
          {copy('Brush size')} · {brushSize} px
        </span>
        <GenerationSlider
          aria-label={copy('Brush size')}
          min={4}
          max={120}
          step={1}
          hideValueInput
          value={brushSize}
          onChange={onBrushSizeChange}
        />
      </div>
    </Step>
  )
}
