/*
 * Renders the links to the neighbouring texts with the current place between them. It shows the
 * shortcut for the next text but doesn't listen for it; `hasKeys` only says whether the hint is
 * true on this page.
 */
import { ChevronLeft, ChevronRight } from 'lucide-react'
import type { MouseEvent } from 'react'
import { ShortcutKeys } from '@/frontend/components/shortcuts/shortcut-keys'
import { studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'

interface Neighbour {
  href: string
  title: string
}

interface WriterNavigationProps {
  label: string
  /** Such as "Chapter 2 of 12". */
  place: string
  /**
   * Missing at the first text, as `next` is at the last. The outer grid cells are rendered even
   * when empty, which keeps `place` in the middle.
   */
  previous?: Neighbour
  next?: Neighbour
  /** Whether the page listens to the keys that lead on. */
  hasKeys?: boolean
  onFollow?: (event: MouseEvent, href: string) => void
}

/** Leads from one scene or chapter to the next. */
export function WriterNavigation({
  label,
  place,
  previous,
  next,
  hasKeys = true,
  onFollow,
}: WriterNavigationProps) {
  const copy = useStudioCopy()
  // Both links share these props. The visible words are only “Previous” and “Next”, so the
  // neighbour's own name is given as the link's `title`.
  const linkProps = ({ href, title }: Neighbour) => ({
    href,
    title,
    // The address goes along with the event, so one handler can serve both directions.
    onClick: (event: MouseEvent) => onFollow?.(event, href),
    className: studioButtonVariants({ variant: 'ghost', size: 'sm' }),
  })
  return (
    <nav
      aria-label={label}
      className="grid min-h-11.5 grid-cols-[1fr_auto_1fr] items-center gap-2 py-2 text-ui-12 text-ink-2"
    >
      <span>
        {previous && (
          <Link {...linkProps(previous)}>
            <ChevronLeft aria-hidden /> {copy('Previous')}
          </Link>
        )}
      </span>
      <span className="tabular-nums">{place}</span>
      <span className="flex items-center justify-end gap-2">
        {next && (
          <>
            {hasKeys && <ShortcutKeys combo="mod+alt+down" className="max-md:hidden" />}
            <Link {...linkProps(next)}>
              {copy('Next')} <ChevronRight aria-hidden />
            </Link>
          </>
        )}
      </span>
    </nav>
  )
}
