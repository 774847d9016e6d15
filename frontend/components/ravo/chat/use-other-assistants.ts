import { useEffect } from 'react'

/** While another surface of the assistant is open, as it tells by an event, the chat waits as behind a dialog. */
export function useOtherAssistants() {
  useEffect(() => {
    let open = 0
    const root = document.documentElement
    const count = (event: Event) => {
      const { detail } = event as CustomEvent<{ open?: boolean } | null>
      open = detail?.open === true ? open + 1 : Math.max(0, open - 1)
      root.toggleAttribute('data-other-assistant', open > 0)
    }
    addEventListener('tembrel:assistant-visibility-change', count)
    return () => {
      removeEventListener('tembrel:assistant-visibility-change', count)
      root.removeAttribute('data-other-assistant')
    }
  }, [])
}
