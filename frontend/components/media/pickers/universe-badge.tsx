import { Badge } from '@/frontend/components/ui/badge'
import { cn } from '@/frontend/lib/styling/cn'

/** Names the universe whose media a picker shows. */
export function UniverseBadge({ name, isKept = false }: { name: string; isKept?: boolean }) {
  return (
    <Badge variant="secondary" title={name} className={cn('max-w-48 shrink', !isKept && 'max-sm:hidden')}>
      <span className="truncate">{name}</span>
    </Badge>
  )
}
