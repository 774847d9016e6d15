/*
 * Offers the brush settings of a mask step: paint or erase, the size, and a button that empties
 * the mask. It keeps no state of its own. The current values are read from the node's data through
 * the mask settings, and each change goes back as a patch.
 */
import { LabeledField } from '@/frontend/components/ui/labeled-field'
import { SegmentedControl } from '@/frontend/components/ui/segmented-control'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { getMaskBrushSize, getMaskDrawMode, maskBrush } from '@/frontend/lib/workflows/mask-settings'
import type { PatchNode } from '@/frontend/lib/workflows/use-node-settings'
import type { WorkflowNodeData } from '@/frontend/lib/workflows/workflow-graph'
import { TickedSlider } from './ticked-slider'

export function MaskBrushToolbar({ data, patch }: { data: WorkflowNodeData; patch: PatchNode }) {
  const copy = useStudioCopy()
  // These limits bound the slider and label its ends. The middle tick of 60 is fixed and the ticks
  // are spread evenly, not by value, so it has to be looked at again when the limits change.
  const { min, max } = maskBrush
  // Clearing stores an empty imageMaskUrl, which is also what disables the button. The size is
  // rounded before it is stored, so 41.6 becomes 42.
  return (
    <>
      <div className="flex flex-wrap items-center justify-between gap-2">
        <SegmentedControl
          raised
          label={copy('Brush')}
          value={getMaskDrawMode(data)}
          options={[
            { value: 'paint', label: copy('Paint') },
            { value: 'erase', label: copy('Erase') },
          ]}
          onChange={(imageMaskDrawMode) => patch({ imageMaskDrawMode })}
        />
        <StudioButton
          variant="ghost"
          size="sm"
          disabled={!data.imageMaskUrl}
          onClick={() => patch({ imageMaskUrl: '' })}
        >
          {copy('Clear mask')}
        </StudioButton>
      </div>
      <LabeledField label={copy('Brush size')}>
        <TickedSlider
          aria-label={copy('Brush size')}
          ticks={[min, 60, max]}
          min={min}
          max={max}
          step={1}
          suffix={copy('px')}
          value={getMaskBrushSize(data)}
          onChange={(size) => patch({ imageMaskBrushSize: Math.round(size) })}
        />
      </LabeledField>
      <p className="text-ui-12 text-pretty text-ink-2">
        {copy(
          'Paint over the image where edits should apply (bright overlay). Unpainted areas stay unchanged. Set the source image in parameters.',
        )}
      </p>
    </>
  )
}
