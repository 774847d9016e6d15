/*
 * Draws one figure as a card with title, icon, value and a line of explanation, and sets the shape
 * that the lists of figures are built in.
 */
import type { LucideIcon } from 'lucide-react'
import { cardClass } from '@/frontend/components/ui/card'
import { cn } from '@/frontend/lib/styling/cn'

/**
 * Colours the icon only; the value looks the same in every tone.
 */
const tones = { default: 'text-ink-2', positive: 'text-ink', warning: 'text-attention' }

export interface AdminStat {
  title: string
  /** Already written for people. */
  value: string
  description: string
  /**
   * The component itself, not an element, so the card can set its size and colour. It is renamed
   * to Icon there because JSX takes lowercase names for HTML tags.
   */
  icon: LucideIcon
  tone?: keyof typeof tones
}

/** One figure. */
export function AdminStatCard({ title, value, description, icon: Icon, tone = 'default' }: AdminStat) {
  return (
    <div className={cn(cardClass, 'flex flex-col p-4')}>
      <div className="flex items-start justify-between gap-2">
        <h3 className="text-ui-13 font-medium text-ink-2">{title}</h3>
        <Icon aria-hidden className={cn('size-4 shrink-0', tones[tone])} />
      </div>
      <p className="mt-2 truncate text-ui-24 font-semibold tracking-tight tabular-nums" title={value}>
        {value}
      </p>
      <p className="mt-1 text-ui-12 text-pretty text-ink-2">{description}</p>
    </div>
  )
}
