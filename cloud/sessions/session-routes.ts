/*
 * Lets the desktop application find out who is signed in, trade a one-time code for a session
 * cookie and get back to a Studio page, and lets a browser sign out. The handlers keep no state:
 * sessions makes, reads and ends the cookies, and redeemCode checks and uses up the codes.
 * Failures are thrown as a Refusal with its status.
 */
import type { FastifyInstance } from 'fastify'
import type { Database } from '../records/database'
import { Refusal } from '../records/refusal'
import type { BrowserSessions } from './browser-sessions'
import type { Doorkeeper } from './doorkeeper'
import { redeemCode } from './sign-in-codes'
import { studioDeepLink } from './studio-deep-link'

/** Tells the application that it can sign in here, and that an email address is enough. */
const signInOffers = { 'x-tembrel-desktop-auth': '1', 'x-tembrel-email-auth': '1' }

export function mountSession(
  app: FastifyInstance,
  {
    database,
    sessions,
    doorkeeper,
  }: { database: Database; sessions: BrowserSessions; doorkeeper: Doorkeeper },
): void {
  app.get('/api/desktop/session', (request, reply) => {
    // Set before the check, so that the 401 carries the offers as well.
    reply.headers({ ...signInOffers, 'cache-control': 'no-store' })
    const user = sessions.userOf(request.headers.cookie)
    if (!user) throw new Refusal(401, 'Sign in first.')
    const { id, email, name, image, isAdmin } = user
    return reply.send({ userId: id, user: { id, email, name, image }, isAdmin })
  })

  app.post('/api/desktop/auth/redeem', async (request, reply) => {
    // Somebody else may have sent this person's browser to the login page.
    if (!doorkeeper.key) await doorkeeper.letIn(request.socket)
    // Without a body both values are undefined, which redeemCode turns down like a wrong code:
    // 400.
    const { code, verifier } = (request.body ?? {}) as { code?: unknown; verifier?: unknown }
    const user = redeemCode(database, code, verifier)
    if (!user) throw new Refusal(400, 'This sign-in has expired or was already used. Start again.')
    return reply.code(204).header('set-cookie', sessions.begin(user)).send()
  })

  // After 303 the browser fetches the login page with GET instead of posting again.
  app.post('/logout', (request, reply) =>
    reply.header('set-cookie', sessions.end(request.headers.cookie)).redirect('/login', 303),
  )

  app.get('/api/desktop/return', (request, reply) => {
    const link = studioDeepLink((request.query as { next?: unknown }).next)
    if (!link) throw new Refusal(400, 'This address leads to no page of the Studio.')
    return reply.redirect(link, 303)
  })
}
