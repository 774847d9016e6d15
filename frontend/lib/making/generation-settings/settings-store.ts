import { useMemo, useState, useSyncExternalStore } from 'react'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { removeLocalStorage } from '@/frontend/lib/values/device-storage'
import { saveRecord } from './saved-record'

/** What a form reads of one medium's settings, and how it changes them. */
export interface GenerationSettingsStore<Settings, Actions> {
  settings: Settings
  actions: Actions
}

/** `updateModel`, `updateAspectRatio` …: one for every field. */
export type FieldSetters<Settings> = {
  [Field in keyof Settings & string as `update${Capitalize<Field>}`]-?: (value: Settings[Field]) => void
} & {
  /** For what arrives late, such as uploads: it builds on the settings as they are by then. */
  change: Change<Settings>
}

export interface SharedActions {
  resetSettings: () => void
  /** Takes a deleted file out of every field: the service would refuse the next request for it. */
  forgetFile: (address: string) => void
}

interface Medium<Settings extends object> {
  defaults: () => Settings
  /** The saved settings, else the defaults. */
  load?: () => Settings
  /** Where the kept fields are saved. */
  storageKey?: string
  kept?: readonly string[]
  /** What follows from a change, such as another model for new references. */
  settle?: (next: Settings, previous?: Settings) => Settings
}

export type Change<Settings> = (change: (settings: Settings) => Settings) => void

/**
 * One medium's settings for one form. Every change builds on the latest record, however many come in one turn, and
 * a change that changes nothing keeps the record, so that readers can compare by identity.
 */
export function createSettings<Settings extends object>(medium: Medium<Settings>) {
  const { defaults, load = defaults, storageKey, kept = [], settle = (next) => next } = medium
  const listeners = new Set<() => void>()
  let settings = settle(load())

  const publish = (next: Settings) => {
    settings = next
    for (const listener of listeners) listener()
  }
  const save = (previous: Settings) => {
    if (storageKey && !hasSameFields(settings, previous, kept)) {
      saveRecord(storageKey, settings, defaults(), kept)
    }
  }
  const change: Change<Settings> = (edit) => {
    const previous = settings
    const next = settle(edit(previous), previous)
    if (hasSameFields(next, previous)) return
    publish(next)
    save(previous)
  }

  const resetSettings = () => {
    if (storageKey) removeLocalStorage(storageKey)
    publish(settle(defaults()))
  }

  return {
    read: () => settings,
    subscribe(listener: () => void) {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
    change,
    /** Goes on with what was set earlier. That is no new choice, so other forms don't begin with it. */
    restore: (earlier: Settings) => publish(settle(earlier)),
    actions: { ...settingActions(Object.keys(defaults()), change), resetSettings },
  }
}

/** What every store offers, for whatever way its settings change. */
export function settingActions<Settings extends object>(
  fields: readonly string[],
  change: Change<Settings>,
): FieldSetters<Settings> & Pick<SharedActions, 'forgetFile'> {
  const setters = Object.fromEntries(
    fields.map((field) => [
      `update${field[0]?.toUpperCase()}${field.slice(1)}`,
      (value: unknown) => change((current) => ({ ...current, [field]: value })),
    ]),
  ) as FieldSetters<Settings>
  return {
    ...setters,
    change,
    forgetFile: (address) => change((current) => withoutFile(current, normalizeMediaUrl(address))),
  }
}

export interface SettingsSource<Settings, Actions> {
  read: () => Settings
  subscribe: (listener: () => void) => () => void
  actions: Actions
}

/** Keeps one store for as long as the screen that asks for it. */
export function useSettingsStore<Settings, Actions>(
  create: () => SettingsSource<Settings, Actions>,
): GenerationSettingsStore<Settings, Actions> {
  const [source] = useState(create)
  return useSettings(source)
}

export function useSettings<Settings, Actions>({
  read,
  subscribe,
  actions,
}: SettingsSource<Settings, Actions>): GenerationSettingsStore<Settings, Actions> {
  const settings = useSyncExternalStore(subscribe, read)
  return useMemo(() => ({ settings, actions }), [settings, actions])
}

function withoutFile<Settings extends object>(settings: Settings, file: string): Settings {
  const isOther = (value: unknown) => typeof value !== 'string' || normalizeMediaUrl(value) !== file
  const fields = Object.entries(settings).map(([field, value]: [string, unknown]) => [
    field,
    Array.isArray(value) ? value.filter(isOther) : isOther(value) ? value : '',
  ])
  return Object.fromEntries(fields) as Settings
}

function hasSameFields<Settings extends object>(
  one: Settings,
  other: Settings,
  fields: readonly string[] = [...Object.keys(one), ...Object.keys(other)],
): boolean {
  return (
    one === other || fields.every((field) => sameValue(Reflect.get(one, field), Reflect.get(other, field)))
  )
}

/** Settings are plain data: what reads the same is the same. */
function sameValue(one: unknown, other: unknown): boolean {
  return (
    Object.is(one, other) ||
    (isObject(one) && isObject(other) && JSON.stringify(one) === JSON.stringify(other))
  )
}

const isObject = (value: unknown) => typeof value === 'object' && value !== null
