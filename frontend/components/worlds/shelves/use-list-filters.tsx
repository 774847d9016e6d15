import { useDeferredValue, useState } from 'react'
import { UniverseFilter } from './universe-filter'

/** The text and the universe to which a person narrows a list across all universes. */
export function useListFilters(universes: readonly { id: string; name: string }[], placeholder: string) {
  const [typed, setTyped] = useState('')
  const [universe, setUniverse] = useState('all')
  // Letters appear at once; the list follows when there is time.
  const query = useDeferredValue(typed)
  return {
    query,
    /** A universe's id, or "all". */
    universe,
    isNarrowed: query !== '' || universe !== 'all',
    controls: {
      search: { placeholder, value: typed, onChange: setTyped },
      universeFilter: <UniverseFilter value={universe} onChange={setUniverse} options={universes} />,
    },
  }
}
