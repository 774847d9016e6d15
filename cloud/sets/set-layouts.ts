import { readCameraSetups, type StageCameraSetup } from '@/frontend/lib/sets/building/set-job'
import { Refusal } from '../records/refusal'
import type { Fields } from '../records/store'
import type { Call, RouteGroup } from '../requests/family'
import { setOwner } from './set-owner'
import { storedLayout, storeLayout } from './stored-layout'

const setupKind = 'cameraSetup'

/** From what sets are built, and from where they are looked at: the layout of each place or scene, and named cameras. */
export const setLayouts: RouteGroup = {
  routes: [
    {
      method: 'GET',
      path: '/ai/stage/atlas/scene',
      run: ({ store, query }) => storedLayout(store, setOwner(store, query)),
    },
    {
      method: 'PUT',
      path: '/ai/stage/atlas/scene',
      run: ({ store, query, body }) => storeLayout(store, setOwner(store, query), body),
    },
    {
      method: 'GET',
      path: '/ai/stage/atlas/setups',
      run: ({ store, query }) =>
        store.children(setupKind, setOwner(store, query)).map(({ fields }) => fields),
    },
    { method: 'POST', path: '/ai/stage/atlas/setups', run: storeSetup },
  ],
}

/** The client makes the id, so that a setup that is sent again stays one. */
function storeSetup({ store, body }: Call): Fields {
  const owner = setOwner(store, body)
  const [setup] = readCameraSetups([body])
  if (!setup?.name.trim()) throw new Refusal(400, 'A setup has an id, a name and a source.')
  const { id, name, source_job_id, frame_index } = setup
  const fields: StageCameraSetup = { id, name: name.trim().slice(0, 120), source_job_id, frame_index }
  const known = store.children(setupKind, owner).find((record) => record.fields.id === id)
  const stored = known
    ? store.replace(known, { ...fields })
    : store.create(setupKind, { ...fields }, { parent: owner })
  return stored.fields
}
