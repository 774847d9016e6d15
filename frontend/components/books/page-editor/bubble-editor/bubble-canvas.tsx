/*
 * Draws the draft bubble in an SVG and turns drags and arrow keys into changes of its outline and
 * tail. A press on a GrabArea goes to drag, which follows the pointer and converts its place on
 * the screen into canvas units. The point then passes through movedPoint or movedTail, which keep
 * it within reach, and on to changeBubble. The bubble itself fills the box from 0 to 100 both
 * ways, and everything dragged is measured in those units.
 */
import { type PointerEvent, useRef } from 'react'
import { useEditRunKey } from '@/frontend/components/ui/edit-run-key'
import { followArrowKeys } from '@/frontend/components/ui/follow-arrow-keys'
import { bubbleContourPoints, isContourBubble } from '@/frontend/lib/books/bubbles/bubble-contours'
import { readableColors } from '@/frontend/lib/books/pages/readable-colors'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { Point, TextSettings } from '@/frontend/lib/records/page'
import { movedPoint, movedTail, type TailHandle, tailHandles } from './bubble-handles'
import { contrastColor, previewWords } from './bubble-look'
import { BubbleOutline } from './bubble-thumbnail'
import type { BubbleEditing } from './use-bubble-draft'

/**
 * The radius is that of the visible dot only. The area that can be grabbed has its own, larger one
 * in GrabArea.
 */
const handleLooks = {
  base: { name: text('Tail base'), radius: 1.8, fill: '#ffffff', stroke: '#111827' },
  bend: { name: text('Tail bend'), radius: 1.8, fill: '#a78bfa', stroke: '#ffffff' },
  tip: { name: text('Tail tip'), radius: 2, fill: '#475569', stroke: '#ffffff' },
}

/** Every hand trembles. A press that goes no further than this, in pixels, moves nothing. */
const tremble = 3

/** Takes a part to a point. All that belongs to one drag, or to one run of key presses, has one key. */
type Move = (to: Point, key?: string) => void

/** The bubble, large, with the points of its outline and the parts of its tail to be dragged. */
export function BubbleCanvas({ editing }: { editing: BubbleEditing }) {
  const copy = useStudioCopy()
  const { bubble, words, changeBubble, selectedPoint, selectPoint } = editing
  const canvas = useRef<SVGSVGElement>(null)
  // Other shapes have no points to drag. Moving one point stores the whole list as contourPoints,
  // not just the point that moved.
  const points = isContourBubble(bubble.shape) ? bubbleContourPoints(bubble.shape ?? '', bubble) : []

  const drag = (press: PointerEvent, move: Move) => {
    const svg = canvas.current
    // Only the main button drags, so a right click keeps its usual meaning.
    if (press.button !== 0 || !svg) return
    press.preventDefault()
    // With the pointer captured, moves keep arriving here after it has left the canvas. The
    // listeners sit on the svg for that reason, not on the small circle that was pressed.
    svg.setPointerCapture(press.pointerId)
    // One key for the whole press marks its many moves as a single edit; the next press gets a new
    // one.
    const key = crypto.randomUUID()
    let hasBegun = false
    const listening = new AbortController()
    const follow = ({ clientX, clientY }: globalThis.PointerEvent) => {
      // Once begun, a drag stays begun, so a part can be brought back to where it started. A move
      // of 2 pixels right and 2 down is about 2.8 and does nothing; 3 to one side begins the drag.
      hasBegun ||= Math.hypot(clientX - press.clientX, clientY - press.clientY) >= tremble
      // The matrix is read anew on each move, so the result stays right if the canvas is resized
      // or shifted meanwhile. Without a matrix the move is skipped.
      const toCanvas = svg.getScreenCTM()?.inverse()
      if (hasBegun && toCanvas) move(new DOMPoint(clientX, clientY).matrixTransform(toCanvas), key)
    }
    const { signal } = listening
    svg.addEventListener('pointermove', follow, { signal })
    // Capture is lost on release as well as on cancel, so this one event ends both kinds of drag.
    // The abort removes both listeners, this one included.
    svg.addEventListener('lostpointercapture', () => listening.abort(), { signal })
  }

  // The view runs from -52 to 152 across and from -36 to 154 down, so an outline point at its
  // limits of -20 and 120 can still be seen and grabbed.
  return (
    <svg
      ref={canvas}
      role="group"
      aria-label={copy('Editable bubble canvas')}
      viewBox="-52 -36 204 190"
      className="size-full touch-none select-none"
    >
      <g opacity={bubble.opacity}>
        <BubbleOutline settings={bubble} strokeWidth={Math.max(0, bubble.strokeWidth ?? 4) / 3} />
      </g>
      <PreviewWords words={words} fill={bubble.fill} />
      {points.map(({ x, y }, index) => {
        const isSelected = index === selectedPoint
        return (
          <g key={index} className="cursor-grab">
            <circle
              cx={x}
              cy={y}
              r={isSelected ? 1.9 : 1.35}
              fill={isSelected ? '#475569' : '#ffffff'}
              stroke="#111827"
              strokeWidth={0.35}
            />
            <GrabArea
              name={copy('Outline point {0}', index + 1)}
              at={{ x, y }}
              onTake={() => selectPoint(index)}
              drag={drag}
              onMove={(to, key) => changeBubble({ contourPoints: movedPoint(points, index, to) }, { key })}
            />
          </g>
        )
      })}
      {tailHandles(bubble).map((handle) => (
        <TailDot
          key={handle.part}
          handle={handle}
          drag={drag}
          onMove={(to, key) => changeBubble(movedTail(handle.part, to), { key })}
        />
      ))}
    </svg>
  )
}

interface GrabAreaProps {
  name: string
  at: Point
  /**
   * Left out for the parts of the tail, so taking one of them does not change which outline point
   * is selected.
   */
  onTake?: () => void
  drag: (press: PointerEvent, move: Move) => void
  onMove: Move
}

/** Where a part can be taken, with room around it. The arrow keys move it, too. */
function GrabArea({ name, at, onTake, drag, onMove }: GrabAreaProps) {
  const { begins, key } = useEditRunKey()
  return (
    <circle
      role="button"
      tabIndex={0}
      aria-label={name}
      cx={at.x}
      cy={at.y}
      r={4.3}
      fill="transparent"
      strokeWidth={0.7}
      onPointerDown={(press) => {
        // Focus is set by hand so that the arrow keys can carry on with the part just pressed. If
        // it was not focused before, this also runs onFocus, which selects an outline point before
        // the drag starts.
        press.currentTarget.focus({ preventScroll: true })
        drag(press, onMove)
      }}
      onFocus={(event) => {
        // The run key needs to hear of the focus too, and this handler takes the place of its own,
        // so it is called here.
        begins.onFocus(event)
        onTake?.()
      }}
      onKeyDown={(press) => followArrowKeys(press, ({ x, y }) => onMove({ x: at.x + x, y: at.y + y }, key()))}
      // An outline would be a square.
      className="outline-none [:root:not([data-pointer-focus])_&:focus-visible]:stroke-(--ws-focus)"
    />
  )
}

function TailDot({ handle, ...grab }: Pick<GrabAreaProps, 'drag' | 'onMove'> & { handle: TailHandle }) {
  const copy = useStudioCopy()
  const { name, radius, ...look } = handleLooks[handle.part]
  // The transparent GrabArea comes after the dot and therefore lies on top of it, where it
  // receives the presses.
  return (
    <g className="cursor-grab">
      <circle cx={handle.x} cy={handle.y} r={radius} strokeWidth={0.5} {...look} />
      <GrabArea name={copy(name)} at={handle} {...grab} />
    </g>
  )
}

function PreviewWords({ words = {}, fill = '#ffffff' }: { words?: TextSettings; fill?: string }) {
  const copy = useStudioCopy()
  const { align, fontSize = 42, fontFamily = 'Georgia', fontWeight = '600', fontStyle } = words
  // Places in the box of 100: left-aligned words start at 20, right-aligned ones end at 80, and
  // all others are centred on 50.
  const [x, anchor] = align === 'left' ? [20, 'start'] : align === 'right' ? [80, 'end'] : [50, 'middle']
  // The size is a seventh of the real one, held between 5 and 9: 42 gives 6, while 240 would give
  // about 34 and is cut to 9. A colour set for the words comes before the one derived from the
  // fill.
  return (
    <text
      x={x}
      y={43}
      textAnchor={anchor as 'start'}
      dominantBaseline="central"
      fill={readableColors(words).color ?? contrastColor(fill)}
      style={{ fontFamily, fontWeight, fontStyle, fontSize: Math.min(9, Math.max(5, fontSize / 7)) }}
      className="pointer-events-none"
    >
      {previewWords(words) || copy('Your dialogue')}
    </text>
  )
}
