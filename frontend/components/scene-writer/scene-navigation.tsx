/*
 * Draws a bar with a link to the scene before, the place among all scenes, and a link to the scene
 * after. It works nothing out itself: the caller supplies both addresses and both numbers.
 */
import { ChevronLeft, ChevronRight } from 'lucide-react'
import { ShortcutKeys } from '@/frontend/components/shortcuts/shortcut-keys'
import { studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'

interface SceneNavigationProps {
  /** From 1. */
  position: number
  count: number
  /**
   * Left out where there is no scene before. The link is then not drawn at all, whatever
   * `position` says.
   */
  previousHref?: string
  nextHref?: string
}

/** Leads through the scenes of a movie in their order. */
export function SceneNavigation({ position, count, previousHref, nextHref }: SceneNavigationProps) {
  const copy = useStudioCopy()
  const link = studioButtonVariants({ variant: 'ghost', size: 'sm' })
  // Both outer spans stay even without a link. As cells of the three-column grid they keep the
  // count centred on the first and the last scene.
  return (
    <nav
      aria-label={copy('Scenes')}
      className="grid grid-cols-[1fr_auto_1fr] items-center gap-3 border-t border-hairline pt-2"
    >
      <span>
        {previousHref && (
          <Link href={previousHref} className={link}>
            <ChevronLeft aria-hidden />
            {copy('Previous')}
          </Link>
        )}
      </span>
      <span className="flex items-center gap-3 text-ui-12 text-ink-2 tabular-nums">
        {`${copy('Scene')} ${position} ${copy('of')} ${count}`}
        <ShortcutKeys combo="mod+alt+down" className="max-md:hidden" />
      </span>
      <span className="text-right">
        {nextHref && (
          <Link href={nextHref} className={link}>
            {copy('Next')}
            <ChevronRight aria-hidden />
          </Link>
        )}
      </span>
    </nav>
  )
}
