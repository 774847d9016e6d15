/*
 * Lets a picture be enlarged and compares the result with its source. The upscaling settings hold
 * the source and the factor, the dialog's props hold the outputs and the selection, and the stage
 * decides which of the two pictures to show. A newly chosen source takes the stage, and picking a
 * result from the strip brings the results back. The tray waits for a price quote as well as valid
 * settings before it allows a request.
 */
import { useState } from 'react'
import { FieldOrganizer } from '@/frontend/components/making/generation-fields/field-organizer'
import { ImageComparisonSlider } from '@/frontend/components/media/tiles/image-comparison-slider'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { useUpscalingContext } from '@/frontend/lib/making/generation-settings/settings-providers'
import type { DialogStudioProps } from '@/frontend/lib/making/generations/media-studio-props'
import type { PriceQuote } from '@/frontend/lib/making/pricing/use-generation-price-estimate'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { BackToStudio } from './back-to-studio'
import { GeneratedImageStrip } from './generated-image-strip'
import { StudioStageLayout } from './stage-layout'
import { StudioGenerateButton } from './studio-generate-button'
import { StudioHero } from './studio-hero'
import { OptionsDisclosure, ResetFormButton } from './studio-options'
import { NextGenerationPanel } from './tray-section'
import { useSourceView } from './use-source-view'

/** Enlarges a picture, and shows what that has gained. */
export function ImageUpscaleStudio(props: DialogStudioProps) {
  return <StudioStageLayout stage={<Stage {...props} />} tray={<Tray {...props} />} />
}

/**
 * Works out one value, result, on which the rest depends: null means the source is on show, and an
 * address means that upscaled picture is.
 */
function Stage(props: DialogStudioProps) {
  const { generatedOutputs, selectedOutputUrl, setSelectedOutputUrl, isGenerating } = props
  const copy = useStudioCopy()
  // Normalized, like the addresses of the outputs below, so that one picture has one form
  // throughout the stage.
  const source = normalizeMediaUrl(useUpscalingContext()?.settings.inputImageUrl)
  const { isSourceShown, showSource, showResults } = useSourceView(generatedOutputs, 'image')
  // Remembers the source of the last render. It starts equal to the current one, so opening the
  // studio doesn't count as a change.
  const [sourceThen, setSourceThen] = useState(source)
  // State is set while rendering, which React allows for a component's own state: it renders again
  // before anything is painted, so the old result doesn't flash up beside a new source.
  if (source !== sourceThen) {
    // Has to be set here, since it makes the condition false in the repeated render. Without it
    // the component would render without end.
    setSourceThen(source)
    showSource()
  }
  // The source hides the result only if there is one. With isSourceShown true but no source, the
  // selected output still appears.
  const result = isSourceShown && source ? null : selectedOutputUrl
  // A result belongs beside the picture that it was made of, whatever is to be enlarged next.
  const take = generatedOutputs.find(({ media }) =>
    media?.urls.some((url) => normalizeMediaUrl(url) === result),
  )
  // Comes from the take itself and not from the settings, which may already name another picture.
  // If the take or its source is missing, the hero shows the result alone, without the comparison
  // slider.
  const original = normalizeMediaUrl(take?.sourceUrl)
  return (
    <>
      <StudioHero
        src={result ?? source}
        alt={copy(result ? 'Upscaled image' : 'Source image')}
        media={
          result && original ? (
            <ImageComparisonSlider key={`${original} ${result}`} original={original} upscaled={result} />
          ) : undefined
        }
        busy={isGenerating}
        busyLabel={copy('Upscaling your image…')}
        emptyTitle={copy('Choose an image to upscale')}
        emptyHint={copy('Pick a source in Next generation.')}
        compactEmpty
      />
      <BackToStudio label={text('Back to image studio')} onBack={props.onExitEditMode} />
      <GeneratedImageStrip
        generatedOutputs={generatedOutputs}
        selectedOutputUrl={result}
        onSelectOutput={(url) => {
          // Needed even when the clicked picture is already the selected one: the selection then
          // stays the same, and just this call takes the source off the stage.
          showResults()
          setSelectedOutputUrl(url)
        }}
        onDeleteGenerated={props.onDeleteGenerated}
      />
    </>
  )
}

/**
 * Takes the source and scale, shows the expected size and starts the request. The button needs
 * quote.ready besides isValid, and the summary reads "Price pending" until then.
 */
function Tray(props: DialogStudioProps) {
  const { quote, isValid, isGenerating, formattedCost, blockedReason } = props
  const copy = useStudioCopy()
  const store = useUpscalingContext()
  // The defaults stand in when there is no store or a value is undefined. An upscaleFactor of 2
  // reads as "2×" in the summary, and an empty inputImageUrl hides the quote and asks for a
  // source.
  const { inputImageUrl = '', upscaleFactor = 2 } = store?.settings ?? {}
  // Clears both places that hold the form: the dialog's template state and the upscaling settings.
  const reset = () => {
    props.onResetTemplateState()
    store?.actions.resetSettings()
  }
  return (
    <NextGenerationPanel>
      <section aria-label={copy('Source image')}>
        <FieldOrganizer section="media" />
      </section>
      <section aria-label={copy('Scale')}>
        <FieldOrganizer section="controls" />
      </section>
      {inputImageUrl && <QuoteStatus quote={quote} />}
      <StudioGenerateButton
        canGenerate={isValid && quote.ready}
        isGenerating={isGenerating}
        onGenerate={props.onGenerate}
        summary={[
          'Crystal Upscaler',
          `${upscaleFactor}×`,
          quote.ready ? formattedCost : copy('Price pending'),
        ]}
        blockedReason={inputImageUrl ? blockedReason : text('Choose a source image to upscale.')}
        error={props.error}
        onClearError={props.onClearError}
        failureFallback={text('The image could not be upscaled. Try again.')}
      />
      <OptionsDisclosure>
        <ResetFormButton onReset={reset} />
      </OptionsDisclosure>
    </NextGenerationPanel>
  )
}

/** How large the result will be, as soon as the source is measured. */
function QuoteStatus({ quote: { size, ready, busy, retry } }: { quote: PriceQuote }) {
  // Retry is offered when the quote is neither ready nor under way. While it is busy the line may
  // be empty, and its minimum height keeps the fields below from jumping.
  const copy = useStudioCopy()
  return (
    <p role="status" className="flex min-h-5 flex-wrap items-center gap-2 text-ui-13 text-ink-2 tabular-nums">
      {size && `${size} px`}
      {!ready && !busy && (
        <button type="button" onClick={retry} className="font-medium text-ink underline underline-offset-2">
          {copy('Retry')}
        </button>
      )}
    </p>
  )
}
