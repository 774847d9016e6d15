import type { GenerationSettingsStore } from '@/frontend/lib/making/generation-settings/settings-store'
import type { VideoModelCapabilities } from '@/frontend/lib/making/models/video-capabilities'
import type { PickTarget } from '@/frontend/lib/making/pick-targets/pick-target'

/** What a form is for, as far as its fields depend on it. */
export interface FieldForm {
  purpose?: string
  entityType?: string
  /** What the service says of its clip models. */
  capabilities?: VideoModelCapabilities
}

/** The settings of one medium, with what changes them. */
export type AnyStore = GenerationSettingsStore<object, object>

/** Fixed, or told by the present settings. */
export type Told<Store extends AnyStore, Value> =
  | Value
  | ((settings: Store['settings'], form: FieldForm) => Value)

/** An English text, with what stands in its gaps. */
export type FieldText = string | readonly [english: string, ...gaps: (string | number)[]]

/** Any value can be chosen, also an empty text or none. */
export interface FieldOption<Value = unknown> {
  value: Value
  label: FieldText
  /** Stands small behind the label, and is shown as written. */
  detail?: string
  /** The label is a name or a measure, and the same in every language. */
  isName?: boolean
}

/** The names of the settings that hold such a value; for settings of any medium, and for open records, all names. */
type SettingOf<Settings, Value> = object extends Settings
  ? string
  : string extends keyof Settings
    ? string
    : { [Name in keyof Settings]-?: Settings[Name] extends Value ? Name : never }[keyof Settings]

/** Most controls show one setting as it is stored. The others tell how they read and write. */
export type Access<Store extends AnyStore, Shown, Written = Shown> =
  | { setting: SettingOf<Store['settings'], Shown>; read?: undefined; write?: undefined }
  | {
      setting?: undefined
      read: (settings: Store['settings'], form: FieldForm) => Shown
      write: (actions: Store['actions'], value: Written, settings: Store['settings']) => void
    }

/** Chooses one of several values. A stored value that isn't offered shows as the first, and stays stored. */
export type ChoiceControl<Store extends AnyStore> = Access<Store, unknown, never> & {
  kind: 'choice'
  options: Told<Store, readonly FieldOption[]>
  /** Shows in place of the first while nothing is chosen. */
  placeholder?: string
  isLocked?: (settings: Store['settings'], form: FieldForm) => boolean
  /** Stands below the select. */
  note?: Told<Store, FieldText | undefined>
}

/** A number that is typed. */
export interface NumberControl<Store extends AnyStore> {
  kind: 'number'
  /** What a screen reader says, where the label alone isn't enough. */
  name?: string
  min?: number
  max?: Told<Store, number | undefined>
  /** How far the arrow keys go. */
  step?: number
  placeholder?: string
  /** The number that a request would carry now; empty when it carries none. */
  read: (settings: Store['settings'], form: FieldForm) => string
  /** Hears every key, so that the price follows. */
  write: (actions: Store['actions'], typed: string, settings: Store['settings']) => void
}

export type SliderControl<Store extends AnyStore> = Access<Store, number> & {
  kind: 'slider'
  min: number
  max: Told<Store, number>
  step: number
  /** The unit, in English. */
  suffix?: string
  /** Passes through very many values: the settings hear of the one on which the hand rests. */
  isFine?: boolean
}

/** `switch` has a label of its own beside the box. `flag` stands for itself, and flags in a row share a frame. */
export type SwitchControl<Store extends AnyStore> = Access<Store, boolean> & {
  kind: 'switch' | 'flag'
  label?: string
}

export type WordsControl<Store extends AnyStore> = Access<Store, string> & {
  kind: 'words'
  /** What a screen reader says, where the label alone isn't enough. */
  name?: string
  isLong?: boolean
  placeholder?: string
  maxLength?: Told<Store, number>
  /** Tells how long the text is: `{0}` stands for that, `{1}` for how long it may be. */
  counter?: string
}

/** One or several pictures, clips or sounds. */
export interface MediaControl<Store extends AnyStore> {
  kind: 'media'
  target: PickTarget<Store['settings']>
  /** Offers the pictures of what the form is for, rather than all of the universe. */
  isOwn?: (settings: Store['settings']) => boolean
  /** `lg` unless several stand together. */
  size?: 'sm' | 'lg'
  /** Names each of several, as a prompt does: `{0}` stands for its number. */
  slotLabel?: string
}

interface FieldIdentity<Store extends AnyStore> {
  /** Stays the same while models come and go, so that nobody loses the focus while typing. */
  key: string
  shows?: (settings: Store['settings'], form: FieldForm) => boolean
}

/** One setting: when it shows, what it says, how it is read and written. */
export interface SettingField<Store extends AnyStore> extends FieldIdentity<Store> {
  label: Told<Store, string>
  hint?: Told<Store, FieldText | undefined>
  isRequired?: boolean
  /** Shares its line with the half that follows or precedes it. */
  isHalf?: boolean
  control:
    | ChoiceControl<Store>
    | NumberControl<Store>
    | SliderControl<Store>
    | SwitchControl<Store>
    | WordsControl<Store>
    | MediaControl<Store>
}

/** Fields unlike all others. Each has a component of this name. */
export type OwnFieldName =
  | 'gpt-image-size'
  | 'hunyuan-views'
  | 'kling-prompt-mode'
  | 'kling-shots'
  | 'kling-elements'
  | 'lip-sync-studio'
  | 'lip-sync-voice'

export interface OwnField<Store extends AnyStore> extends FieldIdentity<Store> {
  draws: OwnFieldName
}

export type GenerationField<Store extends AnyStore> = SettingField<Store> | OwnField<Store>

export type FieldSection = 'media' | 'elements' | 'voice' | 'controls'

/** Fields that always stand together: mostly one, or all that only one family of models knows. */
export interface FieldBlock<Store extends AnyStore> {
  key: string
  section: FieldSection
  /** Most people never change it. */
  isAdvanced?: boolean
  shows: (settings: Store['settings'], form: FieldForm) => boolean
  heading?: string
  hint?: Told<Store, FieldText | undefined>
  fields: readonly GenerationField<Store>[]
}

/** A block of a single setting, which needs no more than that. */
export const single = <Store extends AnyStore>({
  section,
  isAdvanced,
  shows,
  ...field
}: SettingField<Store> & Pick<FieldBlock<Store>, 'section' | 'isAdvanced' | 'shows'>): FieldBlock<Store> => ({
  key: field.key,
  section,
  isAdvanced,
  shows,
  fields: [field],
})

/** Reads a value that may depend on the settings. */
export function told<Store extends AnyStore, Value>(
  value: Told<Store, Value>,
  settings: Store['settings'],
  form: FieldForm,
): Value {
  return typeof value === 'function'
    ? (value as (settings: Store['settings'], form: FieldForm) => Value)(settings, form)
    : value
}
