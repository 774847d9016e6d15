import { useState } from 'react'
import { flushSync } from 'react-dom'
import { UniverseView } from '@/frontend/components/worlds/universes/universe-view'
import { useParams, useRouter } from '@/frontend/lib/navigation/navigation'
import { getIdFromSlug } from '@/frontend/lib/navigation/route-ids'

/** One story world. */
export function UniversePage() {
  const router = useRouter()
  const universeId = getIdFromSlug(useParams().id)
  const [deletedId, setDeletedId] = useState<string>()
  if (deletedId === universeId) return null
  const leave = () => {
    // At once, or the page would ask for what is gone while the next one loads.
    flushSync(() => setDeletedId(universeId))
    router.push('/studio/universes')
  }
  // Nothing of one universe's page stays on the next one's.
  return <UniverseView key={universeId} universeId={universeId} onDeleted={leave} />
}
