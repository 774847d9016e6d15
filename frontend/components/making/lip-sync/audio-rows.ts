/*
 * Flattens a catalog of sounds, grouped by type of source, into one list in which each group's
 * header is followed by its sounds if the group is open.
 */
import type {
  AudioSourceType,
  UniverseAudio,
  UniverseAudioCatalog,
} from '@/frontend/lib/worlds/universes/universe-audios'

export type AudioRow =
  | { kind: 'group'; type: AudioSourceType; title: string; count: number; isExpanded: boolean }
  | { kind: 'audio'; audio: UniverseAudio }

/** The rows of the audio browser. A search opens whatever holds its matches, and hides the rest. */
export function audioRows(
  catalog: UniverseAudioCatalog,
  query: string,
  collapsed: ReadonlySet<AudioSourceType>,
): AudioRow[] {
  const wanted = query.trim().toLowerCase()
  // Source and name are searched as one text, so 'forest rain' finds the sound Rain of the source
  // Forest.
  const matches = ({ sourceName, name }: UniverseAudio) =>
    `${sourceName} ${name}`.toLowerCase().includes(wanted)
  return (Object.keys(catalog) as AudioSourceType[]).flatMap((type): AudioRow[] => {
    const { title = '', audios = [] } = catalog[type] ?? {}
    const found = audios.filter(matches)
    // A group without matches loses its header too. The count below is that of the matches, not of
    // the whole group.
    if (found.length === 0) return []
    const isExpanded = wanted !== '' || !collapsed.has(type)
    return [
      { kind: 'group', type, title, count: found.length, isExpanded },
      ...(isExpanded ? found.map((audio) => ({ kind: 'audio' as const, audio })) : []),
    ]
  })
}
