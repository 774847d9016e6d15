/*
 * Puts handles on the tail of a bubble, at the points that tailHandlePoint works out from its
 * settings. A press on one starts a 'bubble-tail' drag through onPull, which is told which handle
 * it was. The tip can be pulled at any time, the base and the bend only while a speechBubble is
 * shaped.
 */
import type { PointerEvent } from 'react'
import { bubblePath } from '@/frontend/lib/books/bubbles/bubble-outline'
import { type TailHandle, tailHandlePoint } from '@/frontend/lib/books/page-editor/drag-shapes'
import { pathString } from '@/frontend/lib/books/pages/paths'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { LayerOf } from '@/frontend/lib/records/page'
import { CanvasHandle, type HandlesProps } from './canvas-handle'
import { HandleOutline } from './handle-outline'
import { OnLayer } from './on-layer'

interface TailHandlesProps extends HandlesProps {
  /**
   * The layer of item once more, already known to be a bubble, so that its settings have the right
   * type.
   */
  bubble: LayerOf<'bubble'>
  /** Shows the outline, and also where the tail begins and bends. */
  isShaping?: boolean
}

export function TailHandles({ item, scale, onPull, bubble, isShaping }: TailHandlesProps) {
  const copy = useStudioCopy()
  const { id: layerId, settings } = bubble
  // Gives the props that each handle shares. Points are fractions of the bubble's box and handles
  // stand in hundredths of it, so 0.3 becomes 30.
  const handleOf = (handle: TailHandle) => {
    const { x, y } = tailHandlePoint(settings, handle)
    return {
      x: x * 100,
      y: y * 100,
      onPress: (press: PointerEvent) => onPull(press, { mode: 'bubble-tail', layerId, handle }),
    }
  }
  return (
    <OnLayer box={item.box} scale={scale}>
      {isShaping && <HandleOutline path={pathString(bubblePath(settings))} />}
      {isShaping && settings.shape === 'speechBubble' && (
        <>
          <CanvasHandle {...handleOf('base')} look="square" label={copy('Move bubble tail base')} />
          <CanvasHandle {...handleOf('mid')} look="diamond" label={copy('Curve bubble tail')} />
        </>
      )}
      <CanvasHandle
        {...handleOf('tip')}
        look="round"
        label={copy('Drag bubble tail point')}
        title={copy('Drag to aim the tail')}
      />
    </OnLayer>
  )
}
