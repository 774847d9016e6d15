// @vitest-environment jsdom
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { DesktopSessionProvider } from '@/frontend/lib/session/desktop-session'
import { DesktopLoginScreen } from './desktop-login-screen'

/**
 * These mocks are shared by the whole file, so each test sets the outcome of the call it is about
 * to trigger.
 */
const account = { signIn: vi.fn(), openWebLogin: vi.fn(), signOut: vi.fn() }
/**
 * Read anew at every fetch, so a test can change what the service says while the screen is up.
 */
let answer: () => Promise<Response>

const nobody = () =>
  Promise.resolve(new Response(null, { status: 401, headers: { 'x-tembrel-desktop-auth': '1' } }))

beforeEach(() => {
  answer = nobody
  // A refused sign-in is logged by the dialog, which would otherwise fill the test output.
  vi.spyOn(console, 'error').mockImplementation(() => {})
  vi.stubGlobal('fetch', () => answer())
  vi.stubGlobal('tembrelAccount', account)
})
afterEach(cleanup)

const show = () =>
  render(
    <DesktopSessionProvider>
      <DesktopLoginScreen />
    </DesktopSessionProvider>,
  )
/**
 * The button has this name only while it isn't busy, so awaiting it also waits for a running
 * sign-in to end.
 */
const signInButton = () => screen.findByRole<HTMLButtonElement>('button', { name: 'Continue with Google' })

// The first row shows that the wrapping around the host's own sentence is cut away. The last one
// rejects with a plain string and gets the general sentence.
test.each([
  [
    new Error("Error invoking remote method 'desktop:signIn': Error: Open the browser tab already waiting."),
    'Open the browser tab already waiting.',
  ],
  [new Error('Desktop sign-in is temporarily unavailable.'), 'Desktop sign-in is temporarily unavailable.'],
  ['a text', 'Couldn’t sign in.'],
])('a refused sign-in says why and can be tried again', async (reason, sentence) => {
  account.signIn.mockRejectedValue(reason)
  show()
  fireEvent.click(await signInButton())

  expect(await screen.findByText(sentence)).toBeTruthy()
  expect((await signInButton()).disabled).toBe(false)

  fireEvent.click(screen.getByText('Retry connection'))
  await vi.waitFor(() => expect(screen.queryByRole('alert')).toBeNull())
})

test('a sign-in that ends without a user gives the button back', async () => {
  account.signIn.mockResolvedValue(undefined)
  show()
  fireEvent.click(await signInButton())
  // No wait is needed: the busy state is set before the first `await` of the sign-in.
  expect(screen.getByText('Signing in...')).toBeTruthy()
  expect((await signInButton()).disabled).toBe(false)
})

test('the button waits until the session is known, however often it is checked', async () => {
  account.signIn.mockResolvedValue(undefined)
  show()
  const button = await signInButton()
  const answers: ((answer: Response) => void)[] = []
  // From here on each check stays open until the test calls its resolver, in whatever order it
  // likes.
  answer = () => new Promise((resolve) => answers.push(resolve))
  fireEvent.click(button)
  // Two checks are open before the focus event. Answering the second must not free the button
  // while the third is still open; the first is never answered.
  await vi.waitFor(() => expect(answers).toHaveLength(2))

  // The host brings the window to the front meanwhile.
  fireEvent.focus(window)
  answers[1]?.(await nobody())
  // An empty `act` lets pending promises and state updates run, so the next line would notice a
  // button freed too early.
  await act(async () => {})
  expect(screen.getByText('Signing in...')).toBeTruthy()
  answers[2]?.(await nobody())
  expect((await signInButton()).disabled).toBe(false)
})

test('a service without desktop sign-in offers the web, and says when that fails', async () => {
  // A 404 without the header that `nobody` sends stands for a service that can't sign in from
  // here.
  answer = () => Promise.resolve(new Response(null, { status: 404 }))
  account.openWebLogin.mockRejectedValue(new Error('The browser could not be opened.'))
  show()
  fireEvent.click(await screen.findByText('Open sign-in in browser'))

  expect(await screen.findByText('The browser could not be opened.')).toBeTruthy()
  expect((await signInButton()).disabled).toBe(true)
})
