/*
 * Serves the sign-in page and takes its form, for two purposes that share one pair of handlers: a
 * browser gets a session cookie, a desktop application gets a code at a port of the same computer.
 * A request's fields are first read as text and turned into a purpose, whose hidden fields must
 * then pass the doorkeeper. The page carries those fields along, so the posted form describes the
 * same purpose again. Refusals before that point end in a plain page, later ones show the form
 * with its problem.
 */
import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify'
import { text } from '@/frontend/lib/language/text'
import type { StudioCopy } from '@/frontend/lib/language/translator'
import type { Database } from './records/database'
import type { MediaFolder } from './records/media-folder'
import { asRefusal, Refusal } from './records/refusal'
import { sentRecord } from './records/sent-values'
import { Store } from './records/store'
import { createSampleUniverse } from './sample-universe/create-sample-universe'
import { copyOfBrowser } from './sessions/browser-language'
import type { BrowserSessions } from './sessions/browser-sessions'
import type { Doorkeeper } from './sessions/doorkeeper'
import { enteredAccount, suggestedAccount } from './sessions/local-account'
import { loginPage, loginPageHeaders } from './sessions/login-page'
import { isSecret } from './sessions/secrets'
import { issueCode } from './sessions/sign-in-codes'
import { lastUser, signInUser, type User } from './sessions/users'

type Form = Record<string, string | undefined>

/** Whom the login page signs in: this browser, or the application that opened it. */
interface LoginPurpose {
  title: string
  invitation: string
  action: string
  hidden: Record<string, string>
  /** Where the submitted form may lead besides the service itself. */
  leadsTo?: string
  /** Signs the user in and gives the address to go on to. */
  finish(user: User, reply: FastifyReply): string
}

export function mountLogin(
  app: FastifyInstance,
  {
    database,
    sessions,
    media,
    doorkeeper,
  }: { database: Database; sessions: BrowserSessions; media: MediaFolder; doorkeeper: Doorkeeper },
): void {
  /** Whoever has a universe already isn't asked. */
  const offersSample = () => {
    const last = lastUser(database)
    // True before anyone has signed in and for a last user without universes, otherwise undefined
    // and not false: false is kept for a sample that is offered but not ticked.
    return !last || new Store(database, last.id).all('universe').length === 0 || undefined
  }

  const browserLogin = ({ next = '', key = '' }: Form): LoginPurpose => ({
    title: text('Step into your studio.'),
    invitation: text('Start a new world, or continue yours.'),
    action: '/login',
    hidden: { next, key },
    finish(user, reply) {
      reply.header('set-cookie', sessions.begin(user))
      return isPost.test(next) ? next : '/studio/universes'
    },
  })

  const applicationLogin = ({ challenge, state, port, key = '' }: Form): LoginPurpose => {
    if (!isSecret(challenge) || !isSecret(state) || !port || !isPort(port)) {
      throw new Refusal(400, text('This sign-in link is incomplete. Start again from the app.'))
    }
    // Only the port comes from the request. The host is fixed to the loopback address, so the code
    // goes to a program on the person's own computer.
    const callback = `http://127.0.0.1:${port}`
    return {
      title: text('Continue to Tembrel Studio'),
      invitation: text('The app on this computer is waiting.'),
      action: '/api/desktop/auth/complete',
      hidden: { challenge, state, port, key },
      leadsTo: callback,
      finish(user) {
        const code = issueCode(database, user, challenge)
        return `${callback}/desktop/callback?${new URLSearchParams({ code, state })}`
      },
    }
  }

  /** What a form or an address asks for, if whoever sent it may have that. */
  const asked = async (
    { socket }: FastifyRequest,
    sent: unknown,
    purposeOf: (form: Form) => LoginPurpose,
  ) => {
    const form = sentForm(sent)
    const purpose = purposeOf(form)
    // The purpose has to be built first, because its hidden fields are what the doorkeeper is
    // asked about. An incomplete application link is therefore refused before this.
    await doorkeeper.letIn(socket, purpose.hidden)
    return { form, purpose }
  }

  for (const [path, purposeOf] of [
    ['/login', browserLogin],
    ['/api/desktop/auth/complete', applicationLogin],
  ] as const) {
    app.get(path, (request, reply) =>
      answerWithPage(request, reply, async (copy) => {
        const { purpose } = await asked(request, request.query, purposeOf)
        return showForm(reply, copy, purpose, { ...suggestedAccount(database), sample: offersSample() })
      }),
    )
    app.post(path, (request, reply) =>
      answerWithPage(request, reply, async (copy) => {
        const { form, purpose } = await asked(request, request.body, purposeOf)
        const wantsSample = form.sample === 'on'
        // From here on the form is known to be readable, so a refusal shows it again with the name
        // and email kept. Without this `try` the person would land on the bare page of
        // `answerWithPage`.
        try {
          const user = signInUser(database, enteredAccount(form))
          // Comes before `finish`, so when the sample fails the form returns and `finish` isn't
          // reached.
          if (wantsSample) await createSampleUniverse({ app, database, sessions, media }, user)
          // `finish` runs before the redirect is sent, so a cookie it sets still goes with this
          // reply. Status 303 makes the browser fetch the next address with GET.
          return reply.redirect(purpose.finish(user, reply), 303)
        } catch (error) {
          const { status, message } = asRefusal(error)
          const { name, email } = form
          const sample = offersSample() && wantsSample
          return showForm(reply.code(status), copy, purpose, { name, email, sample, problem: message })
        }
      }),
    )
  }
}

/**
 * A field that is repeated in the address arrives as a list, not as text, and is refused here. The
 * cast holds only because each value was checked.
 */
function sentForm(sent: unknown): Form {
  const form = sentRecord(sent)
  if (Object.values(form).every((value) => typeof value === 'string')) return form as Form
  throw new Refusal(400, text('This sign-in can’t be read. Start again from the app.'))
}

function showForm(
  reply: FastifyReply,
  copy: StudioCopy,
  purpose: LoginPurpose,
  {
    name = '',
    email = '',
    ...entered
  }: { name?: string; email?: string; sample?: boolean; problem?: string },
) {
  return reply
    .headers(loginPageHeaders(purpose.leadsTo))
    .send(loginPage(copy, purpose.title, purpose.invitation, { ...purpose, name, email, ...entered }))
}

/** A person reads these answers in a browser, so a refusal is a page too. */
async function answerWithPage(
  request: FastifyRequest,
  reply: FastifyReply,
  answer: (copy: StudioCopy) => Promise<FastifyReply>,
) {
  // Found outside the `try`, since the refusal page needs it too.
  const copy = await copyOfBrowser(request)
  try {
    return await answer(copy)
  } catch (error) {
    const { status, message } = asRefusal(error)
    return reply
      .code(status)
      .headers(loginPageHeaders())
      .send(loginPage(copy, text('Sign-in didn’t start'), message))
  }
}

/**
 * The pattern bars signs, spaces and leading zeros, but five digits still reach 99999, so the
 * number is checked as well: '65535' passes, while '0', '080' and '70000' don't.
 */
const isPort = (text: string) => /^[1-9]\d{0,4}$/.test(text) && Number(text) <= 65_535

/** A published film that waits for its owner. Any other address could lead away from the service. */
const isPost = /^\/posts\/[\da-f-]{36}$/
