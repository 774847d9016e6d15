import { type RefObject, useEffect } from 'react'
import { cn } from '@/frontend/lib/styling/cn'
import { SetDressingPanel } from './panels/set-dressing-panel'
import type { SplatPlaygroundProps } from './playground-props'
import { SplatStageContext, useOpenSplatStage } from './splat-stage'
import { StageEscape } from './stage-escape'
import { StageSet } from './stage-set'
import { StageStatusBar } from './stage-status-bar'
import { StageToolbar } from './toolbar/stage-toolbar'
import { useStageKeys } from './use-stage-keys'

/** A set on which people place characters and items, and of which they take pictures. It fills its box. */
export function SplatPlayground(props: SplatPlaygroundProps) {
  const stage = useOpenSplatStage(props)
  const answerKey = useStageKeys(stage)
  const { active = true } = props
  const { root, isLed, task, panel, ai, selected } = stage
  const isPlacing = task?.kind === 'place'
  return (
    <SplatStageContext value={stage}>
      <div
        ref={root}
        tabIndex={-1}
        inert={!active}
        onKeyDown={answerKey}
        onPointerDownCapture={leaveField}
        className="dark relative size-full overflow-hidden bg-black text-ink outline-none"
      >
        <StageSet />
        <FocusKeeper key={`${isLed} ${task?.kind} ${panel} ${selected?.id}`} root={root} />
        {active && !isLed && (
          <>
            {(task || panel || ai.preview || selected) && <StageEscape />}
            <div className="pointer-events-none absolute inset-0 grid grid-rows-[minmax(0,1fr)_auto] gap-3 p-3">
              <div className="relative min-h-0">
                {!task && <SetDressingPanel />}
                {task && <StageStatusBar />}
              </div>
              <div className={cn(isPlacing && 'invisible')}>
                <StageToolbar />
              </div>
            </div>
          </>
        )}
      </div>
    </SplatStageContext>
  )
}

/** What had the focus can go with a panel or a model, and the keys are to go on: give it a key of what is open. */
function FocusKeeper({ root }: { root: RefObject<HTMLElement | null> }) {
  useEffect(
    () => () => {
      if (document.activeElement === document.body) root.current?.focus({ preventScroll: true })
    },
    [root],
  )
  return null
}

/** A press on the set can take a field away before it hears that it was left. */
function leaveField({ target }: { target: EventTarget }) {
  const { activeElement } = document
  if (target instanceof HTMLCanvasElement && activeElement instanceof HTMLInputElement) activeElement.blur()
}
