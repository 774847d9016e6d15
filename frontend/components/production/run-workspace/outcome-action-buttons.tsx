/*
 * Draws the steps of an outcome as a row: links navigate by themselves, while commands are handed
 * to onCommand. A second press of a double-click is ignored, as it could otherwise hit the next
 * step's button.
 */
import { onFirstPress } from '@/frontend/components/ui/on-first-press'
import { StudioButton, studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { Link } from '@/frontend/lib/navigation/navigation'
import type { OutcomeAction } from '@/frontend/lib/production/run-outcome'
import { passFocusOn } from '../pass-focus-on'

interface OutcomeActionButtonsProps {
  actions: readonly OutcomeAction[]
  /**
   * Disables the commands; links can still be followed.
   */
  busy: boolean
  onCommand: (action: Extract<OutcomeAction, { kind: 'command' }>) => void
}

/**
 * Made once out here, so that the ref stays the same function; a new one per render would have
 * React detach and attach it each time.
 */
const passFocusToCard = passFocusOn('[data-run-outcome]')

/** Ways on from where a run stands; the first is the main one. */
export function OutcomeActionButtons({ actions, busy, onCommand }: OutcomeActionButtonsProps) {
  // An empty row would still take up space in the card.
  if (actions.length === 0) return null
  return (
    <div className="flex flex-wrap gap-2">
      {actions.map((action, place) => {
        // Links and commands are counted together here, so a command in first place leaves the
        // links secondary.
        const variant = place === 0 ? 'primary' : 'secondary'
        return action.kind === 'link' ? (
          <Link key={action.id} href={action.href} className={studioButtonVariants({ variant })}>
            {action.label}
          </Link>
        ) : (
          <StudioButton
            key={action.id}
            ref={passFocusToCard}
            variant={variant}
            disabled={busy}
            onClick={onFirstPress(() => onCommand(action))}
          >
            {action.label}
          </StudioButton>
        )
      })}
    </div>
  )
}
