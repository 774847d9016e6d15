/*
 * Gathers the clips of an entity, a project or its final cuts and shows them in OwnVideoPicker.
 * The entity browser takes its list and filter bar from useEntityMediaList. The other two only
 * find URLs, which ListedVideos turns into a single group and narrows by what the library's
 * summaries tell.
 */
import { useMemo } from 'react'
import { joinReadings, type Reading, readingOf } from '@/frontend/lib/cache/reading'
import { useFinalCuts } from '@/frontend/lib/films/cuts/use-final-cuts'
import { useProject } from '@/frontend/lib/worlds/projects/use-project'
import { OwnVideoPicker } from './own-video-picker'
import { countItems, itemsOfUrls } from './picker-groups'
import { useEntityMediaList } from './use-service-list'
import { useSummaryFilters } from './use-summary-filters'
import type { VideoBrowserProps } from './video-browser-props'

export function EntityVideoBrowser(props: VideoBrowserProps) {
  const { isOpen, entityType, entityId = '' } = props
  const { assets, isFiltered, bar, state } = useEntityMediaList({ entityType, entityId }, 'video', isOpen)
  const items = useMemo(() => itemsOfUrls(assets.map(({ canonical_url }) => canonical_url)), [assets])
  return (
    <OwnVideoPicker
      {...props}
      {...state}
      {...{ items, isFiltered }}
      bar={{ ...bar, resultCount: items.length, totalCount: items.length }}
    />
  )
}

export function ProjectVideoBrowser(props: VideoBrowserProps) {
  const { isOpen, universeId, projectId, entityId } = props
  // No universe is named while the picker is closed. An empty projectId falls back to entityId
  // too, because of the `||`.
  const reading = useProject(isOpen ? universeId : undefined, projectId || entityId)
  return (
    <ListedVideos
      {...props}
      urls={reading.project?.gallery_videos}
      query={readingOf(reading, 'project', 'universe')}
    />
  )
}

export function FinalCutVideoBrowser(props: VideoBrowserProps) {
  const { isOpen, universeId, projectId } = props
  const query = useFinalCuts(universeId, projectId, isOpen)
  // Keeps the same array as long as the data are the same, since ListedVideos rebuilds its groups
  // whenever urls changes identity.
  const urls = useMemo(() => query.data?.map(({ file_url }) => file_url), [query.data])
  return <ListedVideos {...props} urls={urls} query={query} />
}

/** Clips that a record names: what the library tells of them narrows the list. */
function ListedVideos({
  urls,
  query,
  ...props
}: VideoBrowserProps & { urls: readonly string[] | null | undefined; query: Reading }) {
  // Empty URLs drop out before ids are given, so three entries with a blank in the middle become
  // items "0" and "1". A list with nothing left gives no group at all, and the groups' length
  // below relies on that.
  const groups = useMemo(() => {
    const items = itemsOfUrls((urls ?? []).filter(Boolean))
    return items.length > 0 ? [{ id: 'all', name: '', type: '', items }] : []
  }, [urls])
  const { narrow, bar, summaries } = useSummaryFilters(groups, props.isOpen)
  const shown = useMemo(() => narrow(groups), [narrow, groups])
  // Once the record names any clip, an empty result is put down to the filters, so the picker
  // offers to clear them instead of saying that there are no videos.
  return (
    <OwnVideoPicker
      {...props}
      query={joinReadings(query, summaries)}
      items={shown[0]?.items ?? []}
      isFiltered={groups.length > 0}
      bar={{ ...bar, resultCount: countItems(shown) }}
    />
  )
}
