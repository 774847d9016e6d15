/*
 * Lets someone enter a value that a set of offered choices lacks. The form holds no text of its
 * own: it shows what its caller passes and hands back a trimmed text on submit. The foldable part
 * around it keeps that text together with whether it is unfolded, and starts from the current
 * value when no choice matches it. A text also gets submitted when the focus leaves the whole
 * block, provided it is not blank and differs from the value.
 */
import { Check, ChevronDown } from 'lucide-react'
import { useId } from 'react'
import { Input } from '@/frontend/components/ui/input'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStateOf } from '@/frontend/components/ui/use-state-of'
import type { PromptChoice } from '@/frontend/lib/making/prompts/choices'
import { cn } from '@/frontend/lib/styling/cn'

interface CustomValueFormProps {
  label: string
  help?: string
  /**
   * The label stays in the page for screen readers and is just hidden from sight.
   */
  hidesLabel?: boolean
  placeholder: string
  submitLabel: string
  /** An empty text takes the value back. */
  acceptsEmpty?: boolean
  text: string
  onTextChange: (text: string) => void
  onSubmit: (text: string) => void
}

/** A line for what no card shows. */
export function CustomValueForm({
  label,
  help,
  hidesLabel = false,
  placeholder,
  submitLabel,
  acceptsEmpty = false,
  text,
  onTextChange,
  onSubmit,
}: CustomValueFormProps) {
  // Ties the label to its input, and stays unique when several of these forms share a page.
  const id = useId()
  return (
    <form
      className="flex flex-col gap-2"
      onSubmit={(event) => {
        // Without this the browser would send the form itself and load the page anew.
        event.preventDefault()
        // A form around this one is not to be sent with it.
        event.stopPropagation()
        // A blank text gets here only with acceptsEmpty: otherwise the submit button is disabled,
        // and then Enter doesn't send the form either.
        onSubmit(text.trim())
      }}
    >
      <label htmlFor={id} className={hidesLabel ? 'sr-only' : 'text-ui-12 font-medium'}>
        {label}
      </label>
      {help && <p className="-mt-1.5 text-ui-12 text-ink-2">{help}</p>}
      <div className="flex items-center gap-2">
        <Input
          id={id}
          type="text"
          autoComplete="off"
          value={text}
          placeholder={placeholder}
          onChange={(event) => onTextChange(event.target.value)}
          className="min-w-0 flex-1"
        />
        <StudioButton type="submit" disabled={!acceptsEmpty && text.trim() === ''}>
          {submitLabel}
        </StudioButton>
      </div>
    </form>
  )
}

/**
 * An empty value means nothing is chosen, so it isn't custom. With no choices at all, any other
 * value is.
 */
export const isCustomValue = (value: string, choices: readonly PromptChoice[]) =>
  value !== '' && choices.every((choice) => choice.value !== value)

/**
 * The text and its handler are left out because CustomChoice keeps them itself; the remaining form
 * props are passed through.
 */
interface CustomChoiceProps extends Omit<CustomValueFormProps, 'text' | 'onTextChange'> {
  toggleLabel: string
  /** Stands before a value that no card shows. */
  notice?: string
  value: string
  choices: readonly PromptChoice[]
}

/** Below a grid of cards: unfolds the line for any other value, and is open while such a value is chosen. */
export function CustomChoice({ toggleLabel, notice, value, choices, ...form }: CustomChoiceProps) {
  const isCustom = isCustomValue(value, choices)
  // Compares by content: a new array with the same values gives the same string, so a caller may
  // build its choices on every render. JSON also keeps ["a,b"] apart from ["a","b"], which a plain
  // join would not.
  const offered = JSON.stringify([value, choices.map((choice) => choice.value)])
  const [{ isOpen, text }, change] = useStateOf(offered, { isOpen: isCustom, text: isCustom ? value : '' })
  // Trimmed before it is compared on blur, so "rust " beside a stored "rust" submits nothing. A
  // cleared text isn't submitted on blur either; taking a value back needs the form's own submit.
  const typed = text.trim()
  return (
    <div
      className="flex flex-col gap-3 border-t border-hairline pt-3"
      onBlur={({ currentTarget, relatedTarget }) => {
        // Whoever goes on, or saves, without pressing the button still means what they typed.
        if (isOpen && typed && typed !== value && !currentTarget.contains(relatedTarget)) form.onSubmit(typed)
      }}
    >
      <button
        type="button"
        aria-expanded={isOpen}
        onClick={() => change((now) => ({ ...now, isOpen: !now.isOpen }))}
        className="flex items-center gap-1.5 self-start rounded-control text-ui-13 font-medium text-ink-2 transition-colors hover:text-ink"
      >
        {toggleLabel}
        <ChevronDown
          aria-hidden
          className={cn('size-4 transition-transform motion-reduce:transition-none', isOpen && 'rotate-180')}
        />
      </button>
      {isCustom && notice && (
        <p className="flex items-start gap-1.5 text-ui-13">
          <Check aria-hidden className="mt-0.5 size-3.5 shrink-0" />
          <span className="min-w-0 break-words">
            {notice} <strong className="font-semibold">{value}</strong>
          </span>
        </p>
      )}
      {isOpen && (
        <CustomValueForm
          {...form}
          text={text}
          onTextChange={(next) => change((now) => ({ ...now, text: next }))}
        />
      )}
    </div>
  )
}
