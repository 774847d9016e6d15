import type { FastifyInstance } from 'fastify'
import { Refusal } from '@/cloud/records/refusal'
import type { BrowserSessions } from '@/cloud/sessions/browser-sessions'

const forAdministrators = /^\/api\/admin\/|\/(?:production-runs|artifact-readiness)(?:\/|$)/

/** What lies below `/api/admin`, or belongs to a production run, answers administrators alone, whatever is added there. */
export function guardAdministration(app: FastifyInstance, sessions: BrowserSessions): void {
  app.addHook('onRequest', async ({ routeOptions, headers }) => {
    // The route's own address is asked: the one that was sent may be spelled in other ways.
    if (!forAdministrators.test(routeOptions.url ?? '')) return
    const user = sessions.userOf(headers.cookie)
    if (!user) throw new Refusal(401, 'Sign in first.')
    if (!user.isAdmin) throw new Refusal(403, 'Only administrators may do this.')
  })
}
