/*
 * Draws a pill that works as a switch: it shows whether the page's context goes to the model and
 * lets the user turn that off or on. It keeps no state of its own. The parent owns `active`, a
 * click hands the opposite value to `onChange`, and the pill looks the same until the parent
 * renders it again with the new value.
 */
import { FileText } from 'lucide-react'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { cn } from '@/frontend/lib/styling/cn'

/**
 * A type that isn't listed here falls back to 'Aware of page context'. The phrases go through
 * copy() only at render, because a hook can't be called at module level.
 */
const awareOf = new Map([
  ['character', text('Aware of this character')],
  ['place', text('Aware of this place')],
  ['item', text('Aware of this item')],
  ['scene', text('Aware of this scene')],
  ['movie', text('Aware of this movie')],
  ['book', text('Aware of this book')],
  ['project', text('Aware of this project')],
  ['universe', text('Aware of this universe')],
])

/** Whether the next request carries what the page says about its subject. */
export function PageContextToggle({
  entityType = '',
  active,
  onChange,
}: {
  entityType?: string
  active: boolean
  onChange: (isActive: boolean) => void
}) {
  const copy = useStudioCopy()
  // The hint says what a click will do, while the 'on' or 'off' in the pill says what holds now.
  const hint = active
    ? copy('Click to ignore this page context for the next generation')
    : copy('Click to send this page context to the model again')
  return (
    <Tooltip label={hint}>
      <button
        type="button"
        role="switch"
        aria-checked={active}
        onClick={() => onChange(!active)}
        className={cn(
          'inline-flex h-7.5 max-w-full items-center gap-1.5 rounded-full px-3 text-ui-12 transition-colors duration-150 hover:bg-ink/10 motion-reduce:transition-none',
          active ? 'bg-ink/6 text-ink' : 'text-ink-2',
        )}
      >
        <FileText className="size-3.5 shrink-0" aria-hidden />
        <span className="truncate">{copy(awareOf.get(entityType) ?? text('Aware of page context'))}</span>
        <span className="text-ink-2">{copy(active ? 'on' : 'off')}</span>
      </button>
    </Tooltip>
  )
}
