// @vitest-environment jsdom
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { NsfwCheck } from './nsfw-check'
import { NsfwCheckBadge } from './nsfw-check-badge'

/**
 * Plays the server behind `fetch`. Its calls count the checks sent, and `mockReturnValueOnce`
 * makes a single one fail.
 */
const service = vi.fn<(text: string) => Response>()

beforeEach(() => {
  vi.useFakeTimers()
  service.mockImplementation((text) =>
    Response.json({
      is_nsfw: text.includes('gore'),
      confidence: 0.876,
      offendingSentences: [text],
      message: 'This may ask for graphic violence.',
    }),
  )
  // Unpacks the request body, so that `service` is called with the bare text.
  vi.stubGlobal('fetch', async (_address: string, { body }: { body: string }) =>
    service((JSON.parse(body) as { text: string }).text),
  )
})
// `mockReset` removes the answers as well as the calls, which is why they are set up again before
// each test.
afterEach(() => {
  cleanup()
  vi.useRealTimers()
  service.mockReset()
})

const told = vi.fn()
const badge = (text: string) => (
  <NsfwCheckBadge text={text} onNSFWDetected={() => told('unsafe')} onNSFWSafe={() => told('safe')} />
)
/**
 * Advances the clock inside `act`, so that timers, the awaited answer and the state updates settle
 * before the next check. The default is as long as the hook's resting time.
 */
const rest = (time = 1200) => act(() => vi.advanceTimersByTimeAsync(time))
const shown = () => document.body.textContent

it('checks a text once it rests, and gives a verdict on no other', async () => {
  const { rerender } = render(badge('A harbour'))
  await rest(1000)
  // The change starts the wait anew: 2000 ms pass in all, but only 1000 of them after this text
  // came up, so nothing is sent yet.
  rerender(badge('A harbour full of gore'))
  await rest(1000)
  expect(service).not.toHaveBeenCalled()
  await rest()
  expect(screen.getByText('NSFW content detected (88%)')).toBeTruthy()

  rerender(badge('A harbour'))
  expect(shown()).toBe('')
  await rest()
  expect(shown()).toBe('Safe')
  // Spaces around the text are trimmed away, so this is the text already checked: no third request
  // and no further report.
  rerender(badge(' A harbour '))
  await rest()
  expect(service).toHaveBeenCalledTimes(2)
  expect(told.mock.calls).toEqual([['unsafe'], ['safe']])
})

it('says nothing after a failed check, and checks that text again', async () => {
  vi.spyOn(console, 'error').mockReturnValue()
  service.mockReturnValueOnce(new Response(null, { status: 500 }))
  const { rerender } = render(badge('A harbour'))
  await rest()
  expect(shown()).toBe('')
  // The text has to change and come back, since the same words rendered again would not start
  // another check.
  rerender(badge('A harbour at'))
  rerender(badge('A harbour'))
  await rest()
  expect(shown()).toBe('Safe')
})

it('takes its warning back once the text is cleared', async () => {
  // `told` keeps its calls from one test to the next.
  told.mockClear()
  const { rerender } = render(badge('gore'))
  await rest()
  rerender(badge(''))
  rerender(badge(' '))
  expect(told.mock.calls).toEqual([['unsafe'], ['safe']])
  expect(shown()).toBe('')
})

it('waits to be asked in its plain form, and can be asked again', async () => {
  vi.spyOn(console, 'error').mockReturnValue()
  service.mockReturnValueOnce(new Response(null, { status: 500 }))
  render(<NsfwCheck text="gore" />)
  await rest(5000)
  expect(service).not.toHaveBeenCalled()
  // The first click meets the failed answer and gets no verdict; the second gets the usual one. An
  // asked check waits 0 ms, so `rest(0)` is enough.
  for (const verdict of [null, 'Unsafe']) {
    fireEvent.click(screen.getByText('Check NSFW'))
    await rest(0)
    expect(screen.queryByText('Unsafe')?.textContent ?? null).toBe(verdict)
  }
})
