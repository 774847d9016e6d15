/*
 * Turns the catalogue's sounds into picker groups by reading each sound's owner out of its id. A
 * map collects them by owner, and the groups are then sorted by name.
 */
import type { UniverseAudioCatalog } from '@/frontend/lib/worlds/universes/universe-audios'
import type { PickerGroup, PickerItem } from './picker-groups'

export interface SoundItem extends PickerItem {
  name: string
}

/**
 * The greedy middle part leaves only the last "-audio-" and its number as the suffix:
 * "character-b-audio-1-audio-0" gives the entity "b-audio-1".
 */
const soundId = /^(character|place|item|scene)-(.+)-audio-\d+$/

/** The sounds of a universe by the entity that they belong to, in the order of its name. */
export function groupUniverseAudio(catalogue: UniverseAudioCatalog): PickerGroup<SoundItem>[] {
  const groups = new Map<string, PickerGroup<SoundItem>>()
  for (const { id, name, url, sourceName } of Object.values(catalogue).flatMap(({ audios }) => audios)) {
    const [, type, entityId] = soundId.exec(id) ?? []
    // An id of another form, such as "voice-3", has no owner to stand under and is left out.
    if (!type) continue
    const groupId = `${type}-${entityId}`
    const group = groups.get(groupId) ?? { id: groupId, name: sourceName, type, items: [] }
    group.items.push({ id, url, name })
    groups.set(groupId, group)
  }
  return [...groups.values()].sort((one, other) => one.name.localeCompare(other.name))
}
