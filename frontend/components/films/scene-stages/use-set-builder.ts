import { useState } from 'react'
import { toProxy3DMediaUrl } from '@/frontend/lib/media/media-urls'
import { usePathname, useRouter, useSearchParams } from '@/frontend/lib/navigation/navigation'
import type { OpenStages } from './use-open-stages'

/** The workspace in which a scene's own sets are built. Links can open it, also at one of its jobs. */
export function useSetBuilder({ work, creation, show }: OpenStages) {
  const router = useRouter()
  const path = usePathname()
  const query = useSearchParams()
  const [isOpened, setOpened] = useState(false)
  const isLinked = query.get('atlas') === 'build'

  const close = () => {
    creation.abandon()
    setOpened(false)
    if (!isLinked) return
    // Otherwise each return to the tab would open it again.
    const rest = new URLSearchParams(query)
    rest.delete('atlas')
    rest.delete('atlas_job')
    router.replace(`${path}?${rest}`, { scroll: false })
  }
  return {
    isOpen: isOpened || isLinked,
    jobId: query.get('atlas_job') ?? undefined,
    open: () => setOpened(true),
    close,
    /** Opens the stage in a finished set, and makes one where there is none. */
    stage: async (splatUrl: string, jobId: string) => {
      const known = work.read().stages.find(({ splat }) => splat?.entryId === jobId)
      const set = { url: toProxy3DMediaUrl(splatUrl), entryId: jobId, entryLabel: 'Atlas set' }
      if (known) show(known.id)
      else if (!(await creation.create({ ...set, placeId: '', placeName: 'Atlas set' }))) return
      close()
    },
  }
}
