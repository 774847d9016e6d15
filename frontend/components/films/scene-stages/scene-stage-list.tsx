/*
 * Shows the stages of a scene as a grid of poster cards, or a message when there are none. It
 * keeps no state of its own: the caller hands in the stages to show and says whether a search is
 * on, and opening, creating and deleting go back to it through callbacks. A card joins what the
 * stage holds with the name and picture of its place.
 */
import { Trash2 } from 'lucide-react'
import { EntityTypeIcon } from '@/frontend/components/entity-marks/entity-type-icon'
import { EmptyStateMessage, StudioEmptyStateCta } from '@/frontend/components/ui/empty-state'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { CardTypeMark } from '@/frontend/components/worlds/entity-chrome/card-type-mark'
import { PosterCard } from '@/frontend/components/worlds/entity-chrome/poster-card'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { StudioCopy } from '@/frontend/lib/language/translator'
import type { SceneReference } from '@/frontend/lib/records/scene'
import type { SceneStage } from '@/frontend/lib/sets/stages/scene-stage'

interface SceneStageListProps {
  stages: readonly SceneStage[]
  /**
   * May find none; the card then leaves out the name of the place and has no picture to borrow.
   */
  placeOf: (stage: SceneStage) => SceneReference | undefined
  /**
   * Tells a search without a match from a scene that has no stages yet.
   */
  isSearched: boolean
  onCreate: () => void
  onOpen: (stage: SceneStage) => void
  /**
   * Just reports the wish; the card goes when the caller hands in a list without the stage.
   */
  onDelete: (stage: SceneStage) => void
}

export function SceneStageList({
  stages,
  placeOf,
  isSearched,
  onCreate,
  onOpen,
  onDelete,
}: SceneStageListProps) {
  const copy = useStudioCopy()
  const icon = <EntityTypeIcon type="stage" />
  // Has to come before the plain check for an empty list, which would match too and invite someone
  // whose search found nothing to make a first stage.
  if (stages.length === 0 && isSearched) {
    return <EmptyStateMessage icon={icon} title={copy('No stages match your search.')} className="min-h-56" />
  }
  if (stages.length === 0) {
    return (
      <EmptyStateMessage
        icon={icon}
        title={copy('No stages yet')}
        hint={copy('Create a stage to compose characters and props in a place splat.')}
        action={
          <StudioEmptyStateCta tone="scene" spaced={false} onClick={onCreate}>
            {copy('New stage')}
          </StudioEmptyStateCta>
        }
        className="min-h-56"
      />
    )
  }
  return (
    <div className="grid grid-cols-[repeat(auto-fill,minmax(min(18rem,100%),21rem))] gap-x-5 gap-y-8">
      {stages.map((stage) => {
        // Lends its picture until the stage has one of its own. Its name leads the descriptor, as
        // in "Lantern Row · 0 props · 1 shot"; without a place, the filter also drops the
        // separator.
        const place = placeOf(stage)
        return (
          <PosterCard
            key={stage.id}
            onOpen={() => onOpen(stage)}
            title={stage.name || copy('Untitled stage')}
            descriptor={[place?.name, describeStageContents(stage, copy)].filter(Boolean).join(' · ')}
            imageUrl={stage.previewImageUrl ?? place?.profile_image}
            ratio={16 / 9}
            emptyLabel={copy('No stage picture yet')}
            emptyType="stage"
            overlay={<CardTypeMark type="stage" />}
            menu={<DeleteButton name={stage.name} onClick={() => onDelete(stage)} />}
          />
        )
      })}
    </div>
  )
}

function describeStageContents({ placements, shots }: SceneStage, copy: StudioCopy): string {
  // Zero takes the plural and is still shown, whereas shots are left out at zero: one placement
  // and two shots give "1 prop · 2 shots", one placement alone gives "1 prop".
  const props = copy(placements.length === 1 ? '{0} prop' : '{0} props', placements.length)
  if (shots.length === 0) return props
  return `${props} · ${copy(shots.length === 1 ? '{0} shot' : '{0} shots', shots.length)}`
}

/**
 * The spoken label names the stage, so that the buttons of several cards can be told apart, while
 * the tooltip reads the same on each.
 */
function DeleteButton({ name, onClick }: { name: string; onClick: () => void }) {
  const copy = useStudioCopy()
  return (
    <Tooltip label={copy('Delete stage')}>
      <StudioButton
        variant="glass"
        size="sm"
        iconOnly
        aria-label={copy('Delete {0}', name || copy('stage'))}
        onClick={onClick}
      >
        <Trash2 aria-hidden />
      </StudioButton>
    </Tooltip>
  )
}
