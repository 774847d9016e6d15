/*
 * Joins the entries of a 3D gallery with the summaries of their files and applies the filters kept
 * here. The proxied address is the link between the two: `addresses` asks for the summaries, and
 * `summaryOf` reads one after the same conversion.
 */
import { useMemo, useState } from 'react'
import { DEFAULT_MEDIA_GALLERY_FILTERS, hasActiveGalleryFilters } from '@/frontend/lib/media/gallery-filters'
import { collectMediaTags } from '@/frontend/lib/media/media-filters'
import { toProxy3DMediaUrl } from '@/frontend/lib/media/media-urls'
import { useMediaSummaries } from '@/frontend/lib/media/use-media-summaries'
import type { Gallery3dEntry } from '@/frontend/lib/records/entity-records'
import { namedEntries, shownEntries } from './gallery-3d-entries'

/** What a person's filters leave of a 3D gallery, and what the library knows of its files. */
export function useShownEntries(gallery3D: readonly Gallery3dEntry[]) {
  const [filters, setFilters] = useState(DEFAULT_MEDIA_GALLERY_FILTERS)
  const entries = useMemo(() => namedEntries(gallery3D), [gallery3D])
  // Stays the same array until `gallery3D` changes, so a render that only changes a filter hands
  // `useMediaSummaries` nothing new.
  const addresses = useMemo(() => gallery3D.map(({ url }) => toProxy3DMediaUrl(url)), [gallery3D])
  const { getSummary, summaries } = useMediaSummaries(addresses)
  const summaryOf = ({ url }: Pick<Gallery3dEntry, 'url'>) => getSummary(toProxy3DMediaUrl(url))

  // A filter that is on also keeps the menu visible without entries or summaries, so that it can
  // still be changed there.
  const isFiltered = hasActiveGalleryFilters(filters)
  return {
    addresses,
    shown: shownEntries(entries, filters, (url) => summaryOf({ url })),
    summaryOf,
    isFiltered,
    clearFilters: () => setFilters(DEFAULT_MEDIA_GALLERY_FILTERS),
    filterMenu: {
      filters,
      onFiltersChange: setFilters,
      visible: isFiltered || (entries.length > 0 && Object.keys(summaries).length > 0),
      availableTags: collectMediaTags(addresses, getSummary),
    },
  }
}
