/*
 * Props shared by the setting controls; a component for one kind narrows Control, as ChoiceSelect
 * does with ChoiceControl.
 */
import type {
  AnyStore,
  FieldForm,
  SettingField,
} from '@/frontend/lib/making/generation-fields/generation-field'

export interface ControlProps<Store extends AnyStore, Control = SettingField<Store>['control']> {
  id: string
  label: string
  control: Control
  isRequired?: boolean
  store: Store
  form: FieldForm
}
