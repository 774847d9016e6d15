/*
 * Shows the open stage of a scene in a modal and turns what is done in its playground into changes
 * to be saved. The caller holds which stage is shown and the autosave work, and each change goes
 * there as a patch of this one stage. The playground starts from initial values and is seldom
 * drawn again, so data mostly flows out of it. Captured pictures go through useStagePictures, and
 * the actions to polish or animate one lead on to the scene's images.
 */
import { memo, useMemo } from 'react'
import { EntityTypeIcon } from '@/frontend/components/entity-marks/entity-type-icon'
import { SplatPlayground } from '@/frontend/components/sets/splat-stage/splat-playground'
import { JoinedConflict } from '@/frontend/components/ui/joined-conflict'
import { overlayZIndex } from '@/frontend/components/ui/layers'
import { StudioModalShell } from '@/frontend/components/ui/modal-shell'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { toast } from '@/frontend/components/ui/toast'
import type { AutosaveStatus } from '@/frontend/lib/autosave/autosave'
import {
  sceneDetailsPath,
  sceneImagesTabPath,
  type SceneRoute,
  sceneStageTabPath,
} from '@/frontend/lib/films/storyboards/storyboard-routes'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { StudioCopy } from '@/frontend/lib/language/translator'
import { tabHref, withBackTo, withSameWayBack } from '@/frontend/lib/navigation/back-links'
import { useRouter, useSearchParams } from '@/frontend/lib/navigation/navigation'
import type { Scene } from '@/frontend/lib/records/scene'
import type { SceneAddress } from '@/frontend/lib/records/scene-requests'
import { collectStageProps } from '@/frontend/lib/sets/stages/glb-catalog'
import { patchStage, type SceneStage, type StageSplat } from '@/frontend/lib/sets/stages/scene-stage'
import { sameValue } from '@/frontend/lib/values/document-values'
import { stageSnapshotFileName } from './stage-file-name'
import type { OpenStages } from './use-open-stages'
import { useStagePictures } from './use-stage-pictures'

interface SceneStageDialogProps {
  /** The scene as it stands in the address. */
  route: SceneRoute
  address: SceneAddress
  scene: Scene
  scriptText: string
  open: OpenStages
}

/**
 * Unsaved and saving read the same, so the word stays steady while autosave goes from one to the
 * other.
 */
const statusWords: Record<'idle' | AutosaveStatus, string> = {
  idle: '',
  saved: text('Saved'),
  unsaved: text('Saving…'),
  saving: text('Saving…'),
  error: text('Save failed'),
  // The notice says it.
  conflict: '',
}

/** The open stage of a scene. */
export function SceneStageDialog({ open, ...place }: SceneStageDialogProps) {
  const copy = useStudioCopy()
  const { shown, show, work } = open
  const { status, flush } = work
  // Starts saving what is pending before the stage is hidden, and doesn't wait for it, so the
  // dialog closes at once.
  const leave = () => {
    void flush()
    show(undefined)
  }
  // A stage without a splat leaves the modal closed. The key mounts the playground anew for
  // another stage; without it, the initial values of the former stage would stay in use.
  return (
    <StudioModalShell
      isOpen={Boolean(shown?.splat)}
      onClose={leave}
      title={shown?.name}
      // A blank keeps the title in its place.
      eyebrow={copy(statusWords[status]) || '\u00A0'}
      icon={<EntityTypeIcon type="stage" />}
      panelZClass={overlayZIndex.previewOverlay}
      backdropZClass={overlayZIndex.previewOverlay}
      headerExtras={
        status === 'error' && <StudioButton onClick={() => void flush()}>{copy('Retry save')}</StudioButton>
      }
    >
      <JoinedConflict {...work} className="mt-2" />
      {shown?.splat && <StageInSet key={shown.id} {...place} stage={shown} splat={shown.splat} work={work} />}
    </StudioModalShell>
  )
}

/**
 * Whoever looks around changes their stage twice a second. The playground keeps the view with which it was opened, so
 * nothing on it has to be drawn anew for that.
 */
const OpenedPlayground = memo(
  SplatPlayground,
  (before, after) => sameValue(before.catalogOverride, after.catalogOverride) && before.kept === after.kept,
)

interface StageInSetProps extends Omit<SceneStageDialogProps, 'open'> {
  stage: SceneStage
  splat: StageSplat
  work: OpenStages['work']
}

/**
 * The scene context is the title and at most 2000 characters of script, with blank parts dropped:
 * the title "Dusk" with an empty script gives "Dusk" alone. Copying a picture to the place can be
 * switched only where the splat names a place.
 */
function StageInSet({ route, address, scene, scriptText, stage, splat, work }: StageInSetProps) {
  const copy = useStudioCopy()
  const router = useRouter()
  const query = useSearchParams()
  const savePicture = useStagePictures(address, scene, work)
  // Collected at each draw, which is why the memo compares the catalog by value and not by
  // identity.
  const models = collectStageProps(scene.context)
  const { placements, groundPlane, cameraPresets: presets } = stage
  // The memo compares this object by identity, so it may change only with the three fields in it.
  // A new camera leaves it as it is, as long as the patch keeps the other fields the same objects;
  // built afresh at each draw, it would have the playground drawn anew twice a second.
  const kept = useMemo(() => ({ placements, groundPlane, presets }), [placements, groundPlane, presets])
  // Patches the data handed in at the time of the change, not the stage known to this draw. That
  // matters because the memoised playground can go on calling the handlers of an earlier draw;
  // they find their stage by its id, which stays the same while this is mounted.
  const change = (patch: Partial<SceneStage>) => work.change((data) => patchStage(data, stage.id, patch))
  // The picture lies there, with all that can be made of it.
  const openEditor = (sentence: string) => () => {
    toast(copy(sentence))
    router.push(withSameWayBack(sceneImagesTabPath(route), query))
  }
  return (
    <OpenedPlayground
      url={splat.url}
      universeId={address.universeId}
      sceneId={address.sceneId}
      sceneContext={[scene.title, scriptText.slice(0, 2000)]
        .map((part) => part.trim())
        .filter(Boolean)
        .join('\n\n')}
      initialPlacements={stage.placements}
      kept={kept}
      initialStageMode={stage.stageMode}
      initialCamera={stage.camera}
      initialGroundPlane={stage.groundPlane}
      initialCameraPresets={stage.cameraPresets}
      initialActiveCameraPresetId={stage.activeCameraPresetId}
      initialCopySnapshotToPlace={stage.copySnapshotToPlace}
      catalogOverride={models}
      catalogEmptyMessage={copy(
        models.length > 0
          ? 'No GLB models found for referenced characters and items.'
          : 'Generate 3D on characters and items referenced in this scene first.',
      )}
      catalogEmptyLinks={modelPages(scene, route, copy)}
      snapshotFilename={stageSnapshotFileName(scene.title || 'scene', stage.name || 'stage')}
      snapshotActionLabel={text('Save picture')}
      onPlacementsChange={(placements) => change({ placements })}
      onStageModeChange={(stageMode) => change({ stageMode })}
      onGroundPlaneChange={(groundPlane) => change({ groundPlane })}
      onCameraChange={(camera) => change({ camera })}
      onCameraPresetsChange={(cameraPresets, activeCameraPresetId) =>
        change({ cameraPresets, activeCameraPresetId })
      }
      onCopySnapshotToPlaceChange={
        splat.placeId ? (copySnapshotToPlace) => change({ copySnapshotToPlace }) : undefined
      }
      onSnapshotCaptured={(picture, name, meta) => savePicture(stage.id, picture, name, meta)}
      onPolishSnapshot={openEditor(text('Opening scene editor for polish workflow...'))}
      onAnimateSnapshot={openEditor(text('Opening scene editor for animate workflow...'))}
      onSaveSnapshotToScene={() => toast.success(copy('Snapshot is saved to this scene.'))}
    />
  )
}

/** Where the models of a scene's characters and items are made; from there it goes back to the stages. */
function modelPages({ context }: Scene, route: SceneRoute, copy: StudioCopy) {
  const stages = sceneStageTabPath(route)
  // Each kind serves both as a key of the context and as a part of the address, so the two have to
  // keep the same spelling.
  const pages = (['characters', 'items'] as const).flatMap((kind) =>
    context[kind].map(({ id, name }) => ({
      label: copy('Open {0} 3D', name),
      href: withBackTo(tabHref(`/studio/universes/${route.id}/${kind}/${id}`, 'threed'), stages),
    })),
  )
  const references = {
    label: copy('Edit scene references'),
    href: sceneDetailsPath(route, 'references', stages),
  }
  // The list is never empty: a scene without characters and items gets the link to its references
  // instead.
  return pages.length > 0 ? pages : [references]
}
