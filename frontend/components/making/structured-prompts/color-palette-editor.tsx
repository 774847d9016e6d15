/*
 * Edits a list of colors that the parent owns, showing a hint while it is empty and ColorRows
 * otherwise. Adding, changing and removing are all passed up, and new colors come back as props.
 */
import { ColorRows } from '@/frontend/components/making/prompt-fields/color-rows'
import { PROMPT_FIELD_LABEL_CLASS } from '@/frontend/components/making/prompt-fields/prompt-field-classes'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { PROMPT_SUBEDITOR_BOX_CLASS } from './compact-field'
import type { PromptFieldEvent } from './use-structured-image-prompt-state'

interface ColorPaletteEditorProps {
  colors: readonly string[]
  onAddColor: () => void
  /**
   * Gets an event-like object, built below from ColorRows' plain index and value. The index
   * travels as text: changing the third color to navy sends value 'navy' with dataset.index '2',
   * whereas onRemoveColor gets a number.
   */
  onColorChange: (event: PromptFieldEvent) => void
  onRemoveColor: (index: number) => void
}

export function ColorPaletteEditor({
  colors,
  onAddColor,
  onColorChange,
  onRemoveColor,
}: ColorPaletteEditorProps) {
  const copy = useStudioCopy()
  // Gives a note for HEX codes and false for other text: '#ff0000' is announced as 'color
  // #ff0000', 'navy' gets none. The color itself isn't changed here.
  const noteOn = (color: string) => color.startsWith('#') && copy('Will format as: {0}', `color ${color}`)
  return (
    <fieldset className="flex flex-col gap-1.5">
      <div className="flex items-center justify-between gap-2">
        <legend className={`float-left ${PROMPT_FIELD_LABEL_CLASS}`}>{copy('Color palette')}</legend>
        <StudioButton size="sm" variant="ghost" onClick={onAddColor}>
          {copy('+ Add Color')}
        </StudioButton>
      </div>
      {colors.length === 0 ? (
        <p className="text-ui-12 text-ink-2">
          {copy('No colors added. HEX codes will be formatted with "color" keyword for FLUX.2 [dev].')}
        </p>
      ) : (
        <div className={`sm:grid-cols-2 ${PROMPT_SUBEDITOR_BOX_CLASS}`}>
          <ColorRows
            colors={colors}
            onChange={(index, value) =>
              onColorChange({ target: { value, dataset: { index: String(index) } } })
            }
            onRemove={onRemoveColor}
            note={noteOn}
          />
        </div>
      )}
    </fieldset>
  )
}
