/*
 * Draws one step of the graph as a card: ports, a framed body with header and status line, an
 * outlet and the results. What the card knows comes in two ways. The graph library passes the
 * step's own data and selection as props, while price, linked ports and incoming picture come
 * through the canvas context. The width is derived anew from the data at each drawing.
 */
import type { Node, NodeProps } from '@xyflow/react'
import { memo } from 'react'
import { cardClass } from '@/frontend/components/ui/card'
import { cn } from '@/frontend/lib/styling/cn'
import { getPreviewMediaType } from '@/frontend/lib/workflows/preview-media'
import { toPromptMediaType } from '@/frontend/lib/workflows/prompt-node'
import { getNodeAssetUrls, type WorkflowNodeData } from '@/frontend/lib/workflows/workflow-graph'
import { useNodeSurroundings, useWorkflowCanvas } from '../canvas-context'
import { NodeBody } from './node-body'
import { NodeHeader } from './node-header'
import { NodeOutlet, NodePorts } from './node-ports'
import { NodeResults } from './node-results'
import { NodeStatusLine } from './node-status-line'
import './workflow-node-card.css'

/** One step of a workflow. Moving it moves its frame alone; the card isn't drawn again. */
export const WorkflowNodeCard = memo(
  function WorkflowNodeCard({ id, data, selected }: NodeProps<Node<WorkflowNodeData, 'workflow'>>) {
    const { scope } = useWorkflowCanvas()
    // Comes through a hook and not as a prop: the comparison below holds back a change in any prop
    // but data and selected.
    const surroundings = useNodeSurroundings(id)
    return (
      <article className={cn('relative max-w-[calc(100vw-2rem)]', widthOf(data, scope.entityType))}>
        <NodePorts id={id} data={data} linkedPorts={surroundings.linkedPorts} />
        <div className={cn(cardClass, 'text-ink', selected ? 'chosen' : 'shadow-raised hover:border-ink/25')}>
          <NodeHeader id={id} data={data} />
          <div className="flex flex-col gap-3 px-3 pb-3">
            <NodeBody id={id} data={data} hasReferenceImages={surroundings.hasReferenceImages} />
            <NodeStatusLine data={data} price={surroundings.price} />
          </div>
        </div>
        <NodeOutlet data={data} />
        <NodeResults id={id} data={data} incomingImageUrl={surroundings.incomingImageUrl} />
      </article>
    )
  },
  (before, now) => before.data === now.data && before.selected === now.selected,
)

/** Measured in steps of the canvas, which zooms. */
function widthOf(data: WorkflowNodeData, entityType: string): string {
  // A prompt's width depends on its medium alone, so it is settled first and its assets are never
  // looked at.
  const { kind, promptMediaType } = data
  if (kind === 'prompt') {
    return ['image', 'video'].includes(toPromptMediaType(promptMediaType)) ? 'w-195' : 'w-110'
  }
  // Both halves are needed: a step that could show media but has no asset address yet stays
  // narrow, and gets wider once the first one is there.
  const showsMedia = getPreviewMediaType(data, entityType) && getNodeAssetUrls(data).length > 0
  // A mask step is wide even without a picture.
  return kind === 'image_mask' || showsMedia ? 'w-130' : 'w-95'
}

/** What the graph library draws. */
export const workflowNodeTypes = { workflow: WorkflowNodeCard }
