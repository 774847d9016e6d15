/*
 * Lists the sounds of a universe in a MediaPicker, grouped by what they belong to, and hands the
 * address of the one that is used to the caller. The groups go through the entity search first and
 * then through narrow, and what is left is both shown and counted. The summary filters are set up
 * before the search because the search needs their bar, although their narrow is applied after it.
 */
import { useMemo } from 'react'
import { EntityTypeIcon } from '@/frontend/components/entity-marks/entity-type-icon'
import { entityTypeLabel } from '@/frontend/components/entity-marks/entity-type-words'
import { useSoundTurns } from '@/frontend/components/media/players/use-sound-turns'
import { joinReadings } from '@/frontend/lib/cache/reading'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useUniverseAudios } from '@/frontend/lib/worlds/universes/use-universe-audios'
import { groupUniverseAudio } from './audio-groups'
import { libraryColumns } from './library-columns'
import { MediaPicker, type PickerCall, type SeveralPicks } from './media-picker'
import { countItems } from './picker-groups'
import { PickerToolbar } from './picker-toolbar'
import { SoundTile } from './sound-tile'
import { UniverseBadge } from './universe-badge'
import { useEntitySearch } from './use-entity-search'
import { useSummaryFilters } from './use-summary-filters'

/**
 * What PickerCall and SeveralPicks hold goes on to MediaPicker as it is; isOpen is also read here,
 * for the hooks that take it.
 */
interface UniverseAudioBrowserProps extends PickerCall, SeveralPicks {
  onSelectAudioAction: (url: string) => void
  universeId: string
  universeName?: string
}

/** Picks from all sounds of a universe. */
export function UniverseAudioBrowser({
  onSelectAudioAction,
  universeId,
  universeName,
  ...picker
}: UniverseAudioBrowserProps) {
  const copy = useStudioCopy()
  // Kept whole as well as taken apart, because it is joined with the reading of the summaries into
  // the one query that MediaPicker gets.
  const query = useUniverseAudios(universeId, picker.isOpen)
  const { data, isLoading, isFetching, refetch } = query
  // While data is undefined the memo holds, so the new empty object in each render does not lead
  // to new groups.
  const groups = useMemo(() => groupUniverseAudio(data ?? {}), [data])
  const { narrow, bar, summaries } = useSummaryFilters(groups, picker.isOpen)
  const { found, field } = useEntitySearch(groups, bar)
  // The toolbar, the empty text and the clear action go by groups and not by this. If there are
  // three groups and the filters leave none, the toolbar stays, the text speaks of filters and
  // they can be cleared; with no groups at all the text says to generate audio first.
  const shown = useMemo(() => narrow(found), [narrow, found])
  const turnOf = useSoundTurns()
  return (
    <MediaPicker
      {...picker}
      kind="audio"
      icon={<EntityTypeIcon type="universe" />}
      title={copy('Browse Universe Audio')}
      description={copy('Select audio from any character, place, item, or scene in this universe')}
      badge={universeName && <UniverseBadge name={universeName} />}
      refresh={{ label: copy('Refresh audio'), isRefreshing: isFetching, onRefresh: () => void refetch() }}
      toolbar={
        (groups.length > 0 || isLoading) && (
          <PickerToolbar
            entities={field}
            label={copy('Search audio or filter by entity')}
            placeholder={copy('Search or select entities to filter…')}
            bar={{ ...bar, resultCount: countItems(shown) }}
          />
        )
      }
      query={joinReadings(query, summaries)}
      waiting={copy('Loading universe audio...')}
      failed={copy('Failed to load audio')}
      empty={copy(
        groups.length > 0
          ? 'No audio matches your current filters. Try adjusting your filters.'
          : 'No audio found in this universe. Generate some audio first!',
      )}
      hint={copy('Your own files are uploaded on the Media tab of a scene, movie, character or place.')}
      onClearFilters={groups.length > 0 ? field.onClear : undefined}
      groups={shown}
      isGrouped
      columns={libraryColumns.sound}
      labelOf={({ name }, { type }) => `${name} · ${copy(entityTypeLabel(type))}`}
      renderTile={({ id, name, url }, tile) => (
        <SoundTile {...tile} url={url} title={name} turn={turnOf(id)} />
      )}
      onUse={({ url }) => onSelectAudioAction(url)}
    />
  )
}
