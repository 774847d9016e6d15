/*
 * Draws a named record as a small pill within running text, with its picture, its name after an @
 * and, if wanted, a button that takes it away. The chip holds no state: colours and icon follow
 * from the record's type, and removal is left to the caller. The round picture can also be used
 * alone.
 */
import { X } from 'lucide-react'
import { ENTITY_TYPE_COLOR_CLASSES, entityTint } from '@/frontend/components/entity-marks/entity-tints'
import { EntityTypeIcon } from '@/frontend/components/entity-marks/entity-type-icon'
import { entityTypeLabel } from '@/frontend/components/entity-marks/entity-type-words'
import { FallbackImage } from '@/frontend/components/media/tiles/fallback-image'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { MentionEntity } from '@/frontend/lib/ravo/chat/use-entity-directory'
import { cn } from '@/frontend/lib/styling/cn'

interface EntityReferenceChipProps {
  entity: MentionEntity
  /**
   * The button appears only if this is set and `onRemove` is given too.
   */
  isRemovable?: boolean
  /**
   * It is called without arguments, so the caller has to know which record this chip stands for.
   */
  onRemove?: () => void
  className?: string
}

/** A record that is named within a text. */
export function EntityReferenceChip({
  entity,
  isRemovable = false,
  onRemove,
  className,
}: EntityReferenceChipProps) {
  const copy = useStudioCopy()
  // A type without an entry in the colour table gets the neutral border and background instead.
  const { name, type } = entity
  return (
    <span
      title={`${name} · ${copy(entityTypeLabel(type))}`}
      className={cn(
        'my-px inline-flex h-5.5 max-w-full items-center gap-1 rounded-full border pr-2 pl-0.5 align-middle text-ui-12 font-medium',
        ENTITY_TYPE_COLOR_CLASSES[type]?.chip ?? 'border-hairline bg-ink/6 text-ink',
        className,
      )}
    >
      <EntityAvatar entity={entity} size={18} />
      <span className="truncate">@{name}</span>
      {isRemovable && onRemove && (
        <button
          type="button"
          aria-label={copy('Remove {0} reference', name)}
          onClick={(event) => {
            // Without this the click would also reach the handlers of whatever the chip stands in.
            event.stopPropagation()
            onRemove()
          }}
          className="-mr-1 grid size-4 shrink-0 place-items-center rounded-full hover:bg-ink/12"
        >
          <X aria-hidden className="size-3" />
        </button>
      )}
    </span>
  )
}

/** Who or what a record is, as a small round picture. */
export function EntityAvatar({ entity, size = 20 }: { entity: MentionEntity; size?: number }) {
  // `size` sets both the box and the picture in it, while the fallback icon takes 60% of the box:
  // at 18 pixels it is 10.8 wide.
  const { type, profile_image, focal_point } = entity
  return (
    <span
      aria-hidden
      style={{ width: size, height: size }}
      className={cn('grid shrink-0 place-items-center overflow-hidden rounded-full', entityTint(type))}
    >
      <FallbackImage
        imageUrl={profile_image}
        focalPoint={focal_point}
        size={size}
        fallback={<EntityTypeIcon type={type} className="size-[60%]" />}
      />
    </span>
  )
}
