/*
 * Shows the icon and translated name of an entity kind on one line, tinted from the shared colour
 * table. A kind without an entry there keeps the inherited text colour, because the lookup is
 * optional.
 */
import { ENTITY_TYPE_COLOR_CLASSES } from '@/frontend/components/entity-marks/entity-tints'
import { EntityTypeIcon } from '@/frontend/components/entity-marks/entity-type-icon'
import { entityTypeLabel } from '@/frontend/components/entity-marks/entity-type-words'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import type { ConnectedKind } from '@/frontend/lib/worlds/relationships/connected-entities'

/** Says what a card stands for, in the colour of its kind. */
export function GraphKindLine({ kind }: { kind: ConnectedKind }) {
  const copy = useStudioCopy()
  return (
    <p
      className={cn('flex items-center gap-1 text-ui-11 font-medium', ENTITY_TYPE_COLOR_CLASSES[kind]?.text)}
    >
      <EntityTypeIcon type={kind} className="size-3" />
      <span className="truncate">{copy(entityTypeLabel(kind))}</span>
    </p>
  )
}
