import { type Shortcut, useShortcuts } from '@/frontend/components/shortcuts/use-shortcuts'
import { shotEditorShortcuts } from '@/frontend/lib/films/shots/shot-editor-shortcuts'

type Combo = (typeof shotEditorShortcuts)[number]['combo']

/** Works a Shot by keyboard. What can’t be done now is left out, and its key does nothing. */
export function useDirectShortcuts(actions: Partial<Record<Combo, () => void>>) {
  const shortcuts = shotEditorShortcuts.flatMap(({ combo, label }): Shortcut[] => {
    const action = actions[combo]
    if (!action) return []
    return [
      {
        combo,
        description: label,
        // A direction is written and sent without leaving its field.
        allowInFields: combo === 'mod+enter',
        run: ({ repeat }) => {
          // Held down, only the arrows and brackets go on.
          if (!repeat || /^(left|right|\[|\])$/.test(combo)) action()
        },
      },
    ]
  })
  useShortcuts(shortcuts, { restsForPopups: true })
}
