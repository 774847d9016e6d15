/*
 * Draws one relationship as a curve and puts its label on it as a button. The route in the edge's
 * data says how far to bow and where the label stands, while the ends come from where the two
 * cards are at the moment. Path and label are taken from the same curve, so they move together. A
 * click only hands the id to the graph's actions, and whoever provides those decides what opens.
 */
import {
  BaseEdge,
  EdgeLabelRenderer,
  type EdgeProps,
  useInternalNode,
  useReactFlowStoreApi,
} from '@xyflow/react'
import { memo } from 'react'
import { cn } from '@/frontend/lib/styling/cn'
import { useGraphActions } from './graph-actions'
import type { GraphEdge, GraphNode } from './graph-elements'
import { pathOf, pointOn, relationshipCurve } from './relationship-curve'

/** The line between two cards, with its label as the button that changes it. */
export const RelationshipLine = memo(function RelationshipLine({
  id,
  source,
  target,
  data,
  selected,
  markerStart,
  markerEnd,
  interactionWidth,
}: EdgeProps<GraphEdge>) {
  const { editRelationship } = useGraphActions()
  const { optionsStore } = useReactFlowStoreApi()
  const [from, to] = [useInternalNode<GraphNode>(source), useInternalNode<GraphNode>(target)]
  // An end may be unknown to the flow, and an edge may carry no data; without all three there is
  // no curve to work out.
  if (!from || !to || !data) return null
  const curve = relationshipCurve(
    from.internals.positionAbsolute,
    to.internals.positionAbsolute,
    data.route.bow,
  )
  // A point in the flow's own coordinates. The button is first shifted back by half its size, so
  // that its middle and not its corner lies there.
  const label = pointOn(curve, data.route.labelAt)
  return (
    <>
      <BaseEdge path={pathOf(curve)} {...{ markerStart, markerEnd, interactionWidth }} />
      <EdgeLabelRenderer>
        <button
          type="button"
          title={data.label}
          aria-description={`${from.data.entity.name} → ${to.data.entity.name}`}
          style={{ transform: `translate(-50%, -50%) translate(${label.x}px, ${label.y}px)` }}
          className={cn(
            'nodrag nopan pointer-events-auto absolute max-w-37.5 cursor-pointer truncate rounded-full border px-1.5 text-ui-11/4.5',
            selected
              ? 'border-ink bg-ink text-page'
              : 'border-hairline bg-surface-1 text-ink-2 hover:border-ink/40 hover:text-ink',
          )}
          // The delete key takes the selected line, which must be the one whose label has the focus.
          onFocus={() => optionsStore.getState().addSelectedEdges([id])}
          onClick={() => editRelationship(id)}
        >
          {data.label}
        </button>
      </EdgeLabelRenderer>
    </>
  )
})
