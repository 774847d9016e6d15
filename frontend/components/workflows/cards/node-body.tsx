/*
 * Chooses which controls stand on a card by the kind of its node. The outer component makes the
 * patch function for this node and shields the controls from the canvas; the inner one reads the
 * node's data and the workflow's scope, and turns them into fields. What the user changes goes
 * back through that one patch function, and the fields show what the node's data then hold.
 * Library nodes get a button that opens their picker instead of fields.
 */
import type { ReactNode } from 'react'
import { CheckboxInput } from '@/frontend/components/ui/checkbox-input'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { MUSIC_MODEL, VOICE_CLONE_MODEL } from '@/frontend/lib/making/models/audio-models'
import { holdsPicks } from '@/frontend/lib/workflows/copy-template'
import { isAssetNodeKind } from '@/frontend/lib/workflows/node-kinds'
import { getPreviewMediaType } from '@/frontend/lib/workflows/preview-media'
import type { PatchNode } from '@/frontend/lib/workflows/use-node-settings'
import { getNodeAssetUrls, type WorkflowNodeData } from '@/frontend/lib/workflows/workflow-graph'
import {
  getWorkflowModelOptionsForScope,
  resolveWorkflowModel,
  switchImageModelForReferences,
} from '@/frontend/lib/workflows/workflow-models'
import { useWorkflowCanvas } from '../canvas-context'
import { cardControlClass } from '../canvas-safe'
import { MaskBrushToolbar } from '../settings/mask-brush-toolbar'
import { NodeModelSelect } from '../settings/node-model-select'
import { UpscaleFactorControl } from '../settings/upscale-factor-control'
import { usePatchNode } from '../use-patch-node'
import { AssetLibraryButton } from './asset-library-button'
import { OptionalInstruction, ProcessingInstruction } from './node-instruction'
import { NodeTextBox } from './node-text-box'
import { WorkflowPromptBody } from './workflow-prompt-body'

interface NodeBodyProps {
  id: string
  data: WorkflowNodeData
  /**
   * Passed on when an image model is chosen, as it has a say in which model is stored.
   */
  hasReferenceImages: boolean
}

/** What can be set on the card itself. */
export function NodeBody(props: NodeBodyProps) {
  return (
    <div className={`flex flex-col gap-3 ${cardControlClass}`}>
      <BodyOfKind {...props} patch={usePatchNode(props.id)} />
    </div>
  )
}

function BodyOfKind({ id, data, hasReferenceImages, patch }: NodeBodyProps & { patch: PatchNode }) {
  const copy = useStudioCopy()
  const { scope, openLibrary } = useWorkflowCanvas()
  const { kind } = data
  // The resolved model, not the stored one, is shown in the select and decides about the lyrics
  // box and the voice hint below, so these agree with each other even if the node has no model of
  // its own yet.
  const model = resolveWorkflowModel(kind, data.model, scope.entityType)
  const edited = { data, patch }
  // Built once for the branches that place it; in the others the element is simply not rendered.
  // For an image node the choice first goes through switchImageModelForReferences, and its answer
  // is what gets stored. Other kinds store the choice as it is.
  const modelSelect = (
    <NodeModelSelect
      value={model}
      options={getWorkflowModelOptionsForScope(kind, scope.entityType)}
      onValueChange={(chosen) =>
        patch({
          model: kind === 'image' ? switchImageModelForReferences(chosen, hasReferenceImages) : chosen,
        })
      }
    />
  )
  // Library kinds leave here and have no case in the switch. Where no preview type can be told,
  // the button is named as for images; the count comes from the addresses the node holds now.
  if (isAssetNodeKind(kind)) {
    return (
      <AssetLibraryButton
        mediaType={getPreviewMediaType(data, scope.entityType) ?? 'image'}
        selectedCount={getNodeAssetUrls(data).length}
        onOpenLibrary={() => openLibrary(id)}
      />
    )
  }
  // There is no default case: a kind that is neither a library nor listed here ends without a
  // body, so a new kind needs its own case.
  switch (kind) {
    case 'prompt':
      return <WorkflowPromptBody {...edited} />
    case 'note':
      return <NodeTextBox label={copy('Note')} placeholder={copy('Notes…')} {...edited} />
    case 'text':
      return (
        <>
          {modelSelect}
          <NodeTextBox
            label={copy('Prompt')}
            placeholder={copy('Write what this model should generate…')}
            className="min-h-32"
            {...edited}
          />
        </>
      )
    // The checkbox is for image nodes that hold a result which is not a pick. It shows the
    // opposite of what is stored: with startsAnew unset or false it is ticked, unticking writes
    // true, and ticking it again writes false.
    case 'image':
    case 'video':
    case 'model_3d':
      return (
        <>
          {modelSelect}
          <OptionalInstruction {...edited} />
          {kind === 'image' && !holdsPicks(data) && getNodeAssetUrls(data).length > 0 && (
            <label className="flex items-center gap-2 text-ui-13">
              <CheckboxInput
                checked={data.startsAnew !== true}
                onChange={({ target }) => patch({ startsAnew: !target.checked })}
              />
              {copy('The next run edits this result')}
            </label>
          )}
        </>
      )
    // The music model changes the placeholder and adds a second box, which writes to lyrics
    // instead of prompt. Switching to another model hides that box but does not clear its text
    // here.
    case 'audio':
      return (
        <>
          {modelSelect}
          <NodeTextBox
            label={copy('Prompt')}
            placeholder={
              model === MUSIC_MODEL
                ? copy('Music direction (style, mood, instruments)…')
                : copy('Speech or music prompt…')
            }
            {...edited}
          />
          {model === MUSIC_MODEL && (
            <NodeTextBox field="lyrics" label={copy('Lyrics')} placeholder={copy('Lyrics…')} {...edited} />
          )}
        </>
      )
    // These two kinds have a choice of model, unlike the tools below; the hint about the voice
    // reference depends on the model, not on the kind.
    case 'voice':
    case 'video_sound':
      return (
        <>
          {modelSelect}
          <ProcessingInstruction {...edited} />
          {model === VOICE_CLONE_MODEL && (
            <Hint>
              {copy(
                'Connect an audio node or audio library upstream. The first incoming audio is used as the voice reference.',
              )}
            </Hint>
          )}
        </>
      )
    case 'lip_sync':
    case 'veed_subtitles':
    case 'video_upscaler':
      return <ProcessingInstruction {...edited} />
    case 'video_to_audio':
      return (
        <>
          <ProcessingInstruction {...edited} />
          <Hint>{copy('Connect a video upstream. Audio is generated from the video track.')}</Hint>
        </>
      )
    case 'image_upscale':
      return <UpscaleFactorControl {...edited} />
    case 'image_mask':
      return <MaskBrushToolbar {...edited} />
    case 'video_merge':
      return (
        <Hint>{copy('Merges incoming video clips with FFmpeg. Connect at least two video inputs.')}</Hint>
      )
  }
}

const Hint = ({ children }: { children: ReactNode }) => (
  <p className="text-ui-12 text-pretty text-ink-2">{children}</p>
)
