/*
 * Joins the stage of one Shot with the timeline, the list of its Takes, the sheet for directing
 * and the dialogs. Hooks own the separate concerns, and this component feeds the result of one
 * into the next: the generation and its progress go into the shown Takes, whose last clips go into
 * the sources and tools for Frames. Starting a generation saves the direction first, then reports
 * the operation to the shown Takes and to the page. Changes to the Shot itself leave through the
 * props. The order of the hooks matters, since later ones read what earlier ones return.
 */
import { useEffect, useState } from 'react'
import { SequenceTimeline } from '@/frontend/components/films/sequence-timeline/sequence-timeline'
import { useShotGeneration } from '@/frontend/components/films/shot-generation/use-shot-generation'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { useStateOf } from '@/frontend/components/ui/use-state-of'
import { WorkspaceShell } from '@/frontend/components/ui/workspace-shell'
import type { ShotMedia, ShotMediaRole } from '@/frontend/lib/films/shots/shot'
import { shotPosterUrl, type ShotTake } from '@/frontend/lib/films/shots/shot-takes'
import { useShotContinuity } from '@/frontend/lib/films/shots/use-direct-shot'
import { describeGenerationFailure } from '@/frontend/lib/films/takes/generation-failure'
import { canApproveTake, compareTakeRole } from '@/frontend/lib/films/takes/take-approval'
import { isTakeRole, takeRole } from '@/frontend/lib/films/takes/take-kinds'
import { buildRevisionDirection, variedDirection } from '@/frontend/lib/films/takes/take-revision'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { DirectStage } from './direct-stage'
import { DirectStageFrame } from './direct-stage-frame'
import type { DirectWorkspaceProps } from './direct-workspace-props'
import { SelectedTakeCard } from './selected-take-card'
import { ShotConflict } from './shot-conflict'
import { ShotControls } from './shot-controls'
import { ShotShortcutsDialog } from './shot-shortcuts-dialog'
import type { TakeDialog } from './take-dialogs'
import { useDirectShortcuts } from './use-direct-shortcuts'
import { useFocusRequest } from './use-focus-request'
import { useFrameSources } from './use-frame-sources'
import { useFrameTools } from './use-frame-tools'
import { usePlaybackClock } from './use-playback-clock'
import { useShotReferences } from './use-shot-references'
import { useShotTarget } from './use-shot-target'
import { useShownTakes } from './use-shown-takes'

/**
 * Named so that the idle effect below can ask for the same module as the lazy component. A module
 * that was imported once isn't fetched again.
 */
const loadSheet = () => import('./direct-sheet')
const DirectSheet = lazyScreen(loadSheet, 'DirectSheet', '')
/**
 * Unlike the sheet and the dialogs, the picker isn't loaded ahead of its first use.
 */
const ShotMediaPicker = lazyScreen(() => import('./shot-media-picker'), 'ShotMediaPicker', '')
const loadDialogs = () => import('./take-dialogs')
const TakeDialogs = lazyScreen(loadDialogs, 'TakeDialogs', '')

/** One Shot, large, with its Takes and all that is done to get the next one. */
export function DirectWorkspace(props: DirectWorkspaceProps) {
  const { storyboard, scene, shot, shots, selectedIndex, resolvedMedia, playback } = props
  const copy = useStudioCopy()
  const [isShowingShortcuts, setIsShowingShortcuts] = useState(false)
  // Not tied to the Shot: the card stays open or closed while this workspace moves from one Shot
  // to the next.
  const [isTakeOpen, setIsTakeOpen] = useState(false)
  // This and the next two are tied to the id of the Shot, since a picker, a dialog or a variation
  // concerns only the Shot it was opened for.
  const [isVariationOpen, setIsVariationOpen] = useStateOf(shot.id, false)
  const [pickedRole, setPickedRole] = useStateOf<ShotMediaRole | undefined>(shot.id, undefined)
  const [takeDialog, setTakeDialog] = useStateOf<TakeDialog | undefined>(shot.id, undefined)
  const [target, setTarget] = useShotTarget(shot)
  const [focusRequest, openSheet] = useFocusRequest(props.detailsOpen, () => props.onDetailsOpenChange(true))
  const generation = props.generations[shot.id]
  const shotReferences = useShotReferences(storyboard, scene, shot)
  const making = useShotGeneration({
    storyboard,
    shot,
    target,
    generation,
    references: shotReferences.references,
    areReferencesChosen: shotReferences.selected !== undefined,
    // The order counts. onFlush rejects when the Shot can't be saved, which skips the references
    // and passes the failure on to the caller, so it isn't mistaken for a saved direction.
    async saveDirection() {
      await props.onFlush()
      await shotReferences.save()
    },
    onSetDuration: (seconds) => props.onSetShotDuration(shot.id, seconds),
    onStarted(shotId, operationId, mediaType, answer) {
      // shown is declared further down. That works because this runs after the render, so it must
      // not be called while the hooks are still being set up. Without an answer there is nothing
      // to await here, but the page is told all the same.
      if (answer) shown.await(mediaType, operationId)
      props.onGenerationStarted(shotId, operationId, mediaType, answer)
    },
    onRefused: props.onGenerationRefused,
  })
  // True only when the sequence has reached this Shot. With index 3 playing and Shot 2 selected,
  // playback is active but the stage here stays open for directing.
  const isPlayingHere = playback.active && playback.index === selectedIndex
  const clock = usePlaybackClock(shot, playback, isPlayingHere)
  // Needs the progress from the generation above, with zero turned into undefined. Its selection
  // and last clips are used by the two hooks that follow.
  const shown = useShownTakes({
    shot,
    target,
    resolved: resolvedMedia,
    generation,
    progress: making.progress || undefined,
    isPlaying: isPlayingHere,
  })
  const { takes, stageTake, select } = shown
  const frames = useFrameSources({
    storyboard,
    sceneId: scene.id,
    shot,
    shots,
    lastClips: shown.lastClips,
    // A new Frame is selected at once, under image whatever the target is.
    onAdded: (takeId) => select('image', takeId),
  })
  // Comes after the frame sources because it adds its results through their addFrame.
  const tools = useFrameTools({
    ...props,
    takes,
    lastClips: shown.lastClips,
    addFrame: frames.addFrame,
    onAdded: (takeId) => select('image', takeId),
  })
  // Runs once after mounting and waits for an idle moment, so it doesn't compete with the first
  // render. Loading ahead is only a head start, so its failure is ignored here. Leaving before
  // that moment cancels it.
  useEffect(() => {
    // Whoever comes to a Shot directs it next, or judges its Takes.
    const idle = requestIdleCallback(() => void Promise.all([loadSheet(), loadDialogs()]).catch(() => {}))
    return () => cancelIdleCallback(idle)
  }, [])
  const { data: continuity } = useShotContinuity(storyboard.universeId, storyboard.projectId, shot.id)

  // Serves the stage, the card, the dialogs and a shortcut, so it checks for itself: no Take, no
  // medium or a Take that can't be approved means nothing happens.
  const approve = (take: ShotTake | undefined) => {
    if (take?.media && canApproveTake(take)) props.onApproveTake(take.media.id)
  }
  const attach = (role: ShotMediaRole) => setPickedRole(() => role)
  const openOptions = () => openSheet('create')
  // Used by the shortcut and after a review. Opens the part for the variation together with the
  // sheet that contains it.
  const writeVariation = () => {
    setIsVariationOpen(() => true)
    openSheet('create', true)
  }
  // Anything on the stage other than a Take, such as a running generation, counts as 1.
  const number = shown.subject.kind === 'take' ? shown.subject.number : 1
  // Here and in the next line the handler exists only when the action is possible. The stage, the
  // card and the shortcuts share it, so they agree on that.
  const review = stageTake?.media && (() => setTakeDialog(() => 'review'))
  const compare = compareTakeRole(takes, stageTake) && (() => setTakeDialog(() => 'compare'))
  // Past either end the index gives undefined, which leaves that shortcut without a handler. With
  // three Shots and index 2, before is the Shot at 1 and after is undefined, as there is no index
  // 3.
  const [before, after] = [shots[selectedIndex - 1], shots[selectedIndex + 1]]
  // An entry without a handler stands for an action that isn't possible now. Escape depends on
  // playback anywhere in the sequence, not just on this Shot: it interrupts the playback first,
  // and leads away only when nothing plays.
  useDirectShortcuts({
    'mod+enter': making.generate,
    g: writeVariation,
    left: () => shown.step(-1),
    right: () => shown.step(1),
    a: () => approve(stageTake),
    c: compare,
    '[': before && (() => props.onSelectShot(before.id)),
    ']': after && (() => props.onSelectShot(after.id)),
    i: () => (props.detailsOpen ? props.onDetailsOpenChange(false) : openOptions()),
    escape: playback.active ? props.onPlaybackInterrupted : props.onLeave,
    'shift+/': () => setIsShowingShortcuts(true),
  })

  // Shared by the strip and the stage, so that both offer the same extractions and show the same
  // one as running.
  const extraction = {
    onExtractLastFrame: frames.extractLastFrame,
    onExtractNextFirstFrame: frames.extractEndFrame,
    extractingFrame: frames.extractingFrame,
  }
  return (
    <WorkspaceShell
      workspace="direct"
      header={
        <>
          {props.renderSequenceToolbar((artDirection) => (
            <ShotControls
              {...props}
              artDirection={artDirection}
              onShowShortcuts={() => setIsShowingShortcuts(true)}
            />
          ))}
          <SequenceTimeline
            universeId={storyboard.universeId}
            projectId={storyboard.projectId}
            shots={shots}
            selectedShotId={shot.id}
            generations={props.generations}
            resolvedMedia={resolvedMedia}
            videoCapability={making.videoDurationCapability}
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
      {!props.detailsOpen && (
        <ShotConflict shotId={shot.id} patches={props.patches} references={shotReferences} />
      )}
      <DirectStageFrame
        {...extraction}
        shotId={shot.id}
        takes={shown.kindTakes}
        selectedId={shown.selectedId}
        onSelectTake={(id) => select(target, id)}
        target={target}
        onTargetChange={setTarget}
        frameCount={shown.countOf('image')}
        clipCount={shown.countOf('video')}
        frameSize={making.frameSize}
        onFrameSizeChange={making.setFrameSize}
        isPlaying={isPlayingHere}
        onOpenDirect={openOptions}
        onAdd={() => attach(takeRole(target))}
        onRemove={props.onRemoveMedia}
        onRetry={making.generate}
        onSetBoundary={(takeId, role) => {
          // The strip knows the id of the view, while a boundary is set by the id of the media
          // asset. A Take that has no medium yet is passed over.
          const media = takes.find(({ view }) => view.id === takeId)?.media
          if (media) void frames.setBoundary(media.media_asset_id, role)
        }}
        onFrameTool={tools.open}
        hero={
          <DirectStage
            {...extraction}
            subject={shown.subject}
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
            onReview={review}
            onCompare={compare}
            emptyKind={target}
            onAttachRole={attach}
            failure={
              generation?.status === 'failed' ? describeGenerationFailure(generation.error) : undefined
            }
            onRetry={making.generate}
            onOpenOptions={openOptions}
            onViewDetails={() => {
              // The card has to be open as well, otherwise the sheet would lead to its closed
              // state.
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
          making={making}
          shotReferences={shotReferences}
          onAttachRole={attach}
          frames={frames}
          focusRequest={focusRequest}
          isVariationOpen={isVariationOpen}
          onVariationOpenChange={(isOpen) => setIsVariationOpen(() => isOpen)}
          onClose={() => props.onDetailsOpenChange(false)}
        >
          {hasMedia(stageTake) && (
            <SelectedTakeCard
              take={stageTake}
              view={resolvedMedia[stageTake.media.media_asset_id]}
              open={isTakeOpen}
              onOpenChange={setIsTakeOpen}
              onReview={review}
              onApprove={() => approve(stageTake)}
              onCompare={compare}
            />
          )}
        </DirectSheet>
      )}
      {pickedRole && (
        <ShotMediaPicker
          scene={scene}
          shot={{ ...storyboard, shotId: shot.id }}
          role={pickedRole}
          onAdded={(takeId) => {
            // Only roles of Takes change the selection. A clip_candidate is selected among the
            // Clips, any other such role among the Frames, and an added medium with a different
            // role leaves the stage as it is.
            if (isTakeRole(pickedRole)) select(pickedRole === 'clip_candidate' ? 'video' : 'image', takeId)
          }}
          onClose={() => setPickedRole(() => undefined)}
        />
      )}
      {takeDialog && (
        <TakeDialogs
          open={takeDialog}
          onClose={() => setTakeDialog(() => undefined)}
          storyboard={storyboard}
          shot={shot}
          takes={takes}
          take={stageTake}
          number={number}
          resolvedMedia={resolvedMedia}
          onApprove={approve}
          onRevise={(reasonIds, notes) => {
            // The next Take is to be of the same kind as the one reviewed, even if the other kind
            // was chosen. Without a Take on the stage this falls to image.
            setTarget(stageTake?.view.kind === 'clip' ? 'video' : 'image')
            // Edits that aren't saved yet come before the notes of the Shot. Because of ??, notes
            // that were cleared in an edit stay cleared and don't bring back the saved ones.
            const saved = props.patches.editsOf(shot.id)?.notes ?? shot.notes ?? ''
            // What was already written for the next Take stays in there.
            const direction = variedDirection(saved, making.variation)
            // Fills in the variation and shows it in the sheet. No generation starts here, so the
            // text can still be changed.
            making.setVariation(buildRevisionDirection(direction, reasonIds, notes, number))
            writeVariation()
          }}
        />
      )}
      {tools.dialog}
      <ShotShortcutsDialog open={isShowingShortcuts} onClose={() => setIsShowingShortcuts(false)} />
    </WorkspaceShell>
  )
}

/**
 * Tells the type checker that the medium is there, so the card can read its asset id. Without a
 * medium the sheet opens without the card.
 */
const hasMedia = (take: ShotTake | undefined): take is ShotTake & { media: ShotMedia } => Boolean(take?.media)
