/*
 * Draws one card of the relationship graph: picture and name at the top, a clamped description
 * below, the links along the bottom edge and a connection handle on either side. The node's data
 * comes from buildGraphNodes and is passed on whole to the links and the preview. While the
 * preview hook reports a place, the fuller preview is drawn as well, and pressing the card closes
 * it. The memo comparison looks at data and selected alone, so a change in any other node prop,
 * such as its position, doesn't draw the card again.
 */
import { Handle, type NodeProps, Position } from '@xyflow/react'
import { memo } from 'react'
import { pressableHandle } from '@/frontend/components/canvas-surface/handle-keys'
import { cardClass } from '@/frontend/components/ui/card'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { DescriptionPreview } from './description-preview'
import { GraphDescriptionMarkdown } from './graph-description-markdown'
import type { GraphNode } from './graph-elements'
import { GraphEntityLinks } from './graph-entity-links'
import { GraphKindLine } from './graph-kind-line'
import { GraphPictureMenu } from './graph-picture-menu'
import { useDescriptionPreview } from './use-description-preview'

/** The card of a character, place or item. Moving it moves its frame alone; the card isn't drawn again. */
export const EntityGraphNode = memo(
  function EntityGraphNode({ data, selected }: NodeProps<GraphNode>) {
    const { kind, entity } = data
    const copy = useStudioCopy()
    // The area ref belongs on the description box, and the preview is drawn only while place is
    // set. The box and the preview have separate handlers but share one close.
    const { area, place, areaHandlers, previewHandlers, close } = useDescriptionPreview()
    return (
      <article
        onPointerDown={close}
        className={cn(
          cardClass,
          'relative size-full p-2.25 text-ink',
          selected ? 'chosen' : 'shadow-raised hover:border-ink/25',
        )}
      >
        <div className="flex items-center gap-2.5">
          <GraphPictureMenu kind={kind} entity={entity} />
          <div className="min-w-0 flex-1">
            <GraphKindLine kind={kind} />
            <h3 className="truncate text-ui-13" title={entity.name}>
              {entity.name}
            </h3>
          </div>
        </div>
        <div ref={area} className="mt-1.5 h-12 overflow-hidden" {...areaHandlers}>
          <GraphDescriptionMarkdown content={entity.description} clamped />
        </div>
        <GraphEntityLinks
          {...data}
          className="graph-card-links absolute inset-x-0 bottom-0 rounded-b-surface bg-surface-1 px-1.25 pt-0.5 pb-1.5"
        />
        <Handle
          type="target"
          position={Position.Left}
          {...pressableHandle}
          aria-label={copy('Relationship to {0}', entity.name)}
        />
        <Handle
          type="source"
          position={Position.Right}
          {...pressableHandle}
          aria-label={copy('Relationship from {0}', entity.name)}
        />
        {place && <DescriptionPreview {...data} place={place} handlers={previewHandlers} onClose={close} />}
      </article>
    )
  },
  (before, now) => before.data === now.data && before.selected === now.selected,
)
