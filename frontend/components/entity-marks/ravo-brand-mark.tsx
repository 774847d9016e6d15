import { Bot } from 'lucide-react'
import { cn } from '@/frontend/lib/styling/cn'

/** The assistant's mark. It always stands beside the name, so it says nothing itself. */
export function RavoBrandMark({ compact = false }: { compact?: boolean }) {
  return (
    <span
      aria-hidden
      className={cn(
        'grid shrink-0 place-items-center border border-transparent text-ravo',
        compact ? 'size-6 rounded-[7px]' : 'size-9 rounded-control',
      )}
      style={{
        background:
          'linear-gradient(var(--color-surface-1), var(--color-surface-1)) padding-box, linear-gradient(135deg, #8b5cf6, #5b8def, #ec6fae) border-box',
      }}
    >
      <Bot className={compact ? 'size-3.5' : 'size-5'} strokeWidth={1.75} />
    </span>
  )
}
