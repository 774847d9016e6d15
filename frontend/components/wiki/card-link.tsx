import type { ReactNode } from 'react'
import { pressableCardClass } from '@/frontend/components/ui/card'
import { Link } from '@/frontend/lib/navigation/navigation'
import { cn } from '@/frontend/lib/styling/cn'

interface CardLinkProps {
  slug: string
  title: string
  /** How much of the text is seen. */
  lines?: string
  /** A few words more. */
  children: ReactNode
}

/** Leads to an article of the wiki. */
export const CardLink = ({ slug, title, lines = 'line-clamp-3', children }: CardLinkProps) => (
  <Link href={`/studio/wiki/${slug}`} className={cn(pressableCardClass, 'block h-full p-4')}>
    <span className="block text-ui-15 font-medium">{title}</span>
    <span className={cn('mt-1 text-ui-13 text-ink-2', lines)}>{children}</span>
  </Link>
)
