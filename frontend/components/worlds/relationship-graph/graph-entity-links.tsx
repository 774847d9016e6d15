/*
 * Draws the Open and Edit links of an entity from addresses that buildGraphNodes worked out. The
 * words are the same on every card, so the entity's name goes along as aria-description to tell
 * them apart.
 */
import { Pencil } from 'lucide-react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'
import { cn } from '@/frontend/lib/styling/cn'
import type { UniverseGraphNodeData } from './graph-elements'

/** The ways to the entity's page and to its editor. */
export function GraphEntityLinks({
  entity,
  detailHref,
  editHref,
  className,
}: Pick<UniverseGraphNodeData, 'entity' | 'detailHref' | 'editHref'> & { className?: string }) {
  const copy = useStudioCopy()
  // React Flow looks for nodrag and nopan; without them a press on a link could start moving the
  // card or the canvas.
  const look =
    'nodrag nopan inline-flex items-center gap-1 rounded-[5px] px-1 text-ui-12 font-medium hover:bg-ink/8'
  return (
    <div className={cn('flex gap-2', className)}>
      <Link href={detailHref} aria-description={entity.name} className={look}>
        {copy('Open')}
      </Link>
      <Link href={editHref} aria-description={entity.name} className={look}>
        <Pencil className="size-3" aria-hidden />
        {copy('Edit')}
      </Link>
    </div>
  )
}
