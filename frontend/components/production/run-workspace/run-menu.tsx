/*
 * Draws the drop-down of run actions and greys out what the run's status or a request in flight
 * rules out. Commands go straight to `commands`, while cancelling and deleting are only handed to
 * the parent through `onCancel` and `onDelete`. Starting and pausing exclude each other: one shows
 * for every status but `active`, the other for `active` alone, and a draft plan hides both.
 */
import {
  Ban,
  ChartNoAxesColumn,
  CopyPlus,
  Ellipsis,
  ListTree,
  Pause,
  Play,
  RefreshCw,
  Trash2,
  Upload,
} from 'lucide-react'
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
} from '@/frontend/components/ui/dropdown-menu'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useRouter } from '@/frontend/lib/navigation/navigation'
import type { ProductionRun } from '@/frontend/lib/production/production-run'
import { isRunDeletable } from '@/frontend/lib/production/run-choices'
import { onboardingTargets } from '@/frontend/lib/studio-frame/guides/onboarding-targets'
import type { RunCommands, RunTab } from './use-run-commands'

interface RunMenuProps {
  run: ProductionRun
  /** Missing until the plan was read. */
  planStatus?: string
  /**
   * Its methods are called with `void` below, because `attempt` in the commands hook catches a
   * failed request and turns it into a failure message. A method added there without that wrapper
   * would leave an unhandled rejection here.
   */
  commands: RunCommands
  onOpenTab: (tab: RunTab) => void
  onCancel: () => void
  onDelete: () => void
}

/** What can be done with a run, beside what it needs. */
export function RunMenu({ run, planStatus, commands, onOpenTab, onCancel, onDelete }: RunMenuProps) {
  const copy = useStudioCopy()
  const router = useRouter()
  // One flag steers three entries in opposite directions. A run that has ended can be deleted but
  // no longer started or cancelled; one that hasn't can be cancelled but not deleted, and the
  // delete entry then shows the reason as its label.
  const hasEnded = isRunDeletable(run.status)
  const { isChanging } = commands
  // `estimate` resolves to false when the request failed, so the person stays on the current tab
  // in that case. It also resolves to true when no plan was read yet, and then the tab opens
  // without a new estimate.
  const showForecast = async () => {
    if (await commands.estimate()) onOpenTab('technical')
  }
  return (
    <DropdownMenu>
      <DropdownMenuTrigger
        render={
          <StudioButton
            variant="ghost"
            iconOnly
            aria-label={copy('More production actions')}
            data-onboarding-target={onboardingTargets.pageActions}
          >
            <Ellipsis aria-hidden />
          </StudioButton>
        }
      />
      <DropdownMenuContent align="end" className="w-60">
        {planStatus !== 'draft' && run.status !== 'active' && (
          <DropdownMenuItem
            disabled={isChanging || hasEnded}
            onClick={() => void commands.changeStatus('active')}
          >
            <Play />
            {copy('Start production')}
          </DropdownMenuItem>
        )}
        {planStatus !== 'draft' && run.status === 'active' && (
          <DropdownMenuItem disabled={isChanging} onClick={() => void commands.changeStatus('paused')}>
            <Pause />
            {copy('Pause production')}
          </DropdownMenuItem>
        )}
        <DropdownMenuItem onClick={() => onOpenTab('plan')}>
          <ListTree />
          {copy('Edit plan')}
        </DropdownMenuItem>
        <DropdownMenuItem disabled={commands.isDuplicating} onClick={() => void commands.duplicate()}>
          <CopyPlus />
          {copy('Duplicate run')}
        </DropdownMenuItem>
        <DropdownMenuItem disabled={isChanging} onClick={() => void commands.queueExport()}>
          <Upload />
          {copy('Queue export')}
        </DropdownMenuItem>
        <DropdownMenuItem disabled={commands.isEstimating} onClick={() => void showForecast()}>
          <ChartNoAxesColumn />
          {copy('View cost forecast')}
        </DropdownMenuItem>
        <DropdownMenuItem onClick={router.refresh}>
          <RefreshCw />
          {copy('Refresh')}
        </DropdownMenuItem>
        <DropdownMenuSeparator />
        <DropdownMenuItem disabled={isChanging || hasEnded} onClick={onCancel}>
          <Ban />
          {copy('Cancel run')}
        </DropdownMenuItem>
        <DropdownMenuItem
          disabled={!hasEnded}
          onClick={onDelete}
          className="text-fault data-disabled:text-inherit [&_svg]:text-inherit"
        >
          <Trash2 />
          {hasEnded ? copy('Delete run') : copy('Cancel or finish before deleting')}
        </DropdownMenuItem>
      </DropdownMenuContent>
    </DropdownMenu>
  )
}
