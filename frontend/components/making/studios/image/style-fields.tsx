/*
 * Gathers what decides the look of an image: style, mood, composition, page layout and effects.
 * Style and effects each have a picker with cards and a text field under the same prompt key, so a
 * choice from the cards and words of one's own are two ways to fill one value. The page layout
 * stands apart, because choosing it touches the image settings as well as the prompt.
 */
import { useId } from 'react'
import { Fold } from '@/frontend/components/making/prompt-fields/fold'
import { PageLayoutSelect } from '@/frontend/components/making/prompt-fields/page-layout-select'
import {
  VisualEffectsPicker,
  VisualStylePicker,
} from '@/frontend/components/making/prompt-fields/visual-choice-cards'
import { Label } from '@/frontend/components/ui/label'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useImageSettingsContext } from '@/frontend/lib/making/generation-settings/settings-providers'
import { isCurrentImageEditModel } from '@/frontend/lib/making/models/image-models'
import { getComicPageLayout } from '@/frontend/lib/making/prompts/comic-page-layouts'
import { CardsHeading, DirectionField, Intro } from './direction-text'
import { useImageStudioPrompt } from './image-prompt'

export function StyleFields() {
  const copy = useStudioCopy()
  // Without a settings provider the model is an empty string, and the fields still render. The
  // model matters here only for the composition field, which appears when
  // `isCurrentImageEditModel` accepts it.
  const model = useImageSettingsContext()?.settings.model ?? ''
  const { prompt, handlePromptFieldChange } = useImageStudioPrompt()
  return (
    <>
      <Intro>
        {copy(
          'Choose how the image looks and feels. The previews show the same scene in different treatments.',
        )}
      </Intro>
      <CardsHeading
        title={copy('Visual style')}
        description={copy('Choose one, or describe another style below.')}
      />
      <VisualStylePicker
        value={prompt.style ?? ''}
        onChange={(style) => handlePromptFieldChange('style', style)}
      />
      <DirectionField
        name="style"
        label={copy('Other style or custom description')}
        description={copy('Use any style name or describe a look in your own words.')}
      />
      <DirectionField
        name="mood"
        label={copy('Mood')}
        description={copy('Emotional tone — somber, hopeful, ominous.')}
      />
      {isCurrentImageEditModel(model) && (
        <DirectionField
          name="composition"
          label={copy('Composition')}
          description={copy('Arrangement — layered, symmetrical, rule-of-thirds.')}
        />
      )}
      <PageLayoutFields />
      <CardsHeading
        title={copy('Effects')}
        description={copy('Add one or more finishing touches, or describe your own.')}
      />
      <VisualEffectsPicker
        value={prompt.effects ?? ''}
        onChange={(effects) => handlePromptFieldChange('effects', effects)}
      />
      <DirectionField
        name="effects"
        label={copy('Other effects or edit combination')}
        description={copy('Separate multiple effects with commas.')}
      />
    </>
  )
}

/**
 * Keeps the layout choice in a fold whose summary names the layout unless it is the single page,
 * so a special layout can be noticed while the fold is closed.
 */
function PageLayoutFields() {
  const copy = useStudioCopy()
  const id = useId()
  const store = useImageSettingsContext()
  const { prompt, updatePrompt } = useImageStudioPrompt()
  // The result is read without a check, here and in `choose`, so the lookup has to answer with a
  // layout even when the prompt names none.
  const layout = getComicPageLayout(prompt.pageLayout)
  const isSingle = layout.id === 'single'

  // Writes to two stores: the layout goes into the prompt, its suggested aspect ratio into the
  // image settings. The ratio is looked up for the new `pageLayout`, as `layout` still belongs to
  // the render before the choice.
  const choose = (pageLayout: string) => {
    updatePrompt({ pageLayout })
    const ratio = getComicPageLayout(pageLayout).suggestedAspectRatio
    // A layout without a suggestion leaves the present ratio alone. The ratio from before is not
    // remembered, so a later choice does not bring it back. Without a settings store only the
    // prompt changes.
    if (ratio) store?.actions.updateAspectRatio(ratio)
  }
  return (
    <Fold summary={[copy('Comic page layout'), ...(isSingle ? [] : [copy(layout.label)])].join(' · ')}>
      <div className="flex flex-col gap-2">
        <Label htmlFor={id}>{copy('Page layout')}</Label>
        <p className="text-ui-12 text-ink-2">
          {copy('Full-page manga/comic grids for models like Nano Banana 3. Adjusts prompt + aspect.')}
        </p>
        <PageLayoutSelect id={id} value={prompt.pageLayout} onChange={choose} />
        <p className="text-ui-12 text-ink-2">{copy(layout.description)}</p>
      </div>
    </Fold>
  )
}
