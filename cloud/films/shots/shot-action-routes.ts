/*
 * Lets changes of a shot be looked at first and then made. Both routes judge the sent actions
 * against the shot as it is at that moment. The preview stores nothing, and applying needs the
 * hash that the preview gave back.
 */
import { Refusal } from '@/cloud/records/refusal'
import type { Call, RouteGroup } from '@/cloud/requests/family'
import { changedElsewhere, judgeActions } from './shot-actions'
import { directShot, shownShot } from './stored-shots'

const path = '/universes/:universe/movies/:movie/shots/:shot/actions'

/** Changes of a shot's direction that are shown before they are made. */
export const shotActions: RouteGroup = {
  routes: [
    {
      method: 'POST',
      path: `${path}/preview`,
      answer: 'envelope',
      run: ({ record: shot, body }) => judgeActions(shot, body).preview,
    },
    { method: 'POST', path: `${path}/apply`, answer: 'envelope', run: apply },
  ],
}

function apply({ store, record: shot, body }: Call) {
  const { preview, changes } = judgeActions(shot, body)
  // A missing hash fails here too, since undefined differs from the computed one.
  if (preview.conflicts.length > 0 || preview.preview_hash !== body.preview_hash) {
    throw new Refusal(409, changedElsewhere)
  }
  return { shot: shownShot(directShot(store, shot, changes), store) }
}
