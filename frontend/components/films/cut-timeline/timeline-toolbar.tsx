/*
 * Draws the row of buttons above the timeline, with the time and the menu for new tracks. Buttons
 * either call the commands handed in or act on the editor store directly. The toolbar subscribes
 * only to the few values that change its look; the playhead isn't among them, so it is read from
 * the store at the moment of a click. The running time is drawn by a component of its own, which
 * keeps playback from redrawing the buttons. Split and ripple delete are called without clips
 * here, which leaves the choice to the commands.
 */
import {
  AlignHorizontalJustifyStart,
  FoldHorizontal,
  Pause,
  Play,
  Plus,
  Redo2,
  SkipBack,
  Spline,
  SplitSquareHorizontal,
  StepBack,
  StepForward,
  Type,
  Undo2,
  ZoomIn,
  ZoomOut,
} from 'lucide-react'
import { memo, type ReactNode } from 'react'
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuTrigger,
} from '@/frontend/components/ui/dropdown-menu'
import { spellKeys } from '@/frontend/components/ui/spell-keys'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { formatTimecode } from '@/frontend/lib/films/cut-document/frame-times'
import { countTracks, mostTracks, type NewTrackKind } from '@/frontend/lib/films/cut-document/new-tracks'
import { readCutEditor, useCutEditorStore } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { timelineEnd } from '@/frontend/lib/films/cut-editor/playback-clock'
import { addText } from '@/frontend/lib/films/cut-editor/show-clip'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { onboardingTargets } from '@/frontend/lib/studio-frame/guides/onboarding-targets'
import type { TimelineCommands } from './use-timeline-commands'

interface ToolbarProps {
  commands: TimelineCommands
  /**
   * Gets a factor, not a new zoom. The two buttons send 1.2 and 1 / 1.2, which cancel each other:
   * 50 times 1.2 is 60, and 60 divided by 1.2 is 50 again.
   */
  onZoom: (factor: number) => void
}

/**
 * The memo compares props by identity, so commands and onZoom should stay the same objects between
 * renders of the parent. Otherwise the whole row is drawn again each time.
 */
export const TimelineToolbar = memo(function TimelineToolbar({ commands, onZoom }: ToolbarProps) {
  const copy = useStudioCopy()
  // Selectors like this one reduce the store to a yes or no. A tenth entry in the history changes
  // nothing here; only the step from none to one, or back, draws the toolbar anew.
  const canUndo = useCutEditorStore((editor) => editor.historyPast.length > 0)
  const canRedo = useCutEditorStore((editor) => editor.historyFuture.length > 0)
  const isPlaying = useCutEditorStore((editor) => editor.isPlaying)
  const hasSelection = useCutEditorStore((editor) => editor.selectedClips.length > 0)
  const isAutomation = useCutEditorStore((editor) => editor.automationMode)
  // Pixels per second. Only the readout rounds it, so repeated zooming doesn't add up rounding
  // errors here.
  const zoom = useCutEditorStore((editor) => editor.zoom)
  return (
    <div
      data-onboarding-target={onboardingTargets.cutTimelineToolbar}
      className="@container flex shrink-0 flex-wrap items-center gap-1 border-b border-hairline px-2 py-1.5"
    >
      <Tool label={copy('Undo (⌘Z)')} disabled={!canUndo} onClick={commands.undo}>
        <Undo2 aria-hidden />
      </Tool>
      <Tool label={copy('Redo (⇧⌘Z)')} disabled={!canRedo} onClick={commands.redo}>
        <Redo2 aria-hidden />
      </Tool>
      <Separator />
      <Tool label={copy('Go to beginning')} onClick={() => commands.goTo(0)}>
        <SkipBack aria-hidden />
      </Tool>
      <Tool label={copy('Previous frame (←)')} onClick={() => commands.step(-1)}>
        <StepBack aria-hidden />
      </Tool>
      <Tool label={copy(isPlaying ? 'Pause' : 'Play')} variant="primary" onClick={commands.togglePlay}>
        {isPlaying ? <Pause aria-hidden fill="currentColor" /> : <Play aria-hidden fill="currentColor" />}
      </Tool>
      <Tool label={copy('Next frame (→)')} onClick={() => commands.step(1)}>
        <StepForward aria-hidden />
      </Tool>
      <TimeReadout />
      <div className="ml-auto flex items-center gap-1">
        <AddTrackMenu />
        <Tool
          label={copy('Automation mode — edit picture, text, and volume fades on clips (A, Esc to exit)')}
          text={copy('Automation')}
          pressed={isAutomation}
          onClick={() => readCutEditor().toggleAutomationMode()}
        >
          <Spline aria-hidden />
        </Tool>
        <Tool
          label={copy('Add text at playhead')}
          text={copy('Text')}
          onClick={() => addText(readCutEditor().currentTime)}
        >
          <Type aria-hidden />
        </Tool>
        <Tool
          label={copy('Split selected clip, or all clips under the playhead (⌘B)')}
          text={copy('Split')}
          onClick={() => commands.split()}
        >
          <SplitSquareHorizontal aria-hidden />
        </Tool>
        <Tool
          label={copy('Ripple delete selected clips (⇧Delete)')}
          text={copy('Ripple')}
          disabled={!hasSelection}
          onClick={() => commands.rippleDelete()}
        >
          <FoldHorizontal aria-hidden />
        </Tool>
        <Tool
          label={copy('Auto-arrange video clips to be contiguous (⇧⌘A)')}
          text={copy('Arrange')}
          onClick={commands.arrange}
        >
          <AlignHorizontalJustifyStart aria-hidden />
        </Tool>
        <Separator />
        <Tool label={copy('Zoom out')} onClick={() => onZoom(1 / 1.2)}>
          <ZoomOut aria-hidden />
        </Tool>
        <span className="min-w-14 text-center text-ui-12 text-ink-2 tabular-nums">
          {Math.round(zoom)} px/s
        </span>
        <Tool label={copy('Zoom in')} onClick={() => onZoom(1.2)}>
          <ZoomIn aria-hidden />
        </Tool>
      </div>
    </div>
  )
})

const Separator = () => <span className="mx-1 h-5 w-px bg-hairline" />

/**
 * Whatever Tool doesn't take out itself, namely pressed, disabled and onClick, goes on to the
 * button unchanged.
 */
interface ToolProps {
  label: string
  /** Shown beside the icon where there is room. */
  text?: string
  variant?: 'primary' | 'ghost'
  pressed?: boolean
  disabled?: boolean
  onClick: () => void
  children: ReactNode
}

function Tool({ label, text, variant = 'ghost', children, ...button }: ToolProps) {
  const name = spellKeys(label, useStudioCopy())
  return (
    <Tooltip label={name} disabled={button.disabled}>
      <StudioButton variant={variant} size="sm" iconOnly={!text} aria-label={text ?? name} {...button}>
        {children}
        {text && <span className="@max-7xl:hidden">{text}</span>}
      </StudioButton>
    </Tooltip>
  )
}

/** Alone in following the clock, so that ten ticks a second draw nothing else. */
function TimeReadout() {
  const copy = useStudioCopy()
  // Without a project, 30 frames per second stand in, so that the time can still be written.
  const fps = useCutEditorStore((editor) => editor.project?.timeline.fps ?? 30)
  // The selector returns the finished text instead of the number. Ticks that lead to the same
  // timecode therefore compare as equal and draw nothing.
  const time = useCutEditorStore((editor) => formatTimecode(editor.currentTime, fps))
  const timeline = useCutEditorStore((editor) => editor.project?.timeline)
  // Worked out while drawing, from the timeline subscribed to above, so an edit that replaces the
  // timeline also renews the total.
  const total = formatTimecode(timelineEnd(timeline), fps)
  return (
    <span
      role="timer"
      aria-label={copy('{0} of {1} at {2} frames per second', time, total, fps)}
      className="ml-2 text-ui-12 whitespace-nowrap text-ink-2 tabular-nums"
    >
      <span className="text-ink">{time}</span> / {total} <span className="@max-4xl:hidden">· {fps} fps</span>
    </span>
  )
}

/**
 * Offers a new track of each kind and shows how many there are of how many allowed. When the menu
 * closes, finalFocus answers true only for the keyboard, so a click doesn't ask for the focus to
 * go back to the trigger.
 */
function AddTrackMenu() {
  const copy = useStudioCopy()
  // The fallback stands outside the selector. A new empty array returned from within would look
  // like a change each time the store is compared.
  const tracks = useCutEditorStore((editor) => editor.project?.timeline.tracks) ?? []
  const { addVideoTrack, addTextTrack, addAudioTrack } = readCutEditor()
  const rows: { kind: NewTrackKind; label: string; add: () => void }[] = [
    { kind: 'video', label: copy('Video'), add: addVideoTrack },
    { kind: 'text', label: copy('Text'), add: addTextTrack },
    { kind: 'audio', label: copy('Audio'), add: addAudioTrack },
  ]
  return (
    <DropdownMenu>
      <DropdownMenuTrigger
        render={
          <StudioButton variant="ghost" size="sm" title={copy('Add track')} aria-label={copy('Add track')} />
        }
      >
        <Plus aria-hidden />
        <span className="@max-7xl:hidden">{copy('Track')}</span>
      </DropdownMenuTrigger>
      <DropdownMenuContent align="end" finalFocus={(closedBy) => closedBy === 'keyboard'}>
        {rows.map(({ kind, label, add }) => {
          // With a limit of 4, the row can be chosen at 3/4 and is disabled at 4/4. A project that
          // already holds more than the limit is covered as well, since the check isn't for
          // equality.
          const count = countTracks(tracks, kind)
          const most = mostTracks[kind]
          return (
            <DropdownMenuItem key={kind} disabled={count >= most} onSelect={add}>
              {label}
              <span className="ml-auto text-ui-11 text-ink-2 tabular-nums">
                {count}/{most}
              </span>
            </DropdownMenuItem>
          )
        })}
      </DropdownMenuContent>
    </DropdownMenu>
  )
}
