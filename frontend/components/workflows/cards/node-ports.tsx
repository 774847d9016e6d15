/*
 * Draws the points at which links enter and leave a node. The inputs come from the node's data and
 * its present links, are spread evenly along the left edge, and carry a visible chip; the single
 * output sits on the right. Both are coloured and named by the media types they carry. When the
 * set of inputs changes, a small component without output is remounted, which makes React Flow
 * measure the handles anew.
 */
import { Handle, Position, useUpdateNodeInternals } from '@xyflow/react'
import { useEffect } from 'react'
import { pressableHandle } from '@/frontend/components/canvas-surface/handle-keys'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { StudioCopy } from '@/frontend/lib/language/translator'
import { cn } from '@/frontend/lib/styling/cn'
import {
  getChannelLabel,
  getChannelStyle,
  type WorkflowMediaType,
} from '@/frontend/lib/workflows/media-words'
import { getOutputPortTypes, listShownPorts } from '@/frontend/lib/workflows/ports'
import type { WorkflowNodeData } from '@/frontend/lib/workflows/workflow-graph'

/**
 * Gives the translated names of the media types, parted by commas, for the hints and accessible
 * names of the handles.
 */
const listWords = (words: readonly WorkflowMediaType[], copy: StudioCopy) =>
  words.map((word) => copy(getChannelLabel(word))).join(', ')

interface NodePortsProps {
  id: string
  data: WorkflowNodeData
  /**
   * Linked ports have a say in which ones are shown, so a change of links alone can change the row
   * of handles.
   */
  linkedPorts: readonly string[]
}

/** What can enter a node, along its left side. */
export function NodePorts({ id, data, linkedPorts }: NodePortsProps) {
  const copy = useStudioCopy()
  const ports = listShownPorts(data, linkedPorts)

  // The gaps are equal, the two ends included: one port sits at 50%, two at about 33% and 67%,
  // three at 25%, 50% and 75%. The chip and its handle use the same value and so stay level. A
  // port that accepts no listed type is named by its label alone, without a colon.
  const drawn = ports.map(({ id: portId, label, accepts }, place) => {
    const { handle, chip } = getChannelStyle(accepts)
    const name = accepts.length > 0 ? `${copy(label)}: ${listWords(accepts, copy)}` : copy(label)
    const top = `${(100 * (place + 1)) / (ports.length + 1)}%`
    return (
      <div key={portId} className="contents">
        <span
          aria-hidden
          title={name}
          style={{ top }}
          className="absolute right-full mr-3 -translate-y-1/2 rounded-full bg-surface-1 text-ui-11 font-medium whitespace-nowrap"
        >
          <span className={cn('block rounded-full px-2 py-0.5', chip)}>{copy(label)}</span>
        </span>
        <Handle
          id={portId}
          type="target"
          position={Position.Left}
          {...pressableHandle}
          title={name}
          aria-label={name}
          style={{ top }}
        >
          <HandleDot className={handle} />
        </Handle>
      </div>
    )
  })
  return (
    <>
      {drawn}
      <MeasuredPorts key={ports.map((port) => port.id).join()} id={id} />
    </>
  )
}

/** The library measures handles only once, and would leave links where a former port was: others bring a new one. */
function MeasuredPorts({ id }: { id: string }) {
  const updateNodeInternals = useUpdateNodeInternals()
  // Runs after the handles are in the document, so that they can be measured. As the key above is
  // made of the port ids in order, adding, removing or reordering ports mounts a new instance and
  // runs this again, while a mere change of text leaves it alone.
  useEffect(() => updateNodeInternals(id), [id, updateNodeInternals])
  return null
}

/** What a node passes on, at its right side. */
export function NodeOutlet({ data }: { data: WorkflowNodeData }) {
  const copy = useStudioCopy()
  const words = getOutputPortTypes(data)
  // The handle is drawn even if the node has no output type yet; it is then just called "Output".
  const name = words.length > 0 ? copy('Output: {0}', listWords(words, copy)) : copy('Output')
  return (
    <Handle type="source" position={Position.Right} {...pressableHandle} title={name} aria-label={name}>
      <HandleDot className={getChannelStyle(words).handle} />
    </Handle>
  )
}

/** Coloured by itself: the library's own style of a handle wins over classes. */
const HandleDot = ({ className }: { className: string }) => (
  <span aria-hidden className={cn('pointer-events-none absolute inset-0 rounded-full', className)} />
)
