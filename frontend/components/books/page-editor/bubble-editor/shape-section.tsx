/*
 * Lets a person choose the shape of a bubble from thumbnails grouped by family, and tune the
 * outline where the shape has one to tune. Every choice goes into the draft through changeBubble,
 * and the thumbnails are drawn from that same draft. The selected point is an index into the
 * current outline, shared through the editing object, so code that replaces the outline must also
 * clear or renew it.
 */
import { Plus, Shuffle, Trash2 } from 'lucide-react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { bubbleContourPoints, isCloud, isContourBubble } from '@/frontend/lib/books/bubbles/bubble-contours'
import { BUBBLE_SHAPES } from '@/frontend/lib/books/bubbles/bubble-shapes'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { SliderRow } from '../controls/slider-row'
import { asShape, withAddedPoint } from './bubble-look'
import { BubbleSection } from './bubble-section'
import { BubbleThumbnail } from './bubble-thumbnail'
import type { BubbleEditing } from './use-bubble-draft'

/**
 * A Set keeps the order of first appearance, so the groups follow BUBBLE_SHAPES and a family that
 * occurs there several times gets one heading.
 */
const families = [...new Set(BUBBLE_SHAPES.map(({ family }) => family))]
/**
 * Laid over the bubble's own settings last, so the thumbnails differ by shape and stay legible
 * whatever fill, outline or shadow the bubble has.
 */
const plain = {
  fill: 'var(--color-surface-1)',
  stroke: 'var(--color-ink)',
  outlineStyle: undefined,
  shadow: false,
}

export function ShapeSection({ editing }: { editing: BubbleEditing }) {
  const copy = useStudioCopy()
  const { bubble, changeBubble, selectPoint } = editing
  return (
    <BubbleSection title={copy('Shape')}>
      {families.map((family) => (
        <div key={family} role="group" aria-label={copy(family)}>
          <h4 className="mb-2 text-ui-12 text-ink-2">{copy(family)}</h4>
          <div className="grid grid-cols-4 gap-2">
            {BUBBLE_SHAPES.filter((shape) => shape.family === family).map(({ id, label }) => (
              <button
                key={id}
                type="button"
                aria-label={copy('{0} bubble', copy(label))}
                aria-pressed={id === bubble.shape}
                onClick={() => {
                  // The thumbnail is drawn with the same asShape(id), so what is previewed and
                  // what is applied come from one source.
                  changeBubble(asShape(id))
                  selectPoint(undefined)
                }}
                className={cn(
                  'flex min-w-0 flex-col items-center gap-1 rounded-control pt-2 pb-1.5 text-ui-11',
                  id === bubble.shape ? 'font-medium chosen' : 'text-ink-2 hover:bg-ink/7 hover:text-ink',
                )}
              >
                <BubbleThumbnail settings={{ ...bubble, ...asShape(id), ...plain }} className="w-11" />
                <span className="max-w-full truncate">{copy(label)}</span>
              </button>
            ))}
          </div>
        </div>
      ))}
      {bubble.shape === 'speechBubble' && (
        <SliderRow
          label={copy('Corner roundness')}
          value={bubble.cornerRadius ?? 0.18}
          min={0}
          max={0.45}
          step={0.01}
          onChange={(cornerRadius, step) => changeBubble({ cornerRadius }, step)}
        />
      )}
      {isContourBubble(bubble.shape) && <OutlineFields editing={editing} />}
    </BubbleSection>
  )
}

/**
 * Sliders and 'Try another' generate the outline anew through reshape, while add and remove write
 * an explicit list of points. The second way fixes the outline until the next reshape drops that
 * list.
 */
function OutlineFields({ editing }: { editing: BubbleEditing }) {
  const copy = useStudioCopy()
  const { bubble, changeBubble, selectedPoint, selectPoint } = editing
  // With a variation of 0, 'Try another' raises it to 0.35, while a variation of 0.6 stays as it
  // is. The seed it draws is a whole number from 0 to 999,999.
  const { shape = '', variation = 0 } = bubble
  const points = bubbleContourPoints(shape, bubble)
  // Undo and redo swap the outline without touching the selection, so the index can point past the
  // end. With 12 points 11 is still valid, and 12 counts as nothing selected.
  const selected = selectedPoint !== undefined && selectedPoint < points.length ? selectedPoint : undefined
  /** Points that were placed by hand belong to the outline as it was. */
  const reshape: typeof changeBubble = (fields, step) => {
    // contourPoints comes after the spread so that nothing in the fields can bring it back, and
    // changeBubble takes away a field that is undefined. Were the list kept, it would still
    // describe the outline from before the slider moved.
    changeBubble({ ...fields, contourPoints: undefined }, step)
    selectPoint(undefined)
  }
  const add = () => {
    // With nothing selected, withAddedPoint gets undefined and picks the place itself. The button
    // stops at 56 points, so the last press that works turns 55 into 56.
    const { points: contourPoints, added } = withAddedPoint(points, selected)
    changeBubble({ contourPoints })
    // The new point becomes the selected one, so a further press on 'Add point' starts from it.
    selectPoint(added)
  }
  const remove = () => {
    // The button is already disabled in this case. The check also narrows the index to a number
    // for toSpliced.
    if (selected === undefined) return
    // toSpliced gives a new array and leaves the computed points alone. Removing index 2 of 7
    // points leaves 6, and at 6 the button is disabled.
    changeBubble({ contourPoints: points.toSpliced(selected, 1) })
    // Otherwise the same index would name the point that moved up, and a second press would remove
    // that one too.
    selectPoint(undefined)
  }
  return (
    <>
      {isCloud(shape) ? (
        <SliderRow
          label={copy('Cloud bumps')}
          value={bubble.bumpCount ?? 8}
          min={6}
          max={16}
          onChange={(bumpCount, step) => reshape({ bumpCount }, step)}
        />
      ) : (
        <SliderRow
          label={copy('Points')}
          value={bubble.rayCount ?? 15}
          min={8}
          max={28}
          onChange={(rayCount, step) => reshape({ rayCount }, step)}
        />
      )}
      <SliderRow
        label={copy('Irregularity')}
        value={variation}
        min={0}
        max={1}
        step={0.05}
        onChange={(variation, step) => reshape({ variation }, step)}
      />
      <StudioButton
        size="sm"
        onClick={() =>
          reshape({ variation: variation || 0.35, variationSeed: Math.floor(Math.random() * 1_000_000) })
        }
      >
        <Shuffle aria-hidden />
        {copy('Try another')}
      </StudioButton>
      <div>
        <p className="mb-2 text-ui-12 text-ink-2">{copy('Drag points on the canvas to shape the edge.')}</p>
        <div className="flex gap-2">
          <StudioButton size="sm" disabled={points.length >= 56} onClick={add}>
            <Plus aria-hidden />
            {copy('Add point')}
          </StudioButton>
          <StudioButton size="sm" disabled={selected === undefined || points.length <= 6} onClick={remove}>
            <Trash2 aria-hidden />
            {copy('Remove point')}
          </StudioButton>
        </div>
      </div>
    </>
  )
}
