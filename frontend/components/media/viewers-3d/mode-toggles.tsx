/*
 * Draws two pairs of toolbar buttons, one for moving through a set and one for what the pointer
 * leads on a stage. Both toggles hand a fixed list of modes to the same generic component, which
 * makes a button of each. The chosen mode is held by the parent: a click only reports an id, and
 * the pressed button changes once the parent passes the new mode back.
 */
import { Clapperboard, Globe, type LucideIcon, Orbit, Send } from 'lucide-react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { StageMode } from '@/frontend/lib/sets/stages/stage-camera'
import type { SplatNavigationMode } from './splat-navigation'
import { ViewerToolbarButton } from './viewer-parts'

/**
 * `Id` ties a list to its own union of modes, so a wrong id in it fails to compile.
 */
interface Mode<Id> {
  id: Id
  icon: LucideIcon
  label: string
  hint: string
}

export const flightHint = text(
  'Click to capture mouse · WASD to move · Q/E or Space/Shift for up/down · Esc releases mouse',
)

const navigationModes: readonly Mode<SplatNavigationMode>[] = [
  {
    id: 'orbit',
    icon: Orbit,
    label: text('Orbit'),
    hint: text('Drag to orbit · Scroll to zoom · Right-drag to pan'),
  },
  {
    id: 'drone',
    icon: Send,
    label: text('Fly'),
    hint: flightHint,
  },
]

const stageModes: readonly Mode<StageMode>[] = [
  {
    id: 'navigate',
    icon: Globe,
    label: text('World'),
    hint: text('World — move the camera through the scene'),
  },
  {
    id: 'direct',
    icon: Clapperboard,
    label: text('Stage'),
    hint: text('Stage — select and move characters and props'),
  },
]

/**
 * Takes the place of the usual stage hint as long as the ground is being calibrated.
 */
const calibrationHint = text('Stage — click 3 floor points to calibrate')

interface NavigationModeToggleProps {
  mode: SplatNavigationMode
  onModeChange: (mode: SplatNavigationMode) => void
}

/** How somebody moves through a set. */
export function NavigationModeToggle({ mode, onModeChange }: NavigationModeToggleProps) {
  const copy = useStudioCopy()
  // The label is translated first and then put into the translated pattern, so both need an entry
  // of their own.
  const nameOf = (label: string) => copy('{0} navigation', copy(label))
  return <ModeToggle modes={navigationModes} mode={mode} nameOf={nameOf} onChange={onModeChange} />
}

interface StageModeToggleProps {
  stageMode: StageMode
  onStageModeChange: (mode: StageMode) => void
  isCalibratingGround: boolean
}

/** Whether the pointer leads the camera, or what stands on the stage. */
export function StageModeToggle({ stageMode, onStageModeChange, isCalibratingGround }: StageModeToggleProps) {
  const copy = useStudioCopy()
  const nameOf = (label: string) => copy('{0} mode', copy(label))
  // Only the entry `direct` is copied with another hint. The shared list stays as it is, and the
  // usual hint returns when calibration ends.
  const modes = isCalibratingGround
    ? stageModes.map((mode) => (mode.id === 'direct' ? { ...mode, hint: calibrationHint } : mode))
    : stageModes
  return <ModeToggle modes={modes} mode={stageMode} nameOf={nameOf} onChange={onStageModeChange} />
}

interface ModeToggleProps<Id> {
  modes: readonly Mode<Id>[]
  mode: Id
  nameOf: (label: string) => string
  onChange: (mode: Id) => void
}

function ModeToggle<Id extends string>({ modes, mode, nameOf, onChange }: ModeToggleProps<Id>) {
  const copy = useStudioCopy()
  // Returns the bare buttons without an element around them, so their layout is up to the parent.
  // A click on the pressed button calls `onChange` too, with the id that is already set.
  return modes.map(({ id, icon: Icon, label, hint }) => (
    <ViewerToolbarButton
      key={id}
      icon={<Icon />}
      label={copy(label)}
      title={copy(hint)}
      name={nameOf(label)}
      isPressed={mode === id}
      onClick={() => onChange(id)}
    />
  ))
}
