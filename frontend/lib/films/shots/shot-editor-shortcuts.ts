import { text } from '@/frontend/lib/language/text'

/** As the sheet of the shot editor lists them. */
export const shotEditorShortcuts = [
  { combo: 'mod+enter', label: text('Generate') },
  { combo: 'g', label: text('Write a one-time variation') },
  { combo: 'left', label: text('Previous Take') },
  { combo: 'right', label: text('Next Take') },
  { combo: 'a', label: text('Approve the selected Take') },
  { combo: 'c', label: text('Compare Takes') },
  { combo: '[', label: text('Previous Shot') },
  { combo: ']', label: text('Next Shot') },
  { combo: 'i', label: text('Open or close direction and settings') },
  { combo: 'escape', label: text('Back to Sequence') },
  { combo: 'shift+/', label: text('Show shortcuts') },
] as const
