/*
 * Offers ready-made looks that write style and mood into the shared prompt. No selection is
 * stored: the active look is worked out from the prompt, so editing either field by hand can
 * unselect it.
 */
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { imagePatchMatches, type StudioTheme } from '@/frontend/lib/making/looks/studio-theme'
import { VISUAL_CARD_VALUES } from '@/frontend/lib/making/prompts/visual-cards'
import { ThemePicker, useThemes } from '../theme-picker'
import { useImageStudioPrompt } from './image-prompt'

/** Looks that set style and mood at once. Those that the style cards above offer stand only in the browser. */
export function ImageThemeChips() {
  const copy = useStudioCopy()
  const themes = useThemes('image')
  const { prompt, updatePrompt } = useImageStudioPrompt()
  const active = themes.find(({ imagePatch }) => imagePatch && imagePatchMatches(imagePatch, prompt))

  const toggle = ({ id, imagePatch }: StudioTheme) => {
    // Tapping the active look, or one without an image patch, leaves the empty defaults, which
    // clears both fields. A patch with a style alone clears the mood, so nothing of the former
    // look remains.
    const { style = '', mood = '' } = (id !== active?.id && imagePatch) || {}
    updatePrompt({ style, mood })
  }
  return (
    <ThemePicker
      mediaType="image"
      subtitle={copy('Ready-made looks that set both style and mood. Tap again to clear.')}
      activeId={active?.id}
      onToggle={toggle}
      quickItems={themes.filter(({ label }) => !VISUAL_CARD_VALUES.has(label.toLowerCase()))}
    />
  )
}
