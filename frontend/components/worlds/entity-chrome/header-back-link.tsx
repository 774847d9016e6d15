/*
 * Draws an icon-only link to a given address, with one translated phrase serving both as its
 * tooltip and as its accessible name. Over a picture it takes the glass look and a smaller size.
 */
import { ChevronLeft } from 'lucide-react'
import { studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'

interface HeaderBackLinkProps {
  href: string
  /** Names the page behind it, in English. */
  label?: string
  isOnPicture: boolean
}

export function HeaderBackLink({ href, label, isOnPicture }: HeaderBackLinkProps) {
  const copy = useStudioCopy()
  // The label is translated by itself before it goes into the sentence, so both need an entry of
  // their own. An empty label counts as none.
  const name = label ? copy('Back to {0}', copy(label)) : copy('Go back')
  return (
    <Tooltip label={name}>
      <Link
        href={href}
        aria-label={name}
        className={studioButtonVariants({
          variant: isOnPicture ? 'glass' : 'ghost',
          iconOnly: true,
          className: isOnPicture ? 'size-7' : 'size-8',
        })}
      >
        <ChevronLeft aria-hidden />
      </Link>
    </Tooltip>
  )
}
