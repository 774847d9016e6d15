import type { ComponentProps } from 'react'
import { useSteadyCaret } from '@/frontend/components/ui/use-steady-caret'
import { cn } from '@/frontend/lib/styling/cn'
import { useWritingContextMenu } from './use-writing-context-menu'

export interface WritingFieldProps extends Omit<ComponentProps<'textarea'>, 'value' | 'onChange'> {
  value: string
  /** What is written here, in English, as Ravo is told: “this chapter”. */
  subject: string
  onValueChange?: (text: string) => void
  /** For titles: however many lines are pasted, they become one, and Enter is done with it. */
  isOneLine?: boolean
}

const inOneLine = (text: string) => text.replace(/\s*[\r\n]+\s*/g, ' ')

/** A field for longer texts, with a history and a menu of its own. It grows instead of scrolling. */
export function WritingField({
  value,
  subject,
  onValueChange,
  isOneLine = false,
  className,
  onKeyDown,
  onContextMenu,
  onSelect,
  ...attributes
}: WritingFieldProps) {
  const clean = isOneLine ? inOneLine : undefined
  const { write, menuElement, ...tools } = useWritingContextMenu(
    value,
    (text) => onValueChange?.(text),
    subject,
    clean,
  )
  const followCaret = useSteadyCaret(value)
  return (
    <>
      <textarea
        rows={1}
        spellCheck
        {...attributes}
        value={value}
        onSelect={(event) => {
          followCaret(event.currentTarget)
          onSelect?.(event)
        }}
        onChange={(event) => {
          followCaret(event.target)
          write(clean?.(event.target.value) ?? event.target.value)
        }}
        onKeyDown={(event) => {
          tools.onKeyDown(event)
          if (!event.defaultPrevented) onKeyDown?.(event)
          const isDone = isOneLine && event.key === 'Enter' && !event.nativeEvent.isComposing
          if (!isDone || event.defaultPrevented) return
          event.preventDefault()
          event.currentTarget.blur()
        }}
        onContextMenu={(event) => {
          onContextMenu?.(event)
          if (!event.defaultPrevented) tools.onContextMenu(event)
        }}
        className={cn(
          'field-sizing-content block w-full resize-none overflow-hidden bg-transparent outline-none placeholder:text-ink-2',
          className,
        )}
      />
      {menuElement}
    </>
  )
}
