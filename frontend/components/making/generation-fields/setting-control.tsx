/*
 * Draws the control that a field table describes and binds it to a settings store. The control's
 * kind picks the branch: choices and words go to components of their own, media hands the store
 * on, and the others read through `readSetting` and write through `writeSetting`. Upper limits
 * pass through `told` with the current settings and form, so they are worked out again on each
 * render.
 */
import { TargetInput } from '@/frontend/components/media/inputs/target-input'
import { CheckboxInput } from '@/frontend/components/ui/checkbox-input'
import { checkboxTheme } from '@/frontend/components/ui/checkbox-theme'
import { GenerationSlider } from '@/frontend/components/ui/generation-slider'
import { NumberBox } from '@/frontend/components/ui/number-box'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { type AnyStore, told } from '@/frontend/lib/making/generation-fields/generation-field'
import { readSetting, writeSetting } from '@/frontend/lib/making/generation-fields/setting-access'
import { ChoiceSelect } from './choice-select'
import type { ControlProps } from './control-props'
import { RestingSlider } from './resting-slider'
import { WordsBox } from './words-box'

export function SettingControl<Store extends AnyStore>(props: ControlProps<Store>) {
  const { id, label, control, store, form } = props
  const { settings } = store
  const copy = useStudioCopy()
  switch (control.kind) {
    // The control is passed again after the spread because the switch narrows `control`, while
    // `props.control` keeps its wide type.
    case 'choice':
      return <ChoiceSelect {...props} control={control} />
    case 'words':
      return <WordsBox {...props} control={control} />
    case 'number':
      return (
        <NumberBox
          id={id}
          aria-label={control.name && copy(control.name)}
          placeholder={control.placeholder && copy(control.placeholder)}
          step={control.step}
          min={control.min}
          max={told(control.max, settings, form)}
          value={readSetting(control, store, form)}
          onType={(typed) => writeSetting(control, store, typed)}
        />
      )
    case 'slider': {
      // A fine slider shows the moving value itself and writes once it has rested for 50 ms or the
      // pointer lets go. The plain one writes each change it reports. Both take the same props, so
      // only the component differs.
      const Slider = control.isFine ? RestingSlider : GenerationSlider
      return (
        <Slider
          id={id}
          aria-label={label}
          min={control.min}
          max={told(control.max, settings, form)}
          step={control.step}
          suffix={control.suffix && copy(control.suffix)}
          value={readSetting(control, store, form)}
          onChange={(value) => writeSetting(control, store, value)}
        />
      )
    }
    // Both kinds are drawn as the same checkbox; the whole control goes to the read and write
    // functions, its kind included. A label of the control's own takes the place of the field's
    // label.
    case 'switch':
    case 'flag':
      return (
        <label className={checkboxTheme.container()}>
          <CheckboxInput
            id={id}
            checked={readSetting(control, store, form)}
            onChange={(event) => writeSetting(control, store, event.target.checked)}
          />
          <span className={checkboxTheme.label()}>{control.label ? copy(control.label) : label}</span>
        </label>
      )
    case 'media': {
      // A local constant keeps its narrowed type inside the arrow function below, which a property
      // of `control` need not do.
      const { slotLabel } = control
      return (
        <TargetInput
          target={control.target}
          store={asMediaStore(store)}
          size={control.size ?? 'lg'}
          isOwn={control.isOwn?.(settings)}
          slotLabel={slotLabel ? (number) => copy(slotLabel, number) : undefined}
        />
      )
    }
  }
}

/** Every store can be changed as a whole, which the tables' type leaves open. */
const asMediaStore = <Store extends AnyStore>(store: Store) =>
  store as unknown as Parameters<typeof TargetInput<Store['settings']>>[0]['store']
