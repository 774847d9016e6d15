// @vitest-environment jsdom
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { useOverviewCardReveal } from './use-overview-card-reveal'

/**
 * The hook cancels its animations when the page unmounts, so the mock has to return something with
 * a cancel method.
 */
const animate = vi.fn<() => { cancel: () => void }>(() => ({ cancel: vi.fn<() => void>() }))

beforeEach(() => {
  // jsdom has neither animate nor matchMedia, and the hook calls both.
  Element.prototype.animate = animate as never
  animate.mockClear()
  // No match means that the person hasn't asked for reduced motion; a match would stop each
  // reveal.
  vi.stubGlobal('matchMedia', () => ({ matches: false }))
})
afterEach(cleanup)

test.each<[address: string, held: MouseEventInit, revealed: number]>([
  ['/studio/universes/u', {}, 5],
  ['/studio/universes/u/books/b/?tab=overview', {}, 5],
  ['/studio/universes/u?tab=media', {}, 0],
  ['/studio/universes/u/books', {}, 0],
  ['/studio/universes/u', { metaKey: true }, 0],
])('a click on a card to %s with %o reveals %i cards', async (address, held, revealed) => {
  const page = render(<Page path="/studio" link={address} />)
  // The test's document can't go anywhere.
  document.addEventListener('click', (event) => event.preventDefault(), { once: true })
  // The click only notes the destination and the time. The reveal begins when the path changes to
  // that same destination.
  fireEvent.click(screen.getByText('Open'), held)
  page.rerender(<Page path={new URL(address, location.origin).pathname} />)
  // The overview is there but still empty, so the hook is now watching it for cards.
  expect(animate).not.toHaveBeenCalled()

  // The cards arrive later than the page.
  await act(async () => page.rerender(<Page path={new URL(address, location.origin).pathname} cards={8} />))
  // Mutation observers report in a microtask, which the awaited act lets run. Of the eight cards
  // five rise, the most that the hook allows.
  expect(animate).toHaveBeenCalledTimes(revealed)
})

/**
 * Has the parts that the hook looks for: a marked link, a marked overview and marked cards, all
 * inside the element that holds the ref and the click handler.
 */
function Page({ path, link, cards = 0 }: { path: string; link?: string; cards?: number }) {
  const { contentRef, onContentClick } = useOverviewCardReveal(path)
  return (
    <div ref={contentRef} onClickCapture={onContentClick}>
      {link && (
        <a href={link} data-card-transition="">
          Open
        </a>
      )}
      <div data-card-reveal-overview="">
        {Array.from({ length: cards }, (_, card) => (
          <p key={card} data-card-reveal-enter="" />
        ))}
      </div>
    </div>
  )
}
