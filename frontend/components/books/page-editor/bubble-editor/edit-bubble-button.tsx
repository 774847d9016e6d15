/*
 * Draws a button that mounts the bubble editor on demand and takes it away when the editor calls
 * onClose. The bubble and the book pass through untouched from the props, and whether the editor
 * is open is the one thing remembered here.
 */
import { MessageCircle } from 'lucide-react'
import { useState } from 'react'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import type { BookOfStyles } from '@/frontend/lib/books/page-editor/use-bubble-styles'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { LayerOf } from '@/frontend/lib/records/page'

const BubbleEditor = lazyScreen(() => import('./bubble-editor'), 'BubbleEditor', '')

interface EditBubbleButtonProps {
  bubble: LayerOf<'bubble'>
  book: BookOfStyles
}

/** Opens the editor of a bubble. Each opening begins with the bubble as it is on the page. */
export function EditBubbleButton(bubble: EditBubbleButtonProps) {
  const copy = useStudioCopy()
  // Turning this off unmounts the editor, so a draft held inside it is dropped and cannot leak
  // into the next opening.
  const [isOpen, setIsOpen] = useState(false)
  return (
    <>
      <StudioButton size="sm" onClick={() => setIsOpen(true)}>
        <MessageCircle aria-hidden />
        {copy('Edit bubble')}
      </StudioButton>
      {isOpen && <BubbleEditor {...bubble} onClose={() => setIsOpen(false)} />}
    </>
  )
}
