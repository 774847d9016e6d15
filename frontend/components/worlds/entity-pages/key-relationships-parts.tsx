/*
 * Supplies the heading row and the loading placeholders of the key relationships panel. The
 * heading row vanishes altogether when it has neither a title nor a usable button, so it leaves no
 * gap behind.
 */
import { ArrowRight } from 'lucide-react'
import { Skeleton } from '@/frontend/components/ui/skeleton'
import { StudioButton } from '@/frontend/components/ui/studio-button'

interface KeyRelationshipsHeaderProps {
  title: string
  actionLabel?: string
  onAction?: () => void
}

export function KeyRelationshipsHeader({ title, actionLabel, onAction }: KeyRelationshipsHeaderProps) {
  // A button needs both its label and its handler. With either one absent none is drawn, so a
  // reader never meets a button that does nothing.
  const hasAction = actionLabel && onAction
  if (!title && !hasAction) return null
  return (
    <header className="flex items-center justify-between gap-3">
      {title && <h3 className="min-w-0 truncate text-ui-13 font-medium text-ink-2">{title}</h3>}
      {hasAction && (
        <StudioButton size="sm" onClick={onAction}>
          {actionLabel}
          <ArrowRight aria-hidden className="size-3.5" />
        </StudioButton>
      )}
    </header>
  )
}

/** Two categories that are still loading. */
export function LoadingCategories() {
  // Each width is also the React key, so the widths must differ from each other.
  return ['w-16', 'w-20'].map((width) => (
    <div key={width} aria-hidden>
      <Skeleton className={`h-3 ${width}`} />
      <div className="mt-2 flex gap-1.5">
        <Skeleton className="h-8 w-28 rounded-full" />
        <Skeleton className="h-8 w-36 rounded-full" />
      </div>
    </div>
  ))
}
