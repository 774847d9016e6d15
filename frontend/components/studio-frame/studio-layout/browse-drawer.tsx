/*
 * Draws the navigation that slides in from the left edge: the groups from `studioNavGroups` in a
 * scrolling list, and below them a link to the agent page that stays in place. The window's width
 * decides between a modal drawer with a backdrop and a plain column, and `useModalSurface`
 * supplies the props for both elements. The path and the query parameter `agent` decide which link
 * is marked as current. The open state belongs to the parent, and a click on a link calls
 * `onClose` in both layouts.
 */
import { ArrowUpRight } from 'lucide-react'
import { useLayoutEffect } from 'react'
import { RavoBrandMark } from '@/frontend/components/entity-marks/ravo-brand-mark'
import { menuZIndex } from '@/frontend/components/ui/layers'
import { useModalSurface } from '@/frontend/components/ui/modal-surface'
import { useIsDesktopWidth } from '@/frontend/components/ui/window-width'
import { useLanguage } from '@/frontend/lib/language/language-provider'
import { Link, usePathname, useSearchParams } from '@/frontend/lib/navigation/navigation'
import { cn } from '@/frontend/lib/styling/cn'
import { isCurrentLink, studioNavGroups } from './nav-groups'

export interface BrowseDrawerProps {
  open: boolean
  onClose: () => void
}

/** The Studio's main navigation: a column beside the page, in narrow windows a drawer over it. */
export function BrowseDrawer({ open, onClose }: BrowseDrawerProps) {
  const { language, messages } = useLanguage()
  const path = usePathname()
  const agent = useSearchParams().get('agent')
  // The one switch between the two layouts. It decides whether there is a backdrop, where the
  // drawer's top edge and layer are, and whether focus is asked to go to the first element on
  // opening or to stay where it is.
  const isModal = !useIsDesktopWidth()
  const { dialog: drawer, backdrop } = useModalSurface<HTMLElement>(open, onClose, {
    label: messages.nav.browse,
    role: 'navigation',
    isModal,
    initialFocus: isModal ? 'first' : 'none',
  })
  useDrawerWidth(open)

  // The nav is rendered while closed, too: it is only shifted left by its full width and hidden
  // from assistive technology. Removing it instead would cut off the slide on the way out.
  return (
    <>
      {isModal && (
        <div
          {...backdrop}
          className={cn(
            'fixed inset-0 bg-black/40 transition-opacity duration-200 ease-out motion-reduce:transition-none',
            menuZIndex.overlay,
            !open && 'opacity-0',
          )}
        />
      )}
      <nav
        {...drawer}
        lang={language}
        aria-hidden={!open}
        data-ws-root=""
        className={cn(
          'fixed bottom-0 left-0 flex flex-col border-r border-hairline bg-surface-1 outline-none',
          'transition-transform duration-200 ease-out motion-reduce:transition-none',
          isModal
            ? ['top-0 w-[min(85%,300px)]', menuZIndex.overlay, open && 'shadow-floating']
            : 'top-13 z-45 w-65',
          !open && '-translate-x-full',
        )}
      >
        <div className="grow overflow-y-auto overscroll-contain px-2 py-3">
          {studioNavGroups(messages.nav).map((group) => (
            <section key={group.label} className="not-first:mt-4">
              {group.label && <h2 className="px-3 pb-1 text-ui-12 font-medium text-ink-2">{group.label}</h2>}
              <ul>
                {group.links.map((link) => (
                  <li key={link.href}>
                    <DrawerLink
                      href={link.href}
                      isCurrent={isCurrentLink(link, path, agent)}
                      onClick={onClose}
                    >
                      <link.icon aria-hidden className="size-4 shrink-0" />
                      <span className="truncate">{link.name}</span>
                    </DrawerLink>
                  </li>
                ))}
              </ul>
            </section>
          ))}
        </div>
        <div className="border-t border-hairline p-2">
          <DrawerLink href="/studio/agent" isCurrent={path.startsWith('/studio/agent')} onClick={onClose}>
            <RavoBrandMark />
            <span className="min-w-0 grow">
              <span className="block font-medium text-ink">Ravo</span>
              <span className="block text-ui-12 text-ink-2">{messages.nav.openWorkspace}</span>
            </span>
            <ArrowUpRight aria-hidden className="size-4 shrink-0" />
          </DrawerLink>
        </div>
      </nav>
    </>
  )
}

/**
 * The caller's attributes are spread last, so a `className` passed in would replace the one built
 * here and not add to it.
 */
function DrawerLink({ isCurrent, ...attributes }: { isCurrent: boolean } & Parameters<typeof Link>[0]) {
  return (
    <Link
      aria-current={isCurrent ? 'page' : undefined}
      className={cn(
        'flex min-h-9 items-center gap-3 rounded-control px-3 py-1.5 text-ui-13 text-ink-2',
        'transition-colors duration-150 hover:bg-ink/7 hover:text-ink motion-reduce:transition-none',
        isCurrent && 'bg-ink/10 font-medium text-ink',
      )}
      {...attributes}
    />
  )
}

/** Tells the page how much room the drawer takes. */
function useDrawerWidth(open: boolean) {
  // A layout effect runs before the browser paints, so the page gets its new room in the same
  // frame in which the drawer starts to move.
  useLayoutEffect(() => {
    const { style } = document.documentElement
    // This matches the column's class `w-65`, which is 65 steps of 4 px at Tailwind's default
    // spacing. Change the two together, or the page and the column overlap or leave a gap.
    style.setProperty('--browse-drawer-width', open ? '260px' : '0px')
    // Gives the room back when the drawer unmounts while open. When `open` changes, it runs just
    // before the effect sets the new value.
    return () => style.setProperty('--browse-drawer-width', '0px')
  }, [open])
}
