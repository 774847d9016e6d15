import { randomUUID } from 'node:crypto'
import type { MediaAsset, MediaAssetType } from '@/frontend/lib/media/media-asset'
import { normaliseMediaUrl } from '../records/media-address'
import { notFound } from '../records/refusal'
import type { Fields, Store } from '../records/store'
import { removeFromPanels } from './storyboard-panels'

/** A stored file as the service keeps it. */
export interface StoredAsset {
  /** Grows with time. */
  serial: number
  id: string
  universeId: string | null
  url: string
  /** The name under which a person knows the file. */
  name: string
  size: number
  parentId: string | null
  generationId: string | null
  updatedAt: string
  metadata: Fields
  /** What lists show of it. */
  summary: MediaAsset
}

export interface NewAsset {
  type: MediaAssetType
  /** `/images/…` */
  url: string
  name: string
  size: number
  /** "uploaded", "generated", "extracted" … */
  source: string
  thumbnailUrl?: string
  width?: number
  height?: number
  duration?: number
  universeId?: string
  parentId?: string
  generationId?: string
}

/** Without a universe, the file lies in the inbox until something uses it. */
export function createAsset(store: Store, asset: NewAsset): StoredAsset {
  const id = randomUUID()
  store.database
    .sql(
      `INSERT INTO media_assets (id, user_id, universe_id, type, url, thumbnail_url, name, size, width, height,
         duration, source, parent_id, generation_id, created_at)
       VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?)`,
    )
    .run(
      id,
      store.userId,
      asset.universeId ?? null,
      asset.type,
      asset.url,
      asset.thumbnailUrl ?? null,
      asset.name,
      asset.size,
      asset.width ?? null,
      asset.height ?? null,
      asset.duration ?? null,
      asset.source,
      asset.parentId ?? null,
      asset.generationId ?? null,
      new Date().toISOString(),
    )
  return requireAsset(store, id)
}

export function findAsset(store: Store, id: unknown): StoredAsset | undefined {
  return typeof id === 'string' ? readAsset(store, 'id = ?', id) : undefined
}

/** The asset behind any form of its address. */
export function findAssetByUrl(store: Store, address: string): StoredAsset | undefined {
  return readAsset(store, 'url = ?', normaliseMediaUrl(address))
}

export function requireAsset(store: Store, id: unknown): StoredAsset {
  const asset = findAsset(store, id)
  if (!asset) throw notFound('file')
  return asset
}

/** Deletes a file, and with it every use. */
export function deleteAsset(store: Store, { serial, url }: StoredAsset): void {
  const owners = ownersOf(store, 'asset = ?', serial)
  store.database.sql('DELETE FROM media_assets WHERE serial = ?').run(serial)
  // What showed the file has changed.
  for (const owner of owners) store.change(owner, {})
  removeFromPanels(store, url)
}

/** Takes an address that leads to no stored file from every entity that shows it. Says whether any did. */
export function removeAddress(store: Store, address: string): boolean {
  const url = normaliseMediaUrl(address)
  const owners = ownersOf(store, 'user_id = ? AND url = ?', store.userId, url)
  for (const owner of owners) {
    store.database.sql('DELETE FROM media_links WHERE owner_id = ? AND url = ?').run(owner.id, url)
    store.change(owner, {})
  }
  return removeFromPanels(store, url) || owners.length > 0
}

function ownersOf(store: Store, link: string, ...values: unknown[]): { kind: string; id: string }[] {
  return store.database
    .sql(`SELECT DISTINCT kind, id FROM records JOIN media_links ON owner_id = id WHERE ${link}`)
    .all(...values) as { kind: string; id: string }[]
}

function readAsset(store: Store, where: string, value: string): StoredAsset | undefined {
  const row = store.database
    .sql(`SELECT * FROM shown_assets WHERE user_id = ? AND ${where}`)
    .get(store.userId, value)
  return row && assetFromRow(row)
}

export function assetFromRow(row: Fields): StoredAsset {
  const { serial, id, universe_id: universeId, url, name, size, metadata } = row as Record<string, string>
  return {
    serial: Number(serial),
    id: id ?? '',
    universeId: universeId ?? null,
    url: url ?? '',
    name: name ?? '',
    size: Number(size),
    parentId: row.parent_id as string | null,
    generationId: row.generation_id as string | null,
    updatedAt: (row.updated_at ?? row.created_at) as string,
    metadata: JSON.parse(metadata ?? '{}') as Fields,
    summary: JSON.parse(row.summary as string) as MediaAsset,
  }
}
