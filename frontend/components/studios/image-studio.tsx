/*
 * Lays out the image studio in two halves that share the same props: Stage shows results, Tray
 * collects the next request. The outputs and the selected URL belong to the parent, so picking,
 * reopening or deleting a picture goes through its callbacks. The prompt is the parent's too,
 * while the model and the other image settings come from context. Generating can start from the
 * prompt field or from the button, and both lead to the same onGenerate.
 */
import { useExpandablePromptTextarea } from '@/frontend/components/prompt-fields/expandable-prompt-textarea'
import { EXPANDED_PROMPT_HEIGHT_CLASS } from '@/frontend/components/prompt-fields/prompt-field-classes'
import { PromptNsfwBadge } from '@/frontend/components/prompt-fields/prompt-nsfw-badge'
import { useImageSettingsContext } from '@/frontend/lib/generation-settings/settings-providers'
import type { GeneratedOutput } from '@/frontend/lib/generations/generated-output'
import { useGenerationContext } from '@/frontend/lib/generations/generation-context'
import { publicModelName } from '@/frontend/lib/generations/model-names'
import type { DialogStudioProps } from '@/frontend/lib/generations/media-studio-props'
import { getPromptPlaceholder } from '@/frontend/lib/generations/prompt-card'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { findImageFamily } from '@/frontend/lib/models/image-models'
import { GeneratedImageStrip, imageItems } from './generated-image-strip'
import { ImageOutputControls } from './image-output-controls'
import { ImageReferencesTray } from './image-references-tray'
import { PageContextToggle } from './page-context-toggle'
import { RecentGenerationsStrip } from './recent-generations-strip'
import { SelectedPictureActions } from './selected-picture-actions'
import { StudioStageLayout } from './stage-layout'
import { StudioGenerateButton } from './studio-generate-button'
import { StudioHero } from './studio-hero'
import { NextGenerationPanel } from './tray-section'

/** Makes pictures: the newest stands on the stage, beside it the next one takes shape. */
export function ImageStudio(props: DialogStudioProps) {
  return <StudioStageLayout stage={<Stage {...props} />} tray={<Tray {...props} />} />
}

function Stage(props: DialogStudioProps) {
  const { generatedOutputs, selectedOutputUrl, setSelectedOutputUrl, isGenerating } = props
  const copy = useStudioCopy()
  // Reopens pictures from the history: they join the outputs if needed, then the first one is
  // selected. An empty list leaves the outputs as they are and clears the selection.
  const openEarlier = (urls: string[]) => {
    props.setGeneratedOutputs(withEarlierImages(generatedOutputs, urls))
    setSelectedOutputUrl(urls[0] ?? null)
  }
  return (
    <>
      <StudioHero
        src={selectedOutputUrl}
        alt={copy('Selected picture')}
        busy={isGenerating}
        busyLabel={copy('Making your picture…')}
        emptyTitle={copy('Your pictures appear here')}
        emptyHint={copy('Describe what you want, then Generate.')}
      />
      <SelectedPictureActions
        selectedOutputUrl={selectedOutputUrl}
        onEditImage={props.onEditImage}
        onMakeVideo={props.onMakeVideo}
        onMake3DModel={props.onMake3DModel}
        onMake3DSplat={props.onMake3DSplat}
        onUpscale={props.onUpscale}
      />
      <GeneratedImageStrip
        generatedOutputs={generatedOutputs}
        selectedOutputUrl={selectedOutputUrl}
        onSelectOutput={setSelectedOutputUrl}
        onDeleteGenerated={props.onDeleteGenerated}
      />
      <RecentGenerationsStrip onOpenHistory={openEarlier} />
    </>
  )
}

/** Pictures that are shown already only come to the front. */
function withEarlierImages(outputs: GeneratedOutput[], urls: string[]): GeneratedOutput[] {
  // Compares normalised URLs on both sides, since the history may spell an address differently
  // from the outputs.
  const shown = new Set(imageItems(outputs).map(({ normalizedUrl }) => normalizedUrl))
  // Returning the same array keeps its identity and adds no second entry. With a and b shown,
  // opening [b] changes nothing, while opening [b, c] adds an entry that holds both b and c.
  if (urls.every((url) => shown.has(normalizeMediaUrl(url)))) return outputs
  const media = { type: 'image' as const, urls }
  // The entry goes to the front with a fresh id, and createdAt is the moment of reopening, not the
  // time the pictures were made.
  return [{ id: crypto.randomUUID(), kind: 'media', createdAt: Date.now(), media }, ...outputs]
}

function Tray(props: DialogStudioProps) {
  const { template, setTemplateAction, entityType, hasPageContext, isValid, isGenerating } = props
  // Without a settings store the model is an empty string, so the summary lookup below still gets
  // a string.
  const model = useImageSettingsContext()?.settings.model ?? ''
  const { setNsfwWarningAction } = useGenerationContext()

  // The hook returns two elements, and both have to be rendered below: the field itself and its
  // fullscreen counterpart. The text is controlled by the parent, so each edit passes through
  // setTemplateAction and comes back as template.
  const { textarea, fullscreenModal } = useExpandablePromptTextarea({
    value: template,
    onChange: setTemplateAction,
    placeholder: getPromptPlaceholder('image'),
    className: EXPANDED_PROMPT_HEIGHT_CLASS,
    expandTooltip: text('Open a larger editor'),
    footerControls: (
      <>
        <ImageOutputControls />
        <PromptNsfwBadge text={template} setNsfwWarningAction={setNsfwWarningAction} />
      </>
    ),
    // Submitting from the field does not pass through the generate button, so validity and a
    // running generation are checked here as well. Without the check a submit during a run would
    // call onGenerate a second time.
    onSubmit: () => {
      if (isValid && !isGenerating) void props.onGenerate()
    },
  })
  return (
    <NextGenerationPanel
      aside={
        hasPageContext && (
          <PageContextToggle
            entityType={entityType}
            active={props.includeContext}
            onChange={props.onToggleIncludeContext}
          />
        )
      }
    >
      {textarea}
      {fullscreenModal}
      <ImageReferencesTray />
      <StudioGenerateButton
        canGenerate={isValid}
        isGenerating={isGenerating}
        onGenerate={props.onGenerate}
        summary={[findImageFamily(model)?.label ?? publicModelName(model), props.formattedCost]}
        blockedReason={props.blockedReason}
        error={props.error}
        onClearError={props.onClearError}
        failureFallback={text('The picture could not be made. Try again.')}
      />
    </NextGenerationPanel>
  )
}
