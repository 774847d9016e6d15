import { useEffect, useRef } from 'react'
import { toast } from '@/frontend/components/ui/toast'

/** Why something wasn’t done. Whoever has pressed a button far below wouldn’t see this line. */
export function RunFailure({ text }: { text: string }) {
  const line = useRef<HTMLParagraphElement>(null)
  useEffect(() => {
    const { top, left } = line.current?.getBoundingClientRect() ?? { top: 0, left: 0 }
    if (!line.current?.contains(document.elementFromPoint(left + 1, top + 1))) toast.error(text)
  }, [text])
  return (
    <p ref={line} role="alert" className="text-ui-13 wrap-anywhere text-fault">
      {text}
    </p>
  )
}
