import { readLocalStorage, writeLocalStorage } from '@/frontend/lib/values/device-storage'

type Stored = Record<string, unknown>

/**
 * The record saved under a key, laid over the defaults. Text that can't be read, from an older version or another
 * program, gives the defaults: nobody should meet an error for it.
 */
export function loadRecord<Settings extends object>(
  key: string,
  defaults: Settings,
  repair: (stored: Stored) => Stored = (stored) => stored,
): Settings {
  const text = readLocalStorage(key)
  if (!text) return defaults
  try {
    const stored = JSON.parse(text) as unknown
    if (typeof stored !== 'object' || stored === null || Array.isArray(stored)) return defaults
    return layOver(defaults, repair({ ...stored }))
  } catch {
    return defaults
  }
}

/** Fields that hold either of two kinds of values. */
const otherKinds = new Map([
  ['imageSize', 'object'],
  ['languageBoost', 'string'],
])

/** Fields that the Studio no longer knows stay, since an older version may still read them. */
function layOver<Settings extends object>(defaults: Settings, stored: Stored): Settings {
  const usable = Object.entries(stored).flatMap(([field, value]): [string, unknown][] => {
    const standard = (defaults as Stored)[field]
    if (value === null || value === undefined) return []
    if (Array.isArray(standard)) {
      return Array.isArray(value) ? [[field, value.filter((entry) => entry !== null)]] : []
    }
    const isUsable =
      standard === undefined ||
      standard === null ||
      [typeof standard, otherKinds.get(field)].includes(typeof value)
    return isUsable ? [[field, value]] : []
  })
  return { ...defaults, ...Object.fromEntries(usable) }
}

/** Fields that belong to one request are saved as if they had never been set. */
export function saveRecord<Settings extends object>(
  key: string,
  settings: Settings,
  defaults: Settings,
  kept: readonly string[],
) {
  const passing = Object.keys(defaults).filter((field) => !kept.includes(field))
  const blanked = Object.fromEntries(passing.map((field) => [field, (defaults as Stored)[field]]))
  writeLocalStorage(key, JSON.stringify({ ...settings, ...blanked }, withoutOwnFiles))
}

/** A file that a person chose from the disk has an address only as long as the page is open. */
export function withoutOwnFiles(_field: string, value: unknown): unknown {
  if (Array.isArray(value)) return value.filter((entry) => !isOwnFile(entry))
  return isOwnFile(value) ? '' : value
}

const isOwnFile = (value: unknown) => typeof value === 'string' && value.startsWith('blob:')
