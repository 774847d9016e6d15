import { Check } from 'lucide-react'
import type { ComponentProps, ReactNode } from 'react'
import { Badge } from '@/frontend/components/ui/badge'
import { pressableCardClass } from '@/frontend/components/ui/card'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { PromptChoice } from '@/frontend/lib/making/prompts/choices'
import { cn } from '@/frontend/lib/styling/cn'

interface ChoiceCardProps extends Omit<ComponentProps<'button'>, 'value'> {
  choice: PromptChoice
  selected: boolean
  /** Shows what the choice means, over the card's whole width. */
  preview: ReactNode
  /** Marks the chosen card on its picture, for cards of which several can be chosen. */
  marksPicture?: boolean
}

/** The card of every choice that a prompt is made of. Its value is English, as prompts are. */
export function ChoiceCard({
  choice: { value, description },
  selected,
  preview,
  marksPicture = false,
  className,
  ...attributes
}: ChoiceCardProps) {
  const copy = useStudioCopy()
  const explained = copy(description, value)
  return (
    <button
      type="button"
      aria-pressed={selected}
      className={cn(
        pressableCardClass,
        'relative flex flex-col overflow-hidden text-left',
        selected && 'chosen',
        className,
      )}
      {...attributes}
    >
      <span aria-hidden className="relative block w-full">
        {preview}
        {selected && marksPicture && (
          <Badge variant="onMedia" className="absolute top-2 right-2">
            {copy('Selected')}
          </Badge>
        )}
      </span>
      <span className="flex flex-1 flex-col gap-0.5 px-3 py-2">
        <span className="flex items-start justify-between gap-2 text-ui-13 font-semibold">
          <span className="min-w-0 hyphens-auto break-words">{value}</span>
          {selected && !marksPicture && <Check aria-hidden className="mt-0.5 size-3.5 shrink-0" />}
        </span>
        {explained !== value && <span className="text-ui-12 text-ink-2">{explained}</span>}
      </span>
    </button>
  )
}
