/*
 * Draws a step's settings as blocks of fields, taken from a table by the step's kind. The blocks
 * work on a store made from the node's data, with the model in use put in place of the stored one,
 * and changes go back through the node's patch. One combination of settings adds a box for picture
 * addresses, which stands outside the tables and keeps a draft while somebody types.
 */
import { useId, useMemo, useState } from 'react'
import { FieldBlockView } from '@/frontend/components/making/generation-fields/field-block'
import { LabeledField } from '@/frontend/components/ui/labeled-field'
import { Textarea } from '@/frontend/components/ui/textarea'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { clipNodeBlocks } from '@/frontend/lib/workflows/node-fields/clip-node-fields'
import { imageNodeBlocks } from '@/frontend/lib/workflows/node-fields/image-node-fields'
import { model3dNodeBlocks } from '@/frontend/lib/workflows/node-fields/model-3d-node-fields'
import type { NodeBlock } from '@/frontend/lib/workflows/node-fields/node-field'
import { soundNodeBlocks } from '@/frontend/lib/workflows/node-fields/sound-node-fields'
import type { WorkflowNodeKind } from '@/frontend/lib/workflows/node-kinds'
import { type PatchNode, useNodeSettings } from '@/frontend/lib/workflows/use-node-settings'
import type { WorkflowNode, WorkflowNodeData } from '@/frontend/lib/workflows/workflow-graph'
import { useWorkflowCanvas } from '../canvas-context'
import { usePatchNode } from '../use-patch-node'

/**
 * A kind without an entry gets no blocks. Several kinds share a table, so a block added for one of
 * them appears for the others too unless its shows test rules them out.
 */
const tables: Partial<Record<WorkflowNodeKind, readonly NodeBlock[]>> = {
  image: imageNodeBlocks,
  model_3d: model3dNodeBlocks,
  video: clipNodeBlocks,
  lip_sync: clipNodeBlocks,
  video_sound: clipNodeBlocks,
  veed_subtitles: clipNodeBlocks,
  video_upscaler: clipNodeBlocks,
  audio: soundNodeBlocks,
  voice: soundNodeBlocks,
  video_to_audio: soundNodeBlocks,
}

interface NodeModelSettingsProps {
  node: WorkflowNode
  /** On which it runs, whatever is stored. */
  model: string
}

export function NodeModelSettings({ node, model }: NodeModelSettingsProps) {
  const { entityType } = useWorkflowCanvas().scope
  const { id, data } = node
  const patch = usePatchNode(id)
  // With 'a' stored and 'b' in use, the fields are those of 'b'; nothing is written to the node by
  // this. Memoized, so the object changes only with data or model.
  const shown = useMemo(() => ({ ...data, model }), [data, model])
  const store = useNodeSettings(shown, patch)
  const form = { entityType }
  // Tested against the data with the model in use, the same object the store gets, so the choice
  // of blocks and their values agree.
  const blocks = (tables[data.kind] ?? []).filter(({ shows }) => shows(shown, form))
  // All three must hold; a place in another prompt mode doesn't get the box.
  const takesPictures =
    data.kind === 'model_3d' && entityType === 'place' && data.worldPromptMode === 'multi-image'
  return (
    <>
      {blocks.map((block, place) => (
        <div
          key={block.key}
          className={`flex flex-col gap-4 ${place > 0 ? 'border-t border-hairline pt-5' : ''}`}
        >
          <FieldBlockView block={block} store={store} form={form} />
        </div>
      ))}
      {takesPictures && <PictureAddresses data={data} patch={patch} />}
    </>
  )
}

/**
 * Takes both kinds of line end, trims each line and drops the empty ones: ' a ', a blank line and
 * 'b' become ['a', 'b']. Order and duplicates are kept.
 */
const linesOf = (typed: string) =>
  typed
    .split(/\r?\n/)
    .map((line) => line.trim())
    .filter(Boolean)

/** One address per line. While somebody types, the text stays as it is: a line that begins is empty. */
function PictureAddresses({ data, patch }: { data: WorkflowNodeData; patch: PatchNode }) {
  const copy = useStudioCopy()
  const id = useId()
  // Undefined means that the stored list is shown, a string is the draft. After 'a' and a line
  // break the node holds ['a'], and showing that would swallow the break just typed.
  const [typed, setTyped] = useState<string>()
  // The stored value may be something other than a list, which then counts as empty.
  const stored = Array.isArray(data.worldImageUrls) ? data.worldImageUrls.map(String) : []
  return (
    <LabeledField
      label={copy('Image URLs')}
      htmlFor={id}
      description={copy('One URL per line (min. 2 for multi-image).')}
    >
      <Textarea
        id={id}
        value={typed ?? stored.join('\n')}
        onChange={({ target }) => {
          setTyped(target.value)
          // The node gets the tidied list at each keystroke, not only on leaving the box. Leaving
          // drops the draft, so the box then shows the tidied lines.
          patch({ worldImageUrls: linesOf(target.value) })
        }}
        onBlur={() => setTyped(undefined)}
      />
    </LabeledField>
  )
}
