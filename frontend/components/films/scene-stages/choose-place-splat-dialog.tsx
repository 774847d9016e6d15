/*
 * Lets the person pick one splat among those of the scene's places and has a stage made from it.
 * The splats are collected from the places and listed under them, while the state holds just the
 * key of the chosen one. Confirming hands that splat to the create function of the caller, whose
 * answer decides whether the dialog closes. Where there are no splats, a link leads to the page on
 * which to get one.
 */
import { useState } from 'react'
import { PlaceIcon } from '@/frontend/components/entity-marks/entity-type-icon'
import { ChoiceButton } from '@/frontend/components/media/pickers/choice-button'
import { DialogFooter } from '@/frontend/components/ui/dialog-footer'
import { EmptyStateMessage, StudioEmptyStateCta } from '@/frontend/components/ui/empty-state'
import { SheetModal } from '@/frontend/components/ui/sheet-modal'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import {
  sceneDetailsPath,
  type SceneRoute,
  sceneStageTabPath,
} from '@/frontend/lib/films/storyboards/storyboard-routes'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { tabHref, withBackTo } from '@/frontend/lib/navigation/back-links'
import type { SceneReference } from '@/frontend/lib/records/scene'
import { collectPlaceSplats, type PlaceSplatChoice } from '@/frontend/lib/sets/stages/new-stage'
import type { OpenStages } from './use-open-stages'

interface ChoosePlaceSplatDialogProps {
  isOpen: boolean
  route: SceneRoute
  /** Those of the scene. */
  places: SceneReference[]
  creation: OpenStages['creation']
  onClose: () => void
}

/** Asks in which set of the scene's places a new stage is to stand. */
export function ChoosePlaceSplatDialog(props: ChoosePlaceSplatDialogProps) {
  // Mounts the chooser anew at each opening, so the choice made last time is forgotten.
  return props.isOpen ? <OpenChooser {...props} /> : null
}

/**
 * Holds both ids, so that entries with the same id in two places stay apart: entry "set" of place
 * "row" gives "row:set".
 */
const keyOf = ({ placeId, entryId }: PlaceSplatChoice) => `${placeId}:${entryId}`

function OpenChooser({ route, places, creation, onClose }: ChoosePlaceSplatDialogProps) {
  const copy = useStudioCopy()
  const { isCreating, create } = creation
  const [selectedKey, setSelectedKey] = useState('')
  // Places without splats get no section below: of two places, one with two splats and one with
  // none, a single heading with two buttons is drawn.
  const splats = collectPlaceSplats({ places })
  // Looked up at each draw instead of being stored. If the chosen splat is no longer among those
  // of the places, this is undefined and the button to create is disabled.
  const selected = splats.find((splat) => keyOf(splat) === selectedKey)
  return (
    <SheetModal
      isOpen
      layout="floating"
      widthClassName="max-w-lg"
      closeOnEscape
      onClose={onClose}
      icon={<PlaceIcon aria-hidden />}
      title={copy('Choose place splat')}
      description={copy('Pick a splat from a place referenced in this scene.')}
      footer={
        <DialogFooter onCancel={onClose} isBusy={isCreating}>
          <StudioButton
            variant="primary"
            aria-busy={isCreating}
            disabled={!selected || isCreating}
            onClick={async () => {
              // Closes just when create answers with something truthy. Otherwise the dialog stays
              // open with its choice, ready for another try.
              if (selected && (await create(selected))) onClose()
            }}
          >
            {isCreating && <Spinner size="sm" />}
            {copy(isCreating ? 'Opening set…' : 'Create stage')}
          </StudioButton>
        </DialogFooter>
      }
    >
      {splats.length === 0 && <NoSplats route={route} places={places} />}
      <div className="flex flex-col gap-6">
        {places
          .filter(({ id }) => splats.some(({ placeId }) => placeId === id))
          .map(({ id, name, profile_image }) => (
            <section key={id} aria-label={name}>
              <h3 className="mb-1 px-2 text-ui-13 font-medium text-ink-2">{name}</h3>
              {splats
                .filter(({ placeId }) => placeId === id)
                .map((splat) => (
                  <ChoiceButton
                    key={keyOf(splat)}
                    name={splat.entryLabel}
                    line={name}
                    media={{ id, profile_image }}
                    active={keyOf(splat) === selectedKey}
                    disabled={isCreating}
                    onSelect={() => setSelectedKey(keyOf(splat))}
                  />
                ))}
            </section>
          ))}
      </div>
    </SheetModal>
  )
}

/** Where the first set comes from. */
function NoSplats({ route, places: [place] }: { route: SceneRoute; places: SceneReference[] }) {
  // Of several places just the first is offered, by its 3D tab. With no place at all, the link
  // goes to the references of the scene, where one can be added.
  const copy = useStudioCopy()
  // Both links carry this address as their way back, so the person can return to the stages
  // afterwards.
  const stages = sceneStageTabPath(route)
  return (
    <EmptyStateMessage
      icon={<PlaceIcon />}
      title={copy(
        place
          ? 'Referenced places do not have splats yet. Generate one on a place, then return here.'
          : 'No places referenced in this scene yet.',
      )}
      action={
        <StudioEmptyStateCta
          tone="place"
          spaced={false}
          showIcon={false}
          href={
            place
              ? withBackTo(tabHref(`/studio/universes/${route.id}/places/${place.id}`, 'threed'), stages)
              : sceneDetailsPath(route, 'references', stages)
          }
        >
          {place ? copy('Open {0} 3D', place.name) : copy('Add a place to this scene')}
        </StudioEmptyStateCta>
      }
    />
  )
}
