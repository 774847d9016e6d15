import { type RefObject, useRef, useState } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { useImageSettingsContext } from '@/frontend/lib/making/generation-settings/settings-providers'
import type { GeneratedOutput } from '@/frontend/lib/making/generations/generated-output'
import type { DialogStudioProps } from '@/frontend/lib/making/generations/media-studio-props'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { DirectionSettingsButton } from './direction-workspace'
import { GeneratedImageStrip, imageItems } from './generated-image-strip'
import { ImageStudioPromptProvider } from './image/image-prompt'
import { ImagePromptArea } from './image/image-prompt-area'
import { ImageReferencesTray } from './image/image-references-tray'
import { ImageWorkspace } from './image/image-workspace'
import { imageStudioModelLabel } from './image/model-section'
import { SelectedPictureActions } from './image/selected-picture-actions'
import { PageContextToggle } from './page-context-toggle'
import { RecentGenerationsStrip } from './recent-generations-strip'
import { StudioStageLayout } from './stage-layout'
import { StudioGenerateButton } from './studio-generate-button'
import { StudioHero } from './studio-hero'
import { NextGenerationPanel } from './tray-section'

/** Makes pictures: the newest stands on the stage, beside it the next one takes shape. */
export function ImageStudio(props: DialogStudioProps) {
  const { template, setTemplateAction } = props
  const [isDirecting, setIsDirecting] = useState(false)
  const directionButton = useRef<HTMLButtonElement>(null)
  return (
    <ImageStudioPromptProvider template={template} onTemplateChange={setTemplateAction}>
      <StudioStageLayout
        stage={<Stage {...props} />}
        tray={<Tray {...props} directionButton={directionButton} onDirect={() => setIsDirecting(true)} />}
        workspace={
          <ImageWorkspace studio={props} onBack={() => setIsDirecting(false)} triggerRef={directionButton} />
        }
        workspaceOpen={isDirecting}
      />
    </ImageStudioPromptProvider>
  )
}

function Stage(props: DialogStudioProps) {
  const { generatedOutputs, selectedOutputUrl, setSelectedOutputUrl, isGenerating } = props
  const copy = useStudioCopy()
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
  const shown = new Set(imageItems(outputs).map(({ normalizedUrl }) => normalizedUrl))
  if (urls.every((url) => shown.has(normalizeMediaUrl(url)))) return outputs
  const media = { type: 'image' as const, urls }
  return [{ id: crypto.randomUUID(), kind: 'media', createdAt: Date.now(), media }, ...outputs]
}

function Tray({
  directionButton,
  onDirect,
  ...props
}: DialogStudioProps & { directionButton: RefObject<HTMLButtonElement | null>; onDirect: () => void }) {
  const { entityType, hasPageContext, isValid, isGenerating } = props
  const model = imageStudioModelLabel(useImageSettingsContext()?.settings.model ?? '')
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
      <ImagePromptArea canGenerate={isValid && !isGenerating} onGenerate={() => void props.onGenerate()} />
      <ImageReferencesTray />
      <DirectionSettingsButton model={model} buttonRef={directionButton} onClick={onDirect} />
      <StudioGenerateButton
        canGenerate={isValid}
        isGenerating={isGenerating}
        onGenerate={props.onGenerate}
        summary={[model, props.formattedCost]}
        blockedReason={props.blockedReason}
        error={props.error}
        onClearError={props.onClearError}
        failureFallback={text('The picture could not be made. Try again.')}
      />
    </NextGenerationPanel>
  )
}
