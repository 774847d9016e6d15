import { useMutation } from '@tanstack/react-query'
import { useSessionGate } from '@/frontend/lib/session/session-gate'
import { saveOrder } from './save-order'

interface Placed {
  id: string
  order?: number
}

interface SavedList {
  /** The address of the list; its parts lie below it. */
  path: string
  queryKey: string[]
  /** Where a part is cached by itself. */
  keyOf: (id: string) => string[]
  /** What it is for, such as "save scene order". */
  purpose: string
}

/** Saves the order of a list, which shows it at once. It takes the whole list, each part with its new place in `order`. */
export function useOrderSaving<Part extends Placed>({ path, queryKey, keyOf, purpose }: SavedList) {
  const { requireSignedIn } = useSessionGate()
  return useMutation({
    async mutationFn(wanted: Part[], { client }) {
      requireSignedIn(purpose)
      // The next step of a drag builds on the order shown, so that is the new one at once.
      await client.cancelQueries({ queryKey, exact: true })
      const { data: shown, isInvalidated = false } = client.getQueryState<Part[]>(queryKey) ?? {}
      client.setQueryData(queryKey, shown ? withPlacesOf(wanted, shown) : wanted)
      // A list that was to be read again may show places that the service has refused.
      await saveOrder(path, isInvalidated ? [] : (shown ?? []), wanted)
      if (isInvalidated) void client.invalidateQueries({ queryKey, exact: true })
      return wanted
    },
    onSuccess(saved, _wanted, _shown, { client }) {
      // What is open may be saved as a whole, and would go back to its old place.
      for (const { id, order } of saved) {
        client.setQueryData<Part>(keyOf(id), (part) => part && { ...part, order })
      }
    },
    onError(failure, _wanted, _shown, { client }) {
      console.error(`Couldn’t ${purpose}:`, failure)
      // From now on, the list shows what the service holds.
      void client.invalidateQueries({ queryKey, exact: true })
    },
  })
}

/** The list may have changed otherwise since the order was made, so only the places are taken from it. */
function withPlacesOf<Part extends Placed>(places: readonly Part[], parts: readonly Part[]): Part[] {
  const orders = new Map(places.map(({ id, order }) => [id, order]))
  return parts.map((part) => {
    const order = orders.get(part.id) ?? part.order
    return order === part.order ? part : { ...part, order }
  })
}
