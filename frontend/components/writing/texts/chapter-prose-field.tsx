/*
 * Renders a chapter's text or title as a writing field in book type, and keeps the end of the page
 * in view for whoever writes there. The field's element is kept in a ref, which useFollowedEnd
 * reads after each change of the value. That hook remembers how far the page was from its end and
 * restores this distance once the text has grown.
 */
import { useLayoutEffect, useRef } from 'react'
import { cn } from '@/frontend/lib/styling/cn'
import { proseClass, proseTitleClass } from './prose-class'
import { WritingField, type WritingFieldProps } from './writing-field'

interface ChapterProseFieldProps extends Omit<WritingFieldProps, 'isOneLine' | 'ref'> {
  muted?: boolean
  variant?: 'body' | 'title'
  ref?: (field: HTMLTextAreaElement | null) => void
}

/** A chapter's text, set as in its book. */
export function ChapterProseField({
  value,
  muted = false,
  variant = 'body',
  className,
  ref,
  ...attributes
}: ChapterProseFieldProps) {
  const isTitle = variant === 'title'
  const field = useRef<HTMLTextAreaElement | null>(null)
  useFollowedEnd(field, value)
  return (
    <WritingField
      {...attributes}
      ref={(element) => {
        // The hook needs the element as well, so the caller's ref is served from here.
        field.current = element
        ref?.(element)
      }}
      value={value}
      isOneLine={isTitle}
      className={cn(isTitle ? proseTitleClass : proseClass, muted && 'text-ink-2', className)}
    />
  )
}

/** So close to the end of the page, writing on at the end of the text moves the page along. */
const nearEnd = 240

function useFollowedEnd(ref: { current: HTMLTextAreaElement | null }, value: string) {
  // What is left to scroll below the view, in pixels. Infinity until the first measurement, so
  // that mounting never moves the page.
  const room = useRef(Infinity)
  useLayoutEffect(() => {
    const field = ref.current
    if (!field) return undefined
    const page = scrollingParent(field)
    // Typing in the middle of the text, or a change from outside while the focus is elsewhere,
    // must not scroll.
    const isWritingOn = document.activeElement === field && field.selectionEnd === value.length
    if (isWritingOn && room.current < nearEnd) {
      // The distance is the one from before this change. With 100 left, a view of 800 and a page
      // grown from 2000 to 2030, scrollTop goes from 1100 to 1130.
      page.scrollTop = page.scrollHeight - page.clientHeight - room.current
    }
    const measure = () => {
      room.current = page.scrollHeight - page.clientHeight - page.scrollTop
    }
    // Measured after the correction, so the next change starts from where the page stands now.
    measure()
    // When the whole document scrolls, the event is fired at the document and not at its root
    // element.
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
