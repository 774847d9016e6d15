/*
 * Offers a scene's script anchors, resolves a shot's coverage and replaces that coverage. The two
 * reads pass the record straight on, while the write goes through checks before the shot is
 * changed.
 */
import type { RouteGroup } from '@/cloud/requests/family'
import { resolveCoverage, scriptAnchors, sentCoverage } from './shot-coverage'
import { directShot, expectSeenShot, shownShot } from './stored-shots'

const movie = '/universes/:universe/movies/:movie'

/** How shots are tied to the script of their scene. */
export const shotCoverage: RouteGroup = {
  routes: [
    {
      method: 'GET',
      path: `${movie}/scenes/:scene/script-revisions/:scriptRevision/anchors`,
      answer: 'envelope',
      run: ({ record }) => scriptAnchors(record),
    },
    {
      method: 'GET',
      path: `${movie}/shots/:shot/coverage/resolve`,
      answer: 'envelope',
      run: ({ store, record }) => resolveCoverage(record, store),
    },
    {
      method: 'PUT',
      path: `${movie}/shots/:shot/coverage`,
      answer: 'envelope',
      run(call) {
        const { store, record: shot, body } = call
        // Comes before the coverage is read or stored, so a call it refuses changes nothing.
        expectSeenShot(call)
        const coverage = sentCoverage(body.coverage, shot, store)
        // Only `coverage` is handed over, and the answer shows the shot as `directShot` returned
        // it.
        return shownShot(directShot(store, shot, { coverage }), store)
      },
    },
  ],
}
