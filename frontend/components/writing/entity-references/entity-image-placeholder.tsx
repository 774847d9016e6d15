/*
 * Fills a square with the icon of the entity's kind, hidden from screen readers, in a smaller size
 * when compact.
 */
import { EntityTypeIcon } from '@/frontend/components/entity-marks/entity-type-icon'

/** Stands in for an entity without a picture. */
export function EntityImagePlaceholder({ kind, compact = false }: { kind: string; compact?: boolean }) {
  return (
    <span aria-hidden className="grid aspect-square size-full place-items-center bg-surface-2 text-ink/45">
      <EntityTypeIcon type={kind} className={compact ? 'size-4' : 'size-7'} />
    </span>
  )
}
