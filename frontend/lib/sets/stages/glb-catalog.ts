/*
 * Gathers the 3D models that can be put on a stage, as entries of one shape. The catalogue
 * endpoint is asked first; if it fails or doesn't answer with a list, the galleries of characters
 * and items are read instead, from their lists and, if those show no model, from each record.
 * Catalogue rows and gallery entries both end in the same builder, which sets the address and the
 * fallback id. Models of a scene are taken from records at hand, without any request.
 */
import { fetchWithTimeout } from '@/frontend/lib/api/fetch-with-timeout'
import { entityDetailApiPath, entityListApiPath } from '@/frontend/lib/cache/entity-keys'
import { normalizeMediaUrl, toProxy3DMediaUrl } from '@/frontend/lib/media/media-urls'
import type { SceneContext } from '@/frontend/lib/records/scene'
import { isRecord, readEach } from '@/frontend/lib/values/json-record'
import { textIn } from '@/frontend/lib/values/stored-values'
import type { StageModel } from './stage-placement'

/** A model that can be placed on a stage. */
export interface GlbCatalogEntry extends StageModel {
  thumbnailUrl?: string
}

type Owner = Pick<StageModel, 'entityType' | 'entityId' | 'entityName'>

/**
 * Holds for each request by itself. Catalogue, lists and details are asked one after another, so a
 * full detour can wait three times as long.
 */
const timeLimit = 12_000
const owners = ['character', 'item'] as const

/** All models of a universe's characters and items. */
export async function fetchPlaygroundGlbCatalog(universeId: string): Promise<GlbCatalogEntry[]> {
  const address = `/api/universes/${encodeURIComponent(universeId)}/playground/glb-catalog`
  try {
    const rows = await read(address)
    if (Array.isArray(rows)) return readEach(rows, readRow)
  } catch (failure) {
    console.warn('Playground GLB catalog endpoint failed, falling back to entity lists:', failure)
  }
  // Outside the try: a failure here reaches the caller, who can thus tell it from an empty
  // catalogue.
  return loadGlbCatalogFromEntities(universeId)
}

function readRow(row: unknown): GlbCatalogEntry | undefined {
  if (!isRecord(row)) return undefined
  // Finding the type in the list, instead of comparing, also narrows it to the known types. Rows
  // of other types are dropped.
  const entityType = owners.find((type) => type === row.entity_type)
  const entityId = textIn(row.entity_id)
  const url = textIn(row.glb_url)
  if (!entityType || !entityId || !url) return undefined
  const owner = { entityType, entityId, entityName: nameIn(row.entity_name) }
  return entryOf(owner, url, textIn(row.entry_id), textIn(row.thumbnail_url))
}

/**
 * A name of nothing but spaces is trimmed to an empty one, and so becomes "Untitled" too.
 */
const nameIn = (stored: unknown) => textIn(stored)?.trim() || 'Untitled'

function entryOf(owner: Owner, url: string, id?: string, thumbnail?: string): GlbCatalogEntry {
  const thumbnailUrl = normalizeMediaUrl(thumbnail) || undefined
  // Without an id of its own, an entry goes by its address as stored, not by the proxied one.
  return { ...owner, entryId: id || url, glbUrl: toProxy3DMediaUrl(url), thumbnailUrl }
}

const read = (address: string) => fetchWithTimeout(address, {}, timeLimit)

/** For services without a catalogue. Their lists may leave out the galleries. */
async function loadGlbCatalogFromEntities(universeId: string): Promise<GlbCatalogEntry[]> {
  // Both lists are needed: if one fails, the whole reading fails.
  const lists = await Promise.all(
    owners.map(async (type) => readEach(await read(entityListApiPath(type, universeId)), recordOf(type))),
  )
  const entities = lists.flat()
  const listed = entities.flatMap(modelsOf)
  // A single listed model is enough to skip the details, which cost one request per entity.
  if (listed.length > 0) return listed
  const details = await Promise.all(
    entities.map(async ({ type, record }) => {
      const id = textIn(record.id)
      return id ? recordOf(type)(await read(entityDetailApiPath(type, universeId, id))) : undefined
    }),
  )
  return details.flatMap((entity) => (entity ? modelsOf(entity) : []))
}

interface Entity {
  type: StageModel['entityType']
  record: Record<string, unknown>
}

/**
 * Takes the type first, so that the result can be handed on as a reader of single records.
 */
const recordOf =
  (type: Entity['type']) =>
  (record: unknown): Entity | undefined =>
    isRecord(record) ? { type, record } : undefined

function modelsOf({ type, record }: Entity): GlbCatalogEntry[] {
  const owner = { entityType: type, entityId: textIn(record.id) ?? '', entityName: nameIn(record.name) }
  // Stands in for gallery entries that have no thumbnail, or a blank one.
  const picture = textIn(record.profile_image)
  return readEach(record.gallery_3d, readGalleryEntry)
    .filter(isGlbGalleryEntry)
    .map(({ id, url, thumbnail }) => entryOf(owner, url, id, thumbnail?.trim() || picture))
}

/** The models of those who appear in a scene. */
export const collectStageProps = ({ characters, items }: SceneContext): GlbCatalogEntry[] => [
  ...characters.flatMap((record) => modelsOf({ type: 'character', record: { ...record } })),
  ...items.flatMap((record) => modelsOf({ type: 'item', record: { ...record } })),
]

interface GalleryEntry {
  url: string
  id?: string
  kind?: string
  thumbnail?: string
}

/** Older galleries hold bare addresses, and other names. */
function readGalleryEntry(stored: unknown): GalleryEntry | undefined {
  if (typeof stored === 'string') return stored.trim() ? { url: stored } : undefined
  if (!isRecord(stored)) return undefined
  // An empty "url" also gives way to "URL", as an empty kind does to the type below.
  const url = textIn(stored.url) || textIn(stored.URL)
  const kind = textIn(stored.kind) || textIn(stored.type)
  return url ? { url, kind, id: textIn(stored.id), thumbnail: textIn(stored.thumbnail_url) } : undefined
}

function isGlbGalleryEntry({ url, kind = '' }: GalleryEntry): boolean {
  // The kind decides before the address does: "models/b" of type "model" counts, though its
  // address tells nothing.
  if (/^(glb|model_3d|model)$/i.test(kind)) return true
  // Any other kind, or none, leaves it to the address: "models/a.glb" counts, "images/d.png"
  // doesn't. A splat never does, whatever its address.
  return !/^(splat|splat_3d|spz)$/i.test(kind) && /\.glb|\/models\//i.test(url)
}
