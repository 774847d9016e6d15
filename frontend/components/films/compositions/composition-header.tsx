/*
 * Draws the heading row of the composition panel: the button that folds it, the name with its
 * status, a readiness summary, a way to earlier suggestions and a refresh button. It holds no
 * state. Whether the panel is expanded or refreshing comes from the parent, and each press goes
 * back through a callback.
 */
import { ChevronRight } from 'lucide-react'
import { RefreshButton } from '@/frontend/components/ui/refresh-button'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import type { CompositionView } from '@/frontend/lib/films/compositions/composition'
import {
  compositionStatusLabel,
  summarizeCompositionReadiness,
} from '@/frontend/lib/films/compositions/describe-readiness'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'

interface CompositionHeaderProps {
  view: CompositionView
  /**
   * Turns the chevron and sets aria-expanded, so the picture and what a screen reader hears come
   * from the same value.
   */
  isExpanded: boolean
  onToggle: () => void
  isRefreshing: boolean
  onRefresh: () => void
  /** How many there are, where nothing else leads to them. */
  earlierSuggestions: number
  /**
   * Reachable only while earlierSuggestions is above zero, because the button is not drawn
   * otherwise.
   */
  onShowEarlier: () => void
}

export function CompositionHeader({
  view,
  isExpanded,
  onToggle,
  isRefreshing,
  onRefresh,
  earlierSuggestions,
  onShowEarlier,
}: CompositionHeaderProps) {
  const copy = useStudioCopy()
  // The name is cut off at a fixed width, so the full name is also set as the title. The status is
  // added only when it is something other than "active", which keeps the usual case short.
  const { name, status } = view.composition
  return (
    <header className="flex flex-wrap items-center gap-x-4 gap-y-1">
      <h2>
        <button
          type="button"
          aria-expanded={isExpanded}
          onClick={onToggle}
          className="-ml-1 flex items-center gap-1 rounded-control pr-1.5 text-ui-18 font-semibold"
        >
          <ChevronRight
            aria-hidden
            className={cn(
              'size-5 text-ink-2 transition-transform duration-150 motion-reduce:transition-none',
              isExpanded && 'rotate-90',
            )}
          />
          {copy('Film composition')}
        </button>
      </h2>
      <p className="flex min-w-0 grow flex-wrap gap-x-3 text-ui-13 text-ink-2">
        <span data-testid="composition-status" title={name} className="max-w-60 truncate text-ink">
          {name}
          {status !== 'active' && ` · ${compositionStatusLabel(status)}`}
        </span>
        <span data-testid="composition-summary">{summarizeCompositionReadiness(view)}</span>
      </p>
      {earlierSuggestions > 0 && (
        <StudioButton
          data-testid="composition-proposals-history"
          variant="ghost"
          size="sm"
          onClick={onShowEarlier}
        >
          {copy('Earlier suggestions ({0})', earlierSuggestions)}
        </StudioButton>
      )}
      <RefreshButton
        label={copy('Refresh what each item resolves to')}
        isRefreshing={isRefreshing}
        onRefresh={onRefresh}
      />
    </header>
  )
}
