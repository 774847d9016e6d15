// @vitest-environment jsdom
import { act, cleanup, renderHook } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { LanguageProvider, useLanguage } from './language-provider'
import type { LanguageCode, LanguagePreference } from './languages'
import { loadStudioCopy } from './studio-catalogues'
import { createTranslator, type StudioCopy } from './translator'

// Lets each test decide when a catalogue arrives, and whether it does.
vi.mock('./studio-catalogues', () => ({ loadStudioCopy: vi.fn<typeof loadStudioCopy>() }))

/**
 * The catalogues asked for so far, oldest first, each with the means to end its loading.
 */
const requests: { language: string; arrive: () => void; fail: () => void }[] = []

beforeEach(() => {
  requests.length = 0
  // Only 'it' has to be found from this, although it names a region too.
  vi.spyOn(navigator, 'languages', 'get').mockReturnValue(['it-CH'])
  vi.mocked(loadStudioCopy).mockImplementation(
    (language) =>
      new Promise<StudioCopy>((resolve, reject) => {
        requests.push({
          language,
          arrive: () => resolve(createTranslator({ Cut: `Cut in ${language}` }, language)),
          fail: () => reject(new Error('lost')),
        })
      }),
  )
})
afterEach(cleanup)

async function start(stored: LanguageCode | null | Error) {
  const preference = {
    read: vi.fn<LanguagePreference['read']>(async () => {
      if (stored instanceof Error) throw stored
      return stored
    }),
    write: vi.fn<LanguagePreference['write']>(async () => {}),
  }
  // Awaiting `act` lets the stored choice be read before the test goes on; the catalogue is still
  // pending then.
  const { result } = await act(async () =>
    renderHook(useLanguage, {
      wrapper: ({ children }) => <LanguageProvider preference={preference}>{children}</LanguageProvider>,
    }),
  )
  return {
    preference,
    // `void` drops the promise, which waits for a catalogue that the test releases later.
    // Returning it would leave `act` hanging.
    choose: (language: LanguageCode) => act(async () => void result.current.setLanguage(language)),
    // Shows a text and a message side by side, so that a switch of only one of them is noticed.
    shown: () => `${result.current.copy('Cut')}, ${result.current.messages.account.signOut}`,
  }
}

const settle = (language: string, outcome: 'arrive' | 'fail' = 'arrive') =>
  act(async () => {
    // The last request counts, because a language that failed is asked for twice.
    requests.findLast((request) => request.language === language)?.[outcome]()
    // Gives the translated messages time to load inside `act`.
    await import('./translated-messages')
  })

test('turns to the stored language, texts and messages together, when its catalogue is there', async () => {
  const { shown } = await start('ja')
  // English stays until the catalogue is there.
  expect(shown()).toBe('Cut, Sign out')
  await settle('ja')
  expect(shown()).toBe('Cut in ja, ログアウト')
  expect(document.documentElement.lang).toBe('ja')
})

// The cast gets 'xx' past the compiler, like a stored value that is no known language.
test.each([null, new Error('refused'), 'xx' as LanguageCode])(
  'with the stored choice %s it follows the browser',
  async (stored) => {
    const { shown } = await start(stored)
    await settle('it')
    expect(shown()).toBe('Cut in it, Esci')
  },
)

test('the language chosen last wins, and only it is saved', async () => {
  const { preference, choose, shown } = await start('en')
  await settle('en')
  await choose('fr')
  await choose('de')
  await settle('de')
  // The older choice arrives late and must not replace German.
  await settle('fr')
  expect(shown()).toBe('Cut in de, Abmelden')
  expect(preference.write.mock.calls).toEqual([['de']])
})

test('a catalogue that cannot be loaded changes and saves nothing, and is asked for again', async () => {
  const { preference, choose, shown } = await start('en')
  await choose('de')
  await settle('de', 'fail')
  expect(shown()).toBe('Cut, Sign out')
  expect(preference.write).not.toHaveBeenCalled()
  // The failure isn't remembered: the same choice makes a new request, which `settle` then
  // answers.
  await choose('de')
  await settle('de')
  expect(shown()).toBe('Cut in de, Abmelden')
})
