/*
 * Runs one studio of the dialog: it gathers the settings stores, prompt drafts, price and takes,
 * and hands them to the panel and the studio component inside it. Settings flow from the stores
 * into a snapshot, which feeds the price, the validation and the form. A press on generate goes
 * through useGenerationTakes to `send`, which confirms the price before anything is requested.
 * Finished takes come back as generatedOutputs, from which the shown one is selected, deleted or
 * handed on to another studio.
 */
import { useMutation } from '@tanstack/react-query'
import { useEffect, useMemo, useState } from 'react'
import { AIGenerationPanel } from '@/frontend/components/making/generation-panel/ai-generation-panel'
import { ContextAwareBrowsers } from '@/frontend/components/making/generation-panel/context-aware-browsers'
import { useAskedDeletion } from '@/frontend/components/media/tiles/delete-generated-media-dialog'
import { toast } from '@/frontend/components/ui/toast'
import { queryClient } from '@/frontend/lib/cache/query-client'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { isPersonalEntityType } from '@/frontend/lib/making/generations/browsing-rights'
import { pricedText } from '@/frontend/lib/making/generations/form-state'
import type { GeneratedMedia, GeneratedOutput } from '@/frontend/lib/making/generations/generated-output'
import type { NsfwCheckResult } from '@/frontend/lib/making/generations/generation-context'
import type { GenerationRequest } from '@/frontend/lib/making/generations/generation-request'
import type { DialogStudioProps } from '@/frontend/lib/making/generations/media-studio-props'
import { model3DMaking } from '@/frontend/lib/making/generations/model-3d-request'
import { isResultSavingMessage } from '@/frontend/lib/making/generations/saving-failure'
import { useSelectedOutput } from '@/frontend/lib/making/generations/selected-output'
import { toFormType } from '@/frontend/lib/making/generations/settings-snapshot'
import { generationProblems } from '@/frontend/lib/making/generations/validate-generation'
import { useGenerationPriceEstimate } from '@/frontend/lib/making/pricing/use-generation-price-estimate'
import { composeImagePrompt } from '@/frontend/lib/making/prompts/compose-image-prompt'
import { initializeTemplate } from '@/frontend/lib/making/prompts/first-prompt'
import { videoPromptText } from '@/frontend/lib/making/prompts/video-prompt-text'
import type { MediaAssetType } from '@/frontend/lib/media/media-asset'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { entityMediaChanges } from '@/frontend/lib/worlds/entity-media/entity-media-changes'
import type { AIGenerateModalProps } from './dialog-props'
import { InsufficientCreditsToast } from './generation-toast'
import { handOffActions } from './hand-offs'
import { model3DOwner, send3DRequest } from './send-3d-request'
import { effectiveType, type HandOff, type StudioName } from './studio-choice'
import { studios } from './studios'
import { useArrivingSceneData } from './use-arriving-scene-data'
import { type DialogStores, useDialogSettings } from './use-dialog-settings'
import { useGenerationTakes } from './use-generation-takes'
import { usePromptDrafts } from './use-prompt-drafts'
import { useShownSettings } from './use-shown-settings'
import { useUnsentWords, useWaitingRequest } from './waiting-request'

interface StudioHostProps extends AIGenerateModalProps {
  studio: StudioName
  /** How this studio was reached from another one. */
  handOff?: HandOff
  onHandOff: (next: HandOff) => void
  onHandBack: () => void
  onBuildSet?: (source: string) => void
  includeContext: boolean
  onToggleIncludeContext: (includes: boolean) => void
}

/**
 * Thrown by `send` as an error's message, so it must stay readable for the user.
 */
const unconfirmedPrice = text('Could not confirm the displayed price. Review the estimate and try again.')

/** Gives the chosen studio its settings, price and takes, and sends what it asks for. */
export function StudioHost(props: StudioHostProps) {
  const { studio, type: openedType, handOff, includeContext, onGenerate } = props
  const { entityType, entityId, universeId, projectId, purpose, selectedGenre } = props
  const copy = useStudioCopy()
  // Follows the hand-off, while openedType stays what the dialog was opened for. An 'image' dialog
  // that went on to a clip has type 'video' here, but the first prompt and the arriving scene data
  // still go by 'image'.
  const type = effectiveType(openedType, handOff)
  const formType = toFormType(type)

  // Has to come before the stores and drafts, which both start from what a waiting request left
  // behind.
  const { waiting, wait } = useWaitingRequest(props)
  const stores = useDialogSettings(props, waiting?.left)
  // The one view of the settings that price, validation and form share, so the three judge the
  // same values.
  const snapshot = useShownSettings({ studio, type: formType, stores, entityType, purpose })
  const { drafts: words, ...drafts } = usePromptDrafts(studio, firstPrompt(props, stores), waiting?.drafts)
  const { template, quickPromptTemplate, setTemplateAction } = drafts
  const sendWords = useUnsentWords(props, words, stores, handOff !== undefined)
  useArrivingSceneData({ type: openedType, sceneData: props.sceneData, stores, setTemplateAction })
  // Kept by type, so a template chosen for a picture is still chosen after a visit to the video
  // studio.
  const [templateKeys, setTemplateKeys] = useState<Record<string, string | null>>({})
  const [nsfwWarning, setNsfwWarning] = useState<NsfwCheckResult | null>(null)

  // What a request is made from, also used for the priced text. Its context is empty while the
  // user leaves the page's context out.
  const form = {
    type,
    settings: snapshot.settings,
    template,
    quickPromptTemplate,
    promptTemplateKey: templateKeys[type] ?? undefined,
    context: includeContext ? props.context : '',
    entityType,
    entityId,
    universeId,
    projectId,
    purpose,
    selectedGenre,
  }
  const { estimatedCost, formattedCost, upscaleQuote } = useGenerationPriceEstimate(
    snapshot,
    pricedText(form),
  )
  // A quote that isn't ready counts as a problem like the others, which keeps the form invalid
  // until there is a price.
  const priceProblem = upscaleQuote.ready ? undefined : upscaleQuote.reason
  const { notYet } = props
  // The order matters: the first entry becomes the studio's blockedReason, so the page's own
  // notYet comes before the price, and the price before problems in the settings.
  const validationErrors = useMemo(
    () =>
      [notYet, priceProblem, ...generationProblems(snapshot, template, { entityType, purpose })].filter(
        (problem) => problem !== undefined,
      ),
    [snapshot, template, entityType, purpose, notYet, priceProblem],
  )
  const isValid = validationErrors.length === 0

  // Wraps the 3D request in a mutation so that it can be found by its key while it runs. The
  // function to run is passed in at the call, because request and owner are known only then.
  const { mutateAsync: make3D } = useMutation({
    mutationKey: model3DMaking(entityId),
    mutationFn: (make: () => ReturnType<typeof send3DRequest>) => make(),
  })
  const send = async (request: GenerationRequest) => {
    // A quote that was ready may no longer hold, so it is verified again at the moment of sending.
    // The throw comes before sendWords, and nothing has been requested by then.
    if (!upscaleQuote.ready || !(await upscaleQuote.verify())) throw new Error(unconfirmedPrice)
    // With an owner the model is requested from here and onGenerate isn't called; any other
    // request goes to the page's onGenerate. Both run inside sendWords.
    const owner3D = model3DOwner(request)
    return sendWords(() =>
      owner3D ? make3D(() => send3DRequest(request, owner3D, props.onModelGenerated)) : onGenerate(request),
    )
  }
  // False for blank context and for personal entity types, whatever the page passes.
  const hasPageContext = Boolean(props.context?.trim()) && !isPersonalEntityType(entityType)
  const takes = useGenerationTakes(form, send)
  const { generatedOutputs, setGeneratedOutputs, isGenerating, error, setError } = takes
  // The text and 3D studios have no entry in stageMedia, so they pass undefined as the kind to
  // select.
  const selectedOutput = useSelectedOutput(generatedOutputs, stageMedia[studio])
  const { onShowOutput } = props
  const { selectedOutputUrl } = selectedOutput
  // Tells the page which output is on show, again whenever the selection or the callback changes.
  useEffect(() => onShowOutput?.(selectedOutputUrl), [onShowOutput, selectedOutputUrl])
  // The step handlers, the present hand-off and the scene data reach handOffActions through the
  // spread props.
  const handOffs = handOffActions({ ...props, stores })

  const { askToDelete, deletionDialog } = useAskedDeletion((url, kind) => {
    const owner = {
      entityType: entityType ?? '',
      entityId: entityId ?? '',
      universeId: universeId ?? '',
      projectId,
    }
    return entityMediaChanges(queryClient, owner).deleteMediaFile(url, kind)
  }, props)
  // onDeleted is called after a confirmed deletion and awaited. The answer is passed on, so that a
  // refusal can stop the clean-up below.
  const deleteOwn = async (url: string, mediaType: string) => {
    const isDeleted = await askToDelete(url, mediaType as MediaAssetType)
    if (isDeleted) await props.onDeleted?.(url)
    return isDeleted
  }
  // The page's own handler wins. The built-in one, which asks first, is used just where the page
  // wants to hear of deletions.
  const deleteFile = props.onDeleteGenerated ?? (props.onDeleted && deleteOwn)
  const onDeleteGenerated: DialogStudioProps['onDeleteGenerated'] = async (_take, url, mediaType) => {
    try {
      // Nothing but an exact false stops here; a handler that returns nothing counts as done.
      if ((await deleteFile?.(url, mediaType)) === false) return
      setGeneratedOutputs((outputs) => withoutUrl(outputs, url))
      // The stores may still use the file as a source or reference, so all of them are told to
      // drop it, not just that of the present studio.
      for (const { actions } of Object.values(stores)) actions.forgetFile(url)
      // Not awaited: the takes are already updated, and the list of past generations can catch up
      // later.
      void queryClient.invalidateQueries({ queryKey: ['ai-generations'] })
    } catch (failure) {
      console.error('Failed to delete generated media:', failure)
      toast.error(copy('Failed to delete generated media'))
    }
  }

  const Studio = studios[studio]
  // Stands after the hooks, since React needs them called in the same order on every render.
  if (!Studio) return null
  // The props after the spread override the form: the panel gets formType and the page's full
  // context, even while includeContext is off. When credits are missing, the words are put aside
  // before the page is left, and the stores too unless this studio was reached by a hand-off.
  return (
    <AIGenerationPanel
      {...form}
      type={formType}
      context={props.context}
      sceneData={props.sceneData}
      setTemplateAction={setTemplateAction}
      setQuickPromptTemplate={drafts.setQuickPromptTemplate}
      estimatedCost={estimatedCost ?? 0}
      formattedCost={formattedCost}
      isValid={isValid}
      validationErrors={validationErrors}
      isGenerating={isGenerating}
      setIsGeneratingAction={takes.setIsGenerating}
      error={error}
      setErrorAction={setError}
      nsfwWarning={nsfwWarning}
      setNsfwWarningAction={setNsfwWarning}
      existingImageState={stores.image}
      existingVideoState={stores.video}
      existingAudioState={stores.audio}
      existingTextState={stores.text}
      existingUpscalingState={stores.upscale}
      lockedTabId={handOff?.studio === 'video' ? 'generation' : props.lockedTabId}
      voiceLibraryOnly={props.voiceLibraryOnly}
      collectionName={props.collectionName}
      collectionMembers={props.collectionMembers}
      universeImageBrowserMode={props.universeImageBrowserMode}
    >
      <InsufficientCreditsToast
        message={takes.insufficientCreditsError ?? ''}
        isVisible={takes.insufficientCreditsError !== null}
        onClose={takes.dismissInsufficientCreditsAlert}
        onPurchase={() => wait(words, handOff ? undefined : stores)}
      />
      <Studio
        {...drafts}
        {...selectedOutput}
        {...handOffs}
        isOpen={props.isOpen}
        generatedOutputs={generatedOutputs}
        setGeneratedOutputs={setGeneratedOutputs}
        formattedCost={formattedCost}
        isGenerating={isGenerating}
        isValid={isValid}
        blockedReason={validationErrors[0] ?? null}
        onGenerate={async () => {
          // By keys this can be asked for while the button is off: what exists already would be paid for again.
          if (isGenerating || isResultSavingMessage(error ?? '')) return
          // Cleared first, so a warning about the last attempt doesn't stand beside the new one.
          setNsfwWarning(null)
          await takes.handleGenerate()
        }}
        error={error}
        onClearError={() => setError(null)}
        onDeleteGenerated={onDeleteGenerated}
        entityName={props.entityName}
        entityType={entityType}
        entityId={entityId}
        universeId={universeId}
        projectId={projectId}
        hasPageContext={hasPageContext}
        includeContext={includeContext}
        onToggleIncludeContext={props.onToggleIncludeContext}
        selectedPromptTemplateKey={templateKeys[type] ?? null}
        onPromptTemplateChange={(key) => setTemplateKeys((keys) => ({ ...keys, [type]: key }))}
        prefillEditSourceUrl={handOff?.source ?? props.prefillEditSourceUrl ?? ''}
        prefillVideoEditSourceUrl={handOff?.source ?? props.prefillVideoEditSourceUrl ?? ''}
        prefillVideoUpscaleSourceUrl={handOff?.source ?? props.prefillVideoUpscaleSourceUrl ?? ''}
        quote={upscaleQuote}
        posterUrls={takes.posterUrls}
        onCancel={props.onCancel}
        modalType={openedType}
        onUsePicture={props.onUsePicture}
        onSelectGeneratedText={props.onSelectGeneratedText}
        onClose={props.onClose}
      />
      <ContextAwareBrowsers onTemplateUpdate={drafts.onTemplateUpdate} />
      {deletionDialog}
    </AIGenerationPanel>
  )
}

/** A clip that was made of a picture is a take, too, and the studio of pictures can't show it. */
const stageMedia: Partial<Record<StudioName, GeneratedMedia['type']>> = {
  image: 'image',
  imageEdit: 'image',
  imageUpscale: 'image',
  video: 'video',
  videoEdit: 'video',
  videoUpscale: 'video',
  audio: 'audio',
}

/** A picture that stands in several takes is gone from all of them, whatever form its address has there. */
function withoutUrl(outputs: GeneratedOutput[], url: string): GeneratedOutput[] {
  // Both sides are normalized before they are compared, so two spellings of one address match.
  const file = normalizeMediaUrl(url)
  // A take with two addresses keeps the other one in a new object; a take whose last address goes
  // is dropped whole. Takes without media, such as text, stay as they are.
  return outputs.flatMap((output) => {
    if (!output.media) return [output]
    const urls = output.media.urls.filter((address) => normalizeMediaUrl(address) !== file)
    return urls.length > 0 ? [{ ...output, media: { ...output.media, urls } }] : []
  })
}

/** The words that the page has given along, else those that begin a request of this kind. */
function firstPrompt(
  { prefillPrompt, type, entityType, selectedGenre }: StudioHostProps,
  { image, video }: DialogStores,
) {
  const { model, structuredPrompt: picture } = image.settings
  const { structuredPrompt: clip } = video.settings
  const composed =
    (type === 'image' && picture && composeImagePrompt(picture)) || (clip && videoPromptText(clip))
  // Words composed from the stored settings win over prefillPrompt. An empty outcome lets the next
  // one through, so a prefillPrompt of spaces ends at the template for this type, record and
  // model.
  return composed || prefillPrompt?.trim() || initializeTemplate({ type, entityType, selectedGenre, model })
}
