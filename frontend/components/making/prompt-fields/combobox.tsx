/*
 * Joins a free text field to a filtered list of suggestions. The text comes from the owner's
 * value, or from the component's own state when there is none, and each render filters the options
 * by it while the list is open. Typing, picking a row and pressing Enter on a highlighted row all
 * end in the field's change handler, so an owner hears of a pick just as it hears of typing. The
 * open state and the highlight come from the attached list hook, and the popup is rendered only
 * while open.
 */
import { ChevronDown } from 'lucide-react'
import { useId, useImperativeHandle, useRef, useState, type ComponentProps, type SyntheticEvent } from 'react'
import { Input } from '@/frontend/components/ui/input'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { useComboboxLayer } from './combobox-layer'
import { FieldPopup } from './field-popup'
import { setNativeInputValue } from './native-input-value'
import { canvasSafeClass } from './prompt-field-classes'
import { useAttachedList } from './use-attached-list'

interface ComboboxProps extends Omit<ComponentProps<'input'>, 'value' | 'defaultValue'> {
  options: readonly string[]
  /**
   * A number is turned into text before it is shown or matched. Once this is given it wins over
   * the component's own text, so an owner that ignores changes keeps the field as it was.
   */
  value?: string | number
  defaultValue?: string
  /** Shows the list over the page; otherwise it belongs to the field's own place, and scales with it. */
  portaled?: boolean
  containerClassName?: string
}

/** A line of free text with suggestions. */
export function Combobox({
  ref,
  options,
  value,
  defaultValue = '',
  onChange,
  onKeyDown,
  disabled = false,
  portaled = true,
  className,
  containerClassName,
  ...attributes
}: ComboboxProps) {
  const copy = useStudioCopy()
  const layer = useComboboxLayer()
  const listId = useId()
  const control = useRef<HTMLDivElement>(null)
  const input = useRef<HTMLInputElement>(null)
  // The component needs the input for itself, to write and to focus, so the caller's ref is given
  // the same element through a handle.
  useImperativeHandle<HTMLInputElement | null, HTMLInputElement | null>(ref, () => input.current)

  // Takes the default on the first render; a later change of the default does nothing.
  const [ownText, setOwnText] = useState(defaultValue)
  const { isOpen, open, point, isPointed, highlightedOf, answerKey, opensOnEntering } = useAttachedList()
  // Closes during the render rather than in an effect, so a field disabled while its list is open
  // doesn't show the list for one more frame.
  if (disabled && isOpen) open(false)
  const typed = String(value ?? ownText)
  const matches = isOpen ? matchingOptions(options, typed) : []
  // Row ids are built from this index, so it has to refer to the same filtered list that is drawn
  // below.
  const highlighted = highlightedOf(matches.length)

  const choose = (option = '') => {
    // This sends an input event, and the change handler answers it at once by storing the text and
    // opening the list. Closing must therefore come after it, or a pick would leave the list open.
    if (input.current) setNativeInputValue(input.current, option)
    open(false)
    input.current?.focus()
  }
  return (
    <div
      ref={control}
      onPointerDown={(event: SyntheticEvent) => event.stopPropagation()}
      className={cn(canvasSafeClass, 'relative', containerClassName)}
    >
      <div className="contents" {...opensOnEntering}>
        <Input
          ref={input}
          type="text"
          role="combobox"
          autoComplete="off"
          aria-autocomplete="list"
          aria-expanded={isOpen}
          aria-controls={isOpen ? listId : undefined}
          aria-activedescendant={highlighted >= 0 ? `${listId}-${highlighted}` : undefined}
          value={typed}
          disabled={disabled}
          onChange={(event) => {
            // Kept even when an owner supplies the value; it is what makes a field without an
            // owner show its typing.
            setOwnText(event.target.value)
            open(true)
            onChange?.(event)
          }}
          onKeyDown={(event) => {
            // The list goes first, so the owner can tell from defaultPrevented whether a key was
            // used up, as Escape is while the list is open.
            if (!disabled) answerKey(event, matches.length, (index) => choose(matches[index]))
            onKeyDown?.(event)
          }}
          className={cn('pr-9', className)}
          {...attributes}
        />
      </div>
      <button
        type="button"
        tabIndex={-1}
        aria-label={copy('Toggle options')}
        disabled={disabled}
        onMouseDown={(event) => event.preventDefault()}
        onClick={() => {
          input.current?.focus()
          open(!isOpen)
        }}
        className="absolute inset-y-0 right-0 grid w-9 place-items-center text-ink-2 hover:text-ink disabled:pointer-events-none disabled:opacity-50"
      >
        <ChevronDown
          aria-hidden
          className={cn('size-4 transition-transform motion-reduce:transition-none', isOpen && 'rotate-180')}
        />
      </button>
      {isOpen && (
        <FieldPopup field={control} inPlace={!portaled} onClose={() => open(false)} className={layer}>
          <ul
            id={listId}
            role="listbox"
            aria-label={copy('Suggestions')}
            className="overflow-y-auto overscroll-contain p-1 empty:hidden"
          >
            {matches.map((option, index) => (
              <li
                key={option}
                id={`${listId}-${index}`}
                ref={index === highlighted && !isPointed ? keepInView : undefined}
                role="option"
                aria-selected={option === typed}
                onPointerMove={() => point(index)}
                onMouseDown={(event) => event.preventDefault()}
                onClick={() => choose(option)}
                className={cn(
                  'cursor-pointer truncate rounded-control px-2.5 py-1.5 text-ui-13 select-none',
                  option === typed ? 'font-medium text-ink' : 'text-ink-2',
                  index === highlighted && 'bg-ink/10 text-ink',
                )}
              >
                {option}
              </li>
            ))}
          </ul>
          {matches.length === 0 && (
            <p className="px-3.5 py-2.5 text-ui-13 text-ink-2">{copy('No matching options')}</p>
          )}
        </FieldPopup>
      )}
    </div>
  )
}

function matchingOptions(options: readonly string[], typed: string): string[] {
  // Spaces around the text and its case don't count: " HOP " finds "Hopeful". An empty text is
  // part of every option, so it lists them all.
  const words = typed.trim().toLowerCase()
  // The set drops repetitions and keeps the first of each in order, which also keeps the row keys
  // unique.
  return [...new Set(options)].filter((option) => option.toLowerCase().includes(words))
}

/**
 * Given to the highlighted row unless the pointer chose it, since scrolling under a pointer would
 * put another row beneath it. The second question mark covers environments without scrollIntoView,
 * such as jsdom.
 */
const keepInView = (row: HTMLElement | null) => row?.scrollIntoView?.({ block: 'nearest' })
