/*
 * Lets the user pick the language of the interface from a menu. The button shows the current
 * language, and the rows come from a separate component, so that other menus can hold the same
 * choice. Both read the language from the shared provider rather than from each other: a chosen
 * row sets it there, and the button's name and the marked row follow from that.
 */
import { ChevronDown, Languages } from 'lucide-react'
import { useLanguage } from '@/frontend/lib/language/language-provider'
import { isSupportedLanguage, languageNames, languageOptions } from '@/frontend/lib/language/languages'
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuRadioGroup,
  DropdownMenuRadioItem,
  DropdownMenuTrigger,
} from './dropdown-menu'
import { StudioButton } from './studio-button'

export function LanguageMenu({
  open,
  onOpenChange,
}: {
  /**
   * Both are handed on to the menu as they come, so a caller may steer whether it is open.
   */
  open?: boolean
  onOpenChange?: (open: boolean) => void
}) {
  const { language, messages } = useLanguage()
  const name = languageNames[language]
  return (
    <DropdownMenu modal={false} open={open} onOpenChange={onOpenChange}>
      <DropdownMenuTrigger
        render={<StudioButton size="sm" className="data-popup-open:bg-ink/14" />}
        aria-label={`${messages.language}: ${name}`}
      >
        <Languages aria-hidden />
        {name}
        <ChevronDown className="-mr-0.5 size-3.5 text-ink-2" aria-hidden />
      </DropdownMenuTrigger>
      <DropdownMenuContent align="center" sideOffset={6} collisionPadding={8} lang={language}>
        <LanguageChoices className="h-9 text-ui-13" />
      </DropdownMenuContent>
    </DropdownMenu>
  )
}

/** One row for each language, for any menu. */
export function LanguageChoices({ className }: { className?: string }) {
  const { language, setLanguage } = useLanguage()
  return (
    <DropdownMenuRadioGroup
      value={language}
      onValueChange={(code: unknown) => {
        // The menu hands over a value of unknown type; the check narrows it to a supported code,
        // and anything else is ignored. Nothing here waits for the change to finish.
        if (isSupportedLanguage(code)) void setLanguage(code)
      }}
    >
      {languageOptions.map(([code, ownName]) => (
        <DropdownMenuRadioItem key={code} value={code} lang={code} className={className}>
          {ownName}
        </DropdownMenuRadioItem>
      ))}
    </DropdownMenuRadioGroup>
  )
}
