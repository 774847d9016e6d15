/*
 * Three browsers that gather the videos of an entity, of a project or of its final cuts, and hand
 * them to one shared picker. The entity's browser takes its assets, filter bar and state from a
 * list hook. The other two start from bare addresses, so ListedVideos puts these into a single
 * group, narrows it with the summary filters and passes on what is left.
 */
import { useMemo } from 'react'
import { useFinalCuts } from '@/frontend/lib/cuts/use-final-cuts'
import { useProject } from '@/frontend/lib/projects/use-project'
import { OwnVideoPicker } from './own-video-picker'
import { countItems, itemsOfUrls } from './picker-groups'
import { useEntityMediaList } from './use-service-list'
import { useSummaryFilters } from './use-summary-filters'
import type { VideoBrowserProps } from './video-browser-props'

export function EntityVideoBrowser(props: VideoBrowserProps) {
  const { isOpen, entityType, entityId = '' } = props
  const { assets, isLoading, isFiltered, bar, state } = useEntityMediaList(
    { entityType, entityId },
    'video',
    isOpen,
  )
  // Only the addresses go on to the picker, and the items are rebuilt only when the assets change.
  const items = useMemo(() => itemsOfUrls(assets.map(({ canonical_url }) => canonical_url)), [assets])
  return (
    <OwnVideoPicker
      {...props}
      {...state}
      {...{ items, isLoading, isFiltered }}
      bar={{ ...bar, resultCount: items.length, totalCount: items.length }}
    />
  )
}

export function ProjectVideoBrowser(props: VideoBrowserProps) {
  const { isOpen, universeId, projectId, entityId } = props
  // A closed browser passes no universe id. When the project id is missing or empty, the entity's
  // id is used in its place.
  const { project, universe, isLoading, error, refetch } = useProject(
    isOpen ? universeId : undefined,
    projectId || entityId,
  )
  // The project's failure comes first. One of the universe counts only while there is no universe
  // to work with, but a retry asks for both again.
  return (
    <ListedVideos
      {...props}
      urls={project?.gallery_videos}
      isLoading={isLoading.project || isLoading.universe}
      error={error.project ?? (universe ? null : error.universe)}
      onRetry={() => void Promise.all([refetch.project(), refetch.universe()])}
    />
  )
}

export function FinalCutVideoBrowser(props: VideoBrowserProps) {
  const { isOpen, universeId, projectId } = props
  const { data, isLoading, error, refetch } = useFinalCuts(universeId, projectId, isOpen)
  // Kept between renders, because ListedVideos builds its group anew whenever it gets a new array.
  const urls = useMemo(() => data?.map(({ file_url }) => file_url), [data])
  return <ListedVideos {...props} {...{ urls, isLoading, error }} onRetry={() => void refetch()} />
}

/** Clips that a record names: what the library tells of them narrows the list. */
function ListedVideos({
  urls,
  isLoading,
  error,
  onRetry,
  ...props
}: VideoBrowserProps & {
  urls: readonly string[] | null | undefined
  isLoading: boolean
  error: unknown
  onRetry: () => void
}) {
  // Empty addresses are dropped, and if none remain there is no group at all instead of an empty
  // one. The isFiltered flag below relies on this: it is false for a record without clips and true
  // when there were clips, so that an empty result then comes from the filters.
  const groups = useMemo(() => {
    const items = itemsOfUrls((urls ?? []).filter(Boolean))
    return items.length > 0 ? [{ id: 'all', name: '', type: '', items }] : []
  }, [urls])
  const { narrow, bar, ...summaries } = useSummaryFilters(groups, props.isOpen)
  const shown = useMemo(() => narrow(groups), [narrow, groups])
  // Until the addresses are there, errors and retries are those of the caller's request;
  // afterwards they are those of the summaries. An empty list of addresses already counts as
  // there.
  return (
    <OwnVideoPicker
      {...props}
      isLoading={isLoading || summaries.isLoading}
      error={urls ? summaries.error : error}
      onRetry={urls ? () => void summaries.retry() : onRetry}
      items={shown[0]?.items ?? []}
      isFiltered={groups.length > 0}
      bar={{ ...bar, resultCount: countItems(shown) }}
    />
  )
}
