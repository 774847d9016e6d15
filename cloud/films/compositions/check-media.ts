/*
 * Fills in the lengths of clips that a composition uses but that have none stored. A clip that
 * can't be measured is returned as pending instead of failing the call.
 */
import { measureFilm } from '@/cloud/artists/describe-media'
import type { Call } from '@/cloud/requests/family'
import { type ItemSource, resolveItems } from './resolve-items'
import { compositionIn } from './stored-composition'

/** Measures the clips whose length is unknown. Names those that still can't be read. */
export async function checkMedia(call: Call): Promise<{ pending: { media_asset_id: string }[] }> {
  const items = resolveItems(compositionIn(call.record), call.store)
  // A length of 0 counts as unknown as well. Items without a source are passed over.
  const unknown = items.flatMap(({ source }) => (source && !source.duration ? [source] : []))
  const pending: { media_asset_id: string }[] = []
  // The map keeps one source per asset, so a clip used by three items is measured once.
  for (const source of new Map(unknown.map((source) => [source.asset, source])).values()) {
    if (!(await measureSource(source, call))) pending.push({ media_asset_id: source.asset })
  }
  return { pending }
}

async function measureSource({ asset, url }: ItemSource, call: Call): Promise<boolean> {
  const path = call.media.pathOf(url.slice(1), call.user.id)
  const { duration, width, height } = path ? await measureFilm(path) : {}
  if (!duration) return false
  // Width and height are filled in just where they are null.
  call.store.database
    .sql(
      `UPDATE media_assets SET duration = ?, width = ifnull(width, ?), height = ifnull(height, ?)
       WHERE id = ? AND user_id = ?`,
    )
    .run(duration, width ?? null, height ?? null, asset, call.store.userId)
  return true
}
