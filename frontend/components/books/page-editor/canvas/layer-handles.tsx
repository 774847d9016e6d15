/*
 * Chooses the handles of a selected layer by its lock, its type and the edit mode. Shape mode
 * gives a frame its corners and a bubble its tail handles; the other modes draw a ring with one
 * handle, for resizing or for turning. A press on a handle goes to onPull with the layer's id and
 * the kind of drag, and the pulling itself happens there.
 */
import { bubbleShowsTail } from '@/frontend/lib/books/bubbles/bubble-shapes'
import type { LayerEditMode } from '@/frontend/lib/books/page-editor/page-editor-state'
import { isFrame } from '@/frontend/lib/books/pages/frame-outline'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { CanvasHandle, type HandlesProps } from './canvas-handle'
import { FrameCorners } from './frame-corners'
import { LayerRing } from './layer-ring'
import { OnLayer } from './on-layer'
import { TailHandles } from './tail-handles'

/** What a selected layer can be taken hold of by. */
export function LayerHandles({ mode, ...props }: HandlesProps & { mode: LayerEditMode }) {
  const copy = useStudioCopy()
  const { item, scale, onPull } = props
  const { layer, box } = item
  const layerId = layer.id
  // In shape mode this returns false, which React renders as nothing. In the other modes a locked
  // layer still shows that it is selected, but has no handle to pull.
  if (layer.locked) return mode !== 'shape' && <LayerRing item={item} scale={scale} />

  const hasTail = layer.type === 'bubble' && bubbleShowsTail(layer.settings)
  if (mode === 'shape') {
    if (isFrame(layer)) return <FrameCorners {...props} frame={layer} />
    return hasTail ? (
      <TailHandles {...props} bubble={layer} isShaping />
    ) : (
      <LayerRing item={item} scale={scale} />
    )
  }
  // Only unlocked layers outside of shape mode get here. Whatever mode isn't 'resize' shows the
  // rotate handle, so a mode that is added later would show it too. Without isShaping, the tail
  // offers its tip alone.
  return (
    <>
      <LayerRing item={item} scale={scale} />
      {hasTail && mode === 'resize' && <TailHandles {...props} bubble={layer} />}
      <OnLayer box={box} scale={scale}>
        {mode === 'resize' ? (
          <CanvasHandle
            x={100}
            y={100}
            look="round"
            label={copy('Resize layer')}
            className="cursor-nwse-resize"
            onPress={(press) => onPull(press, { mode: 'resize', layerId })}
          />
        ) : (
          <>
            <span className="absolute top-3 left-1/2 h-6 w-px -translate-x-1/2 bg-(--mark)" />
            <span className="absolute top-3 left-1/2">
              <CanvasHandle
                x={0}
                y={0}
                look="large"
                label={copy('Rotate layer')}
                className="cursor-grab"
                onPress={(press) => onPull(press, { mode: 'rotate', layerId })}
              />
            </span>
          </>
        )}
      </OnLayer>
    </>
  )
}
