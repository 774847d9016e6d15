import type { ReactNode } from 'react'

/** The form of a picture or clip is longer than a card should be. */
export const PromptScrollArea = ({ children }: { children: ReactNode }) => (
  <div className="-mx-1 max-h-[min(62vh,560px)] min-h-45 overflow-y-auto overscroll-contain px-1 pb-1">
    {children}
  </div>
)
