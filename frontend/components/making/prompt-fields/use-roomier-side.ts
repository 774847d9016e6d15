import { useLayoutEffect, useState, type RefObject } from 'react'

/** What a panel leaves free between itself, its field and the window's edge. */
const margin = 6 + 8

/**
 * On which side of its field an open panel stands: below, unless the room there is scarce and there is more above.
 * A list that shrinks while somebody types stays where it is.
 */
export function useRoomierSide(field: RefObject<HTMLElement | null>, scarce: number, isOpen = true) {
  const [side, setSide] = useState<'top' | 'bottom'>('bottom')
  useLayoutEffect(() => {
    if (!isOpen) return undefined
    const choose = () => {
      const box = field.current?.getBoundingClientRect()
      if (!box) return
      const below = innerHeight - box.bottom - margin
      setSide(below < scarce && box.top - margin > below ? 'top' : 'bottom')
    }
    choose()
    addEventListener('resize', choose)
    addEventListener('scroll', choose, true)
    return () => {
      removeEventListener('resize', choose)
      removeEventListener('scroll', choose, true)
    }
  }, [field, scarce, isOpen])
  return side
}
