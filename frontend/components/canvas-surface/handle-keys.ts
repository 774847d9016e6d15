import type { KeyboardEvent } from 'react'

/** Two handles are linked by pressing one after the other, with the keyboard as well, or by drawing between them. */
export const pressableHandle = {
  role: 'button',
  tabIndex: 0,
  onKeyDown: (event: KeyboardEvent<HTMLElement>) => {
    if (event.key !== 'Enter' && event.key !== ' ') return
    event.preventDefault()
    event.stopPropagation()
    event.currentTarget.click()
  },
} as const
