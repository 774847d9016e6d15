/*
 * Draws one run as a list item with its name, kind, stage, status, spending and last update, and a
 * menu for deleting it. The name is a button if onSelect is given and a link otherwise, and its
 * pressable area is stretched over the card. Deletion is merely reported through onDelete; the
 * question and the removal are the caller's.
 */
import { Ellipsis, Trash2 } from 'lucide-react'
import { cardClass } from '@/frontend/components/ui/card'
import { DropdownMenuItem } from '@/frontend/components/ui/dropdown-menu'
import { MenuOnDemand } from '@/frontend/components/ui/menu-on-demand'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'
import { formatBudget, productionKindLabel } from '@/frontend/lib/production/production-labels'
import type { ProductionRun } from '@/frontend/lib/production/production-run'
import { productionStageLabel } from '@/frontend/lib/production/production-stages'
import { isRunDeletable } from '@/frontend/lib/production/run-choices'
import { cn } from '@/frontend/lib/styling/cn'
import { RunStatus } from '../run-status'

interface ProductionRunCardProps {
  run: ProductionRun
  /**
   * Used by the link alone, so it has no effect when onSelect is given.
   */
  href: string
  /** Opens the run in place of following the address. */
  onSelect?: (runId: string) => void
  /**
   * Carries no id, so the caller has to bind it to the run of this card.
   */
  onDelete: () => void
}

/** Covers the whole card, so that all of it can be pressed. */
const openClass = 'text-left outline-none after:absolute after:inset-0 after:rounded-surface'

export function ProductionRunCard({ run, href, onSelect, onDelete }: ProductionRunCardProps) {
  const copy = useStudioCopy()
  // status is read for the menu: if isRunDeletable accepts it the item deletes, otherwise a
  // disabled item says what has to happen first.
  const { name, status, stage, production_kind: kind } = run
  // A date that can't be parsed has NaN as its time. The isFinite check below then leaves out the
  // update text, which would otherwise read “Invalid Date”.
  const updated = new Date(run.updated_at)
  // The item is positioned because the absolute ::after of the name fills its nearest positioned
  // ancestor. The menu button is positioned as well and comes later, so it lies above that layer
  // and can still be pressed. openClass takes the outline from the name, and the has-[…] classes
  // draw it around the whole card instead.
  return (
    <li
      className={cn(
        cardClass,
        'relative flex items-start gap-3 p-4 transition-colors hover:border-ink/25 has-[[data-open]:focus-visible]:outline-2 has-[[data-open]:focus-visible]:outline-offset-2 has-[[data-open]:focus-visible]:outline-ravo',
      )}
    >
      <div className="min-w-0 flex-1">
        <h3 className="text-ui-15 font-semibold wrap-anywhere">
          {onSelect ? (
            <button type="button" data-open onClick={() => onSelect(run.id)} className={openClass}>
              {name}
            </button>
          ) : (
            <Link data-open href={href} className={openClass}>
              {name}
            </Link>
          )}
        </h3>
        <p className="mt-1 flex flex-wrap items-center gap-x-3 text-ui-13 text-ink-2">
          {[productionKindLabel(kind, copy), productionStageLabel(stage, kind, copy)].join(' · ')}
          <RunStatus run={run} />
        </p>
        <p className="mt-1 text-ui-12 text-ink-2 tabular-nums">
          {formatBudget(run.spent_usd, run.budget_usd, copy)}
          {Number.isFinite(updated.getTime()) &&
            ` · ${copy(
              'Updated {0}',
              updated.toLocaleString(copy.language, { dateStyle: 'medium', timeStyle: 'short' }),
            )}`}
        </p>
      </div>
      <MenuOnDemand
        button={
          <StudioButton
            variant="ghost"
            size="sm"
            iconOnly
            aria-label={copy('Actions for {0}', name)}
            className="relative -mt-1 -mr-1"
          >
            <Ellipsis aria-hidden />
          </StudioButton>
        }
      >
        {() =>
          isRunDeletable(status) ? (
            <DropdownMenuItem onSelect={onDelete}>
              <Trash2 aria-hidden />
              {copy('Delete run')}
            </DropdownMenuItem>
          ) : (
            <DropdownMenuItem disabled>{copy('Cancel or finish before deleting')}</DropdownMenuItem>
          )
        }
      </MenuOnDemand>
    </li>
  )
}
