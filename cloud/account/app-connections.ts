import { notFound } from '../records/refusal'
import type { RouteGroup } from '../requests/family'

/** Outside apps that may look into a person's studio. None of them reaches this machine. */
export const appConnections: RouteGroup = {
  routes: [
    { method: 'GET', path: '/oauth/connections', run: () => ({ items: [] }) },
    {
      method: 'DELETE',
      path: '/oauth/connections/:connection',
      run() {
        throw notFound('connection')
      },
    },
  ],
}
