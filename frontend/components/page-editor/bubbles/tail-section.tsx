/*
 * Sets the kind of tail a bubble has and, while a tail is shown, its width, base and bend. Every
 * control writes through the same partial change of the bubble, and sliders also pass on their
 * step for the edit history. Choosing a kind clears the dragged middle point, as does moving the
 * bend slider, so the bend follows from the curve value again.
 */
import { StudioSegmentedControl } from '@/frontend/components/ui/segmented-control'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { bubbleShowsTail } from '@/frontend/lib/pages/bubble-shapes'
import type { BubbleSettings } from '@/frontend/lib/pages/page'
import { SliderRow } from '../controls/slider-row'
import { BubbleSection } from './bubble-section'
import type { BubbleEditing } from './use-bubble-draft'

type TailStyle = NonNullable<BubbleSettings['tailStyle']>

export function TailSection({ editing }: { editing: BubbleEditing }) {
  const copy = useStudioCopy()
  const { bubble, changeBubble } = editing
  // Thought bubbles have dots for a tail, so they offer neither a curve nor a base position, and
  // their width slider sets the size of the dots.
  const isThought = bubble.shape === 'thoughtBubble'
  const { tailStyle = 'pointed' } = bubble
  // A thought bubble may still carry "curved" in its settings. It then counts as not curved, the
  // control shows "pointed" under the label "Thought dots", and the stored value stays until a
  // choice is made here.
  const isCurved = tailStyle === 'curved' && !isThought
  const straight = { value: 'pointed' as const, label: copy(isThought ? 'Thought dots' : 'Straight') }
  // "Curved" is left out for thought bubbles, so the value given to the control must never be
  // "curved" for them.
  const options: { value: TailStyle; label: string }[] = [
    straight,
    ...(isThought ? [] : [{ value: 'curved' as const, label: copy('Curved') }]),
    { value: 'none', label: copy('No tail') },
  ]
  return (
    <BubbleSection title={copy('Tail')}>
      <StudioSegmentedControl
        aria-label={copy('Bubble tail style')}
        value={tailStyle === 'none' ? 'none' : isCurved ? 'curved' : 'pointed'}
        options={options}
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
          {isCurved && (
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
