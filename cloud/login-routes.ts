import type { FastifyInstance, FastifyReply } from 'fastify'
import type { Database } from './records/database'
import type { MediaFolder } from './records/media-folder'
import { asRefusal, Refusal } from './records/refusal'
import { Store } from './records/store'
import { createSampleUniverse } from './sample-universe/create-sample-universe'
import type { BrowserSessions } from './sessions/browser-sessions'
import { enteredAccount, suggestedAccount } from './sessions/local-account'
import { loginPage, loginPageHeaders } from './sessions/login-page'
import { isSecret } from './sessions/secrets'
import { issueCode } from './sessions/sign-in-codes'
import { lastUser, signInUser, type User } from './sessions/users'

type Form = Record<string, string | undefined>

/** Whom the login page signs in: this browser, or the application that opened it. */
interface LoginPurpose {
  title: string
  text: string
  action: string
  hidden?: Record<string, string>
  /** Where the submitted form may lead besides the service itself. */
  leadsTo?: string
  /** Signs the user in and gives the address to go on to. */
  finish(user: User, reply: FastifyReply): string
}

export function mountLogin(
  app: FastifyInstance,
  { database, sessions, media }: { database: Database; sessions: BrowserSessions; media: MediaFolder },
): void {
  /** Whoever has a universe already isn't asked. */
  const offersSample = () => {
    const last = lastUser(database)
    return !last || new Store(database, last.id).all('universe').length === 0 || undefined
  }

  const browserLogin = ({ next = '' }: Form): LoginPurpose => ({
    title: 'Step into your studio.',
    text: 'Start a new world, or continue yours.',
    action: '/login',
    hidden: { next },
    finish(user, reply) {
      reply.header('set-cookie', sessions.begin(user))
      return isPost.test(next) ? next : '/studio/universes'
    },
  })

  const applicationLogin = ({ challenge, state, port }: Form): LoginPurpose => {
    if (!isSecret(challenge) || !isSecret(state) || !port || !isPort(port)) {
      throw new Refusal(400, 'This sign-in link is incomplete. Start again from the app.')
    }
    const callback = `http://127.0.0.1:${port}`
    return {
      title: 'Continue to Tembrel Studio',
      text: 'The app on this computer is waiting.',
      action: '/api/desktop/auth/complete',
      hidden: { challenge, state, port },
      leadsTo: callback,
      finish(user) {
        const code = issueCode(database, user, challenge)
        return `${callback}/desktop/callback?${new URLSearchParams({ code, state })}`
      },
    }
  }

  for (const [path, purposeOf] of [
    ['/login', browserLogin],
    ['/api/desktop/auth/complete', applicationLogin],
  ] as const) {
    app.get(path, (request, reply) =>
      answerWithPage(reply, async () => {
        const purpose = purposeOf(request.query as Form)
        return showForm(reply, purpose, { ...suggestedAccount(database), sample: offersSample() })
      }),
    )
    app.post(path, (request, reply) =>
      answerWithPage(reply, async () => {
        const form = request.body as Form
        const purpose = purposeOf(form)
        const wantsSample = form.sample === 'on'
        try {
          const user = signInUser(database, enteredAccount(form))
          if (wantsSample) await createSampleUniverse({ app, database, sessions, media }, user)
          return reply.redirect(purpose.finish(user, reply), 303)
        } catch (error) {
          const { status, message } = asRefusal(error)
          const { name, email } = form
          const sample = offersSample() && wantsSample
          return showForm(reply.code(status), purpose, { name, email, sample, problem: message })
        }
      }),
    )
  }
}

function showForm(
  reply: FastifyReply,
  purpose: LoginPurpose,
  {
    name = '',
    email = '',
    ...entered
  }: { name?: string; email?: string; sample?: boolean; problem?: string },
) {
  return reply
    .headers(loginPageHeaders(purpose.leadsTo))
    .send(loginPage(purpose.title, purpose.text, { ...purpose, name, email, ...entered }))
}

/** A person reads these answers in a browser, so a refusal is a page too. */
async function answerWithPage(reply: FastifyReply, answer: () => Promise<FastifyReply>) {
  try {
    return await answer()
  } catch (error) {
    const { status, message } = asRefusal(error)
    return reply.code(status).headers(loginPageHeaders()).send(loginPage('Sign-in didn’t start', message))
  }
}

const isPort = (text: string) => /^[1-9]\d{0,4}$/.test(text) && Number(text) <= 65_535

/** A published film that waits for its owner. Any other address could lead away from the service. */
const isPost = /^\/posts\/[\da-f-]{36}$/
