import { text } from '@/frontend/lib/language/text'
import type {
  FieldBlock,
  FieldOption,
  SettingField,
} from '@/frontend/lib/making/generation-fields/generation-field'
import { clamp } from '@/frontend/lib/values/clamp'
import { numberSetting, textSetting } from '../setting-readers'
import type { NodeSettingsStore } from '../use-node-settings'

/*
 * The fields of a node's settings. Each reads what may be stored as anything, and writes one setting. The store shows
 * them the model on which the node runs, which may be another than the stored one.
 */

export type NodeField = SettingField<NodeSettingsStore>
export type NodeBlock = FieldBlock<NodeSettingsStore>
export type NodeControl = NodeField['control']

type Settings = NodeSettingsStore['settings']

export const write =
  (name: string) =>
  ({ change }: NodeSettingsStore['actions'], value: unknown) =>
    change((settings) => ({ ...settings, [name]: value }))

export const choice = (
  name: string,
  options: readonly FieldOption<string>[],
  usual: string,
): NodeControl => ({
  kind: 'choice',
  options,
  read: (settings) => textSetting(settings, name, usual),
  write: write(name),
})

const off = { value: false, label: text('Off') }
const on = { value: true, label: text('On') }

/** The usual one stands first. */
export const onOff = (name: string, isUsuallyOn: boolean): NodeControl => ({
  kind: 'choice',
  options: isUsuallyOn ? [on, off] : [off, on],
  read: (settings) => (isUsuallyOn ? settings[name] !== false : settings[name] === true),
  write: write(name),
})

interface NumberLimits {
  min: number
  max?: number
  step?: number
  /** Without it, the box may stay empty. */
  usual?: number
  placeholder?: string
}

/** Keeps what was typed; once left, the box shows the number with which the node runs. */
export const number = (name: string, { usual, placeholder, ...limits }: NumberLimits): NodeControl => ({
  kind: 'number',
  ...limits,
  placeholder,
  read: (settings) => {
    const typed = numberSetting(settings, name, usual ?? Number.NaN)
    if (Number.isNaN(typed)) return ''
    const isWhole = (limits.step ?? 1) >= 1
    return String(clamp(isWhole ? Math.floor(typed) : typed, limits.min, limits.max ?? Infinity))
  },
  write: (actions, typed) => write(name)(actions, typed.replace(',', '.')),
})

export const seed = (name: string): NodeControl => number(name, { min: 0, placeholder: text('Random') })

export const slider = (
  name: string,
  limits: { min: number; max: number; step: number; usual: number },
): NodeControl => ({
  kind: 'slider',
  ...limits,
  read: (settings) => numberSetting(settings, name, limits.usual),
  write: write(name),
})

export const words = (name: string, placeholder?: string, isLong = false): NodeControl => ({
  kind: 'words',
  placeholder,
  isLong,
  read: (settings) => textSetting(settings, name),
  write: write(name),
})

/** Fields that only some models know. */
export const shownFor = (isMeant: (model: string) => boolean, ...fields: NodeField[]): NodeField[] =>
  fields.map((field) => ({ ...field, shows: ({ model }: Settings) => isMeant(model) }))

/** What most people set stands in the first block, the rest below it. */
export const blocks = (main: readonly NodeField[], further: readonly NodeField[] = []): NodeBlock[] =>
  [main, further].map((fields, place) => ({
    key: place === 0 ? 'main' : 'further',
    section: 'controls',
    shows: (settings, form) => fields.some(({ shows }) => shows?.(settings, form) ?? true),
    fields,
  }))

/** Says something in place of fields. */
export const note = (hint: string, shows: NodeBlock['shows']): NodeBlock => ({
  key: hint,
  section: 'controls',
  shows,
  hint,
  fields: [],
})
