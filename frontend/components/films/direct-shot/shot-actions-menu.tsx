/*
 * Builds the menu of all that can be done with a Shot, from a set of optional callbacks. The
 * workflow actions at the top are left out when their callback is missing, while the rows below
 * them stay in place and are disabled, so that part of the menu keeps its shape. The content is
 * passed as a function to MenuOnDemand. Row turns a missing action into a disabled item, which is
 * how every condition here reaches the screen.
 */
import { Ellipsis } from 'lucide-react'
import { DropdownMenuItem, DropdownMenuSeparator } from '@/frontend/components/ui/dropdown-menu'
import { MenuOnDemand } from '@/frontend/components/ui/menu-on-demand'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { planLabel, type PlanState } from './plan-button'

/** What can be done with a Shot and its sequence. What is missing isn’t possible now. */
export interface ShotActions extends PlanState {
  /**
   * Leaves the Plan row out when missing. While planBusy is set the row stays visible, but gets no
   * action and so is disabled.
   */
  onPlan?: () => void
  /** Opens the sets of the scene, with their saved setups. */
  onOpenAtlas?: () => void
  onCreateKeyframes?: () => void
  onGenerateClips?: () => void
  favorite?: boolean
  onToggleFavorite?: () => void
  onAddShot: () => void
  /**
   * Disables the row for adding even though onAddShot is given, since that callback is required
   * and can't be left out to say so.
   */
  addDisabled?: boolean
  onMoveEarlier?: () => void
  onMoveLater?: () => void
  onDelete: () => void
  onShowShortcuts: () => void
}

/**
 * Here onRename takes no name: it only starts the renaming, and the text is typed elsewhere. It
 * therefore stands beside ShotActions and not in it.
 */
export function ShotActionsMenu({ onRename, ...actions }: ShotActions & { onRename?: () => void }) {
  const copy = useStudioCopy()
  // These four decide whether the workflow part exists at all. The separator below it is drawn
  // only when at least one of them is given, so the menu never opens with a bare line.
  const { onPlan, onOpenAtlas, onCreateKeyframes, onGenerateClips, planBusy, favorite } = actions
  return (
    <MenuOnDemand
      button={
        <StudioButton
          size="sm"
          variant="ghost"
          aria-label={copy('More Shot actions')}
          title={copy('Workflow and Shot actions')}
          className="@min-[1200px]:w-7.5 @min-[1200px]:px-0"
        >
          <Ellipsis aria-hidden className="hidden @min-[1200px]:block" />
          <span className="@min-[1200px]:hidden">{copy('Actions')}</span>
        </StudioButton>
      }
    >
      {() => (
        <>
          {onPlan && <Row label={copy(planLabel(actions))} action={planBusy ? undefined : onPlan} />}
          {onOpenAtlas && <Row label={copy('Choose saved setup')} action={onOpenAtlas} />}
          {onCreateKeyframes && <Row label={copy('Create keyframes')} action={onCreateKeyframes} />}
          {onGenerateClips && <Row label={copy('Generate clips')} action={onGenerateClips} />}
          {(onPlan || onOpenAtlas || onCreateKeyframes || onGenerateClips) && <DropdownMenuSeparator />}
          <Row label={copy('Rename Shot')} action={onRename} />
          <Row
            label={copy(favorite ? 'Remove from favorites' : 'Favorite Shot')}
            action={actions.onToggleFavorite}
          />
          <DropdownMenuSeparator />
          <Row
            label={copy('Add a Shot at the end')}
            action={actions.addDisabled ? undefined : actions.onAddShot}
          />
          <Row label={copy('Move this Shot earlier')} action={actions.onMoveEarlier} />
          <Row label={copy('Move this Shot later')} action={actions.onMoveLater} />
          <Row label={copy('Keyboard shortcuts')} action={actions.onShowShortcuts} />
          <DropdownMenuSeparator />
          <DropdownMenuItem onSelect={actions.onDelete} className="text-fault">
            {copy('Delete this Shot')}
          </DropdownMenuItem>
        </>
      )}
    </MenuOnDemand>
  )
}

/**
 * The action alone decides both what happens and whether the item is enabled, so the two can't
 * disagree. Callers switch a row off by passing undefined.
 */
const Row = ({ label, action }: { label: string; action?: () => void }) => (
  <DropdownMenuItem disabled={!action} onSelect={action}>
    {label}
  </DropdownMenuItem>
)
