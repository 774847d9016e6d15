/*
 * Draws the button for the assistant's panel; whether the panel is open is the parent's to keep.
 */
import { Bot } from 'lucide-react'
import { spellKeys } from '@/frontend/components/ui/spell-keys'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { useLanguage } from '@/frontend/lib/language/language-provider'

/** Opens and closes the assistant beside the page. */
export function RavoToggle({ isOpen, onToggle }: { isOpen: boolean; onToggle: () => void }) {
  const { copy, language, messages } = useLanguage()
  // The accessible name stays `askRavo` in both states, because `aria-pressed` already tells
  // whether the panel is open. Only the tooltip changes. Narrow windows hide the visible text, so
  // the button needs that name.
  const { askRavo, closeRavo } = messages.nav
  return (
    <Tooltip label={isOpen ? closeRavo : spellKeys(`${askRavo} (⌘⇧K)`, copy)}>
      <StudioButton
        variant="ghost"
        lang={language}
        aria-label={askRavo}
        aria-pressed={isOpen}
        pressed={isOpen}
        onClick={onToggle}
        className="h-8 shrink-0 border border-hairline max-sm:w-8 max-sm:p-0"
      >
        <Bot aria-hidden />
        <span className="max-sm:hidden">Ravo</span>
      </StudioButton>
    </Tooltip>
  )
}
