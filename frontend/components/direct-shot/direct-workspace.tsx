/*
 * Builds the screen for working on one Shot: header toolbar and timeline, stage, optional details
 * sheet and shortcuts dialog. The Shot, its generation and its resolved media arrive as props and
 * are merged into one list of Takes, which feeds the selection, the stage, approval and the
 * counts. Edits, approvals and moves between Shots leave again through the callbacks in the props.
 * While playback is on this Shot, its default Take stands on the stage instead of the selected
 * one.
 */
import { type ReactNode, useMemo, useState } from 'react'
import { SequenceTimeline } from '@/frontend/components/sequence-timeline/sequence-timeline'
import { WorkspaceShell } from '@/frontend/components/ui/workspace-shell'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { describeGenerationFailure } from '@/frontend/lib/storyboards/generation-failure'
import type { Shot, ShotMedia } from '@/frontend/lib/storyboards/shot'
import { buildShotTakes, shotPosterUrl, type ShotTake } from '@/frontend/lib/storyboards/shot-takes'
import { resolveStageContent } from '@/frontend/lib/storyboards/stage-content'
import { canApproveTake, compareTakeRole } from '@/frontend/lib/storyboards/take-approval'
import { type TakeMediaType, takeRole } from '@/frontend/lib/storyboards/take-kinds'
import { defaultTakeId, stepTakeSelection } from '@/frontend/lib/storyboards/take-selection'
import { useShotContinuity } from '@/frontend/lib/storyboards/use-direct-shot'
import { useAgentOperation } from '@/frontend/lib/storyboards/use-shot-generation'
import { DirectSheet } from './direct-sheet'
import type { DirectWorkspaceProps } from './direct-workspace-props'
import { DirectStage } from './direct-stage'
import { DirectStageFrame } from './direct-stage-frame'
import { SelectedTakeCard } from './selected-take-card'
import { SequenceCount } from './sequence-count'
import { ShotHeader } from './shot-header'
import { ShotShortcutsDialog } from './shot-shortcuts-dialog'
import { useDirectShortcuts } from './use-direct-shortcuts'
import { useFocusRequest } from './use-focus-request'
import { useFrameSources } from './use-frame-sources'
import { usePlaybackClock } from './use-playback-clock'
import { useShotTarget } from './use-shot-target'
import { useTakeSelection } from './use-take-selection'

/** One Shot, large, with its Takes and all that is done to get the next one. */
export function DirectWorkspace(props: DirectWorkspaceProps) {
  const { storyboard, scene, shot, shots, selectedIndex, resolvedMedia, playback } = props
  const copy = useStudioCopy()
  const [isShowingShortcuts, setIsShowingShortcuts] = useState(false)
  const [target, setTarget] = useShotTarget(shot)
  // Looked up by Shot id, so a Shot without an entry leaves this undefined, and later reads have
  // to allow for that.
  const generation = props.generations[shot.id]
  // A hook has to run on every render, so the check for a pending generation sits in the argument
  // and not around the call.
  const { data: operation } = useAgentOperation(
    generation?.status === 'pending' ? generation.operationId : '',
  )
  // Turns null into undefined, so the code below has a single form for "no progress".
  const progress = operation?.progress ?? undefined
  // The list keeps its identity until one of these four inputs changes, so opening a dialog, for
  // instance, does not rebuild it.
  const takes = useMemo(
    () => buildShotTakes({ shot, resolved: resolvedMedia, generation, progress }),
    [shot, resolvedMedia, generation, progress],
  )
  // `kindTakes` is what the strip, the arrow keys and the resting stage work on. The full `takes`
  // stays in use for playback, counts and lookups by id.
  const { kindTakes, selectedId, lastClips, select } = useTakeSelection({ shot, takes, target, generation })
  const frames = useFrameSources({
    storyboard,
    sceneId: scene.id,
    shot,
    shots,
    lastClips,
    // A newly added frame is selected as an image whatever the current target is.
    onAdded: (takeId) => select('image', takeId),
  })
  const { data: continuity } = useShotContinuity(storyboard.universeId, storyboard.projectId, shot.id)

  // Playback may be running on another Shot. With `playback.index` at 2 and `selectedIndex` at 4
  // this is false, and the stage keeps showing the selected Take.
  const isPlayingHere = playback.active && playback.index === selectedIndex
  const clock = usePlaybackClock(shot, playback, isPlayingHere)
  // Playback draws on Takes of all kinds and on the Shot's default one. The person's selection is
  // bypassed, not changed, so it is back on the stage when playback ends.
  const shownTakes = isPlayingHere ? takes : kindTakes
  const stageTakeId = isPlayingHere ? defaultTakeId(shot, takes) : selectedId
  // Searched in the full list, since the default Take need not be among `kindTakes`. It is
  // undefined when no Take has the id, which is why its users check first.
  const stageTake = takes.find(({ view }) => view.id === stageTakeId)
  // The input fallback is ruled out in just one case: the target is a clip and this Shot is not
  // playing.
  const subject = resolveStageContent({
    shot,
    takes: shownTakes,
    selectedId: stageTakeId,
    generation,
    progress,
    showInputFallback: isPlayingHere || target === 'image',
  })

  // The patch has to go in before the flush, so that the flush can carry it.
  const setField = (patch: Partial<Shot>) => {
    props.onPatch(patch)
    // A failure is told where the edits are kept, which are sent again with the next.
    void props.onFlush().catch(() => {})
  }
  // Sends the id of the media, not that of the Take. A missing Take, one without media or one that
  // `canApproveTake` refuses is ignored, so the shortcut can call this without checking.
  const approve = (take: ShotTake | undefined) => {
    if (take?.media && canApproveTake(take)) props.onApproveTake(take.media.id)
  }
  // Whether the sheet is open is decided by the parent, so the callback asks for it through the
  // props. `focusRequest` is passed on to `DirectSheet`.
  const [focusRequest, openSheet] = useFocusRequest(() => props.onDetailsOpenChange(true))
  const openOptions = () => openSheet('create')
  const [isTakeOpen, setIsTakeOpen] = useState(false)
  // Returns a handler, so `step(-1)` can be bound to a key directly. When there is no next Take,
  // or it is the one already selected, nothing is selected anew.
  const step = (delta: number) => () => {
    const views = kindTakes.map(({ view }) => view)
    const next = stepTakeSelection(views, selectedId, delta)
    if (next && next !== selectedId) select(target, next)
  }
  // Gives undefined instead of a handler past either end. At `selectedIndex` 0, `neighbour(-1)`
  // reads `shots[-1]`, finds nothing, and there is no previous Shot to go to.
  const neighbour = (offset: number) => {
    const next = shots[selectedIndex + offset]
    return next && (() => props.onSelectShot(next.id))
  }
  // Names both Shots by id: the one being moved, then the one whose place it is to take. From
  // index 2, `move(-1)` passes this Shot's id and that of `shots[1]`.
  const move = (offset: number) => {
    const next = shots[selectedIndex + offset]
    return next && (() => props.onReorderShot(shot.id, next.id))
  }
  const [previous, next] = [neighbour(-1), neighbour(1)]

  // Escape interrupts playback if it is running, on whichever Shot, and leaves the workspace only
  // when nothing plays.
  useDirectShortcuts({
    left: step(-1),
    right: step(1),
    // Approves what is on the stage, which during playback is the default Take and not the
    // selected one.
    a: () => approve(stageTake),
    '[': previous,
    ']': next,
    i: () => (props.detailsOpen ? props.onDetailsOpenChange(false) : openOptions()),
    escape: playback.active ? props.onPlaybackInterrupted : props.onLeave,
    'shift+/': () => setIsShowingShortcuts(true),
  })

  // A Take without media has no role to match, so one still being made is in neither count.
  const countOf = (kind: TakeMediaType) => takes.filter(({ media }) => media?.role === takeRole(kind)).length
  // A function and not an element, because `renderSequenceToolbar` supplies the art direction that
  // goes inside the header.
  const shotControls = (artDirection: ReactNode) => (
    <>
      <SequenceCount shots={shots} />
      <ShotHeader
        inline
        index={selectedIndex}
        total={shots.length}
        name={shot.label ?? ''}
        onRename={(label) => setField({ label })}
        favorite={shot.favorite}
        onToggleFavorite={() => setField({ favorite: !shot.favorite })}
        onPrevious={previous}
        onNext={next}
        onMoveEarlier={move(-1)}
        onMoveLater={move(1)}
        onAddShot={props.onAddShot}
        addDisabled={props.addDisabled}
        onDelete={props.onDeleteShot}
        onShowShortcuts={() => setIsShowingShortcuts(true)}
        onPlan={props.onOpenPlan}
        planAvailable={props.planAvailable}
        planBusy={props.planBusy}
        onCreateKeyframes={props.onCreateKeyframes}
        onGenerateClips={props.onGenerateClips}
        nextAction={props.nextAction}
        artDirection={artDirection}
      />
    </>
  )

  return (
    <WorkspaceShell
      workspace="direct"
      header={
        <>
          {props.renderSequenceToolbar(shotControls)}
          <SequenceTimeline
            universeId={storyboard.universeId}
            projectId={storyboard.projectId}
            shots={shots}
            selectedShotId={shot.id}
            generations={props.generations}
            resolvedMedia={resolvedMedia}
            onSelectShot={props.onSelectShot}
            onReorderShot={props.onReorderShot}
            onAddShot={props.onAddShot}
            addDisabled={props.addDisabled}
            playing={playback.active}
            playbackIndex={playback.index}
            playbackFraction={clock.fractionOf}
            onTogglePlay={props.onTogglePlayback}
            onSetShotDuration={props.onSetShotDuration}
          />
        </>
      }
    >
      <DirectStageFrame
        shotId={shot.id}
        takes={kindTakes}
        selectedId={selectedId}
        onSelectTake={(id) => select(target, id)}
        target={target}
        onTargetChange={setTarget}
        frameCount={countOf('image')}
        clipCount={countOf('video')}
        isPlaying={isPlayingHere}
        onOpenDirect={openOptions}
        onAdd={() => props.onAttachRole(takeRole(target))}
        onRemove={props.onRemoveMedia}
        onExtractLastFrame={frames.extractLastFrame}
        onExtractNextFirstFrame={frames.extractEndFrame}
        extractingFrame={frames.extractingFrame}
        onSetBoundary={(takeId, role) => {
          // The frame knows Takes by id, while the boundary is set by media asset, hence the
          // lookup. A Take without media sets nothing.
          const media = takes.find(({ view }) => view.id === takeId)?.media
          if (media) void frames.setBoundary(media.media_asset_id, role)
        }}
        hero={
          <DirectStage
            subject={subject}
            mediaViews={resolvedMedia}
            posterFallback={shotPosterUrl(shot, resolvedMedia)}
            onMediaRetry={(id) => props.ensureResolvedMedia(id, true)}
            onMediaDuration={props.onMediaDuration}
            isPlaying={isPlayingHere}
            playbackStep={playback.step}
            onClipEnded={props.onClipEnded}
            onPlaybackProgress={clock.report}
            onPlaybackInterrupted={props.onPlaybackInterrupted}
            onApprove={approve}
            compareAvailable={compareTakeRole(takes, stageTake) !== undefined}
            emptyKind={target}
            onAttachRole={props.onAttachRole}
            onExtractLastFrame={frames.extractLastFrame}
            onExtractNextFirstFrame={frames.extractEndFrame}
            extractingFrame={frames.extractingFrame}
            failure={
              generation?.status === 'failed' ? describeGenerationFailure(generation.error) : undefined
            }
            onViewDetails={() => {
              // Both calls are needed: the card sits inside the sheet, so opening the card alone
              // would show nothing while the sheet is closed.
              setIsTakeOpen(true)
              openSheet('take')
            }}
            continuityNote={
              shot.continuity_mode === 'chain_from_previous' && continuity?.resolved
                ? copy('Will start from the previous Shot’s approved end frame')
                : undefined
            }
          />
        }
      />
      {props.detailsOpen && (
        <DirectSheet
          {...props}
          target={target}
          focusRequest={focusRequest}
          onClose={() => props.onDetailsOpenChange(false)}
        >
          {hasMedia(stageTake) && (
            <SelectedTakeCard
              take={stageTake}
              view={resolvedMedia[stageTake.media.media_asset_id]}
              open={isTakeOpen}
              onOpenChange={setIsTakeOpen}
              onApprove={() => approve(stageTake)}
            />
          )}
        </DirectSheet>
      )}
      <ShotShortcutsDialog open={isShowingShortcuts} onClose={() => setIsShowingShortcuts(false)} />
    </WorkspaceShell>
  )
}

/**
 * As a type predicate it lets the card read `stageTake.media` without a further check.
 */
const hasMedia = (take: ShotTake | undefined): take is ShotTake & { media: ShotMedia } => Boolean(take?.media)
