/*
 * Lays out the tools in groups that change with the mode of the stage. Outside `direct` there are
 * the ways to navigate and a reset. In `direct` there are move and rotate for a selected model,
 * and the tools for grid, floor and AI placement. The mode toggle, saved views and frame button
 * stay in both cases. State is read from the stage and written back through its setters, so the
 * toolbar keeps none itself.
 */
import { Grid3x3, Move, RotateCcw, RotateCw, Sparkles } from 'lucide-react'
import {
  flightHint,
  NavigationModeToggle,
  StageModeToggle,
} from '@/frontend/components/media/viewers-3d/mode-toggles'
import { ViewerToolbarGroup } from '@/frontend/components/media/viewers-3d/viewer-parts'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useSplatStage } from '../splat-stage'
import { FrameOptionsMenu } from './frame-options-menu'
import { SavedViewsMenu } from './saved-views-menu'
import { StageToolButton } from './stage-tool-button'
import { WorkFloorToolsMenu } from './work-floor-tools-menu'

/** Looking around, directing what stands on the set, and taking pictures of it. */
export function StageToolbar() {
  const copy = useStudioCopy()
  const stage = useSplatStage()
  const { mode, transformMode, setTransformMode, snaps, ai } = stage
  // Any mode other than `direct` counts as looking around.
  const isDirecting = mode === 'direct'
  // The container lets the pointer through and its children take it back, so the gaps between
  // groups don't block the set. Reset is disabled until there is a view. Buttons that stay
  // switched on also set `aria-pressed`, since their background alone tells a screen reader
  // nothing.
  return (
    <div className="pointer-events-none flex flex-wrap justify-center gap-2 *:pointer-events-auto">
      {!isDirecting && stage.navigationMode === 'drone' && (
        // The tooltip is out of reach once the mouse is captured.
        <p className="w-full text-center text-ui-12 text-pretty">
          <span className="inline-block rounded-full bg-glass px-3 py-1 text-white backdrop-blur-md">
            {copy(flightHint)}
          </span>
        </p>
      )}
      <ViewerToolbarGroup>
        <StageModeToggle
          stageMode={mode}
          onStageModeChange={stage.setMode}
          isCalibratingGround={stage.task?.kind === 'calibrate'}
        />
      </ViewerToolbarGroup>
      {!isDirecting && (
        <ViewerToolbarGroup>
          <NavigationModeToggle mode={stage.navigationMode} onModeChange={stage.setNavigationMode} />
          <StageToolButton title={copy('Reset view')} disabled={!stage.view} onClick={stage.view?.reset}>
            <RotateCcw />
          </StageToolButton>
        </ViewerToolbarGroup>
      )}
      {isDirecting && stage.selected && (
        <ViewerToolbarGroup>
          <StageToolButton
            title={copy('Move')}
            active={transformMode === 'move'}
            aria-pressed={transformMode === 'move'}
            onClick={() => setTransformMode('move')}
          >
            <Move />
          </StageToolButton>
          <StageToolButton
            title={copy('Rotate')}
            active={transformMode === 'rotate'}
            aria-pressed={transformMode === 'rotate'}
            onClick={() => setTransformMode('rotate')}
          >
            <RotateCw />
          </StageToolButton>
        </ViewerToolbarGroup>
      )}
      <ViewerToolbarGroup>
        <SavedViewsMenu />
        {isDirecting && (
          <>
            <StageToolButton
              title={copy('Snap to grid')}
              active={snaps}
              aria-pressed={snaps}
              onClick={() => stage.setSnaps(!snaps)}
            >
              <Grid3x3 />
            </StageToolButton>
            <WorkFloorToolsMenu />
            <StageToolButton
              title={copy('AI placement')}
              onClick={() => {
                // This sets only the flag in the AI state. The panel is separate state and has to
                // be asked for as well.
                ai.setOpen(true)
                // With a name a panel is shown, whereas `StageEscape` calls the same function
                // without one to leave it. An open panel also turns off the keyboard shortcuts of
                // the viewer.
                stage.showPanel('library')
              }}
            >
              <Sparkles />
            </StageToolButton>
          </>
        )}
      </ViewerToolbarGroup>
      <ViewerToolbarGroup>
        <FrameOptionsMenu />
      </ViewerToolbarGroup>
    </div>
  )
}
