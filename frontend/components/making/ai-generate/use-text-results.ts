import { useEffect, useRef } from 'react'
import type { TakeOver } from './deliver-result'

const fresh = { isOpen: true, isChosen: false, last: '' }

/** The texts of one opening of the dialog. One of them goes to the page: the chosen one, else the last. */
export function useTextResults(isOpen: boolean, takeOver: TakeOver) {
  const opening = useRef({ ...fresh, isOpen })
  useEffect(() => {
    if (isOpen) opening.current = { ...fresh }
  }, [isOpen])

  const add = async (text: string) => {
    const { isOpen, isChosen } = opening.current
    if (isOpen) opening.current.last = text
    // Whoever closed the dialog meanwhile has only this one to wait for.
    else if (!isChosen) await takeOver(text)
  }
  const choose = (text: string) => {
    opening.current.isChosen = true
    void takeOver(text)
  }
  const close = () => {
    const { isChosen, last } = opening.current
    opening.current.isOpen = false
    if (last && !isChosen) void takeOver(last)
  }
  return { add, choose, close }
}
