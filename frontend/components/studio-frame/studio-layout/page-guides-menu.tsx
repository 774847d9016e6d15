/*
 * Draws a pill in two halves: the left one goes to the wiki or back, the right one opens a menu
 * with the guides switch, the same wiki action in words, and the replay of this page's guide.
 * `useWikiVisit` supplies both the direction and the action, and the button and the menu item get
 * them from the same call, so they agree. The guide preferences decide whether replay can be
 * chosen. The replay itself is left to the parent through `onReplayGuide`.
 */
import { BookMarked, ChevronDown, RotateCcw } from 'lucide-react'
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
} from '@/frontend/components/ui/dropdown-menu'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { onboardingTargets } from '@/frontend/lib/studio-frame/guides/onboarding-targets'
import { useStudioGuidePrefs } from '@/frontend/lib/studio-frame/guides/studio-guide-prefs'
import { cn } from '@/frontend/lib/styling/cn'
import { PageGuidesSwitch } from './page-guides-switch'
import { useWikiVisit } from './wiki-visit'

interface PageGuidesMenuProps {
  onReplayGuide: () => void
  /**
   * Handed on to the dropdown together with `onOpenChange`, so that a parent can open the menu
   * from outside.
   */
  open?: boolean
  onOpenChange?: (open: boolean) => void
  className?: string
}

/**
 * Both halves share these classes and add their own width and the rounding of their outer side.
 * Keyboard focus rounds the focused half on all sides.
 */
const partClass =
  'grid h-full place-items-center text-ink-2 transition-colors duration-150 hover:bg-ink/7 hover:text-ink focus-visible:rounded-full'

/** Leads to the wiki and back, and to this page's guide. */
export function PageGuidesMenu({ onReplayGuide, open, onOpenChange, className }: PageGuidesMenuProps) {
  const copy = useStudioCopy()
  // While guides are off, the replay item is disabled and its title says why. The switch sits in
  // the same menu and doesn't close it, so guides can be turned on and replayed in one visit.
  const { enabled } = useStudioGuidePrefs().prefs
  const { isOnWiki, goOrReturn } = useWikiVisit()

  return (
    <div className={cn('flex h-8 shrink-0 items-center rounded-full border border-hairline', className)}>
      <WikiButton isOnWiki={isOnWiki} onClick={goOrReturn} />
      <DropdownMenu open={open} onOpenChange={onOpenChange}>
        <DropdownMenuTrigger
          aria-label={copy('Page guide options')}
          data-onboarding-target={onboardingTargets.guidesButton}
          className={cn(partClass, 'w-6 rounded-r-full pr-1 data-popup-open:bg-ink/10')}
        >
          <ChevronDown aria-hidden className="size-3.5" />
        </DropdownMenuTrigger>
        <DropdownMenuContent align="end" className="w-56">
          <div className="flex h-8 items-center gap-2 pr-1 pl-2 text-[14px]/[20px]">
            <span className="grow">{copy('Page guides')}</span>
            <PageGuidesSwitch />
          </div>
          <DropdownMenuSeparator />
          <DropdownMenuItem onClick={goOrReturn}>
            <BookMarked />
            {copy(isOnWiki ? 'Back to your page' : 'Read this page’s guide')}
          </DropdownMenuItem>
          <DropdownMenuItem
            disabled={!enabled}
            title={enabled ? undefined : copy('Turn page guides on above to replay this page guide')}
            onClick={onReplayGuide}
            // The pointer has to reach the row, or the title wouldn't say why it is off.
            className="data-disabled:pointer-events-auto data-disabled:cursor-not-allowed"
          >
            <RotateCcw />
            {copy('Replay this page guide')}
          </DropdownMenuItem>
        </DropdownMenuContent>
      </DropdownMenu>
    </div>
  )
}

function WikiButton({ isOnWiki, onClick }: { isOnWiki: boolean; onClick: () => void }) {
  const copy = useStudioCopy()
  // The label names what a click will do, while `aria-pressed` tells the present state. The button
  // shows only an icon, so this text is also its accessible name.
  const label = copy(isOnWiki ? 'Back to your page' : 'Open Wiki')
  return (
    <Tooltip label={label}>
      <button
        type="button"
        aria-label={label}
        aria-pressed={isOnWiki}
        onClick={onClick}
        className={cn(partClass, 'w-8 rounded-l-full pl-0.5', isOnWiki && 'bg-ink/10 text-ink')}
      >
        <BookMarked aria-hidden className="size-4" />
      </button>
    </Tooltip>
  )
}
