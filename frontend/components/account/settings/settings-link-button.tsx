/*
 * Draws a link that looks like a small button. The visible word is just “Open”, so the label is
 * what tells several of these apart for screen readers; it is used as it comes.
 */
import { ArrowRight } from 'lucide-react'
import { studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'

/** Leads to a page of its own. */
export function SettingsLinkButton({ href, label }: { href: string; label: string }) {
  const copy = useStudioCopy()
  return (
    <Link href={href} aria-label={label} className={studioButtonVariants({ size: 'sm' })}>
      {copy('Open')}
      <ArrowRight aria-hidden />
    </Link>
  )
}
