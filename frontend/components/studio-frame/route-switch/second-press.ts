import { useEffect } from 'react'

const pressable = 'button, a[href], [role^="menuitem"], [role="option"], [role="tab"]'

/**
 * The first press of a double-click may put something else under the pointer: a tool, a dialog, another page. The second
 * must not press that, too. What keeps its name, as “Next” does, may be pressed as fast as people can.
 */
export function useSecondPressGuard() {
  useEffect(() => {
    let first: { element: Element; name: string } | undefined
    const guard = (event: MouseEvent) => {
      const element = event.target instanceof Element && event.target.closest(pressable)
      if (
        event.detail > 1 &&
        first &&
        element &&
        first.element !== element &&
        nameOf(element) !== first.name
      ) {
        event.preventDefault()
        event.stopPropagation()
      } else {
        first = element ? { element, name: nameOf(element) } : undefined
      }
    }
    document.addEventListener('click', guard, { capture: true })
    return () => document.removeEventListener('click', guard, { capture: true })
  }, [])
}

const nameOf = (element: Element) => element.getAttribute('aria-label') ?? element.textContent
