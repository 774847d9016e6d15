/*
 * Lets a person narrow media by type and switch a recent view on or off, and holds the two tests
 * that apply the type. The row keeps no state: each chip reports the wish and waits for new props.
 * Assets are tested by their `type`, while recent entries have none and are tested by the
 * addresses they carry.
 */
import { Clock } from 'lucide-react'
import { FilterChip } from '@/frontend/components/ui/chip'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import type { RecentMediaEntry } from './recent-media'

export type MediaTypeFilter = 'all' | 'image' | 'video' | 'audio'

/**
 * The chips stand in this order. The first of each pair is what the filter compares, the second an
 * English text translated when drawn.
 */
const labels: [MediaTypeFilter, string][] = [
  ['all', text('All')],
  ['image', text('Images')],
  ['video', text('Videos')],
  ['audio', text('Audios')],
]

export const matchesMediaTypeFilter = ({ type }: Pick<MediaAsset, 'type'>, filter: MediaTypeFilter) =>
  filter === 'all' || type === filter

/** Sounds are never among the newest pictures. */
export function recentEntryMatchesFilter(entry: RecentMediaEntry, filter: MediaTypeFilter): boolean {
  // Must come before the lookup, which has no key for "all".
  if (filter === 'all') return true
  // An entry with both a picture and a clip passes for "image" and for "video"; one without a clip
  // has `undefined` there and fails for "video".
  return Boolean({ image: entry.imageUrl, video: entry.videoUrl, audio: '' }[filter])
}

interface MediaFilterRowProps {
  isRecent: boolean
  /**
   * Gets the opposite of the present state, so the same chip turns the recent view on and off. The
   * type filter is left as it is.
   */
  onRecentChange: (isRecent: boolean) => void
  filter: MediaTypeFilter
  onFilterChange: (filter: MediaTypeFilter) => void
}

export function MediaFilterRow({ isRecent, onRecentChange, filter, onFilterChange }: MediaFilterRowProps) {
  const copy = useStudioCopy()
  return (
    <div role="group" aria-label={copy('Media filters')} className="flex flex-wrap items-center gap-1">
      <FilterChip
        icon={<Clock aria-hidden className="size-3.5" />}
        label={copy('Recent')}
        active={isRecent}
        onClick={() => onRecentChange(!isRecent)}
      />
      <span aria-hidden className="mx-1 h-4 w-px bg-hairline" />
      {labels.map(([type, label]) => (
        <FilterChip
          key={type}
          label={copy(label)}
          active={type === filter}
          onClick={() => onFilterChange(type)}
        />
      ))}
    </div>
  )
}
