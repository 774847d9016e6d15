/*
 * Shows one audio effect of a clip with a switch, a slider for each numeric parameter, and buttons
 * to move or remove it. It keeps no state of its own: changes go to the editor store under the ids
 * of clip and effect, and the new values come back as props. Moving is left to the parent, which
 * knows the neighbours.
 */
import { ArrowDown, ArrowUp, Trash2 } from 'lucide-react'
import { CheckboxInput } from '@/frontend/components/ui/checkbox-input'
import type { ClipEffect } from '@/frontend/lib/films/cut-document/cut-types'
import { readCutEditor } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { effectParamLabel, effectParamRange } from './effect-params'
import { PanelSwitch } from './panel-switch'
import { SliderRow } from './slider-row'

interface AudioEffectCardProps {
  clipId: string
  effect: ClipEffect
  disabled: boolean
  /** None at the end of the list. */
  onMoveUp?: () => void
  /**
   * A missing handler disables its button, so the parent marks the ends of the list by leaving one
   * out.
   */
  onMoveDown?: () => void
}

export function AudioEffectCard({ clipId, effect, disabled, onMoveUp, onMoveDown }: AudioEffectCardProps) {
  const copy = useStudioCopy()
  // An effect without the setting counts as on; only an explicit false turns it off. Then the
  // sliders are disabled, but moving and removing still work.
  const isOn = effect.enabled !== false
  const { updateClipEffect, removeClipEffect } = readCutEditor()
  // Parameters of other types get no slider. They aren't lost, because a slider change copies all
  // the params and replaces just its own key.
  const params = Object.entries(effect.params ?? {}).filter(
    (param): param is [string, number] => typeof param[1] === 'number',
  )
  return (
    <div
      role="group"
      aria-label={copy(effect.name)}
      className="-mx-3 space-y-3 border-t border-hairline px-3 pt-3"
    >
      <div className="flex items-center gap-2">
        <div className="min-w-0 flex-1">
          <div className="truncate text-ui-13 font-medium">{copy(effect.name)}</div>
          <div className="text-ui-11 text-ink-2">{copy('Audio FX')}</div>
        </div>
        <label className="flex items-center gap-1.5 text-ui-12">
          <CheckboxInput
            checked={isOn}
            disabled={disabled}
            onChange={({ target }) => updateClipEffect(clipId, effect.id, { enabled: target.checked })}
          />
          {copy('On')}
        </label>
      </div>
      {params.map(([key, value]) => {
        // The digits only format the shown text, for example 0.456 as 0.46 with two digits, while
        // the slider gets the exact value. The rest of the range goes straight to the slider.
        const { digits, ...range } = effectParamRange(key)
        return (
          <SliderRow
            key={key}
            label={effectParamLabel(key)}
            shown={value.toFixed(digits)}
            value={value}
            {...range}
            disabled={disabled || !isOn}
            onChange={(changed) =>
              updateClipEffect(clipId, effect.id, { params: { ...effect.params, [key]: changed } })
            }
          />
        )
      })}
      <div className="-mx-1 -mb-1 flex">
        <PanelSwitch label={copy('Move up')} disabled={disabled || !onMoveUp} onClick={onMoveUp}>
          <ArrowUp aria-hidden />
        </PanelSwitch>
        <PanelSwitch label={copy('Move down')} disabled={disabled || !onMoveDown} onClick={onMoveDown}>
          <ArrowDown aria-hidden />
        </PanelSwitch>
        <PanelSwitch
          label={copy('Remove effect')}
          disabled={disabled}
          onClick={() => removeClipEffect(clipId, effect.id)}
        >
          <Trash2 aria-hidden />
        </PanelSwitch>
      </div>
    </div>
  )
}
