/*
 * Shows a media destination as a ChoiceButton row, with the icon and translated label of its type
 * as the line under its name. It holds no state, and onSelect gets no argument, so the caller has
 * to bind the entity itself.
 */
import { EntityTypeIcon } from '@/frontend/components/entity-marks/entity-type-icon'
import { entityTypeLabel } from '@/frontend/components/entity-marks/entity-type-words'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { MediaDestination } from '@/frontend/lib/library/use-media-destinations'
import { ChoiceButton } from './choice-button'

interface EntityChoiceButtonProps {
  entity: MediaDestination
  active: boolean
  onSelect: () => void
}

export function EntityChoiceButton({ entity, active, onSelect }: EntityChoiceButtonProps) {
  const copy = useStudioCopy()
  const { type, name, media } = entity
  return (
    <ChoiceButton
      name={name}
      media={media}
      line={
        <>
          <EntityTypeIcon type={type} className="size-3.5" />
          {copy(entityTypeLabel(type))}
        </>
      }
      active={active}
      onSelect={onSelect}
    />
  )
}
