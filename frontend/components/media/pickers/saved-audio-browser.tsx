/*
 * Lists the saved sounds of one entity in a MediaPicker and hands the address of the sound that is
 * used to the caller. The entity's media list is turned into numbered items and shown as a single
 * group, in which MeasuredSound draws each tile by adding a length and a number to a SoundTile.
 * The filter state comes from the list hook and drives the toolbar, the text for an empty result
 * and the action that clears the filters.
 */
import { useMemo } from 'react'
import { EntityTypeIcon } from '@/frontend/components/entity-marks/entity-type-icon'
import { entityTypeLabel, entityTypeWord } from '@/frontend/components/entity-marks/entity-type-words'
import { useSoundTurns } from '@/frontend/components/media/players/use-sound-turns'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { DEFAULT_MEDIA_FILTERS } from '@/frontend/lib/media/media-filters'
import { soundTime } from '@/frontend/lib/media/play-time'
import { useSoundLength } from '@/frontend/lib/media/use-sound-length'
import { libraryColumns } from './library-columns'
import { MediaFilterBar } from './media-filter-bar'
import { MediaPicker, type PickerCall } from './media-picker'
import type { PickerItem } from './picker-groups'
import { SoundTile, type SoundTileProps } from './sound-tile'
import { useEntityMediaList } from './use-service-list'

interface SavedAudioBrowserProps extends PickerCall {
  /**
   * Called with the address as playableAddress returns it, so a path under /audios/ arrives with
   * /api in front.
   */
  onSelectAudioAction: (url: string) => void
  entityType: string
  entityId: string
}

interface SavedSound extends PickerItem {
  place: number
  duration?: number
}

/** Picks from the sounds in an entity's gallery. */
export function SavedAudioBrowser({
  onSelectAudioAction,
  entityType,
  entityId,
  ...picker
}: SavedAudioBrowserProps) {
  const copy = useStudioCopy()
  const { assets, isFiltered, hasToolbar, bar, state } = useEntityMediaList(
    { entityType, entityId },
    'audio',
    picker.isOpen,
  )
  // The place is a position in the list as it stands, so the first sound is number 1 and a sound's
  // number changes when the ones before it do.
  const items = useMemo(
    () =>
      assets.map(({ id, canonical_url, duration }, index): SavedSound => ({
        id,
        url: playableAddress(canonical_url),
        duration,
        place: index + 1,
      })),
    [assets],
  )
  const turnOf = useSoundTurns()
  const type = copy(entityTypeLabel(entityType))
  const word = copy(entityTypeWord(entityType))
  // A relative address has no file name to offer, so the second sound in the list is then called
  // "Audio 2". The || also catches the empty last part of an address that ends in a slash.
  const titleOf = ({ url, place }: SavedSound) => fileName(url) || copy('Audio {0}', place)
  return (
    <MediaPicker
      {...picker}
      {...state}
      kind="audio"
      icon={<EntityTypeIcon type={entityType} />}
      title={copy('Select {0} Audio', type)}
      description={copy('Choose from the saved audio clips for this {0}.', word)}
      toolbar={hasToolbar && <MediaFilterBar {...bar} resultCount={items.length} totalCount={items.length} />}
      waiting={copy('Loading audio files...')}
      failed={copy('Failed to load audio files')}
      empty={
        isFiltered
          ? copy('No audio files match your current filters. Try adjusting your filters.')
          : copy('No audio files found for this {0}. Generate some audio first!', word)
      }
      onClearFilters={isFiltered ? () => bar.onFiltersChange(DEFAULT_MEDIA_FILTERS) : undefined}
      groups={items.length > 0 ? [{ id: entityId, name: type, type: entityType, items }] : []}
      columns={libraryColumns.row}
      labelOf={titleOf}
      renderTile={(sound, tile) => (
        <MeasuredSound {...tile} {...sound} title={titleOf(sound)} turn={turnOf(sound.id)} />
      )}
      onUse={({ url }) => onSelectAudioAction(url)}
    />
  )
}

/**
 * A component of its own because useSoundLength is a hook, which cannot be called in the
 * renderTile callback.
 */
function MeasuredSound({ duration, place, ...tile }: SavedSound & SoundTileProps) {
  const copy = useStudioCopy()
  const length = useSoundLength(tile.url, duration)
  return <SoundTile {...tile} details={copy('{0} • Audio file {1}', soundTime(length), place)} />
}

const playableAddress = (url: string) => (url.startsWith('/audios/') ? `/api${url}` : url)

/** Stored paths end in codes, which name nothing. */
const fileName = (url: string) => (URL.canParse(url) ? new URL(url).pathname.split('/').at(-1) : undefined)
