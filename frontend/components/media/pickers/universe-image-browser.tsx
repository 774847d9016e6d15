/*
 * Lists the pictures of a universe in a MediaPicker and hands the one that is used to the caller,
 * with its address put through toProxyMediaUrl. The entries are grouped for the current mode, and
 * useSummaryFilters, given isPng where only PNG will do, returns the groups on offer. The search,
 * the entity type and narrow then leave what is shown. The toolbar goes by what was loaded and the
 * empty text by what is on offer, so both can tell an empty universe from strict filters.
 */
import { useMemo } from 'react'
import { EntityTypeIcon } from '@/frontend/components/entity-marks/entity-type-icon'
import { entityTypeLabel } from '@/frontend/components/entity-marks/entity-type-words'
import { ChipButton } from '@/frontend/components/ui/chip'
import type { SheetModalProps } from '@/frontend/components/ui/sheet-modal'
import { useStateOf } from '@/frontend/components/ui/use-state-of'
import { joinReadings } from '@/frontend/lib/cache/reading'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { toProxyMediaUrl } from '@/frontend/lib/media/media-urls'
import { isPngSource } from '@/frontend/lib/media/picture-pixels'
import type { MediaSummary } from '@/frontend/lib/media/use-media-summaries'
import type { UniverseImageEntry } from '@/frontend/lib/worlds/universes/universe-images'
import { useUniverseImages } from '@/frontend/lib/worlds/universes/use-universe-images'
import { groupUniverseImages, type ImageMode, type OwnScene } from './image-groups'
import { libraryColumns, squareTile } from './library-columns'
import { MediaPicker, type PickerCall, type SeveralPicks } from './media-picker'
import { countItems } from './picker-groups'
import { PickerToolbar } from './picker-toolbar'
import { PictureTile } from './picture-tile'
import { UniverseBadge } from './universe-badge'
import { useEntitySearch } from './use-entity-search'
import { useSummaryFilters } from './use-summary-filters'

interface UniverseImageBrowserProps extends PickerCall, SeveralPicks, OwnScene {
  /**
   * The entity type is the item's meta, which is cast to a string when the picture is used, so
   * groupUniverseImages has to put a string there.
   */
  onSelectImageAction: (url: string, entityType: string) => void
  universeId: string
  universeName?: string
  /** Shows only what belongs to such entities. */
  entityTypeFilter?: UniverseImageEntry['type']
  /** The mode it opens in. */
  imageMode?: ImageMode
  /** For artwork that needs a transparent ground. */
  pngOnly?: boolean
  /**
   * Shown inline, the picker gets the same dense columns as with compact, but keeps its full
   * texts.
   */
  presentation?: SheetModalProps['presentation']
  /** Short texts and small tiles, for narrow panels. */
  compact?: boolean
}

/**
 * One shared array, so that entries stays the same while nothing has loaded. A new array in each
 * render would make the groups be built again each time.
 */
const none: UniverseImageEntry[] = []

/** Picks from all pictures of a universe. */
export function UniverseImageBrowser({
  onSelectImageAction,
  universeId,
  universeName,
  sceneGalleryImages,
  sceneName,
  excludeSceneIds,
  entityTypeFilter,
  imageMode = 'all',
  pngOnly = false,
  compact = false,
  ...call
}: UniverseImageBrowserProps) {
  // Both are read here but stay in call, so MediaPicker still gets them.
  const { isOpen, presentation } = call
  const copy = useStudioCopy()
  // The key reads like "true references", so it changes when the picker opens or closes and when
  // the caller passes another imageMode.
  const [mode, setMode] = useStateOf(`${isOpen} ${imageMode}`, imageMode)
  const query = useUniverseImages(universeId, isOpen)
  const { data: entries = none, isLoading, isFetching, refetch } = query
  // The scene's props are listed one by one, because the object around them is new in each render
  // and would defeat the memo. The item ids have to be numbers counted from 0, since the tile with
  // id 2 is described as image 3.
  const groups = useMemo(
    () => groupUniverseImages(entries, mode, { sceneGalleryImages, sceneName, excludeSceneIds }, copy),
    [entries, mode, sceneGalleryImages, sceneName, excludeSceneIds, copy],
  )
  const { offered, narrow, bar, summaries, getSummary } = useSummaryFilters(
    groups,
    isOpen,
    pngOnly ? isPng : undefined,
  )
  const { found, field } = useEntitySearch(offered, bar)
  // Groups are dropped whole by their type before narrow sees them. With a filter of "scene" a
  // character's group goes, even if the search found it; without a filter each group passes.
  const shown = useMemo(
    () => narrow(found.filter(({ type }) => !entityTypeFilter || type === entityTypeFilter)),
    [narrow, found, entityTypeFilter],
  )
  // PNG comes before the mode, so with pngOnly the texts stay the same whichever chip is selected.
  const { title, description, empty } = texts[pngOnly ? 'png' : mode]
  // Either one is enough. Entries without groups keep the toolbar when a mode has nothing to show,
  // so that one can switch back; groups without entries matter because a scene's own pictures come
  // in through the props.
  const hasPictures = isLoading || entries.length > 0 || groups.length > 0
  return (
    <MediaPicker
      {...call}
      kind="image"
      icon={<EntityTypeIcon type="universe" />}
      title={copy(compact ? 'Images' : title)}
      description={compact ? undefined : copy(description)}
      badge={universeName && <UniverseBadge name={universeName} isKept={compact} />}
      refresh={{ label: copy('Refresh images'), isRefreshing: isFetching, onRefresh: () => void refetch() }}
      toolbar={
        hasPictures && (
          <PickerToolbar
            entities={field}
            label={copy('Search images or filter by entity')}
            placeholder={copy(compact ? 'Search images…' : 'Search or select entities to filter…')}
            bar={{ ...bar, resultCount: countItems(shown) }}
          >
            <ModeChips mode={mode} onChange={(next) => setMode(() => next)} />
          </PickerToolbar>
        )
      }
      query={joinReadings(query, summaries)}
      waiting={copy('Loading universe images...')}
      failed={copy('Failed to load images')}
      empty={copy(
        offered.length > 0 ? 'No images match your current filters. Try adjusting your filters.' : empty,
      )}
      hint={copy('Your own files are uploaded on the Media tab of a scene, movie, character or place.')}
      onClearFilters={offered.length > 0 ? field.onClear : undefined}
      groups={shown}
      isGrouped
      columns={compact || presentation === 'inline' ? libraryColumns.dense : libraryColumns.sheet}
      heightOf={squareTile}
      labelOf={(_item, { name, type }) => `${name} · ${copy(entityTypeLabel(type))}`}
      renderTile={({ id, url }, tile, { name }) => (
        <PictureTile
          {...tile}
          url={url}
          file={getSummary(url)}
          alt={copy('{0} image {1}', name, Number(id) + 1)}
        />
      )}
      onUse={({ url, meta }) => onSelectImageAction(toProxyMediaUrl(url), meta as string)}
    />
  )
}

/**
 * Either address may show the format, so a picture counts when one of them does. The summary may
 * not be there yet.
 */
const isPng = (url: string, summary: MediaSummary | undefined) =>
  isPngSource(url) || isPngSource(summary?.canonical_url ?? '')

/**
 * Only marked for translation here, since copy exists only inside a component. The Record type
 * demands all three texts for each mode, so a new ImageMode does not compile without them.
 */
const texts: Record<ImageMode | 'png', Record<'title' | 'description' | 'empty', string>> = {
  all: {
    title: text('Browse Universe Images'),
    description: text(
      'Select an image from any character, place, item, scene, movie, or book gallery in this universe',
    ),
    empty: text('No images found in this universe. Generate some images first!'),
  },
  references: {
    title: text('Browse Reference Images'),
    description: text(
      'Select a reference image from characters, places, items, scenes, movies, or books in this universe',
    ),
    empty: text('No reference images found in this universe yet.'),
  },
  png: {
    title: text('Browse PNG images'),
    description: text('Choose a PNG from this universe. Breakout artwork needs a transparent background.'),
    empty: text('No PNG images found in this universe yet.'),
  },
}

/**
 * Holds no state: the mode comes from the browser, which wraps the new value in a function because
 * setMode takes an updater.
 */
function ModeChips({ mode, onChange }: { mode: ImageMode; onChange: (mode: ImageMode) => void }) {
  const copy = useStudioCopy()
  return (
    <div className="flex gap-1">
      <ChipButton label={copy('All')} selected={mode === 'all'} onClick={() => onChange('all')} />
      <ChipButton
        label={copy('Ref pics')}
        selected={mode === 'references'}
        onClick={() => onChange('references')}
      />
    </div>
  )
}
