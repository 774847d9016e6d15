/*
 * Scrolls the viewport while the empty room around the page is dragged, and clears the selection
 * when it is only clicked. isPanning is true from the press until followPress reports its end, for
 * the sake of the cursor.
 */
import { type PointerEvent, type RefObject, useState } from 'react'
import { usePageEditorActions } from '@/frontend/lib/books/page-editor/use-page-editor'
import { followPress } from './follow-press'

/** Drags the empty room around the page, and the page with it. A mere click there selects nothing. */
export function usePan(viewport: RefObject<HTMLElement | null>) {
  const { selectLayer } = usePageEditorActions()
  const [isPanning, setPanning] = useState(false)

  const pan = (press: PointerEvent) => {
    const element = viewport.current
    // Tests the pressed element itself and not its ancestors, since the page lies within the
    // surroundings and its presses are not meant.
    const isBesidePage = press.target instanceof Element && press.target.matches('[data-page-surroundings]')
    if (!element || press.button !== 0 || !isBesidePage) return
    // Each move counts from this start: at a scrollLeft of 300, a pointer 40 further right gives
    // 260, so the page follows the pointer.
    const { scrollLeft, scrollTop } = element
    setPanning(true)
    followPress(press, element, {
      onPull: ({ clientX, clientY }) =>
        element.scrollTo({
          left: scrollLeft - (clientX - press.clientX),
          top: scrollTop - (clientY - press.clientY),
          behavior: 'instant',
        }),
      onEnd: (end) => {
        setPanning(false)
        if (end === 'click') selectLayer(undefined)
      },
    })
  }
  return { isPanning, pan }
}
