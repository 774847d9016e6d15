/*
 * Lists a scene's stages with a search, and mounts the dialogs in which a stage is built, begun
 * from an existing set, shown or deleted. One result of `useOpenStages` is shared by the list, the
 * set builder and the dialogs, so all of them work on the same stages and the same open id. The
 * builder and the chooser make stages through its one `creation`, which takes a single task at a
 * time. A deletion waits in local state until it is confirmed.
 */
import { useState } from 'react'
import { PlaceSetWorkspace } from '@/frontend/components/sets/workspace/place-set-workspace'
import { ConfirmationModal } from '@/frontend/components/ui/confirmation-dialog'
import { StudioDesktopOnlyNotice } from '@/frontend/components/ui/desktop-only-notice'
import { JoinedConflict } from '@/frontend/components/ui/joined-conflict'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { StudioTabListToolbar } from '@/frontend/components/ui/tab-toolbar'
import { toast } from '@/frontend/components/ui/toast'
import type { SceneRoute } from '@/frontend/lib/films/storyboards/storyboard-routes'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { Scene } from '@/frontend/lib/records/scene'
import type { SceneAddress } from '@/frontend/lib/records/scene-requests'
import type { SceneStage } from '@/frontend/lib/sets/stages/scene-stage'
import { ChoosePlaceSplatDialog } from './choose-place-splat-dialog'
import { SceneStageDialog } from './scene-stage-dialog'
import { SceneStageList } from './scene-stage-list'
import { useOpenStages } from './use-open-stages'
import { useSetBuilder } from './use-set-builder'

/**
 * The tab takes the same props and passes them through, exchanging at most the scene.
 */
export interface SceneStagesProps {
  /** The scene as it stands in the address. */
  route: SceneRoute
  address: SceneAddress
  /**
   * Its context gives the places to search and choose from, and its title names the scene in the
   * set workspace.
   */
  scene: Scene
  /** What happens in it. */
  scriptText: string
}

/** The stages of a scene: its characters and items in sets, and pictures of them. */
export function SceneStages({ route, address, scene, scriptText }: SceneStagesProps) {
  const copy = useStudioCopy()
  const open = useOpenStages(address, scene)
  // `flush` is behind the retry button, which shows only while `status` is 'error'.
  const { stages, status, flush } = open.work
  // It gets the whole of `open`, so that a set finished in the workspace becomes a stage in this
  // list and is the one shown.
  const builder = useSetBuilder(open)
  const { places } = scene.context
  const [typed, setTyped] = useState('')
  const [isChoosing, setChoosing] = useState(false)
  // Both the stage to be deleted and the switch of the confirmation: undefined keeps that closed.
  const [deleted, setDeleted] = useState<SceneStage>()

  // Typing "  Quay " searches for "quay", in the stage's own name and in that of its place. Blank
  // input becomes '', which every string includes, so all stages are found and the list isn't told
  // of a search.
  const wanted = typed.trim().toLowerCase()
  // Undefined where the stage has no splat or its `placeId` belongs to none of the scene's places.
  // Such a stage is found by its own name alone.
  const placeOf = ({ splat }: SceneStage) => places.find(({ id }) => id === splat?.placeId)
  const found = stages.filter((stage) =>
    [stage.name, placeOf(stage)?.name].some((name) => (name ?? '').toLowerCase().includes(wanted)),
  )
  return (
    <section aria-label={copy('Stage')}>
      <StudioDesktopOnlyNotice feature="Stage" />
      <div className="hidden studio-wide:block">
        <StudioTabListToolbar
          title={copy('Stage')}
          count={found.length}
          countLabel={copy(found.length === 1 ? 'stage' : 'stages')}
          searchPlaceholder={copy('Search stages...')}
          searchQuery={typed}
          onSearchQueryChange={setTyped}
          actions={
            <>
              {status === 'error' && (
                <StudioButton onClick={() => void flush()}>{copy('Retry save')}</StudioButton>
              )}
              <StudioButton onClick={() => setChoosing(true)}>{copy('Open existing set')}</StudioButton>
              <StudioButton
                // An empty tab offers it below, in ink.
                variant={stages.length > 0 ? 'primary' : 'secondary'}
                onClick={builder.open}
              >
                {copy('Build a set')}
              </StudioButton>
            </>
          }
        />
        <JoinedConflict {...open.work} className="mx-0" />
        <SceneStageList
          stages={found}
          placeOf={placeOf}
          isSearched={wanted !== ''}
          onCreate={builder.open}
          onOpen={({ id, splat }) => {
            // A stage can be listed without a splat. It is not opened then, and the user is told
            // why.
            if (splat) open.show(id)
            else toast.error(copy('This stage has no set.'))
          }}
          onDelete={setDeleted}
        />
      </div>
      <PlaceSetWorkspace
        scope={{
          universe_id: address.universeId,
          project_id: address.projectId,
          entity_type: 'scene',
          entity_id: address.sceneId,
        }}
        entityName={scene.title}
        isOpen={builder.isOpen}
        initialJobID={builder.jobId}
        onClose={builder.close}
        onUseSet={builder.stage}
      />
      <ChoosePlaceSplatDialog
        isOpen={isChoosing}
        route={route}
        places={places}
        creation={open.creation}
        onClose={() => {
          // A set that is still loading would otherwise add its stage and open it after the dialog
          // was closed.
          open.creation.abandon()
          setChoosing(false)
        }}
      />
      <SceneStageDialog route={route} address={address} scene={scene} scriptText={scriptText} open={open} />
      <ConfirmationModal
        isOpen={deleted !== undefined}
        onClose={() => setDeleted(undefined)}
        onConfirm={async () => {
          // The stage has left the list before the saving is awaited. A falsy result means that
          // the service still has it, so success isn't announced.
          if (deleted && (await open.remove(deleted.id))) toast.success(copy('Stage deleted.'))
        }}
        title={copy('Delete Stage')}
        description={
          <>
            <strong className="mb-1 block font-semibold text-ink">{deleted?.name}</strong>
            {copy(
              'Are you sure you want to delete this stage? Placements and stage shots saved on it will be removed. This action cannot be undone.',
            )}
          </>
        }
        confirmText={copy('Delete Stage')}
        confirmingText={copy('Deleting...')}
      />
    </section>
  )
}
