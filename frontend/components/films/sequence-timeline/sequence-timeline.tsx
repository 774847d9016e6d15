/*
 * Lays the shots of a sequence in one scrolling row between a play and an add button, with a ruler
 * beneath. The times are worked out from the shots once and feed both the tiles and the ruler, so
 * the two agree on where a shot begins. A drop and a key step both end in onReorderShot with the
 * moved shot and its target, and the order on screen changes only when the parent passes new
 * shots. Selection and playback belong to the parent too; just the target of a running drag is
 * kept here, by useSegmentDrag.
 */
import { Play, Plus, Square } from 'lucide-react'
import { useEffect, useMemo, useRef } from 'react'
import { detectShortcutPlatform } from '@/frontend/components/ui/shortcut-platform'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useSteadyFunctions } from '@/frontend/components/ui/use-steady-functions'
import type { MovieAddress } from '@/frontend/lib/films/shots/direct-shot-addresses'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import type { VideoModelCapability } from '@/frontend/lib/films/shots/shot-generation'
import type { ShotGenerationRecord } from '@/frontend/lib/films/shots/shot-generation-record'
import { sequenceSegments } from '@/frontend/lib/films/storyboards/sequence-timing'
import type { ResolvedMedia } from '@/frontend/lib/films/takes/media-asset-view'
import { representativeShotMedia } from '@/frontend/lib/films/takes/representative-media'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { onboardingTargets } from '@/frontend/lib/studio-frame/guides/onboarding-targets'
import { segmentRow } from './segment-width'
import { SequenceRuler } from './sequence-ruler'
import { SequenceSegmentTile } from './sequence-segment-tile'
import { useSegmentDrag } from './use-segment-drag'

export interface SequenceTimelineProps extends MovieAddress {
  /** In the order in which they are shown. */
  shots: readonly Shot[]
  /**
   * An id that isn't among the shots marks no tile and leaves the scroll position alone.
   */
  selectedShotId: string
  /** The last generation of each shot. */
  generations: Readonly<Partial<Record<string, ShotGenerationRecord>>>
  /**
   * Looked up by media_asset_id, not by the id of the shot or of its media entry. An asset that is
   * missing here gives a tile without a view.
   */
  resolvedMedia: ResolvedMedia
  /** Of the selected shot’s video model. */
  videoCapability?: VideoModelCapability
  onSelectShot: (shotId: string) => void
  /** Puts a shot in the place of another. */
  onReorderShot: (movedId: string, targetId: string) => void
  onAddShot: () => void
  addDisabled: boolean
  playing: boolean
  /**
   * Counts from 0 within shots. Like playbackFraction, it reaches the ruler only while playing is
   * true.
   */
  playbackIndex: number
  /** How much of a shot has been played, from 0 to 1. */
  playbackFraction: (index: number, shotId: string) => number
  /**
   * Serves for both starting and stopping; the button merely shows what playing says.
   */
  onTogglePlay: () => void
  onSetShotDuration: (shotId: string, seconds: number) => void
}

/** All shots of a sequence side by side, each as wide as it is long. */
export function SequenceTimeline({
  universeId,
  projectId,
  shots,
  selectedShotId,
  generations,
  resolvedMedia,
  videoCapability,
  addDisabled,
  playing,
  playbackIndex,
  playbackFraction,
  onAddShot,
  onTogglePlay,
  ...changes
}: SequenceTimelineProps) {
  const copy = useStudioCopy()
  // As long as shots is the same array, the segment objects stay the same too. The effect in
  // usePlayhead depends on its segment and would otherwise start over with each render.
  const segments = useMemo(() => sequenceSegments(shots), [shots])
  // Its direct children must be the tiles themselves, as the effect below searches them for
  // data-shot-id.
  const row = useRef<HTMLDivElement>(null)
  const drag = useSegmentDrag(changes.onReorderShot)
  // The tile is memoised, so callbacks made anew at each render would defeat that and redraw the
  // whole row while a drag or the playback changes something.
  const steady = useSteadyFunctions({
    onSelect: changes.onSelectShot,
    onSetDuration: changes.onSetShotDuration,
    // Turns a step into a reorder onto the neighbour. For the third shot and -1, the index is 2 -
    // 1 = 1, so the call is onReorderShot('s3', 's2').
    onStep(shotId: string, step: number) {
      const neighbour = shots[shots.findIndex(({ id }) => id === shotId) + step]
      // Beyond either end, at index -1 or shots.length, there is no element, so the first shot
      // can't go further left nor the last one further right.
      if (neighbour) changes.onReorderShot(shotId, neighbour.id)
    },
    onDragStart: drag.start,
    onDragOver: drag.over,
    onDragLeave: drag.leave,
    onDrop: drag.drop,
    onDragEnd: drag.end,
  })
  // Runs on mounting and when the selection changes, but not when the shots are merely reordered,
  // so the row doesn't jump after a drag. With 'nearest', a tile in full view stays where it is.
  // The scroll padding of the section keeps a tile on the left from ending up under the sticky
  // play button.
  useEffect(() => {
    const tiles = [...(row.current?.children ?? [])]
    const selected = tiles.find((tile) => tile.getAttribute('data-shot-id') === selectedShotId)
    selected?.scrollIntoView({ block: 'nearest', inline: 'nearest' })
  }, [selectedShotId])

  return (
    <section
      aria-label={copy('Sequence timeline')}
      data-onboarding-target={onboardingTargets.storyboardTimeline}
      className="shrink-0 scroll-pr-4 scroll-pl-24 overflow-x-auto overscroll-x-contain"
    >
      <div
        role="group"
        aria-label={copy(
          detectShortcutPlatform(navigator) === 'mac'
            ? 'Sequence playback and shots in order. Drag shots to reorder or press Option plus Left or Right Arrow.'
            : 'Sequence playback and shots in order. Drag shots to reorder or press Alt plus Left or Right Arrow.',
        )}
        className="flex min-w-full items-start gap-2 px-4 py-2"
      >
        {/* It stays in reach, however long the sequence is. */}
        <div className="sticky left-0 z-10 -mr-1 -ml-4 bg-page pr-1 pl-4">
          <StudioButton
            size="sm"
            aria-pressed={playing}
            disabled={shots.length === 0}
            aria-label={playing ? copy('Stop sequence') : copy('Play sequence')}
            onClick={onTogglePlay}
            className="h-16 w-18 flex-col gap-1 rounded-control px-1 text-ui-11"
          >
            {playing ? <Square aria-hidden /> : <Play aria-hidden />}
            {playing ? copy('Stop') : copy('Play')}
          </StudioButton>
        </div>
        <div className="flex min-w-0 grow flex-col" style={{ minWidth: segmentRow(shots.length).minWidth }}>
          <div ref={row} style={segmentRow(shots.length)}>
            {shots.map((shot, index) => {
              // The same choice supplies both the media and, through its asset id, the view, so
              // the mark and the picture on a tile speak of the same thing.
              const media = representativeShotMedia(shot)
              // Shots and segments are matched by place alone. sequenceSegments must therefore
              // keep the order and skip no shot; a shot without a segment isn't drawn.
              const segment = segments[index]
              // videoCapability describes the selected shot's model, so handing it to other tiles
              // would offer them lengths of the wrong model. The key is the shot's id, which lets
              // a tile keep its element when it moves to another place.
              return (
                segment && (
                  <SequenceSegmentTile
                    key={shot.id}
                    universeId={universeId}
                    projectId={projectId}
                    shot={shot}
                    index={index}
                    startSeconds={segment.startSeconds}
                    seconds={segment.seconds}
                    generation={generations[shot.id]}
                    media={media}
                    view={media && resolvedMedia[media.media_asset_id]}
                    isSelected={shot.id === selectedShotId}
                    isDropTarget={shot.id === drag.targetId}
                    capability={shot.id === selectedShotId ? videoCapability : undefined}
                    {...steady}
                  />
                )
              )
            })}
          </div>
          {segments.length > 0 && (
            <SequenceRuler
              segments={segments}
              playing={playing ? { index: playbackIndex, fraction: playbackFraction } : undefined}
            />
          )}
        </div>
        <StudioButton
          size="sm"
          variant="ghost"
          disabled={addDisabled}
          onClick={onAddShot}
          className="h-16 max-w-24 flex-col gap-1 rounded-control border border-dashed border-ink/25 px-2 text-ui-11 text-balance whitespace-normal"
        >
          <Plus aria-hidden />
          {copy('Add shot')}
        </StudioButton>
      </div>
    </section>
  )
}
