/*
 * Offers ready sets of text settings for dialogue, captions and sound effects. The sets all name
 * the same fields, even those they leave undefined, so that one can replace another without
 * leftovers: the white background of a caption goes when dialogue follows it. A field added to one
 * set therefore belongs in the others as well.
 */
import { text } from '@/frontend/lib/language/text'
import type { TextSettings } from '@/frontend/lib/records/page'

export interface TextStylePreset {
  id: string
  /**
   * Looked up through `text` once, as the module loads.
   */
  label: string
  /** Fields without a value clear those of the layer. */
  settings: TextSettings
}

/** What the words of a comic usually look like. */
export const TEXT_STYLE_PRESETS: readonly TextStylePreset[] = [
  {
    id: 'dialogue',
    label: text('Dialogue'),
    settings: {
      fontFamily: "'Comic Neue', 'Chalkboard SE', cursive",
      fontWeight: '400',
      fontStyle: 'normal',
      fontSize: 32,
      color: '#111827',
      align: 'center',
      lineHeight: 1.25,
      backgroundColor: undefined,
      strokeColor: undefined,
      strokeWidth: 0,
      autoFit: true,
    },
  },
  {
    id: 'caption',
    label: text('Caption'),
    settings: {
      fontFamily: 'Georgia, serif',
      fontWeight: '400',
      fontStyle: 'italic',
      fontSize: 28,
      color: '#111827',
      align: 'left',
      lineHeight: 1.4,
      backgroundColor: '#ffffff',
      strokeColor: undefined,
      strokeWidth: 0,
      autoFit: false,
    },
  },
  {
    id: 'sfx',
    label: text('SFX'),
    settings: {
      fontFamily: 'Bangers, Oswald, Impact, fantasy',
      fontWeight: '700',
      fontStyle: 'normal',
      fontSize: 64,
      color: '#facc15',
      align: 'center',
      lineHeight: 1,
      backgroundColor: undefined,
      strokeColor: '#111827',
      strokeWidth: 3,
      autoFit: false,
    },
  },
]
