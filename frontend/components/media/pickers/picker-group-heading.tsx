/*
 * Heads one group in a picker with a chip for the entity's type, its name and the number of its
 * items.
 */
import { ENTITY_TYPE_COLOR_CLASSES } from '@/frontend/components/entity-marks/entity-tints'
import { EntityTypeIcon } from '@/frontend/components/entity-marks/entity-type-icon'
import { entityTypeLabel } from '@/frontend/components/entity-marks/entity-type-words'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { cn } from '@/frontend/lib/styling/cn'
import type { PickKind } from './pick-kinds'
import type { PickerGroup } from './picker-groups'

/**
 * Whole phrases for one and for several; {0} takes the number when the heading is drawn.
 */
const counts: Record<PickKind, { one: string; more: string }> = {
  image: { one: text('{0} image'), more: text('{0} images') },
  video: { one: text('{0} video'), more: text('{0} videos') },
  audio: { one: text('{0} audio'), more: text('{0} audios') },
}

export function PickerGroupHeading({ group, kind }: { group: PickerGroup; kind: PickKind }) {
  const copy = useStudioCopy()
  const { name, type, items } = group
  // The words follow the picker's kind, not the kind of the single items. Exactly one item takes
  // `one` and any other number `more`: "(1 image)", "(3 images)".
  const { one, more } = counts[kind]
  // A type without colours of its own falls back to a neutral chip.
  return (
    <div className="flex min-w-0 items-center gap-2">
      <span
        className={cn(
          'inline-flex h-6 shrink-0 items-center gap-1.5 rounded-full border px-2 text-ui-11 font-medium',
          ENTITY_TYPE_COLOR_CLASSES[type]?.chip ?? 'border-hairline bg-ink/5 text-ink-2',
        )}
      >
        <EntityTypeIcon type={type} className="size-3" />
        {copy(entityTypeLabel(type))}
      </span>
      <h3 className="min-w-0 truncate text-ui-13 font-medium">{name}</h3>
      <span className="shrink-0 text-ui-12 text-ink-2">
        ({copy(items.length === 1 ? one : more, items.length)})
      </span>
    </div>
  )
}
