import type { ImageGenerationSettings } from '@/frontend/lib/making/generation-settings/image-settings'
import type { FormType } from '@/frontend/lib/making/generations/settings-snapshot'
import { allTargets } from './all-targets'
import { anyReference, withReference } from './image-targets'
import { findSlot, type MediumKind, withAddress } from './pick-target'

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
  if (!address) return settings
  if (name === anyReference && medium === 'image') {
    return withReference(settings as ImageGenerationSettings, address, sourceEntityType)
  }
  const found = findSlot(allTargets[medium](settings), kind, name)
  return found ? withAddress(found.target, settings, found.slot, address) : settings
}
