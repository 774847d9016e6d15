import type { RouteGroup } from '@/cloud/requests/family'
import { applyUpdate, cutCompatibility, previewUpdate } from './cut-updates'

const cut = '/universes/:universe/movies/:movie/cuts/:cut'

/** How Cuts take up what has changed in the composition that they were made from. */
export const cutUpdates: RouteGroup = {
  routes: [
    {
      method: 'GET',
      path: `${cut}/composition-compatibility`,
      run: ({ store, record }) => cutCompatibility(record, store),
    },
    {
      method: 'POST',
      path: `${cut}/composition-update/preview`,
      run: ({ store, record, body }) => previewUpdate(record, body, store),
    },
    {
      method: 'POST',
      path: `${cut}/composition-update/apply`,
      run: ({ store, record, body }) => applyUpdate(record, body, store),
    },
  ],
}
