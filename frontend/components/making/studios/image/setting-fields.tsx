/*
 * Lays out the place, light and color part of the image prompt. The background and lighting fields
 * get no prompt values from here, while the palette is controlled: it shows `prompt.colorPalette`
 * and sends changes back through `updatePrompt` as a patch with that one key.
 */
import { PaletteFields } from '@/frontend/components/making/prompt-editor/palette-fields'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { BackgroundField } from './background-field'
import { DirectionField, Intro } from './direction-text'
import { useImageStudioPrompt } from './image-prompt'

export function SettingFields() {
  const copy = useStudioCopy()
  const { prompt, updatePrompt } = useImageStudioPrompt()
  return (
    <>
      <Intro>
        {copy('Choose the location and lighting. Add palette colors when they are important to the result.')}
      </Intro>
      <BackgroundField />
      <DirectionField
        name="lighting"
        label={copy('Lighting')}
        description={copy('Light quality — golden hour, harsh sun, soft window, neon.')}
      />
      <PaletteFields
        colors={prompt.colorPalette}
        onChange={(colorPalette) => updatePrompt({ colorPalette })}
      />
    </>
  )
}
