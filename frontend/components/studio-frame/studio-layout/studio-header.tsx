/*
 * Draws the fixed bar at the top of the studio pages and keeps no state of its own. What is open,
 * and whether the bar shows, comes in as props; every press goes out through a callback, so the
 * layout around it decides what happens. The path and the query are read here only to tell the
 * home page from the rest, which swaps the breadcrumbs for the labels of the brand. The menus that
 * open from the bar all report through the same callback.
 */
import { Menu, Search } from 'lucide-react'
import { ShortcutKeys } from '@/frontend/components/shortcuts/shortcut-keys'
import { StudioBreadcrumbBar } from '@/frontend/components/studio-frame/breadcrumbs/studio-breadcrumb-bar'
import { BrandLockup } from '@/frontend/components/ui/brand-lockup'
import { useLanguage } from '@/frontend/lib/language/language-provider'
import { usePathname, useSearchParams } from '@/frontend/lib/navigation/navigation'
import { cn } from '@/frontend/lib/styling/cn'
import { AccountMenu } from './account-menu'
import { FramePart } from './frame-part'
import { PageGuidesMenu } from './page-guides-menu'
import { RavoToggle } from './ravo-toggle'

interface StudioHeaderProps {
  isAdmin: boolean
  userName?: string
  userImage?: string
  /**
   * When false, the bar slides up by its own height but stays mounted; `inert` then keeps clicks
   * and the keyboard's focus away from what nobody can see.
   */
  isShellVisible: boolean
  isRavoOpen: boolean
  isBrowseDrawerOpen: boolean
  onToggleBrowseDrawer: () => void
  onOpenLauncher: () => void
  /**
   * Closes as well as opens: it is handed to the toggle as `onToggle`, and the layout flips the
   * panel with it.
   */
  onOpenRavo: () => void
  onReplayGuide: () => void
  onSignOut: () => void
  /** A menu of the header opened or closed. */
  onPopoverOpenChange: (open: boolean) => void
}

export function StudioHeader({
  isAdmin,
  userName,
  userImage,
  isShellVisible,
  isRavoOpen,
  isBrowseDrawerOpen,
  onToggleBrowseDrawer,
  onOpenLauncher,
  onOpenRavo,
  onReplayGuide,
  onSignOut,
  onPopoverOpenChange,
}: StudioHeaderProps) {
  const { language, messages } = useLanguage()
  const { nav } = messages
  const path = usePathname()
  const agent = useSearchParams().get('agent')
  // The chat has the same path as the home page and differs only in the query: `/studio` is home,
  // `/studio?agent=chat` is not and gets breadcrumbs.
  const isHome = path === '/studio' && agent !== 'chat'
  // Names what the next press will do, so it turns around with the drawer. The button shows no
  // such words itself, hence its use as title and accessible name.
  const browseLabel = isBrowseDrawerOpen ? nav.closeBrowse : nav.browse

  return (
    <header
      inert={!isShellVisible}
      data-ws-root=""
      className={cn(
        'ravo-panel-push-right studio-header-edge fixed inset-x-0 top-0 z-40 flex h-13 items-center gap-2 bg-page/95 px-3 backdrop-blur sm:px-4',
        'transition-[translate,right] duration-200 ease-out motion-reduce:transition-none',
        !isShellVisible && '-translate-y-full',
      )}
    >
      <button
        type="button"
        lang={language}
        title={browseLabel}
        aria-label={browseLabel}
        aria-pressed={isBrowseDrawerOpen}
        onClick={onToggleBrowseDrawer}
        className="group flex shrink-0 rounded-control"
      >
        <BrandLockup
          size="sm"
          tagline="Studio"
          showLabels={isHome}
          hoverIcon={<Menu aria-hidden className="size-5" />}
        />
      </button>
      <div className="min-w-0 grow">
        {!isHome && (
          <FramePart>
            <StudioBreadcrumbBar onOpenChange={onPopoverOpenChange} />
          </FramePart>
        )}
      </div>
      <button
        type="button"
        lang={language}
        aria-label={nav.searchOrGoTo}
        onClick={onOpenLauncher}
        className="hidden h-8 w-56 min-w-min shrink-3 items-center gap-2 rounded-full bg-ink/8 pr-1.5 pl-3 text-ui-13 text-ink-2 transition-colors hover:bg-ink/14 hover:text-ink sm:flex"
      >
        <Search aria-hidden className="size-4 shrink-0" />
        <span className="grow text-left whitespace-nowrap">{nav.search}</span>
        <ShortcutKeys combo="mod+k" aria-hidden />
      </button>
      <FramePart>
        <PageGuidesMenu onReplayGuide={onReplayGuide} onOpenChange={onPopoverOpenChange} />
      </FramePart>
      <RavoToggle isOpen={isRavoOpen} onToggle={onOpenRavo} />
      <AccountMenu
        isAdmin={isAdmin}
        userName={userName}
        userImage={userImage}
        onSignOut={onSignOut}
        onOpenChange={onPopoverOpenChange}
      />
    </header>
  )
}
