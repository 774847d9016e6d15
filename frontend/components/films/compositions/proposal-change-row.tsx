/*
 * Shows one proposed change: its category, its title, the move from the current to the proposed
 * value, and reasons that unfold on request. For a removal it adds a checkbox while a decision is
 * possible, and afterwards a note if it was left out. The choice of removals is held by the
 * parent; only the unfolding of the reasons is local state.
 */
import { ArrowRight, ChevronRight } from 'lucide-react'
import { useState } from 'react'
import { CheckboxInput } from '@/frontend/components/ui/checkbox-input'
import { checkboxTheme } from '@/frontend/components/ui/checkbox-theme'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import type { CompositionProposalChange } from '@/frontend/lib/films/compositions/composition-proposal'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'

/** One change, with its reasons on demand. What takes something away has to be ticked. */
export function ProposalChangeRow({
  change,
  isApplied,
  onToggleRemoval,
}: {
  change: CompositionProposalChange
  /**
   * Set only where this change's version was the one applied; it turns an unticked removal into
   * "Not included".
   */
  isApplied: boolean
  /** Missing where nothing can be decided. */
  onToggleRemoval?: () => void
}) {
  const copy = useStudioCopy()
  // Kept per row, so opening one reason leaves the others as they are.
  const [showsWhy, setShowsWhy] = useState(false)
  const { op, category, title, current, proposed, removal, included, why, impact } = change
  // Compares strictly with false, so a removal whose included value is undefined isn't reported as
  // left out. A removal with included false in an applied version hides its values and says "Not
  // included"; the same removal before applying shows them.
  const isLeftOut = removal && isApplied && included === false
  // The category keeps its first letter and lowers the rest, so "TIMING" would read "Timing". The
  // checkbox treats an undefined choice as unticked, which makes a removal something to opt into.
  // The button for reasons appears only if there is a why or an impact to show.
  return (
    <li data-testid="proposal-change" data-op={op} className="flex items-start gap-4 py-2.5">
      <span className="w-24 shrink-0 text-ui-12 leading-[18px] text-ink-2">
        {category.charAt(0) + category.slice(1).toLowerCase()}
      </span>
      <div className="flex min-w-0 grow flex-col gap-1">
        <p className="wrap-anywhere">{title}</p>
        {(current || proposed) && !isLeftOut && (
          <p className="flex flex-wrap items-center gap-x-2 text-ink-2">
            {current}
            <ArrowRight aria-label="→" className="size-3.5 shrink-0" />
            <em className="font-medium text-ink not-italic">{proposed}</em>
          </p>
        )}
        {removal && onToggleRemoval && (
          <label className={checkboxTheme.container('mt-1 cursor-pointer')}>
            <CheckboxInput
              data-testid="proposal-include-removal"
              checked={included ?? false}
              onChange={onToggleRemoval}
            />
            {copy('Include this removal')}
          </label>
        )}
        {isLeftOut && <p className="text-ink-2">{copy('Not included')}</p>}
        {showsWhy && (
          <div data-testid="proposal-change-why" className="mt-1 flex max-w-[68ch] flex-col gap-1 text-ink-2">
            {why && <p>{why}</p>}
            {impact && <p>{impact}</p>}
          </div>
        )}
      </div>
      {(why || impact) && (
        <StudioButton
          variant="ghost"
          size="sm"
          aria-expanded={showsWhy}
          onClick={() => setShowsWhy(!showsWhy)}
          className="-my-1.5"
        >
          <ChevronRight
            aria-hidden
            className={cn(
              'size-3.5 transition-transform duration-150 motion-reduce:transition-none',
              showsWhy && 'rotate-90',
            )}
          />
          {copy('Why')}
        </StudioButton>
      )}
    </li>
  )
}
