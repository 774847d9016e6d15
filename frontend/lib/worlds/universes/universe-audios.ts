import { readIfAllowed } from '@/frontend/lib/api/record-request'
import { entityListApiPath } from '@/frontend/lib/cache/entity-keys'
import { text } from '@/frontend/lib/language/text'
import type { EntityMediaRecord } from '@/frontend/lib/records/entity-records'
import { scenesApiPath } from '@/frontend/lib/records/scene-requests'

export type AudioSourceType = 'characters' | 'places' | 'items' | 'scenes'

export interface UniverseAudio {
  /** For example "character-4-audio-0": the kind and id of the owner, and the sound's place in its gallery. */
  id: string
  /** For example "Mira - Audio 1". */
  name: string
  url: string
  /** Seconds; 0 while nobody has measured the sound. */
  duration: number
  sourceType: AudioSourceType
  /** The owner's name. */
  sourceName: string
}

interface UniverseAudioGroup {
  title: string
  audios: UniverseAudio[]
}

/** The sounds in the galleries of a universe. Kinds without any are left out. */
export type UniverseAudioCatalog = Partial<Record<AudioSourceType, UniverseAudioGroup>>

type Owner = Pick<EntityMediaRecord, 'id' | 'gallery_audios'> & { name?: string; title?: string }

const sources = [
  { type: 'characters', kind: 'character', title: text('Characters'), unnamed: 'Character' },
  { type: 'places', kind: 'place', title: text('Places'), unnamed: 'Place' },
  { type: 'items', kind: 'item', title: text('Items'), unnamed: 'Item' },
  { type: 'scenes', kind: 'scene', title: text('Scenes'), unnamed: 'Scene' },
] as const

/** A list that the service refuses is missing, so the other sounds can still be found. */
export async function readUniverseAudios(universeId: string): Promise<UniverseAudioCatalog> {
  const lists = await Promise.all(
    (['character', 'place', 'item', 'movie'] as const).map((kind) =>
      readIfAllowed<Owner[]>(entityListApiPath(kind, universeId)),
    ),
  )
  // Nothing at all would look as if the work were gone.
  if (lists.every((list) => !list)) throw new Error(text('Failed to load audio'))

  const [characters = [], places = [], items = [], movies = []] = lists.map((list) => list ?? [])
  const scenes = await Promise.all(
    movies.map(({ id }) => readIfAllowed<Owner[]>(scenesApiPath(universeId, id)).catch(() => null)),
  )
  return catalogAudios({ characters, places, items, scenes: scenes.flatMap((found) => found ?? []) })
}

function catalogAudios(owners: Record<AudioSourceType, Owner[]>): UniverseAudioCatalog {
  const groups = sources.map(({ type, kind, title, unnamed }) => {
    const audios = owners[type].flatMap(({ id, gallery_audios, ...owner }) => {
      const sourceName = (kind === 'scene' ? owner.title : owner.name) || `${unnamed} ${id}`
      return (gallery_audios ?? []).map((url, place) => ({
        id: `${kind}-${id}-audio-${place}`,
        name: `${sourceName} - Audio ${place + 1}`,
        url: url.startsWith('/audios/') ? `/api${url}` : url,
        duration: 0,
        sourceType: type,
        sourceName,
      }))
    })
    return [type, { title, audios }] as const
  })
  return Object.fromEntries(groups.filter(([, { audios }]) => audios.length > 0))
}
