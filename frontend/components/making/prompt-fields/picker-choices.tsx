/*
 * Draws options that have a `previewKey` as cards and the others as chips, and lets the arrow keys
 * move through both as one list. `order` fixes the position of an option; `current` is the
 * position that holds the single Tab stop, and `inOrder` gives cards and chips alike their tab
 * index and focus handlers. A key press goes to `moveByKeys`, which finds the choices in the DOM
 * and focuses the next one; the focus handler then moves the Tab stop there. The hovered, tapped
 * or focused card is handed to `renderPreview` as active, while choosing goes out through
 * `onChoose` and comes back as `value`.
 */
import { useState, type KeyboardEvent, type ReactNode } from 'react'
import { ChipButton } from '@/frontend/components/ui/chip'
import { useStateOf } from '@/frontend/components/ui/use-state-of'
import type { PromptChoice } from '@/frontend/lib/making/prompts/choices'
import { cn } from '@/frontend/lib/styling/cn'
import { ChoiceCard } from './choice-card'
import { nextChoice } from './next-choice'

/** With a key it stands on a card, otherwise on a chip below the cards. */
export interface PickerOption extends PromptChoice {
  previewKey?: string
}

/** Draws a card's preview. Only the card that is being looked at is active. */
export type RenderPreview = (option: PickerOption, isActive: boolean) => ReactNode

interface PickerChoicesProps {
  /** Names the cards for assistive technology. */
  label?: string
  moreLabel: string
  value: string
  options: readonly PickerOption[]
  onChoose: (value: string) => void
  renderPreview: RenderPreview
  columnsClass: string
}

/** Cards and chips between which the arrow keys move. Tab passes them as one. */
export function PickerChoices({
  label,
  moreLabel,
  value,
  options,
  onChoose,
  renderPreview,
  columnsClass,
}: PickerChoicesProps) {
  const cards = options.filter(({ previewKey }) => previewKey)
  const chips = options.filter(({ previewKey }) => !previewKey)
  // Must match the order in which the choices are drawn, since `moveByKeys` counts them in the
  // DOM. Options Truck left (no key), Pan left and Tilt up (with keys) become Pan left, Tilt up,
  // Truck left, so Truck left has index 2.
  const order = [...cards, ...chips].map((option) => option.value)
  // Callers may build `options` anew at each drawing, so the first argument is a string: equal
  // contents give an equal string. A value that no option has gives -1, raised to 0 so that the
  // first choice can still be reached with Tab.
  const [current, setCurrent] = useStateOf(JSON.stringify([value, order]), Math.max(order.indexOf(value), 0))

  const [hovered, setHovered] = useState<string>()
  // The card a finger has tapped once. Tapping another card moves this there without choosing
  // anything.
  const [armed, setArmed] = useState<string>()
  const [focused, setFocused] = useState<string>()
  // The pointer outranks a tap, and a tap outranks keyboard focus, so at most one value is active.
  const active = hovered ?? armed ?? focused

  const inOrder = (option: PickerOption) => {
    const index = order.indexOf(option.value)
    return {
      'data-choice': true,
      tabIndex: index === current ? 0 : -1,
      onFocus: () => {
        setCurrent(() => index)
        // A chip has no preview, so focus on it leaves this undefined.
        setFocused(option.previewKey && option.value)
      },
      // Losing focus also disarms the card: the next tap on it shows the preview again instead of
      // choosing.
      onBlur: () => {
        setFocused(undefined)
        setArmed(undefined)
      },
    }
  }
  return (
    <div className="flex flex-col gap-3" onKeyDown={moveByKeys}>
      <div role="group" aria-label={label} className={cn('grid gap-2', columnsClass)}>
        {cards.map((option) => (
          <ChoiceCard
            key={option.value}
            choice={option}
            selected={option.value === value}
            preview={renderPreview(option, option.value === active)}
            onPointerEnter={({ pointerType }) => pointerType !== 'touch' && setHovered(option.value)}
            onPointerLeave={() => setHovered(undefined)}
            onClick={({ nativeEvent }) => {
              // A finger can't hover: its first tap shows what the card means, the second chooses it.
              const isTap = (nativeEvent as PointerEvent).pointerType === 'touch'
              if (isTap && armed !== option.value) setArmed(option.value)
              else onChoose(option.value)
            }}
            {...inOrder(option)}
          />
        ))}
      </div>
      {chips.length > 0 && (
        <div className="flex flex-col gap-2">
          <p className="text-ui-12 font-medium text-ink-2">{moreLabel}</p>
          <div className="flex flex-wrap gap-1.5">
            {chips.map((option) => (
              <ChipButton
                key={option.value}
                label={option.value}
                selected={option.value === value}
                onClick={() => onChoose(option.value)}
                {...inOrder(option)}
              />
            ))}
          </div>
        </div>
      )}
    </div>
  )
}

/**
 * Counts the columns from the layout, because `columnsClass` changes them with the window: choices
 * level with the first one make up a row. Five cards drawn two to a row give 2; chips below the
 * cards lie lower and don't count.
 */
function moveByKeys(event: KeyboardEvent<HTMLElement>) {
  const choices = [...event.currentTarget.querySelectorAll<HTMLElement>('[data-choice]')]
  const from = choices.findIndex((choice) => choice === event.target)
  const top = choices[0]?.offsetTop
  const columns = choices.filter((choice) => choice.offsetTop === top).length
  const next = nextChoice(event.key, from, choices.length, columns)
  // -1 means the key was pressed on something that is not itself a choice. Keys without a next
  // choice return here too, and so keep their usual effect.
  if (from < 0 || next === undefined) return
  event.preventDefault()
  // Focusing runs `onFocus` from `inOrder`, which moves the Tab stop along.
  choices[next]?.focus()
}
