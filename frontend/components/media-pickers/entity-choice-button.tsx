/*
 * Draws an entity as a choice row whose second line holds the icon and the name of its type.
 */
import { EntityTypeIcon } from '@/frontend/components/entity-chrome/entity-type-icon'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { MediaDestination } from '@/frontend/lib/media/use-media-destinations'
import { ChoiceButton } from './choice-button'

/** What something with a gallery is called, in English. */
export const entityTypeLabels: Record<MediaDestination['type'], string> = {
  universe: text('Universe'),
  movie: text('Movie'),
  book: text('Book'),
  character: text('Character'),
  place: text('Place'),
  item: text('Item'),
  scene: text('Scene'),
}

interface EntityChoiceButtonProps {
  entity: MediaDestination
  active: boolean
  onSelect: () => void
}

export function EntityChoiceButton({ entity, active, onSelect }: EntityChoiceButtonProps) {
  // The table of labels stays in English and is translated here, at render. Since it is a Record
  // over the destination types, a type added there without a label fails the type check, and the
  // lookup below finds a label for each declared type.
  const copy = useStudioCopy()
  const { type, name, media } = entity
  return (
    <ChoiceButton
      name={name}
      media={media}
      line={
        <>
          <EntityTypeIcon type={type} className="size-3.5" />
          {copy(entityTypeLabels[type])}
        </>
      }
      active={active}
      onSelect={onSelect}
    />
  )
}
