/*
 * Builds the navigation links in their groups, with names in the language of the messages passed
 * in, and decides which link belongs to the page on show. `isCurrentLink` prefers a link's own
 * `activeMatch` and otherwise compares the path with `href`. The list is built anew on each call
 * and holds no state.
 */
import {
  BookOpen,
  ChartColumn,
  Clapperboard,
  Folder,
  Globe,
  House,
  Inbox,
  type LucideIcon,
  Mic,
  Shapes,
  TextQuote,
} from 'lucide-react'
import type { StudioMessages } from '@/frontend/lib/language/studio-messages'

export interface NavLink {
  name: string
  href: string
  icon: LucideIcon
  /** Whether the page is shown, from its path and the query parameter `agent`. Without it the path must equal `href`. */
  activeMatch?: (path: string, agent: string | null) => boolean
}

export interface NavGroup {
  /** Empty for the first group, which needs no heading. */
  label: string
  links: NavLink[]
}

/**
 * These pages share the one link for assets. They are compared as whole paths, so a page below one
 * of them doesn't mark the link.
 */
const assetPaths = ['/studio/assets', '/studio/characters', '/studio/places', '/studio/items']

/** The Studio's top-level pages, as the browse drawer and the launcher list them. */
export function studioNavGroups(nav: StudioMessages['nav']): NavGroup[] {
  return [
    {
      label: '',
      links: [
        {
          name: nav.home,
          href: '/studio',
          icon: House,
          // The path alone isn't enough here: /studio with `agent=chat` leaves the home link
          // unmarked.
          activeMatch: (path, agent) => path === '/studio' && agent !== 'chat',
        },
      ],
    },
    {
      label: nav.create,
      links: [
        { name: nav.movies, href: '/studio/movies', icon: Clapperboard },
        { name: nav.books, href: '/studio/books', icon: BookOpen },
      ],
    },
    {
      label: nav.world,
      links: [
        { name: nav.universes, href: '/studio/universes', icon: Globe },
        {
          name: nav.assets,
          href: '/studio/assets',
          icon: Shapes,
          activeMatch: (path) => assetPaths.includes(path),
        },
        {
          name: nav.collections,
          href: '/studio/collections',
          icon: Folder,
          // The added slash lets one test cover the page and what lies below it.
          // /studio/collections and /studio/collections/7 match, while /studio/collections-old
          // does not.
          activeMatch: (path) => `${path}/`.startsWith('/studio/collections/'),
        },
      ],
    },
    {
      label: nav.production,
      links: [
        { name: nav.generations, href: '/studio/ai-generations', icon: ChartColumn },
        { name: nav.inbox, href: '/studio/inbox', icon: Inbox },
      ],
    },
    {
      label: nav.tools,
      links: [
        { name: nav.promptLibrary, href: '/studio/prompt-library', icon: TextQuote },
        { name: nav.voices, href: '/studio/voice-ids', icon: Mic },
      ],
    },
  ]
}

/**
 * Without an `activeMatch`, a page below the link, such as /studio/movies/x for /studio/movies,
 * doesn't count as current.
 */
export function isCurrentLink({ href, activeMatch }: NavLink, path: string, agent: string | null) {
  return activeMatch ? activeMatch(path, agent) : path === href
}
