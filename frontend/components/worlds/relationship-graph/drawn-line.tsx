import type { ConnectionLineComponentProps } from '@xyflow/react'
import type { GraphNode } from './graph-elements'
import { pathOf, relationshipCurve } from './relationship-curve'

/** The line that is being drawn: it follows the pointer, and over a card lies as it will lie. */
export function DrawnLine({
  fromNode,
  toNode,
  fromX,
  fromY,
  toX,
  toY,
}: ConnectionLineComponentProps<GraphNode>) {
  const joins = toNode && toNode.id !== fromNode.id
  const path = joins
    ? pathOf(relationshipCurve(fromNode.internals.positionAbsolute, toNode.internals.positionAbsolute, 0))
    : `M${fromX},${fromY} L${toX},${toY}`
  return <path d={path} className="react-flow__connection-path" />
}
