export type MediumKind = 'image' | 'video' | 'audio'

/** Where the settings of a form hold a picture, clip or sound, or several in a row. */
export interface PickTarget<Settings> {
  kind: MediumKind
  /** What a picker is opened for. For one of several it is followed by the number of its slot, from 0. */
  name: string
  /** How many there may be. Missing where there is only one. */
  most?: number | ((settings: Settings) => number)
  /** Each slot belongs to something of its own, so one may stay empty before a filled one. */
  keepsSlots?: boolean
  /** What the form shows. */
  read: (settings: Settings) => readonly string[]
  /** What changes with a new list, besides the list itself. */
  write: (settings: Settings, addresses: string[]) => Partial<Settings>
}

const isFilled = (address: unknown) => typeof address === 'string' && address.trim() !== ''

export function countSlots<Settings>({ most = 1 }: PickTarget<Settings>, settings: Settings): number {
  return typeof most === 'function' ? most(settings) : most
}

/** The list as it is shown. Saved lists may hold anything. */
export function readAddresses<Settings>(target: PickTarget<Settings>, settings: Settings): string[] {
  const addresses = target.read(settings).map((address) => (isFilled(address) ? address : ''))
  return target.keepsSlots ? addresses : addresses.filter(isFilled)
}

/**
 * Puts an address into a slot, and with an empty one takes out what is there. What isn't bound to its slot moves
 * up: the second picture that a person sees is the second that the model gets.
 */
export function withAddress<Settings>(
  target: PickTarget<Settings>,
  settings: Settings,
  slot: number,
  address: string,
): Settings {
  const shown = readAddresses(target, settings)
  const length = Math.max(shown.length, slot + 1)
  const next = Array.from({ length }, (_, place) => (place === slot ? address : (shown[place] ?? '')))
  const addresses = (target.keepsSlots ? next : next.filter(isFilled)).slice(0, countSlots(target, settings))
  return { ...settings, ...target.write(settings, addresses) }
}

/** The name by which a picker is opened for one slot. */
export function slotName<Settings>({ name, most }: PickTarget<Settings>, slot: number): string {
  return most === undefined ? name : name + slot
}

/** What a picker was opened for. Nothing for a name that no form knows. */
export function findSlot<Settings>(targets: readonly PickTarget<Settings>[], kind: MediumKind, name: string) {
  const [, listName = '', digits = ''] = /^(.*?)(\d*)$/.exec(name) ?? []
  const offered = targets.filter((target) => target.kind === kind)
  const single = offered.find((target) => target.most === undefined && target.name === name)
  if (single) return { target: single, slot: 0 }
  const list = digits && offered.find((target) => target.most !== undefined && target.name === listName)
  return list ? { target: list, slot: Number(digits) } : undefined
}
