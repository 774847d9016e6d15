/*
 * Connects the workspace's props to the header of the open Shot and puts the count of the sequence
 * before it. Most callbacks pass straight through; those for renaming, favorites, stepping and
 * moving are built here from the open Shot and its neighbours.
 */
import type { ReactNode } from 'react'
import type { DirectWorkspaceProps } from './direct-workspace-props'
import { SequenceCount } from './sequence-count'
import { ShotHeader } from './shot-header'

interface ShotControlsProps extends DirectWorkspaceProps {
  artDirection: ReactNode
  onShowShortcuts: () => void
}

/** The open Shot’s part of the bar above. */
export function ShotControls({ artDirection, onShowShortcuts, ...props }: ShotControlsProps) {
  const { shot, shots, selectedIndex: index } = props
  // Past either end the array yields undefined, and so do the handlers built from it, which
  // disables their buttons and rows. With three Shots and index 2, before is shots[1] and after is
  // undefined: the last Shot can only go back or move earlier. Moving passes the neighbour's id as
  // the target.
  const [before, after] = [shots[index - 1], shots[index + 1]]
  return (
    <>
      <SequenceCount shots={shots} />
      <ShotHeader
        inline
        index={index}
        total={shots.length}
        name={shot.label ?? ''}
        onRename={(label) => props.onSet({ label })}
        favorite={shot.favorite}
        onToggleFavorite={() => props.onSet({ favorite: !shot.favorite })}
        onPrevious={before && (() => props.onSelectShot(before.id))}
        onNext={after && (() => props.onSelectShot(after.id))}
        onMoveEarlier={before && (() => props.onReorderShot(shot.id, before.id))}
        onMoveLater={after && (() => props.onReorderShot(shot.id, after.id))}
        onAddShot={props.onAddShot}
        addDisabled={props.addDisabled}
        onDelete={props.onDeleteShot}
        onShowShortcuts={onShowShortcuts}
        onPlan={props.onOpenPlan}
        planAvailable={props.planAvailable}
        planBusy={props.planBusy}
        onOpenAtlas={props.onOpenAtlas}
        onCreateKeyframes={props.onCreateKeyframes}
        onGenerateClips={props.onGenerateClips}
        nextAction={props.nextAction}
        artDirection={artDirection}
      />
    </>
  )
}
