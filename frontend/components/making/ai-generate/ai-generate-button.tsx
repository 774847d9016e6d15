import { useCallback, useEffect, useRef, useState } from 'react'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { getAiGenerateButtonLabel } from './button-label'
import type { AIGenerateModalProps, DialogPrefills, GenerationScope } from './dialog-props'
import { type AiGenerateButtonTriggerLayout, GenerateTrigger } from './generate-trigger'
import { usePersistedAiModalState } from './persisted-modal-state'
import type { DialogType } from './studio-choice'
import { hasStudioFor } from './studios'
import { UsageBubble } from './usage-bubble'
import { type ButtonCallbacks, useButtonGeneration } from './use-button-generation'
import { useStandInFocus } from './use-stand-in-focus'

const AIGenerateModal = lazyScreen(() => import('./ai-generate-modal'), 'AIGenerateModal', '')

export interface AiGenerateButtonProps
  extends
    GenerationScope,
    ButtonCallbacks,
    Pick<DialogPrefills, 'prefillPrompt' | 'prefillVideoModel' | 'prefillAudioModel' | 'prefillVoiceId'>,
    Pick<
      AIGenerateModalProps,
      | 'voiceLibraryOnly'
      | 'textTitle'
      | 'collectionName'
      | 'collectionMembers'
      | 'universeImageBrowserMode'
      | 'onDeleteGenerated'
      | 'onModelGenerated'
    > {
  type: Exclude<DialogType, 'upscale'>
  /** Tells several buttons of one type and entity apart. */
  modalScope?: string
  /** Opens the dialog when the button is first shown. */
  autoOpen?: boolean
  /** Shows only the dialog, for pages that open it from a menu of their own. */
  hideTrigger?: boolean
  skipPersistedRestore?: boolean
  triggerLayout?: AiGenerateButtonTriggerLayout
  menuRowLabel?: string
  clusterMode?: boolean
  /** Of a toolbar: it stands out from what is beside it. */
  isMainAction?: boolean
  /** Of several pictures, the page shows the one that stands on the stage when the dialog closes. */
  hasRoomForOne?: boolean
  onModalClosed?: () => void
}

/** The small button with sparkles that stands wherever AI can help. It shows nothing for what no studio makes yet. */
export function AiGenerateButton(props: AiGenerateButtonProps) {
  const { type, purpose, entityId } = props
  // Where a page goes on to the next record, what was asked for before still belongs to the last one. A record
  // that only learns its id stays the same.
  const [shown, setShown] = useState({ entityId, number: 0 })
  if (entityId && entityId !== shown.entityId) {
    setShown({ entityId, number: shown.number + (shown.entityId ? 1 : 0) })
  }
  return hasStudioFor(type, purpose) ? <GenerateControl key={shown.number} {...props} /> : null
}

function GenerateControl(props: AiGenerateButtonProps) {
  const { type, purpose, entityType, entityId, modalScope, autoOpen = false, hideTrigger = false } = props
  const { skipPersistedRestore = false, triggerLayout = 'icon', clusterMode = false } = props
  const { hasRoomForOne = purpose === 'profile' } = props
  const copy = useStudioCopy()
  const [label, entity] = getAiGenerateButtonLabel(props)
  const { isOpen, setIsOpen, clearPersistedState } = usePersistedAiModalState({
    type,
    entityType,
    entityId,
    modalScope,
    restorePersistedOpen: !skipPersistedRestore,
  })
  const generation = useButtonGeneration({
    type,
    isOpen,
    callbacks: props,
    onSent: clearPersistedState,
  })

  const shownOutput = useRef<string>(null)
  const showOutput = useCallback((url: string | null) => void (shownOutput.current = url), [])

  const hasOpenedItself = useRef(false)
  useEffect(() => {
    if (!autoOpen || hasOpenedItself.current) return
    hasOpenedItself.current = true
    setIsOpen(true)
  }, [autoOpen, setIsOpen])

  // The dialog's code is fetched with the first opening, and stays so that the dialog can move out when it closes.
  const [hasOpened, setHasOpened] = useState(isOpen)
  if (isOpen && !hasOpened) setHasOpened(true)

  const trigger = useStandInFocus<HTMLSpanElement>(isOpen)
  const open = async () => {
    if ((await props.onBeforeGenerate?.()) !== false) setIsOpen(true)
  }
  const close = () => {
    generation.finish(hasRoomForOne ? shownOutput.current : undefined)
    setIsOpen(false)
    props.onModalClosed?.()
  }
  const endWith = (url: string) => {
    generation.takeUp(url)
    close()
  }

  return (
    <>
      {!hideTrigger && (
        <span
          ref={trigger}
          className={triggerLayout === 'menuRow' ? 'relative flex w-full' : 'relative inline-flex'}
        >
          <GenerateTrigger
            label={props.menuRowLabel ?? copy(label, entity && copy(entity))}
            layout={triggerLayout}
            clusterMode={clusterMode}
            isMainAction={props.isMainAction}
            isGenerating={generation.isGenerating}
            onClick={() => void open()}
          />
          {generation.usage && (
            <UsageBubble
              // Another usage is shown for as long as the first.
              key={generation.usage.timestamp}
              usage={generation.usage}
              anchor={trigger}
              onHide={generation.hideUsage}
            />
          )}
        </span>
      )}
      {hasOpened && (
        <AIGenerateModal
          {...dialogProps(props)}
          purpose={purpose}
          isOpen={isOpen}
          onClose={close}
          onGenerate={generation.generate}
          onCancel={generation.cancel}
          onSelectGeneratedText={generation.chooseText}
          onShowOutput={showOutput}
          onUsePicture={hasRoomForOne ? endWith : undefined}
          onDeleted={props.pictureBefore === undefined ? undefined : generation.takeBack}
        />
      )}
    </>
  )
}

/** What the dialog takes over from its button. */
function dialogProps(props: AiGenerateButtonProps) {
  const { type, universeId = '' } = props
  return {
    type,
    modalScope: props.modalScope,
    universeId,
    entityType: props.entityType,
    entityId: props.entityId,
    entityName: props.entityName,
    textTitle: props.textTitle,
    projectId: props.projectId,
    context: props.context,
    sceneData: props.sceneData,
    selectedGenre: props.selectedGenre,
    prefillPrompt: props.prefillPrompt,
    ...(type === 'video' && { prefillVideoModel: props.prefillVideoModel }),
    ...(type === 'audio' && {
      prefillAudioModel: props.prefillAudioModel,
      prefillVoiceId: props.prefillVoiceId,
      voiceLibraryOnly: props.voiceLibraryOnly,
    }),
    collectionName: props.collectionName,
    collectionMembers: props.collectionMembers,
    universeImageBrowserMode: props.universeImageBrowserMode,
    onDeleteGenerated: props.onDeleteGenerated,
    onModelGenerated: props.purpose === 'gallery_3d' ? props.onGenerated : props.onModelGenerated,
  }
}
