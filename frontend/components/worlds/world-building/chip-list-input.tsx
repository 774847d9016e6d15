import { X } from 'lucide-react'
import {
  type ComponentType,
  type KeyboardEvent,
  useEffect,
  useEffectEvent,
  useId,
  useRef,
  useState,
} from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { LabeledParam } from './labeled-param'

export interface ChipListProps {
  label: string
  value: readonly string[]
  onChange: (entries: string[]) => void
  placeholder?: string
  helperText?: string
  /** For details sheets. */
  compact?: boolean
  className?: string
}

interface ChipListInputProps extends ChipListProps {
  /** Stands before an entry. */
  Mark?: ComponentType<{ entry: string }>
  /** Stands behind the field; what it adds joins the list like typed text. */
  Extra?: ComponentType<{ onAdd: (entry: string) => void }>
  /** Whether blanks alone vanish when the field is left. */
  clearsBlanks?: boolean
}

/** A comma parts entries, but not within a color such as `rgb(1, 2, 3)`. */
const partingComma = /,(?![^(]*\))/

/** Words as chips, each of them once. */
export function ChipListInput({
  label,
  value,
  onChange,
  placeholder,
  helperText,
  compact = false,
  className,
  Mark,
  Extra,
  clearsBlanks = false,
}: ChipListInputProps) {
  const copy = useStudioCopy()
  const id = useId()
  const input = useRef<HTMLInputElement>(null)
  const [typed, setTyped] = useState('')

  const add = (text: string) => {
    const entries = [...value]
    for (const part of text.split(partingComma)) {
      const entry = part.trim()
      const isNew = !entries.some((other) => other.toLowerCase() === entry.toLowerCase())
      if (entry && isNew) entries.push(entry)
    }
    if (entries.length > value.length) onChange(entries)
  }
  const commit = () => {
    if (!typed.trim() && !clearsBlanks) return
    add(typed)
    setTyped('')
  }
  // A sheet that closes takes the field along without leaving it.
  const commitLast = useEffectEvent(commit)
  useEffect(() => () => commitLast(), [])

  const answerKey = (event: KeyboardEvent) => {
    // While Japanese is composed, Enter and comma belong to the composition.
    if (event.nativeEvent.isComposing) return
    const isInBrackets = /\([^)]*$/.test(typed)
    if (event.key === 'Enter' || (event.key === ',' && !isInBrackets)) {
      event.preventDefault()
      commit()
    } else if (event.key === 'Backspace' && !event.repeat && typed === '' && value.length > 0) {
      // Held down to clear the field, the key stops before the entries.
      onChange(value.slice(0, -1))
    }
  }
  const remove = (index: number) => {
    onChange(value.toSpliced(index, 1))
    input.current?.focus()
  }
  return (
    <LabeledParam id={id} label={label} hint={helperText} className={className}>
      <div
        className={cn(
          'flex flex-wrap items-center gap-1.5 rounded-control bg-ink/8 inset-ring inset-ring-transparent',
          'cursor-text transition-[background-color,box-shadow] duration-150 motion-reduce:transition-none',
          'focus-within:bg-ink/12 focus-within:inset-ring-hairline hover:bg-ink/10',
          compact ? 'min-h-8 p-1 text-ui-12' : 'min-h-10 p-1.5 text-ui-13',
        )}
        onClick={(event) => event.target === event.currentTarget && input.current?.focus()}
      >
        {value.map((entry, index) => (
          <span
            // Other clients may have stored an entry twice, and chips hold no state of their own.
            // oxlint-disable-next-line react/no-array-index-key
            key={index}
            className={cn(
              'inline-flex max-w-full items-center rounded-[7px] bg-surface-1 pl-2 font-medium dark:bg-ink/12',
              compact ? 'h-6' : 'h-7',
            )}
          >
            {Mark && <Mark entry={entry} />}
            <span className="truncate">{entry}</span>
            <button
              type="button"
              aria-label={copy('Remove {0}', entry)}
              onClick={() => remove(index)}
              className="grid size-6 shrink-0 place-items-center rounded-[7px] text-ink-2 hover:text-ink"
            >
              <X aria-hidden className="size-3" />
            </button>
          </span>
        ))}
        {/* Both stay together when the entries fill a line. */}
        <span className="flex min-w-24 flex-1 items-center">
          <input
            ref={input}
            id={id}
            type="text"
            autoComplete="off"
            value={typed}
            placeholder={value.length === 0 ? placeholder : undefined}
            onChange={(event) => setTyped(event.target.value)}
            onKeyDown={answerKey}
            onBlur={commit}
            className="h-6! min-w-0 flex-1 bg-transparent px-2 text-ellipsis outline-none placeholder:text-ink-2"
          />
          {Extra && <Extra onAdd={add} />}
        </span>
      </div>
    </LabeledParam>
  )
}
