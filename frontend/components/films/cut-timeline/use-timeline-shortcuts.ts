/*
 * Binds keys to the timeline commands, the sound extraction and a few calls to the editor store. A
 * shortcut with `appliesTo` counts only while that returns true, and the check is made against the
 * store's state at that time. The list is built on each render and handed over as a whole.
 */
import { type Shortcut, useShortcuts } from '@/frontend/components/shortcuts/use-shortcuts'
import { useIsStudioWide } from '@/frontend/components/ui/use-is-studio-wide'
import { readCutEditor } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import type { CutAiAudioActions } from './use-cut-ai-audio-actions'
import type { TimelineCommands } from './use-timeline-commands'

/** What answers Space itself. Clips don't: it plays the Cut. */
const pressedBySpace = 'button, a, summary, input:not([type="range"]), [role="menuitem"], [role="option"]'

/**
 * `closest` also finds a control around the target, such as the button around an icon. Sliders are
 * left out of the selector, so Space plays the Cut even while one has the focus.
 */
const leavesSpace = (target: EventTarget | null) =>
  !(target instanceof Element && target.closest(pressedBySpace))

/** The keys of the timeline. */
export function useTimelineShortcuts(commands: TimelineCommands, sounds: CutAiAudioActions) {
  const { goTo, step, hasSelection } = commands
  const onlyWithClips = { appliesTo: () => hasSelection() }
  // Commands that take optional clip ids or a track are wrapped, so that nothing passed to `run`
  // can be mistaken for them and they fall back to the selection and the playhead.
  const shortcuts: Shortcut[] = [
    { combo: 'space', run: commands.togglePlay, appliesTo: leavesSpace },
    { combo: 'mod+z', run: commands.undo },
    { combo: 'mod+shift+z', run: commands.redo },
    { combo: 'left', run: () => step(-1) },
    { combo: 'right', run: () => step(1) },
    { combo: 'shift+left', run: () => step(-10) },
    { combo: 'shift+right', run: () => step(10) },
    { combo: 'home', run: () => goTo(0) },
    { combo: 'end', run: () => goTo(Infinity) },
    { combo: 'mod+b', run: () => commands.split() },
    { combo: 'mod+e', run: sounds.extractFromSelected, appliesTo: sounds.canExtractFromSelected },
    { combo: 'mod+a', run: () => readCutEditor().selectAllClips() },
    { combo: 'mod+shift+a', run: commands.arrange },
    { combo: 'a', run: () => readCutEditor().toggleAutomationMode() },
    {
      combo: 'esc',
      run: () => readCutEditor().setAutomationMode(false),
      // Outside automation mode Esc isn't claimed here.
      appliesTo: () => readCutEditor().automationMode,
    },
    { combo: 'mod+c', run: () => commands.copy(), ...onlyWithClips },
    { combo: 'mod+x', run: () => commands.cut(), ...onlyWithClips },
    { combo: 'mod+v', run: () => commands.paste(), appliesTo: () => commands.canPaste() },
    { combo: 'delete', run: () => commands.remove(), ...onlyWithClips },
    { combo: 'backspace', run: () => commands.remove(), ...onlyWithClips },
    { combo: 'shift+delete', run: () => commands.rippleDelete(), ...onlyWithClips },
    { combo: 'shift+backspace', run: () => commands.rippleDelete(), ...onlyWithClips },
  ]
  // The keys work only while the studio is wide.
  useShortcuts(shortcuts, { restsForPopups: true, enabled: useIsStudioWide() })
}
