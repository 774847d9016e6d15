/*
 * Leads through an object edit in one column: choose the object, describe a change or prepare a
 * move, then save. Apart from the typed description of the object, the state lives in edit; the
 * buttons call its steps, whose progress and errors come back the same way. An edit by words and a
 * move don't depend on each other, so either alone can be saved. Saving waits until something has
 * changed, the typed instruction matches the applied one, no step runs and the present state has
 * no saved version.
 */
import { Check, ImagePlus, Move, RotateCcw, WandSparkles } from 'lucide-react'
import { useMemo, useState } from 'react'
import { cardClass } from '@/frontend/components/ui/card'
import { EmptyStatePanel } from '@/frontend/components/ui/empty-state'
import { GenerationSlider } from '@/frontend/components/ui/generation-slider'
import { Input } from '@/frontend/components/ui/input'
import { NumberBox } from '@/frontend/components/ui/number-box'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Textarea } from '@/frontend/components/ui/textarea'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { cn } from '@/frontend/lib/styling/cn'
import { NextGenerationPanel, TraySection } from '../tray-section'
import { objectThumbnail } from './object-picture'
import { isPoseChanged, restingPose } from './object-pose'
import type { ObjectEdit } from './use-object-edit'

interface ObjectTrayProps {
  edit: ObjectEdit
  /**
   * Called with the address that saving returned, from a button that is there only while such an
   * address exists.
   */
  onContinue: (savedUrl: string) => void
}

/** From the choice of the object to the saved picture, in the order in which one goes about it. */
export function ObjectTray({ edit, onContinue }: ObjectTrayProps) {
  // isPending means that the typed instruction differs from the one last applied. That a request
  // is under way is said by isBusy.
  const { object, instruction, isSelecting, isPending, isBusy, isMaxCostValid, savedUrl } = edit
  const copy = useStudioCopy()
  // Shared by the two buttons that order an AI preview. The one for edits also wants an
  // instruction that isn't blank and isn't the one already applied, so the same wording can't be
  // ordered twice in a row. Saving doesn't ask for it, so an invalid maximum doesn't hold back a
  // finished picture.
  const canPay = object !== undefined && isMaxCostValid && !isBusy
  return (
    <NextGenerationPanel
      heading={text('Edit object')}
      aside={<span className="text-ui-12 text-ink-2">Nano Banana 3</span>}
    >
      <p className="text-ui-13 text-ink-2">
        {copy(
          isSelecting
            ? 'Click the object you want to change.'
            : 'Describe an edit, or move and resize the selected object.',
        )}
      </p>
      {isSelecting && <SelectByDescription edit={edit} />}
      {object && <SelectedObject edit={edit} />}
      <label className="flex flex-col gap-2 text-ui-13 font-medium">
        {copy('Edit instructions')}
        <Textarea
          value={instruction}
          maxLength={900}
          disabled={!object || isBusy}
          placeholder={copy('Make the lamp matte black')}
          onChange={(event) => edit.setInstruction(event.target.value)}
          className="font-normal"
        />
      </label>
      <StudioButton
        disabled={!canPay || !instruction.trim() || !isPending}
        onClick={() => void edit.previewEdit()}
      >
        <WandSparkles aria-hidden />
        {copy('Preview edit')}
      </StudioButton>
      {object?.background ? (
        <Transform edit={edit} />
      ) : (
        <StudioButton disabled={!canPay} onClick={() => void edit.prepareMove()}>
          <Move aria-hidden />
          {copy('Prepare move and resize')}
        </StudioButton>
      )}
      <label className="flex items-center justify-between gap-3 text-ui-13 font-medium">
        {copy('Maximum per AI preview (USD)')}
        <NumberBox
          min={0.01}
          max={100}
          step={0.01}
          value={edit.typedMaxCost}
          aria-invalid={!isMaxCostValid}
          onType={edit.setMaxCost}
          className="w-24 shrink-0 text-right font-normal tabular-nums"
        />
      </label>
      <p className="text-ui-12 text-ink-2">
        {copy(
          'Selection, AI previews and background reconstruction use credits. Dragging and resizing are free.',
        )}
      </p>
      {edit.error && (
        <p
          ref={bringIntoView}
          role="alert"
          className="rounded-surface bg-fault/10 p-3 text-ui-13 wrap-anywhere"
        >
          {copy(edit.error)}
        </p>
      )}
      {isBusy && (
        <p className="flex items-center gap-2 text-ui-13 text-ink-2">
          <Spinner size="sm" />
          {copy(edit.busyLabel)}
        </p>
      )}
      {savedUrl && (
        <div className="flex flex-wrap items-center justify-between gap-2 text-ui-13" role="status">
          <span className="flex items-center gap-2">
            <Check aria-hidden className="size-4" />
            {copy('New version saved to the gallery')}
          </span>
          <StudioButton size="sm" onClick={() => onContinue(savedUrl)}>
            {copy('Edit saved version')}
          </StudioButton>
        </div>
      )}
      <StudioButton
        variant="primary"
        size="lg"
        disabled={!edit.hasChanges || isPending || isBusy || savedUrl !== ''}
        onClick={() => void edit.save()}
      >
        <ImagePlus aria-hidden />
        {copy('Save new version')}
      </StudioButton>
    </NextGenerationPanel>
  )
}

/** In a narrow window the reason would stand below what can be seen. */
const bringIntoView = (reason: HTMLElement | null) => reason?.scrollIntoView({ block: 'nearest' })

/**
 * The second way to choose an object, beside clicking it. It is mounted only while selecting, so
 * the typed words are gone once an object is found, but stay for another try when the request
 * fails.
 */
function SelectByDescription({ edit }: { edit: ObjectEdit }) {
  const copy = useStudioCopy()
  const [description, setDescription] = useState('')
  // Guards the button and the Enter key alike. Blanks count as empty, because the hook trims the
  // description before sending it.
  const isOff = !edit.picture || !description.trim() || edit.isBusy
  const select = () => void edit.selectDescribed(description)
  return (
    <EmptyStatePanel summary={copy('Select by description')} className="-mx-2">
      <div className="flex gap-2 p-2">
        <Input
          aria-label={copy('Object description')}
          placeholder={copy('The lamp by the window')}
          maxLength={120}
          value={description}
          onChange={(event) => setDescription(event.target.value)}
          onKeyDown={(event) => {
            // While an input method is composing, as for Japanese, Enter confirms the characters
            // and must not order a selection that costs credits. The key doesn't pass through the
            // button, so its disabled state has to be asked for here too.
            if (event.key === 'Enter' && !event.nativeEvent.isComposing && !isOff) select()
          }}
        />
        <StudioButton className="h-10" disabled={isOff} onClick={select}>
          {copy('Select')}
        </StudioButton>
      </div>
    </EmptyStatePanel>
  )
}

/**
 * Stays in view during a reselection, since reselect keeps the present object until a new one has
 * been found.
 */
function SelectedObject({ edit: { object, isBusy, reselect } }: { edit: ObjectEdit }) {
  const copy = useStudioCopy()
  // A drag renders this again with each new pose, and drawing and encoding the thumbnail each time
  // would be wasted work. The pose isn't part of the object, so only a new selection, edit or
  // background makes a new thumbnail.
  const thumbnail = useMemo(() => object && objectThumbnail(object), [object])
  return (
    <div className={cn(cardClass, 'flex items-center gap-3 p-2')}>
      <img
        src={thumbnail}
        alt=""
        className="media-transparency-grid size-14 shrink-0 rounded-[6px] object-contain"
      />
      <span className="min-w-0 flex-1 text-ui-13 font-medium">{copy('Selected object')}</span>
      <StudioButton variant="ghost" size="sm" disabled={isBusy} onClick={reselect}>
        {copy('Reselect')}
      </StudioButton>
    </div>
  )
}

/**
 * Mounted only once the object has a background. The slider changes the scale alone, so the object
 * grows around its middle, whereas pulling a corner also shifts the offset to keep the opposite
 * corner still. Resetting takes back the move and the size but keeps an edit made by words.
 */
function Transform({ edit: { pose, changePose, isBusy } }: { edit: ObjectEdit }) {
  const copy = useStudioCopy()
  // The slider counts whole percents and the pose a fraction: a scale of 1.256 from a pulled
  // corner shows as 126 and stays 1.256 until the slider itself is moved. Its ends, 10 and 300,
  // match the limits 0.1 and 3 in resizedPose, so change them together.
  const percent = Math.round(pose.scale * 100)
  return (
    <TraySection label={copy('Transform')}>
      <p className="text-ui-12 text-ink-2">
        {copy('Drag to move. Drag a corner to resize. Arrow keys nudge the selection.')}
      </p>
      <span className="text-ui-12 tabular-nums">
        {copy('Scale')} · {percent}%
      </span>
      <GenerationSlider
        aria-label={copy('Scale')}
        min={10}
        max={300}
        step={1}
        hideValueInput
        disabled={isBusy}
        value={percent}
        onChange={(value) => changePose({ ...pose, scale: value / 100 })}
      />
      <StudioButton
        variant="ghost"
        size="sm"
        disabled={!isPoseChanged(pose) || isBusy}
        onClick={() => changePose(restingPose)}
      >
        <RotateCcw aria-hidden />
        {copy('Reset position and size')}
      </StudioButton>
    </TraySection>
  )
}
