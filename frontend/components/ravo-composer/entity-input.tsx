/*
 * Ties a textarea to the draft in the chat's store: typing writes the draft, and Enter sends it.
 * Focus is asked for through a number in the same store, so whoever wants it needs no hold of the
 * element.
 */
import { useEffect, useRef } from 'react'
import { useOpenRavoChat, useRavoChat } from '@/frontend/components/ravo/use-ravo-chat'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'

interface EntityInputProps {
  /** Whose records can be mentioned. */
  universeId?: string
  isSpacious?: boolean
}

/** Where a message to Ravo is written. */
export function EntityInput({ isSpacious = false }: EntityInputProps) {
  const copy = useStudioCopy()
  const { actions } = useOpenRavoChat()
  const draft = useRavoChat((state) => state.draft)
  // Each new value runs the effect below again, even if the field has had the focus before.
  const focusRequests = useRavoChat((state) => state.focusRequests)
  const field = useRef<HTMLTextAreaElement>(null)

  // The panel may open at this moment, and takes no focus until it has.
  useEffect(() => {
    // At zero nobody has asked yet, so showing the field doesn't take the focus from the page.
    if (focusRequests === 0) return undefined
    const focusing = requestAnimationFrame(() => field.current?.focus({ preventScroll: true }))
    // A newer request or an unmount drops the frame that is still waiting.
    return () => cancelAnimationFrame(focusing)
  }, [focusRequests])

  return (
    <textarea
      ref={field}
      aria-label={copy('Message Ravo')}
      placeholder={copy('Ask Ravo anything…')}
      value={draft}
      onChange={({ target }) => actions.write(target.value)}
      onKeyDown={(event) => {
        // Shift+Enter keeps its line break, and an Enter while an input method composes only
        // confirms a word, so neither sends.
        if (event.key !== 'Enter' || event.shiftKey || event.nativeEvent.isComposing) return
        // Otherwise the same Enter would also add a line break to the draft.
        event.preventDefault()
        void actions.send()
      }}
      className={cn(
        'field-sizing-content block w-full resize-none bg-transparent px-3 pt-3 text-ui-13 outline-none',
        isSpacious ? 'max-h-52 min-h-24' : 'max-h-45 min-h-17',
      )}
    />
  )
}
