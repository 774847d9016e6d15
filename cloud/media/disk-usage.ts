/*
 * Sums a user's media_assets rows per type in one grouped query and folds the totals into four
 * fixed groups, which storedBytes adds up to a single number of bytes.
 */
import type { DiskUsage } from '@/frontend/lib/account/disk-usage'
import type { Store } from '../records/store'

const usageNames: Record<string, string> = { image: 'images', video: 'videos', audio: 'audios' }

/** What a person's files take, by what they are. */
export function diskUsage({ database, userId }: Store): DiskUsage {
  const byType: Record<string, { size: number; count: number }> = {}
  // Groups start at zero, so someone without files still gets all four.
  for (const name of ['images', 'videos', 'audios', 'threed']) byType[name] = { size: 0, count: 0 }
  const rows = database
    .sql(
      'SELECT type, sum(size) AS size, count(*) AS count FROM media_assets WHERE user_id = ? GROUP BY type',
    )
    .all(userId)
  for (const { type, size, count } of rows) {
    // Types without a name above, such as model_3d and splat_3d, share threed, so rows must add up
    // rather than overwrite.
    const usage = byType[usageNames[type as string] ?? 'threed']
    if (!usage) continue
    usage.size += size as number
    usage.count += count as number
  }
  return { byType } as DiskUsage
}

export function storedBytes(store: Store): number {
  return Object.values(diskUsage(store).byType).reduce((sum, { size }) => sum + size, 0)
}
