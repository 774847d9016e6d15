import { getViewportForBounds, type Rect, useNodesInitialized, useReactFlow } from '@xyflow/react'
import { useCallback, useEffect, useState } from 'react'

/**
 * Shows all of a workflow that has just opened, or taken another one's place. After that, the view is a person's own.
 * Gives the way to do so again.
 */
export function useFitting(shown: number, isEmpty: boolean) {
  const { setViewport } = useReactFlow()
  const isMeasured = useNodesInitialized()
  const [fitted, setFitted] = useState(isEmpty ? shown : undefined)

  const showAll = useCallback(() => {
    const canvas = document.querySelector<HTMLElement>('.workflow-canvas')
    const all = canvas && boundsOf(canvas)
    if (!all) return
    const { clientWidth, clientHeight } = canvas
    void setViewport(getViewportForBounds(all, clientWidth, clientHeight, 0.12, 1, '7%'), { duration: 180 })
  }, [setViewport])
  useEffect(() => {
    if (fitted === shown || !isMeasured) return undefined
    const frame = requestAnimationFrame(() => {
      setFitted(shown)
      showAll()
    })
    return () => cancelAnimationFrame(frame)
  }, [fitted, shown, isMeasured, showAll])
  return showAll
}

/** The names of ports stand left of their card. */
const portNames = 90

/** The library knows only the cards: results hang below them. */
function boundsOf(canvas: HTMLElement): Rect | undefined {
  const cards = [...canvas.querySelectorAll<HTMLElement>('.react-flow__node')].map((card) => {
    const { m41: x, m42: y } = new DOMMatrix(card.style.transform)
    return { left: x - portNames, top: y, right: x + card.offsetWidth, bottom: y + card.scrollHeight }
  })
  if (cards.length === 0) return undefined
  const [left, top] = [Math.min(...cards.map(({ left }) => left)), Math.min(...cards.map(({ top }) => top))]
  const width = Math.max(...cards.map(({ right }) => right)) - left
  return { x: left, y: top, width, height: Math.max(...cards.map(({ bottom }) => bottom)) - top }
}
