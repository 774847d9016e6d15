/*
 * Draws the controls beside an image edit: mode chips, the prompt box, the generate button and the
 * folded-away options. It keeps no state of its own: source, mode, words and model come from the
 * edit object that useImageEdit returns, while progress, price and errors come from the dialog's
 * props. Typed words and quick actions both go back through setWords, and submitting the text box
 * or pressing the button ends in the same edit.generate.
 */
import { BoxSelect } from 'lucide-react'
import { useExpandablePromptTextarea } from '@/frontend/components/making/prompt-fields/expandable-prompt-textarea'
import { ChipButton } from '@/frontend/components/ui/chip'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { DialogStudioProps } from '@/frontend/lib/making/generations/media-studio-props'
import { PillSelect } from '../pill-select'
import { StudioGenerateButton } from '../studio-generate-button'
import { OptionsDisclosure, ResetFormButton } from '../studio-options'
import { NextGenerationPanel, TraySection } from '../tray-section'
import { IMAGE_EDIT_MODELS, IMAGE_EDIT_MODES, type ImageEditMode } from './edit-modes'
import type { ImageEdit } from './use-image-edit'

interface EditTrayProps extends DialogStudioProps {
  /**
   * The tray writes through this object's functions and never changes its values directly.
   */
  edit: ImageEdit
  /**
   * Receives the whole mode object. The tray doesn't call edit.chooseMode itself, so the caller
   * has to pass the choice on before another chip shows as selected.
   */
  onChooseMode: (mode: ImageEditMode) => void
  /** Only where the changed picture can be saved. */
  onEditObject?: () => void
}

export function EditTray(props: EditTrayProps) {
  const { edit, onEditObject, isGenerating, formattedCost } = props
  const { source, mode, words, setWords, model, store } = edit
  const copy = useStudioCopy()
  // The hook returns two elements, and both have to be rendered below: the box in its place in the
  // tray, and the fullscreen version of it.
  const { textarea, fullscreenModal } = useExpandablePromptTextarea({
    value: words,
    onChange: setWords,
    placeholder: text('Describe the edit you want to make…'),
    rows: 4,
    startsFocused: true,
    // No check is needed here, because generate returns at once when the edit isn't ready or one
    // is already running.
    onSubmit: () => void edit.generate(),
  })
  // Stays undefined for a model that isn't in the list, and the summary then reads "Image edit" in
  // its place.
  const modelLabel = IMAGE_EDIT_MODELS.find(({ value }) => value === model)?.label
  return (
    <NextGenerationPanel>
      <TraySection label={copy('Edit mode')}>
        <div className="flex flex-wrap gap-1.5">
          {onEditObject && (
            <StudioButton size="sm" disabled={!source || isGenerating} onClick={onEditObject}>
              <BoxSelect aria-hidden />
              {copy('Edit object')}
            </StudioButton>
          )}
          {IMAGE_EDIT_MODES.map((option) => (
            <ChipButton
              key={option.id}
              label={copy(option.label)}
              selected={option === mode}
              onClick={() => props.onChooseMode(option)}
            />
          ))}
        </div>
        <p className="text-ui-12 text-ink-2">{copy(mode.description)}</p>
      </TraySection>
      {textarea}
      {fullscreenModal}
      <StudioGenerateButton
        canGenerate={edit.canGenerate}
        isGenerating={isGenerating}
        onGenerate={edit.generate}
        summary={[modelLabel ?? copy('Image edit'), formattedCost]}
        blockedReason={blockedReason(edit) ?? props.blockedReason}
        error={props.error}
        onClearError={props.onClearError}
        failureFallback={text('The image could not be edited. Try again.')}
      />
      <OptionsDisclosure>
        <TraySection label={copy('Model')}>
          <div>
            <PillSelect
              label={copy('Model')}
              value={model}
              options={IMAGE_EDIT_MODELS}
              onValueChange={(value) => store?.actions.updateModel(value)}
            />
          </div>
        </TraySection>
        <TraySection label={copy('Quick actions')}>
          <div className="flex flex-wrap gap-1.5">
            {mode.quickActions.map((action) => (
              <StudioButton key={action} size="sm" onClick={() => setWords(copy(action))}>
                {copy(action)}
              </StudioButton>
            ))}
          </div>
        </TraySection>
        <ResetFormButton onReset={edit.reset} />
      </OptionsDisclosure>
    </NextGenerationPanel>
  )
}

/**
 * Gives the first thing that the edit itself still lacks, the picture before the words. Undefined
 * means nothing is lacking, and the ?? at the call then lets the dialog's own reason through.
 */
function blockedReason({ source, words }: ImageEdit): string | undefined {
  if (!source) return text('Choose a source image to edit.')
  // Words made of spaces count as none: "  " trims to "" and asks for a description.
  return words.trim() ? undefined : text('Describe the change you want.')
}
