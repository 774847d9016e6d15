import { useEffect, useState } from 'react'

/** A part of the Direct sheet that somebody asked for. */
export interface DirectFocusRequest {
  id: 'create' | 'take'
  /** Another one for each request, so that the same card can be asked for again. */
  nonce: number
  /** The next Take’s own change is to be written. */
  focusVariation?: boolean
}

/** Brings the asked part of the sheet into view, as soon as the sheet is there. */
export function useShownCard(request: DirectFocusRequest | undefined) {
  useEffect(() => {
    if (!request) return undefined
    const show = () => {
      const card = request.focusVariation
        ? '[data-generation-direction]'
        : `[data-inspector-card="${request.id}"]`
      const element = document.querySelector<HTMLElement>(card)
      element?.scrollIntoView({ behavior: 'smooth', block: request.focusVariation ? 'center' : 'start' })
      if (request.focusVariation) element?.focus({ preventScroll: true })
    }
    // The first frame draws the sheet, and the second whatever opens in it.
    let frame = requestAnimationFrame(() => {
      frame = requestAnimationFrame(show)
    })
    return () => cancelAnimationFrame(frame)
  }, [request])
}

export function useFocusRequest(isOpen: boolean, onOpen: () => void) {
  const [request, setRequest] = useState<DirectFocusRequest>()
  // Opened in another way later on, the sheet begins at its top.
  if (request && !isOpen) setRequest(undefined)
  const open = (id: DirectFocusRequest['id'], focusVariation = false) => {
    setRequest({ id, focusVariation, nonce: Date.now() })
    onOpen()
  }
  return [request, open] as const
}
