/*
 * Lays out the row for the open Shot: its number, its name, the steps to its neighbours and its
 * actions. The header holds one piece of state, the index of the Shot being renamed, which both
 * the name itself and the menu can set. ShotName does the typing and reports the end of it, and
 * only then does the header decide whether onRename is called. The other actions pass through to
 * the wide buttons and the menu.
 */
import { ChevronLeft, ChevronRight } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { formatShotNumber } from '@/frontend/lib/films/shots/shot-labels'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { PlanButton } from './plan-button'
import { type ShotActions, ShotActionsMenu } from './shot-actions-menu'
import { ShotName } from './shot-name'

export interface ShotHeaderProps extends ShotActions {
  /** From 0. */
  index: number
  total: number
  name: string
  /**
   * Without it the name can't be clicked and the Rename row in the menu is disabled.
   */
  onRename?: (name: string) => void
  onPrevious?: () => void
  onNext?: () => void
  /** What is to be done next for the whole sequence. */
  nextAction?: ReactNode
  artDirection?: ReactNode
  /** Stands within the bar of the sequence, not in one of its own. */
  inline?: boolean
}

/** Which Shot is open, the way to its neighbours, and all that can be done with it as a whole. */
export function ShotHeader({
  index,
  total,
  name,
  onRename,
  onPrevious,
  onNext,
  nextAction,
  artDirection,
  inline = false,
  ...actions
}: ShotHeaderProps) {
  // An index is kept below, not a plain flag, so the field closes by itself as soon as another
  // Shot opens. ShotName is keyed by the index too: the old field is unmounted and hands its text
  // to the onEnd of the Shot it belonged to, instead of living on under the new one.
  const copy = useStudioCopy()
  /** The Shot whose name is being written. */
  const [renamed, setRenamed] = useState<number>()
  // Shows the workflow buttons once the header itself, not the window, is 1200 pixels wide. On
  // less room the same actions are still found in the menu.
  const isWide = 'hidden @min-[1200px]:inline-flex'
  return (
    <div className={cn('@container min-w-0 flex-1', !inline && 'border-b border-hairline')}>
      <div className="flex min-h-12 flex-wrap items-center gap-x-2 gap-y-1">
        <p role="status" className="text-ui-13 text-ink-2 tabular-nums">
          {formatShotNumber(index)}
          <span aria-hidden className="sm:hidden">
            /{total}
          </span>
          <span className="sr-only">
            {' '}
            {copy('of')} {total}
          </span>
        </p>
        <ShotName
          key={index}
          name={name}
          isRenaming={renamed === index}
          onStart={onRename && (() => setRenamed(index))}
          onEnd={(next) => {
            // Closes the field however the edit ended, also when nothing is to be saved.
            setRenamed(undefined)
            // Escape brings undefined and an emptied field an empty string, and both leave the old
            // name. An unchanged name isn't sent either: "The door" typed over "The door" makes no
            // call.
            if (next && next !== name) onRename?.(next)
          }}
        />
        <div role="group" aria-label={copy('Shot navigation')} className="flex">
          <StepButton label={copy('Previous Shot')} combo="[" onClick={onPrevious}>
            <ChevronLeft aria-hidden />
          </StepButton>
          <StepButton label={copy('Next Shot')} combo="]" onClick={onNext}>
            <ChevronRight aria-hidden />
          </StepButton>
        </div>
        <div className="ml-auto flex items-center gap-1.5">
          {nextAction}
          {actions.onPlan && <PlanButton {...actions} onPlan={actions.onPlan} className={isWide} />}
          {actions.onCreateKeyframes && (
            <StudioButton size="sm" variant="ghost" onClick={actions.onCreateKeyframes} className={isWide}>
              {copy('Create keyframes')}
            </StudioButton>
          )}
          {actions.onGenerateClips && (
            <StudioButton size="sm" variant="ghost" onClick={actions.onGenerateClips} className={isWide}>
              {copy('Generate clips')}
            </StudioButton>
          )}
          {artDirection}
          <ShotActionsMenu {...actions} onRename={onRename && (() => setRenamed(index))} />
        </div>
      </div>
    </div>
  )
}

interface StepButtonProps {
  label: string
  /**
   * Only shown in the tooltip; this button doesn't listen for the key.
   */
  combo: string
  onClick?: () => void
  children: ReactNode
}

/**
 * Without onClick the button stays in its place but is disabled, as at the first and the last
 * Shot, so the pair doesn't shift while stepping.
 */
const StepButton = ({ label, combo, onClick, children }: StepButtonProps) => (
  <Tooltip label={`${label} (${combo})`}>
    <StudioButton variant="ghost" size="sm" iconOnly aria-label={label} disabled={!onClick} onClick={onClick}>
      {children}
    </StudioButton>
  </Tooltip>
)
