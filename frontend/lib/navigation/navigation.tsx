import { useMemo, type ComponentProps, type MouseEvent } from 'react'
import { Link as RouterLink, useLocation, useNavigate, useParams as useRouteParams } from 'react-router'
import { queryClient } from '../cache/query-client'

export interface NavigationOptions {
  /** The window goes to its top left unless this is false. */
  scroll?: boolean
}

export interface StudioRouter {
  push: (address: string, options?: NavigationOptions) => void
  replace: (address: string, options?: NavigationOptions) => void
  back: () => void
  forward: () => void
  /** Fetches again whatever is on screen. */
  refresh: () => void
  prefetch: (address: string) => void
}

export function usePathname() {
  return useLocation().pathname
}

/** Another one whenever an address is followed, even to the page that is open already. */
export const useVisit = () => useLocation().key

/** A new object only when the query text changes. */
export function useSearchParams() {
  const { search } = useLocation()
  return useMemo(() => new URLSearchParams(search), [search])
}

export function useParams<Name extends string = string>() {
  return useRouteParams<Name>()
}

export function useRouter(): StudioRouter {
  const navigate = useNavigate()
  return useMemo(() => {
    const go = (address: string, replace: boolean, { scroll = true }: NavigationOptions = {}) => {
      void navigate(address, { replace: replace || isOpen(address) })
      if (scroll) window.scrollTo(0, 0)
    }
    return {
      push: (address, options) => go(address, false, options),
      replace: (address, options) => go(address, true, options),
      back: () => void navigate(-1),
      forward: () => void navigate(1),
      refresh: () => void queryClient.invalidateQueries(),
      prefetch: () => {},
    }
  }, [navigate])
}

export interface LinkProps extends Omit<ComponentProps<'a'>, 'href'> {
  href: string
  /** Accepted and ignored: screens load when they are first shown. */
  prefetch?: boolean
}

/** Moves to a Studio address without reloading the page. */
export function Link({ href, prefetch: _prefetch, onClick, ...rest }: LinkProps) {
  const showTop = (event: MouseEvent<HTMLAnchorElement>) => {
    onClick?.(event)
    if (event.defaultPrevented || !staysInWindow(event, rest.target)) return
    if (event.detail > 1 && isOpen(href)) event.preventDefault()
    else if (!href.includes('#')) window.scrollTo(0, 0)
  }
  return <RouterLink to={href} onClick={showTop} {...rest} />
}

/**
 * Whether the window has this address already. It has it before its page is shown: the second press of a
 * double-click must not add the page to the history again, as Back would then seem to do nothing.
 */
const isOpen = (address: string) => new URL(address, window.location.href).href === window.location.href

/** Whether a click on a link shows its page here, and not in a tab or a window of its own. */
export function staysInWindow(event: MouseEvent, target?: string): boolean {
  const opensElsewhere = event.metaKey || event.ctrlKey || event.shiftKey || event.altKey
  return event.button === 0 && !opensElsewhere && (!target || target === '_self')
}
