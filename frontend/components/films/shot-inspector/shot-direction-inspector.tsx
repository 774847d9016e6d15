/*
 * Shows the direction of one shot in one of two layouts, chosen by mode. The primary layout stacks
 * the suggestions, the references, the acting and the camera, and mostly hands the parent's values
 * and callbacks down to them. The parts that belong to a shot are keyed by its id, so showing
 * another shot mounts them afresh and no local state is carried over.
 */
import { Aperture, Images, Users } from 'lucide-react'
import { useSceneDetailsPath } from '@/frontend/lib/films/storyboards/use-scene-details-path'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { listSceneEntityCandidates } from '@/frontend/lib/making/generations/entity-references'
import { AdvancedDirection } from './advanced-direction'
import { CameraLookSection } from './camera-look-section'
import { CharacterDirectionSection } from './character-direction-section'
import { InferDirectionPanel } from './infer-direction-panel'
import type { ShotInspectorProps } from './inspector-props'
import { InspectorSection } from './inspector-section'
import { ReferencesSection } from './references-section'
import { useOpenSections } from './use-open-sections'

/** The direction of one Shot: what most Takes need, or the planning around them. */
export function ShotDirectionInspector({
  mode,
  ...props
}: ShotInspectorProps & { mode: 'primary' | 'advanced' }) {
  // The two layouts are different components, so a change of mode unmounts one and mounts the
  // other, and local state inside them is lost.
  return mode === 'advanced' ? <AdvancedDirection {...props} /> : <PrimaryDirection {...props} />
}

/**
 * The acting section is left out when no character is active, and camera movement is offered only
 * when the target is video. The count beside the title comes from the parent's references, whereas
 * the cards to choose from are listed from the scene's context.
 */
function PrimaryDirection(props: ShotInspectorProps) {
  const { shot, scene, references, activeCharacters, attention, actionBusy, onAction } = props
  const { universeId, projectId, storyboardId } = props
  const copy = useStudioCopy()
  // One call serves the three sections, told apart by the names 'references', 'acting' and
  // 'camera'. A new section needs a name of its own.
  const section = useOpenSections('references')
  const scenePath = useSceneDetailsPath('references')
  return (
    <div className="flex flex-col gap-3">
      <InferDirectionPanel key={shot.id} {...props} />
      <InspectorSection
        icon={Images}
        title={copy('References')}
        meta={copy('{0} selected', references.length)}
        {...section('references')}
      >
        <ReferencesSection
          key={shot.id}
          candidates={listSceneEntityCandidates(scene.context)}
          stored={props.storedReferences}
          selected={props.selectedReferences}
          onSelect={props.onSelectReferences}
          isSaving={props.referencesSaving}
          scenePath={scenePath}
          onSave={props.onSaveReferences}
        />
      </InspectorSection>
      {activeCharacters.length > 0 && (
        <InspectorSection
          icon={Users}
          title={copy('Character direction')}
          meta={copy('Optional')}
          {...section('acting')}
        >
          <CharacterDirectionSection
            key={shot.id}
            address={{ universeId, projectId, storyboardId }}
            shot={shot}
            characters={activeCharacters}
          />
        </InspectorSection>
      )}
      <InspectorSection
        icon={Aperture}
        title={copy('Camera & look')}
        meta={copy('Optional')}
        attention={attention.camera}
        {...section('camera')}
      >
        <CameraLookSection
          key={shot.id}
          shot={shot}
          busy={actionBusy}
          onAction={onAction}
          showMovement={props.target === 'video'}
        />
      </InspectorSection>
    </div>
  )
}
