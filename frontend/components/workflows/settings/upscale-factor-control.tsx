/*
 * Sets a step's upscale factor with a slider from 1 to 6 in steps of 0.5, read from the node's
 * data and patched back as a plain number.
 */
import { LabeledField } from '@/frontend/components/ui/labeled-field'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { getUpscaleFactor } from '@/frontend/lib/workflows/setting-readers'
import type { PatchNode } from '@/frontend/lib/workflows/use-node-settings'
import type { WorkflowNodeData } from '@/frontend/lib/workflows/workflow-graph'
import { TickedSlider } from './ticked-slider'

/**
 * Spread evenly, these fit only a range from 1 to 6: 3× stands at two fifths of the track, and (3
 * − 1) / (6 − 1) is 0.4. Change them together with min and max.
 */
const ticks = ['1×', '2×', '3×', '4×', '5×', '6×']

export function UpscaleFactorControl({ data, patch }: { data: WorkflowNodeData; patch: PatchNode }) {
  const copy = useStudioCopy()
  return (
    <LabeledField
      label={copy('Scale factor')}
      description={copy('How much to increase image size (1–6×). Higher values take longer.')}
    >
      <TickedSlider
        aria-label={copy('Scale factor')}
        ticks={ticks}
        min={1}
        max={6}
        step={0.5}
        suffix="×"
        value={getUpscaleFactor(data)}
        onChange={(upscaleFactor) => patch({ upscaleFactor })}
      />
    </LabeledField>
  )
}
