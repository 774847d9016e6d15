/*
 * Ties the keys of the timeline to its commands. The list is made anew at each drawing and handed
 * to useShortcuts, with conditions on some entries that look at the focused element or the
 * editor's state. Those conditions are functions, so they are answered when a key is pressed and
 * not when the list is made.
 */
import { type Shortcut, useShortcuts } from '@/frontend/components/shortcuts/use-shortcuts'
import { useIsStudioWide } from '@/frontend/components/ui/use-is-studio-wide'
import { readCutEditor } from '@/frontend/lib/cut-editor/cut-editor-store'
import type { CutAiAudioActions } from './use-cut-ai-audio-actions'
import type { TimelineCommands } from './use-timeline-commands'

/**
 * True wherever no text is typed. A slider is an input too, but counts as no field, and so does a
 * target that isn't an element. A button passes here as well and is turned away only by
 * leavesSpace.
 */
const isNoField = (target: EventTarget | null) =>
  !(target instanceof Element) ||
  !target.closest('input:not([type="range"]), textarea, select, [contenteditable="true"], [role="textbox"]')

/** Buttons and links answer Space themselves. Clips don't: it plays the Cut. */
const leavesSpace = (target: EventTarget | null) =>
  isNoField(target) &&
  !(target instanceof Element && target.closest('button, a, summary, [role="menuitem"], [role="option"]'))

/** The keys of the timeline. After a slider was dragged, Undo and Space still mean the Cut. */
export function useTimelineShortcuts(commands: TimelineCommands, sounds: CutAiAudioActions) {
  const { goTo, step, hasSelection } = commands
  // allowInFields alone would also take Undo from a text being typed, so isNoField narrows it to
  // sliders and the like.
  const beyondSliders = { allowInFields: true, appliesTo: isNoField }
  // Without selected clips these keys are left to whatever else wants them, such as copying marked
  // text.
  const onlyWithClips = { appliesTo: () => hasSelection() }
  // The arrows step by 1, with Shift by 10. End passes Infinity in place of a length, so the list
  // needn't know how long the Cut is.
  const shortcuts: Shortcut[] = [
    { combo: 'space', run: commands.togglePlay, allowInFields: true, appliesTo: leavesSpace },
    { combo: 'mod+z', run: commands.undo, ...beyondSliders },
    { combo: 'mod+shift+z', run: commands.redo, ...beyondSliders },
    { combo: 'left', run: () => step(-1) },
    { combo: 'right', run: () => step(1) },
    { combo: 'shift+left', run: () => step(-10) },
    { combo: 'shift+right', run: () => step(10) },
    { combo: 'home', run: () => goTo(0) },
    { combo: 'end', run: () => goTo(Infinity) },
    { combo: 'mod+b', run: () => commands.split() },
    { combo: 'mod+e', run: sounds.extractFromSelected, appliesTo: sounds.canExtractFromSelected },
    { combo: 'mod+shift+a', run: commands.arrange },
    { combo: 'a', run: () => readCutEditor().toggleAutomationMode() },
    {
      combo: 'esc',
      run: () => readCutEditor().setAutomationMode(false),
      // Esc is claimed only while automation mode is on.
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
  // The hook is called at each drawing, as hooks must be, and enabled turns the keys off where the
  // studio isn't wide.
  useShortcuts(shortcuts, { restsForPopups: true, enabled: useIsStudioWide() })
}
