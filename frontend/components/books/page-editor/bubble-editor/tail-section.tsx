/*
 * Offers the tail style of a bubble and, while the bubble shows a tail, the sliders that fit it.
 * Values are read from the draft and written back through changeBubble. The numbers after ?? only
 * place a slider for a field that is not set: nothing is stored until the slider moves.
 */
import { StudioSegmentedControl } from '@/frontend/components/ui/segmented-control'
import { bubbleShowsTail } from '@/frontend/lib/books/bubbles/bubble-shapes'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { SliderRow } from '../controls/slider-row'
import { BubbleSection } from './bubble-section'
import { tailOptions, tailStyleOf } from './tail-styles'
import type { BubbleEditing } from './use-bubble-draft'

export function TailSection({ editing }: { editing: BubbleEditing }) {
  const copy = useStudioCopy()
  // Choosing a style also clears tailMidX and tailMidY, so a bend dragged for the former style
  // does not carry over into the new one.
  const { bubble, changeBubble } = editing
  // A thoughtBubble has dots for a tail: the width slider then sets their size, and the slider for
  // the base is left out.
  const isThought = bubble.shape === 'thoughtBubble'
  // The effective style, not the stored one. A thoughtBubble stored as 'curved' counts as
  // 'pointed' here, so the control has a matching option and the bend slider stays hidden.
  const tailStyle = tailStyleOf(bubble)
  return (
    <BubbleSection title={copy('Tail')}>
      <StudioSegmentedControl
        aria-label={copy('Bubble tail style')}
        value={tailStyle}
        options={tailOptions(bubble, copy)}
        onChange={(tailStyle) => changeBubble({ tailStyle, tailMidX: undefined, tailMidY: undefined })}
      />
      {bubbleShowsTail(bubble) && (
        <>
          <SliderRow
            label={copy(isThought ? 'Dot size' : 'Tail width')}
            value={bubble.tailWidth ?? 0.08}
            min={0.02}
            max={0.2}
            step={0.01}
            onChange={(tailWidth, step) => changeBubble({ tailWidth }, step)}
          />
          {!isThought && (
            <SliderRow
              label={copy('Tail base')}
              value={bubble.tailX ?? 0.72}
              min={0.1}
              max={0.9}
              step={0.01}
              onChange={(tailX, step) => changeBubble({ tailX }, step)}
            />
          )}
          {tailStyle === 'curved' && (
            <SliderRow
              label={copy('Tail bend')}
              value={bubble.tailCurve ?? 0.12}
              min={-0.3}
              max={0.3}
              step={0.01}
              // A bend that was dragged would hold the tail where it is.
              onChange={(tailCurve, step) =>
                changeBubble({ tailCurve, tailMidX: undefined, tailMidY: undefined }, step)
              }
            />
          )}
          <p className="text-ui-12 text-ink-2">
            {copy('Drag the white base, purple bend, or dark tip on the canvas.')}
          </p>
        </>
      )}
    </BubbleSection>
  )
}
