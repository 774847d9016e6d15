import { queryClient } from '@/frontend/lib/cache/query-client'
import { wait } from '@/frontend/lib/values/wait'

/** What people open first, in this order. Their scripts are many small files, which take longer than drawing. */
const oftenOpened = [
  () => import('@/frontend/app/studio/universes/[id]/page'),
  () => import('@/frontend/app/studio/universes/[id]/characters/[characterId]/page'),
  () => import('@/frontend/app/studio/universes/[id]/movies/[projectId]/page'),
  () => import('@/frontend/app/studio/universes/[id]/books/[projectId]/page'),
  () => import('@/frontend/components/ravo/chat/ravo-panel'),
  () => import('@/frontend/components/worlds/entity-media/entity-gallery'),
  () => import('@/frontend/components/media/viewers/image-preview-modal'),
  () => import('@/frontend/components/making/ai-generate/ai-generate-modal'),
  () => import('@/frontend/app/studio/universes/[id]/characters/[characterId]/edit/page'),
  () => import('@/frontend/components/media/pickers/universe-image-browser'),
]

/** Fetches them one by one, each after the open page has been whole and at rest for a while. */
export async function fetchAhead(): Promise<void> {
  for (const load of oftenOpened) {
    await rest()
    performance.mark('fetch-ahead')
    // Whoever opens the screen fetches it again, and is told if that fails.
    await load().catch(() => {})
  }
}

async function rest(): Promise<void> {
  for (let quiet = 0; quiet < 4; quiet++) {
    await wait(500)
    if (queryClient.isFetching() > 0 || !document.querySelector('main h1')) quiet = -1
  }
  await new Promise((resolve) => requestIdleCallback(resolve))
}
