/*
 * Lists the models that can make a piece of media, with their prices, and reports the one that is
 * clicked. The card keeps no state of its own: `chosen` comes from outside, marks its row and
 * locks the whole list. `generationCount` enters the title, the badge and the price label alike.
 */
import { Check } from 'lucide-react'
import { Badge } from '@/frontend/components/ui/badge'
import { Card } from '@/frontend/components/ui/card'
import { SteadyButton } from '@/frontend/components/ui/steady-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { usePriceCatalog } from '@/frontend/lib/making/pricing/use-ai-pricing-catalog'
import { type ModelChoiceRequest, modelChoiceTitle } from '@/frontend/lib/ravo/chat/model-choice'
import { modelOptionPriceLabel } from '@/frontend/lib/ravo/chat/model-choice-price'
import { cn } from '@/frontend/lib/styling/cn'

interface ModelChoiceCardProps extends Pick<ModelChoiceRequest, 'mediaType' | 'options'> {
  /** How many wait for this choice. */
  generationCount: number
  /**
   * Locks the rows for the time being, without marking one as chosen.
   */
  disabled: boolean
  /** The model that was chosen. There is no second choice: it would cost a second time. */
  chosen?: string
  /**
   * Receives the whole option, not just its model. The row is marked only when `chosen` comes back
   * with that model.
   */
  onSelect: (option: ModelChoiceRequest['options'][number]) => void
}

/** Asks which model is to make what was wished for. */
export function ModelChoiceCard({
  mediaType,
  options,
  generationCount,
  disabled,
  chosen,
  onSelect,
}: ModelChoiceCardProps) {
  const copy = useStudioCopy()
  // Read once here and handed to the price label of each row.
  const catalog = usePriceCatalog()
  // The count also shows in the badge, but only above one: three waiting 3D generations read `3D ·
  // 3`, a single one just `3D`.
  const title = modelChoiceTitle(mediaType, generationCount)
  return (
    <Card aria-label={title} className="overflow-hidden p-3">
      <header className="flex items-center justify-between gap-3 text-ui-12 text-ink-2">
        {copy('Needs your choice')}
        <Badge variant="secondary">
          {mediaType === 'model_3d' ? '3D' : mediaType}
          {generationCount > 1 && ` · ${generationCount}`}
        </Badge>
      </header>
      <h4 className="mt-1 text-ui-13 font-medium">{title}</h4>
      <ul className="-mx-3 mt-2 -mb-3 divide-y divide-hairline border-t border-hairline">
        {options.map((option) => {
          // The label may be empty, in which case the row and its tooltip show the name alone.
          const price = modelOptionPriceLabel(mediaType, option.model, catalog, generationCount, copy)
          // Compared by model, not by label. The lock asks only whether `chosen` is defined, so a
          // chosen model that is not among these options disables every row and marks none. The
          // chosen row is spared the fading that the other locked rows get.
          const isChosen = chosen === option.model
          return (
            <li key={option.model}>
              <SteadyButton
                type="button"
                title={price ? `${option.label} · ${price}` : option.label}
                aria-pressed={isChosen}
                disabled={disabled || chosen !== undefined}
                onClick={() => onSelect(option)}
                className={cn(
                  'flex w-full items-center gap-3 px-3 py-2.5 text-left text-ui-13 transition-colors duration-150 focus-visible:-outline-offset-2 motion-reduce:transition-none',
                  'not-disabled:not-aria-disabled:hover:bg-ink/5',
                  (disabled || chosen !== undefined) && !isChosen && 'text-ink/50 *:text-inherit',
                )}
              >
                <span className="min-w-0 grow truncate font-medium">{option.label}</span>
                {price && <span className="shrink-0 text-ui-12 text-ink-2">{price}</span>}
                <span
                  aria-hidden
                  className={cn(
                    'grid size-4 shrink-0 place-items-center rounded-full border border-ink/30',
                    isChosen && 'border-transparent bg-action text-action-foreground',
                  )}
                >
                  {isChosen && <Check className="size-3" />}
                </span>
              </SteadyButton>
            </li>
          )
        })}
      </ul>
    </Card>
  )
}
