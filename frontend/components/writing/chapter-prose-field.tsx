/*
 * Renders a textarea for a chapter's prose or title and keeps its distance from the page's end
 * while somebody writes there. Typing goes to the context menu's `write`, and a title is first
 * brought into one line. A layout effect then compares the page with what was last measured and
 * scrolls it along.
 */
import { type ComponentProps, useLayoutEffect, useRef } from 'react'
import { cn } from '@/frontend/lib/styling/cn'
import { proseClass, proseTitleClass } from './prose-class'
import { useWritingContextMenu } from './use-writing-context-menu'

interface ChapterProseFieldProps extends Omit<ComponentProps<'textarea'>, 'value' | 'onChange' | 'ref'> {
  value: string
  onValueChange?: (text: string) => void
  muted?: boolean
  variant?: 'body' | 'title'
  ref?: (field: HTMLTextAreaElement | null) => void
}

/** However many lines were pasted, a title has one. */
const inOneLine = (text: string) => text.replace(/\s*[\r\n]+\s*/g, ' ')

/** A chapter's text, set as in its book. It grows instead of scrolling. */
export function ChapterProseField({
  value,
  onValueChange,
  muted = false,
  variant = 'body',
  className,
  onKeyDown,
  onContextMenu,
  ref,
  ...attributes
}: ChapterProseFieldProps) {
  const isTitle = variant === 'title'
  const clean = isTitle ? inOneLine : undefined
  const { write, menuElement, ...tools } = useWritingContextMenu(
    value,
    (text) => onValueChange?.(text),
    clean,
  )
  const field = useRef<HTMLTextAreaElement | null>(null)
  useFollowedEnd(field, value)
  return (
    <>
      <textarea
        rows={1}
        spellCheck
        {...attributes}
        ref={(element) => {
          // The scroll effect and the caller both need the element, so one callback serves them.
          // Both get null when the field goes.
          field.current = element
          ref?.(element)
        }}
        value={value}
        onChange={(event) => write(clean?.(event.target.value) ?? event.target.value)}
        onKeyDown={(event) => {
          // The menu's tools see a key first. What they prevent doesn't reach the caller's
          // handler.
          tools.onKeyDown(event)
          // Enter can also confirm a word in an input method, and that mustn't leave the title.
          const isComposing = event.nativeEvent.isComposing
          if (isTitle && event.key === 'Enter' && !isComposing) {
            event.preventDefault()
            event.currentTarget.blur()
          }
          if (!event.defaultPrevented) onKeyDown?.(event)
        }}
        onContextMenu={(event) => {
          // Here the caller comes first and can keep the menu shut by preventing the default.
          onContextMenu?.(event)
          if (!event.defaultPrevented) tools.onContextMenu(event)
        }}
        className={cn(
          'field-sizing-content block w-full resize-none overflow-hidden bg-transparent outline-none placeholder:text-ink-2',
          isTitle ? proseTitleClass : proseClass,
          muted && 'text-ink-2',
          className,
        )}
      />
      {menuElement}
    </>
  )
}

/** So close to the end of the page, writing on at the end of the text moves the page along. */
const nearEnd = 240

function useFollowedEnd(ref: { current: HTMLTextAreaElement | null }, value: string) {
  // Nothing is measured before the first run, and Infinity keeps that run from scrolling.
  const room = useRef(Infinity)
  useLayoutEffect(() => {
    const field = ref.current
    if (!field) return undefined
    const page = scrollingParent(field)
    const isWritingOn = document.activeElement === field && field.selectionEnd === value.length
    if (isWritingOn && room.current < nearEnd) {
      // With a page of 1000, a window of 600 and a scroll position of 300, the room is 100. If a
      // new line makes the page 1030, it scrolls to 1030 - 600 - 100 = 330, and 100 remain.
      page.scrollTop = page.scrollHeight - page.clientHeight - room.current
    }
    const measure = () => {
      room.current = page.scrollHeight - page.clientHeight - page.scrollTop
    }
    measure()
    // The scroll event of the whole page is fired at the document, not at its root element.
    const heard = page === document.scrollingElement ? document : page
    heard.addEventListener('scroll', measure)
    return () => heard.removeEventListener('scroll', measure)
  }, [ref, value])
}

function scrollingParent(element: Element): Element {
  for (let parent = element.parentElement; parent; parent = parent.parentElement) {
    if (/auto|scroll/.test(getComputedStyle(parent).overflowY)) return parent
  }
  return document.scrollingElement ?? document.documentElement
}
