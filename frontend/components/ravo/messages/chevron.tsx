import { ChevronRight } from 'lucide-react'
import { cn } from '@/frontend/lib/styling/cn'

/** Points down while what it stands for is open. */
export function Chevron({ isOpen }: { isOpen: boolean }) {
  return (
    <ChevronRight
      aria-hidden
      className={cn(
        'size-3.5 shrink-0 transition-transform duration-150 motion-reduce:transition-none',
        isOpen && 'rotate-90',
      )}
    />
  )
}
