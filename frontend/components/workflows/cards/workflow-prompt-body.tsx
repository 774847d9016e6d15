/*
 * Edits what a prompt step holds, in a form chosen by its medium: a plain box for text and audio,
 * a composer for images, a structured editor for video. Each form sits in a template field, and a
 * picked template is written to the step through the same patch function as a typed change. The
 * step's data stays the source of what is shown. The only thing remembered here is whether a
 * template has been selected since the card was drawn.
 */
import { useId, useMemo, useRef } from 'react'
import { PROMPT_FIELD_LABEL_CLASS } from '@/frontend/components/making/prompt-fields/prompt-field-classes'
import { TemplateLibraryField } from '@/frontend/components/making/prompt-templates/template-library-field'
import type { TemplateSelectionMeta } from '@/frontend/components/making/prompt-templates/use-template-selection'
import { StructuredVideoPromptEditor } from '@/frontend/components/making/structured-prompts/structured-video-prompt-editor'
import { StudioSegmentedControl } from '@/frontend/components/ui/segmented-control'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { normalizePromptEntityType } from '@/frontend/lib/making/prompts/prompt-entity-types'
import { getChannelLabel } from '@/frontend/lib/workflows/media-words'
import {
  buildPromptPayload,
  changePromptMedium,
  getStructuredVideoPrompt,
  type PromptMediaType,
  toPromptMediaType,
  withComposedText,
} from '@/frontend/lib/workflows/prompt-node'
import type { PatchNode } from '@/frontend/lib/workflows/use-node-settings'
import type { WorkflowNodeData } from '@/frontend/lib/workflows/workflow-graph'
import { useWorkflowCanvas } from '../canvas-context'
import { NodeTextBox } from './node-text-box'
import { PromptScrollArea } from './prompt-scroll-area'
import { WorkflowImagePromptComposer } from './workflow-image-prompt-composer'

/**
 * The order in which the media are offered.
 */
const mediaTypes: readonly PromptMediaType[] = ['text', 'image', 'video', 'audio']

interface PromptBodyProps {
  data: WorkflowNodeData
  patch: PatchNode
}

/** Writes what is handed to the nodes behind it: plain text, or the form of a picture or clip. */
export function WorkflowPromptBody({ data, patch }: PromptBodyProps) {
  const copy = useStudioCopy()
  const { scope } = useWorkflowCanvas()
  // The stored medium goes through toPromptMediaType first, so the branches below have just the
  // four known values to deal with.
  const type = toPromptMediaType(data.promptMediaType)
  /** A template that was picked before this card was drawn isn't shown as picked, yet still is. */
  const hasPicked = useRef(false)
  // Shared by both template fields below. They differ in what they take from a pick: the one for
  // images and video takes text and structured form, the one for text and audio only the composed
  // text.
  const template = {
    mediaType: type,
    promptEntityType: normalizePromptEntityType(scope.entityType),
    hideSectionLabels: true,
    onSelectionMetaChange: ({ ids, hasSelection }: TemplateSelectionMeta) => {
      // A report of no selection counts only after a selection was made here; before that it would
      // wipe the id stored earlier. Reports of none, then 'a', then none lead to no patch, then
      // 'a', then ''. Of several ids the first is stored.
      if (hasSelection || hasPicked.current) patch({ promptLibraryId: ids[0] ?? '' })
      // Set after the test above, which has to see the state before this report.
      hasPicked.current = hasSelection
    },
  }
  // The type is the key of each template field, so a change from image to video starts a new field
  // instead of carrying over what the old one held.
  return (
    <>
      <StudioSegmentedControl
        aria-label={copy('Media type')}
        value={type}
        options={mediaTypes.map((value) => ({ value, label: copy(getChannelLabel(value)) }))}
        onChange={(next) => patch((now) => changePromptMedium(now, next))}
      />
      {type === 'image' || type === 'video' ? (
        <TemplateLibraryField
          key={type}
          {...template}
          onSelectionResolved={(text, structured) => patch(buildPromptPayload(type, text, structured))}
        >
          {type === 'image' ? (
            <WorkflowImagePromptComposer {...{ data, patch }} />
          ) : (
            <ClipPrompt {...{ data, patch }} />
          )}
        </TemplateLibraryField>
      ) : (
        <TemplateLibraryField
          key={type}
          {...template}
          onComposedPromptChange={(prompt) => patch({ prompt, promptLibraryId: '' })}
        >
          <PlainPrompt type={type} {...{ data, patch }} />
        </TemplateLibraryField>
      )}
    </>
  )
}

/**
 * Text and audio differ in their words alone; data and patch go on to the text box as they are.
 * The id from useId ties label and box together and stays distinct when several prompt cards are
 * on the canvas.
 */
function PlainPrompt({ type, ...edited }: PromptBodyProps & { type: 'text' | 'audio' }) {
  const copy = useStudioCopy()
  const id = useId()
  return (
    <div className="flex flex-col gap-1.5">
      <label htmlFor={id} className={PROMPT_FIELD_LABEL_CLASS}>
        {type === 'text' ? copy('Text prompt') : copy('Audio prompt')}
      </label>
      <NodeTextBox
        id={id}
        placeholder={
          type === 'text' ? copy('Text prompt for downstream nodes…') : copy('Speech or music prompt…')
        }
        className="min-h-45"
        {...edited}
      />
    </div>
  )
}

/**
 * An edit stores the clip form and sets structuredPrompt to undefined in the same patch, so the
 * two structured forms aren't left side by side.
 */
function ClipPrompt({ data, patch }: PromptBodyProps) {
  // Without a structured form the plain prompt becomes the scene: 'a red kite' is shown as {
  // scene: 'a red kite' }. This only fills the editor and writes nothing to the step.
  const value = useMemo(() => getStructuredVideoPrompt(data) ?? { scene: data.prompt }, [data])
  return (
    <PromptScrollArea>
      <StructuredVideoPromptEditor
        value={value}
        onChange={(structuredVideoPrompt) =>
          patch(withComposedText({ structuredVideoPrompt, structuredPrompt: undefined }))
        }
      />
    </PromptScrollArea>
  )
}
