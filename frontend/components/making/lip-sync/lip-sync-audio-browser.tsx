/*
 * Draws the list of a universe's sounds, grouped under headers that open and close, with a search
 * field and a preview player. The catalog from useUniverseAudios, the search text and the set of
 * closed groups go through audioRows, which gives one flat list of group and audio rows.
 * RowsInView puts the rows near the visible part into the page and hands each back to renderRow,
 * which picks a GroupHeader or an AudioEntry. Search text, closed groups and preview live in the
 * browser component, so they outlast rows that are scrolled away.
 */
import { useVirtualizer } from '@tanstack/react-virtual'
import { ChevronRight, Music, PanelRightClose, X } from 'lucide-react'
import { type ReactNode, useMemo, useRef, useState } from 'react'
import { EntityTypeIcon } from '@/frontend/components/entity-marks/entity-type-icon'
import { Badge } from '@/frontend/components/ui/badge'
import { EmptyStateMessage } from '@/frontend/components/ui/empty-state'
import { Input } from '@/frontend/components/ui/input'
import { ReadList } from '@/frontend/components/ui/read-list'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import type { AudioSourceType, UniverseAudioCatalog } from '@/frontend/lib/worlds/universes/universe-audios'
import { useUniverseAudios } from '@/frontend/lib/worlds/universes/use-universe-audios'
import { AudioEntry, type AudioEntryActions } from './audio-entry'
import { type AudioRow, audioRows } from './audio-rows'
import { IconButton } from './lip-sync-transport-bar'
import { useSoundPreview } from './use-sound-preview'

/**
 * One object for all drawings before the data arrives. A new {} as the default would differ each
 * time and make the useMemo below rebuild the rows at every drawing.
 */
const nothing: UniverseAudioCatalog = {}
/**
 * Pixels. Rows are placed absolutely from these heights, so they must agree with what is drawn:
 * h-9 on the GroupHeader button is 36 at a root font of 16 pixels. A group followed by two sounds
 * starts at 0, 36 and 96, and the whole list is 156 high.
 */
const rowHeights = { group: 36, audio: 60 }

/** All sounds of the universe, to be laid on the tracks. */
export function LipSyncAudioBrowser({
  universeId,
  onHide,
  onPlay,
  ...actions
}: AudioEntryActions & {
  universeId: string
  onHide: () => void
  /** A sound is heard here now. */
  onPlay: () => void
}) {
  const copy = useStudioCopy()
  const audios = useUniverseAudios(universeId)
  const { data: catalog = nothing } = audios
  const [query, setQuery] = useState('')
  const [collapsed, setCollapsed] = useState<ReadonlySet<AudioSourceType>>(new Set())
  // The memo compares by identity, which works because toggle replaces the collapsed set instead
  // of changing it.
  const rows = useMemo(() => audioRows(catalog, query, collapsed), [catalog, query, collapsed])
  // Counts the whole catalog, before search and closed groups. That lets the empty list tell
  // "nothing matches" (total above 0) from "there are no sounds at all".
  const total = Object.values(catalog).reduce((sum, { audios }) => sum + audios.length, 0)
  // One preview for the whole list, kept here because an AudioEntry leaves the page when it is
  // scrolled out of view. With a single playingId, starting another sound also turns off the mark
  // on the one before.
  const preview = useSoundPreview(onPlay)

  // The set holds the closed groups, so the empty set at the start closes none. The updater form
  // works on the latest set even if two clicks fall into one drawing.
  const toggle = (type: AudioSourceType) =>
    setCollapsed((now) => {
      // Builds a new set either way, since React skips a state that is the same object. With {a,
      // b}, toggling a gives {b}, and toggling it again gives {b, a}.
      const others = [...now].filter((other) => other !== type)
      return new Set(now.has(type) ? others : [...others, type])
    })
  return (
    <aside aria-label={copy('Audio')} className="flex min-h-0 flex-1 flex-col">
      <header className="flex h-12 shrink-0 items-center gap-2 pr-2 pl-4">
        <h3 className="text-ui-13 font-semibold">{copy('Audio')}</h3>
        {total > 0 && <Badge variant="secondary">{total}</Badge>}
        <span className="ml-auto" />
        <IconButton label={copy('Hide audio browser')} onClick={onHide}>
          <PanelRightClose aria-hidden />
        </IconButton>
      </header>
      <div className="relative shrink-0 px-3 pb-2">
        <Input
          aria-label={copy('Search audio')}
          placeholder={copy('Search audio by name…')}
          value={query}
          onChange={(event) => setQuery(event.target.value)}
          className="h-9 pr-9"
        />
        {query && (
          <span className="absolute top-0.5 right-4">
            <IconButton label={copy('Clear search')} onClick={() => setQuery('')}>
              <X aria-hidden />
            </IconButton>
          </span>
        )}
      </div>
      <ReadList
        query={audios}
        isEmpty={rows.length === 0}
        waiting={copy('Loading universe audios...')}
        failed={copy('Failed to load audio')}
        empty={
          total > 0 ? (
            copy('No audio matches your search.')
          ) : (
            <EmptyStateMessage
              icon={<Music aria-hidden />}
              title={copy('No audio files found')}
              hint={copy('Create entities with audio content to see them here')}
              className="m-auto"
            />
          )
        }
        className="m-auto"
      >
        <RowsInView
          rows={rows}
          renderRow={(row) =>
            row.kind === 'group' ? (
              <GroupHeader {...row} onToggle={() => toggle(row.type)} />
            ) : (
              <AudioEntry
                {...actions}
                audio={row.audio}
                isPlaying={preview.playingId === row.audio.id}
                onTogglePlay={() => preview.toggle(row.audio)}
              />
            )
          }
        />
      </ReadList>
    </aside>
  )
}

/**
 * Takes the fields of a group row directly, as renderRow spreads the row into it. The icon's type
 * is the group's type without its last letter, so a new AudioSourceType has to be an icon type
 * plus one letter.
 */
function GroupHeader({
  type,
  title,
  count,
  isExpanded,
  onToggle,
}: Extract<AudioRow, { kind: 'group' }> & { onToggle: () => void }) {
  const copy = useStudioCopy()
  return (
    <button
      type="button"
      aria-expanded={isExpanded}
      onClick={onToggle}
      className="flex h-9 w-full items-center gap-2 rounded-control px-2 text-ui-12 font-medium text-ink-2 hover:bg-ink/5 hover:text-ink"
    >
      <ChevronRight aria-hidden className={cn('size-3.5', isExpanded && 'rotate-90')} />
      <EntityTypeIcon type={type.slice(0, -1)} className="size-3.5" />
      {copy(title)}
      <span className="ml-auto tabular-nums">{count}</span>
    </button>
  )
}

/** A universe may hold thousands of sounds: only those in view are in the page, and are measured. */
function RowsInView({ rows, renderRow }: { rows: AudioRow[]; renderRow: (row: AudioRow) => ReactNode }) {
  // The element that scrolls. It must be the same one that has overflow-y-auto below, or the
  // virtualizer would listen for scrolling in the wrong place.
  const list = useRef<HTMLDivElement>(null)
  // oxlint-disable-next-line react/incompatible-library -- Only React's own compiler can't take it, which isn't used.
  const virtual = useVirtualizer({
    count: rows.length,
    // A function, because the ref is still null during the first drawing and is filled once the
    // element is mounted.
    getScrollElement: () => list.current,
    // Falls back to the height of a sound should the virtualizer ask for a place that rows no
    // longer has.
    estimateSize: (place) => rowHeights[rows[place]?.kind ?? 'audio'],
    // Keys follow the content and not the place: when a search or a closed group shifts the rows,
    // an entry keeps its element and state. Keys have to differ across the whole list, group types
    // and audio ids together.
    getItemKey: (place) => {
      const row = rows[place]
      return row?.kind === 'audio' ? row.audio.id : (row?.type ?? place)
    },
    overscan: 4,
  })
  return (
    <div ref={list} className="min-h-0 flex-1 overflow-y-auto overscroll-contain px-2 pb-2">
      <div className="relative" style={{ height: virtual.getTotalSize() }}>
        {virtual.getVirtualItems().map(({ key, index, start }) => {
          // Typed as possibly undefined, so a place past the end of a list that has just become
          // shorter draws nothing.
          const row = rows[index]
          return (
            row && (
              <div key={key} className="absolute inset-x-0" style={{ top: start }}>
                {renderRow(row)}
              </div>
            )
          )
        })}
      </div>
    </div>
  )
}
