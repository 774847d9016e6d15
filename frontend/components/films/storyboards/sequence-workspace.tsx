/*
 * Runs the editing of one sequence by joining the stored Shots, their unsaved patches, the choice
 * of the open Shot and the dialogs that work on many Shots. The list from the query passes through
 * the order and the patch queue, and the hooks after that share the result. Edits go into the
 * queue first and are flushed on demand, while batch work gets saveShots to save before it starts.
 * Choosing a Shot also writes its id into the address. With no Shot to open, the toolbar stays and
 * a loading, failure or first-Shot state takes the place of the workspace.
 */
import { type ReactNode, useMemo, useState } from 'react'
import { DirectWorkspace } from '@/frontend/components/films/direct-shot/direct-workspace'
import type { DirectWorkspaceProps } from '@/frontend/components/films/direct-shot/direct-workspace-props'
import { ErrorStateBlock } from '@/frontend/components/ui/error-state'
import { LabeledSpinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { toast } from '@/frontend/components/ui/toast'
import { isConflict, isNotFound } from '@/frontend/lib/api/request-error'
import { forgetWordsOf } from '@/frontend/lib/autosave/unsaved-forms'
import { useRereadBeside } from '@/frontend/lib/cache/use-reread-beside'
import { withClipsBeingMade } from '@/frontend/lib/films/clip-batches/clips-being-made'
import type { StoryboardAddress } from '@/frontend/lib/films/shots/direct-shot-addresses'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import { useResolvedShotMedia } from '@/frontend/lib/films/shots/use-resolved-shot-media'
import { useShotOrder } from '@/frontend/lib/films/shots/use-shot-order'
import { useEditedShots, useShotPatchQueue } from '@/frontend/lib/films/shots/use-shot-patch-queue'
import type { SceneRoute } from '@/frontend/lib/films/storyboards/storyboard-routes'
import { useStoryboard } from '@/frontend/lib/films/storyboards/use-storyboards'
import { representativeShotMedia } from '@/frontend/lib/films/takes/representative-media'
import type { ShotGenerations } from '@/frontend/lib/films/takes/use-tracked-generations'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { usePathname, useRouter, useSearchParams } from '@/frontend/lib/navigation/navigation'
import type { Scene } from '@/frontend/lib/records/scene'
import { DeleteShotDialog } from './delete-shot-dialog'
import { saveSequence } from './save-sequence'
import type { BuildShotControls } from './sequence-toolbar'
import { useAddShot } from './use-add-shot'
import { useFirstShot } from './use-first-shot'
import { usePublishOpenShot } from './use-publish-open-shot'
import { useSequenceClips } from './use-sequence-clips'
import { useSequencePlanning } from './use-sequence-planning'
import { useSequenceSets } from './use-sequence-sets'
import { useSequenceSheets } from './use-sequence-sheets'
import { useSequenceView } from './use-sequence-view'
import { useTakeChanges } from './use-take-changes'

const tellUnsaved = (failure: string) => toast.error(failure, { id: 'unsaved-shot' })

interface SequenceWorkspaceProps extends Pick<
  DirectWorkspaceProps,
  'onGenerationStarted' | 'onGenerationRefused'
> {
  scene: Scene
  route: SceneRoute
  storyboard: StoryboardAddress
  backHref: string
  generations: ShotGenerations
  onShotDeleted: (shotId: string) => void
  /**
   * Called without a builder while no Shot is open, so that the art direction control still has a
   * place in the bar.
   */
  renderToolbar: (shotControls?: BuildShotControls) => ReactNode
}

/** The Shots of one sequence: which one is open, their order, and all that changes them. */
export function SequenceWorkspace(props: SequenceWorkspaceProps) {
  const { scene, storyboard, renderToolbar } = props
  const copy = useStudioCopy()
  const router = useRouter()
  const { requestedId, showInAddress } = useShotInAddress()
  const query = useStoryboard(storyboard.universeId, storyboard.projectId, storyboard.storyboardId)
  useRereadBeside(query.refetch, 60_000)
  const { patches, schedule, flush } = useShotPatchQueue(storyboard, (failure) => {
    if (isNotFound(failure))
      tellUnsaved(copy('This was deleted elsewhere. Its words stay here until you leave.'))
    // The open Shot shows a conflict by itself.
    else if (!isConflict(failure)) tellUnsaved(copy('Could not save your changes'))
  })
  // The queue tells by itself when it fails again.
  const save = (shotId: string, failure?: string) =>
    void flush(shotId).catch(() => failure && tellUnsaved(failure))
  const order = useShotOrder(storyboard, query.data?.shots, () => toast.error(copy('Failed to reorder shot')))
  // Indexes, saving and the dialogs below go by this list, with the present order and the unsaved
  // patches, and not by the raw answer of the query.
  const shots = useEditedShots(patches, order.shots)
  const view = useSequenceView({ shots, requestedId, onShow: showInAddress })
  const { shot } = view
  // This comes before useAddShot because adding a further Shot needs the intent id that is found
  // here.
  const first = useFirstShot({ storyboard, sceneId: scene.id, query, onAdded: view.choose })
  const adding = useAddShot({ storyboard, shots, intentId: first.intentId, onAdded: view.choose })
  // Hooks have to run on every render, so this one stands above the early return and takes an
  // empty id while no Shot is open.
  const takes = useTakeChanges(storyboard, shot?.id ?? '')
  // One representative of each Shot is enough for the list, but the open Shot needs all its media.
  // Entries without an asset id add nothing: with three Shots, one of them without media, and two
  // assets in the open Shot, four ids are asked for, of which one may appear twice.
  const media = useResolvedShotMedia(
    [...shots.map(representativeShotMedia), ...(shot?.media ?? [])].flatMap(
      (one) => one?.media_asset_id ?? [],
    ),
  )
  // Clears all that the page still holds for a deleted Shot: queued patches, unsaved words and the
  // tracked generation. Both the delete dialog and the planning go through here, so new state that
  // is kept by Shot id should be dropped here too.
  const forgetShot = (shotId: string) => {
    patches.forget(shotId)
    forgetWordsOf(shotId)
    props.onShotDeleted(shotId)
  }
  // Saves the art direction and the acting notes first, and then flushes every Shot. It rejects
  // when one of these can't be saved, except for a Shot whose flush finds it deleted, so callers
  // must wait for it before they use the stored Shots.
  const saveShots = () => saveSequence(storyboard.storyboardId, shots, flush)
  const planning = useSequencePlanning({
    storyboard,
    shots,
    saveShots,
    onShotRemoved: forgetShot,
    onSelectShot: view.choose,
  })
  const sheets = useSequenceSheets({ storyboard, shots, saveShots })
  const clips = useSequenceClips({
    storyboard,
    route: props.route,
    shots,
    saveShots,
    onFrames: sheets.open,
    onSelectShot: view.choose,
  })
  const sets = useSequenceSets({ storyboard, scene, route: props.route, shot })
  // Clips that a batch is making are shown along with the generations of the page. The memo keeps
  // the same object until one of the two changes.
  const generations = useMemo(
    () => withClipsBeingMade(props.generations, clips.beingMade),
    [props.generations, clips.beingMade],
  )
  const [detailsOpen, setDetailsOpen] = useState(false)
  // Only the id is kept. The Shot is looked up in the present list on each render, so the dialog
  // goes away when the Shot leaves that list.
  const [deletedId, setDeletedId] = useState<string>()
  // indexOf compares by identity, so the open Shot has to be an object from this very list; a copy
  // would give -1, the value for no open Shot.
  const index = shot ? shots.indexOf(shot) : -1

  // Stands before the early return so that it also runs without a Shot and can withdraw what was
  // published for the last one.
  usePublishOpenShot({
    storyboard,
    sceneId: scene.id,
    shot,
    index,
    onShowDetails: () => setDetailsOpen(true),
    planAction: planning.action,
  })

  if (!shot) {
    return (
      <div data-workspace="direct" data-ws-root="" className="flex min-h-0 grow flex-col">
        {renderToolbar()}
        <div className="grid grow place-items-center">
          <WithoutShot query={query} first={first} />
        </div>
      </div>
    )
  }
  // Only queues the patch. Saving at once is up to onSet, onSave and onFlush.
  const edit = (patch: Partial<Shot>) => {
    // What is written next would go into the Shot that plays by then.
    view.stop()
    schedule(shot.id, patch)
  }
  const openSets = (format?: string) => {
    // A frame is meant for the Shot that somebody saw last.
    view.stop()
    sets.open(format)
  }
  const deleted = shots.find(({ id }) => id === deletedId)
  return (
    <>
      <DirectWorkspace
        storyboard={storyboard}
        scene={scene}
        route={props.route}
        shot={shot}
        shots={shots}
        selectedIndex={index}
        patches={patches}
        generations={generations}
        resolvedMedia={media.resolved}
        ensureResolvedMedia={media.ensure}
        onMediaDuration={media.setDuration}
        playback={view.playback}
        onTogglePlayback={view.togglePlayback}
        onClipEnded={view.advance}
        onPlaybackInterrupted={view.stop}
        onSelectShot={view.choose}
        onPatch={edit}
        onSet={(patch) => {
          // The patch has to be queued before the flush, or the flush would not include it. This
          // suits a value that is complete in one step, where onPatch suits typing.
          edit(patch)
          save(shot.id)
        }}
        onSave={() => save(shot.id)}
        onFlush={() => flush(shot.id)}
        onSetShotDuration={(shotId, duration) => {
          // The Shot is named by the caller and need not be the open one, so this neither uses
          // shot.id nor stops the playback.
          schedule(shotId, { duration })
          save(shotId, copy('Could not save Shot duration'))
        }}
        onApproveTake={takes.approve}
        onRemoveMedia={takes.remove}
        onGenerationStarted={props.onGenerationStarted}
        onGenerationRefused={props.onGenerationRefused}
        onAddShot={adding.add}
        addDisabled={adding.isAdding}
        onDeleteShot={() => {
          // A sequence keeps at least one Shot: with two, the dialog opens for the open one; with
          // one, only the message appears.
          if (shots.length > 1) setDeletedId(shot.id)
          else toast.error(copy('Keep at least one shot in the storyboard'))
        }}
        onReorderShot={order.reorder}
        {...planning.props}
        nextAction={clips.nextAction}
        onGenerateClips={() => {
          setDetailsOpen(false)
          clips.open()
        }}
        onOpenAtlas={() => openSets()}
        onCreateKeyframes={() => {
          setDetailsOpen(false)
          sheets.open()
        }}
        detailsOpen={detailsOpen}
        onDetailsOpenChange={setDetailsOpen}
        onLeave={() => router.push(props.backHref)}
        renderSequenceToolbar={renderToolbar}
      />
      {planning.sheet}
      {sheets.dialog({ onSets: openSets, onClips: () => clips.open() })}
      {sets.dialog}
      {clips.dialog}
      {deleted && (
        <DeleteShotDialog
          storyboard={storyboard}
          shot={deleted}
          onDeleted={() => forgetShot(deleted.id)}
          onClose={() => setDeletedId(undefined)}
        />
      )}
    </>
  )
}

interface WithoutShotProps {
  query: ReturnType<typeof useStoryboard>
  first: ReturnType<typeof useFirstShot>
}

function WithoutShot({ query, first }: WithoutShotProps) {
  const copy = useStudioCopy()
  if (query.isLoading) return <LabeledSpinner text={copy('Loading storyboard...')} />
  // A failed reread that still has cached data does not end here, since the data is what counts.
  if (!query.data) {
    return (
      <ErrorStateBlock title={copy('Failed to load this storyboard.')} onRetry={() => void query.refetch()} />
    )
  }
  // The storyboard has loaded without a Shot to open, so the spinner stays until useFirstShot has
  // added one or reports a failure.
  if (!first.hasFailed) return <LabeledSpinner text={copy('Preparing first shot...')} />
  return (
    <div role="alert" className="flex flex-col items-center gap-4 text-ui-13">
      {copy('Could not prepare the first shot.')}
      <StudioButton variant="primary" onClick={first.retry}>
        {copy('Try again')}
      </StudioButton>
    </div>
  )
}

/** The open Shot stands in the address, so that it can be found again. */
function useShotInAddress() {
  const router = useRouter()
  const path = usePathname()
  const query = useSearchParams()
  return {
    requestedId: query.get('shot'),
    showInAddress: (shotId: string) => {
      // Starts from a copy so that other parameters survive: "clips=review&view=x&shot=a" becomes
      // "clips=review&shot=b" when b is chosen. Replacing the address instead of pushing it keeps
      // the Back button from stepping through every Shot that was open.
      const next = new URLSearchParams(query)
      next.delete('view')
      next.set('shot', shotId)
      router.replace(`${path}?${next}`, { scroll: false })
    },
  }
}
