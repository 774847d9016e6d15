/*
 * Decides what hangs below a card. A mask node gets a canvas to paint on, and each finished change
 * of the mask is stored in the node through its patch function. Other nodes get previews of their
 * media, or nothing as long as there are none. Both are placed absolutely, so they do not add to
 * the height of the card.
 */
import { MaskPaintCanvas } from '@/frontend/components/making/studios/mask-paint-canvas'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { getMaskBrushSize, getMaskDrawMode, getMaskSourceUrl } from '@/frontend/lib/workflows/mask-settings'
import { getPreviewMediaType } from '@/frontend/lib/workflows/preview-media'
import { getNodeAssetUrls, type WorkflowNodeData } from '@/frontend/lib/workflows/workflow-graph'
import { useWorkflowCanvas } from '../canvas-context'
import { cardControlClass } from '../canvas-safe'
import { usePatchNode } from '../use-patch-node'
import { NodeAssetPreviews } from './node-asset-previews'

interface NodeResultsProps {
  id: string
  data: WorkflowNodeData
  /**
   * Used by mask nodes alone, to find the picture that lies under the mask.
   */
  incomingImageUrl: string
}

/** Hangs below the card: what a node has made or holds, or the picture on which a mask is painted. */
export function NodeResults({ id, data, incomingImageUrl }: NodeResultsProps) {
  const copy = useStudioCopy()
  const patch = usePatchNode(id)
  const { entityName, scope } = useWorkflowCanvas()
  // Comes before the test for media below, so the drawing area appears even when the node holds no
  // picture yet. The hooks stand above it because React needs them called in the same order for
  // every kind.
  if (data.kind === 'image_mask') {
    return (
      <section
        aria-label={copy('Mask drawing area')}
        className={`absolute inset-x-0 top-full mt-3 overflow-hidden rounded-surface border border-hairline bg-surface-1 ${cardControlClass}`}
      >
        <MaskPaintCanvas
          sourceImageUrl={getMaskSourceUrl(data, incomingImageUrl)}
          maskImageUrl={data.imageMaskUrl ?? ''}
          drawMode={getMaskDrawMode(data)}
          brushSize={getMaskBrushSize(data)}
          onMaskChange={(imageMaskUrl) => patch({ imageMaskUrl })}
          minHeight={240}
        />
      </section>
    )
  }
  // Without a type or an address the whole section is left out, so no empty, labelled region
  // remains. The section itself lets the pointer through to the canvas, and its child takes it
  // back.
  const type = getPreviewMediaType(data, scope.entityType)
  const urls = getNodeAssetUrls(data)
  if (!type || urls.length === 0) return null
  return (
    <section
      aria-label={copy('Generated output')}
      className="pointer-events-none absolute inset-x-0 top-full mt-3 *:pointer-events-auto"
    >
      <div className={cardControlClass}>
        <NodeAssetPreviews type={type} urls={urls} entityName={entityName} />
      </div>
    </section>
  )
}
