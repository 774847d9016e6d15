/*
 * Lays out the image studio as a stage with the selected picture, a tray for the next request, and
 * a workspace for detailed direction that opens on demand. The prompt provider wraps all three, so
 * they edit one shared prompt. Outputs and the current selection live in the dialog's props; the
 * only state here is whether the workspace is open.
 */
import { type RefObject, useRef, useState } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { useImageSettingsContext } from '@/frontend/lib/making/generation-settings/settings-providers'
import type { DialogStudioProps } from '@/frontend/lib/making/generations/media-studio-props'
import { takeItems, withEarlierTake } from '@/frontend/lib/making/generations/takes'
import { DirectionSettingsButton } from './direction-workspace'
import { GeneratedImageStrip } from './generated-image-strip'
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
import { useEarlierRequest } from './use-earlier-request'

/** Makes pictures: the newest stands on the stage, beside it the next one takes shape. */
export function ImageStudio(props: DialogStudioProps) {
  const { template, setTemplateAction } = props
  // Set by the direction button in the tray and cleared by the workspace's back action.
  const [isDirecting, setIsDirecting] = useState(false)
  // Shared by two siblings: the tray attaches it to the button that opens the workspace, and the
  // workspace receives it as its trigger.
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

/**
 * Shows the selected picture with its actions, the pictures made so far and the recent history. A
 * choice in the strip, or an earlier request that is opened, changes the selection in the dialog,
 * and the hero and the actions follow from it.
 */
function Stage(props: DialogStudioProps) {
  const { generatedOutputs, selectedOutputUrl, setSelectedOutputUrl, isGenerating } = props
  const copy = useStudioCopy()
  // Used both for a request picked from the history and by useEarlierRequest, so each way of
  // opening one ends in the same state.
  const openEarlier = (urls: string[]) => {
    // The pictures join the outputs before one is selected, because the lookup of the selected
    // item below searches those outputs.
    props.setGeneratedOutputs(withEarlierTake(generatedOutputs, 'image', urls))
    // The first picture of the request is selected. An empty list gives null, which leaves the
    // hero without a picture.
    setSelectedOutputUrl(urls[0] ?? null)
  }
  // Kept apart from isGenerating, which covers the dialog's own request; either of them shows the
  // hero as busy.
  const isStillMade = useEarlierRequest('image', openEarlier)
  // The selection is matched on the normalized address, but onUsePicture is handed the item's own
  // url. With no match, selected is undefined and using the picture does nothing.
  const selected = takeItems(generatedOutputs, 'image').find(
    ({ normalizedUrl }) => normalizedUrl === selectedOutputUrl,
  )
  return (
    <>
      <StudioHero
        src={selectedOutputUrl}
        alt={copy('Selected picture')}
        busy={isGenerating || isStillMade}
        busyLabel={copy('Making your picture…')}
        emptyTitle={copy('Your pictures appear here')}
        emptyHint={copy('Describe what you want, then Generate.')}
      />
      <SelectedPictureActions
        selectedOutputUrl={selectedOutputUrl}
        onUse={props.onUsePicture && (() => selected && props.onUsePicture?.(selected.url))}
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

/**
 * Collects the next request: prompt, references, direction and the generate button. The two extra
 * props are split off, so that props holds just what the dialog gave.
 */
function Tray({
  directionButton,
  onDirect,
  ...props
}: DialogStudioProps & { directionButton: RefObject<HTMLButtonElement | null>; onDirect: () => void }) {
  // The two flags are used differently below: the prompt area gets one combined answer, while the
  // generate button gets them apart and so can tell a running request from one that isn't ready.
  const { entityType, hasPageContext, isValid, isGenerating } = props
  // Without a settings context the label is looked up for "". The same label serves the direction
  // button and the price summary.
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
