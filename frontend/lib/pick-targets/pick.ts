/*
 * Puts a picked address into the settings of a generation form. The slot is found by kind and
 * name, or, for any reference of an image, by the first gap in the fitting target.
 */
import type { FormType } from '@/frontend/lib/generations/settings-snapshot'
import { allTargets } from './all-targets'
import { anyReference, referenceTargetFor } from './image-targets'
import { findSlot, type MediumKind, type PickTarget, readAddresses, withAddress } from './pick-target'

export interface Pick {
  kind: MediumKind
  /** What the picker was opened for. */
  name: string
  address: string
  /** What the picked picture belongs to. */
  sourceEntityType?: string
}

/** The settings with what a person has picked. */
export function withPick(medium: FormType, settings: object, pick: Pick): object {
  const { kind, name, address, sourceEntityType } = pick
  const found =
    name === anyReference && medium === 'image'
      ? firstFreeSlot(referenceTargetFor(sourceEntityType) as unknown as PickTarget<object>, settings)
      : findSlot(allTargets[medium](settings), kind, name)
  // Without a slot or an address, the same settings come back.
  return found && address ? withAddress(found.target, settings, found.slot, address) : settings
}

function firstFreeSlot(target: PickTarget<object>, settings: object) {
  if (target.most === undefined) return { target, slot: 0 }
  const addresses = readAddresses(target, settings)
  // A gap is filled first; without one, two addresses at 0 and 1 give slot 2.
  const free = addresses.indexOf('')
  return { target, slot: free < 0 ? addresses.length : free }
}
