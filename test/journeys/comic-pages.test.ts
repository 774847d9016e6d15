/*
 * Lays out a comic page with the mouse and undoes it step by step. The panels are read from the
 * API after each gesture, and the states kept in `grid` and `pulled` are what the undo steps must
 * lead back to, in reverse order.
 */
import type { Locator } from 'playwright-core'
import { expect, test } from 'vitest'
import type { PageLayer } from '@/frontend/lib/records/page'
import { beginComic } from '../support/begin-comic'

test('a page is laid out by hand, and each gesture is undone in one step', async () => {
  const { page, chapter, press } = await beginComic()
  // Gives x, y and width for each panel of the first page. Rounding keeps tiny fractions from
  // making two equal layouts differ.
  const panels = () =>
    page.evaluate(async (path) => {
      const { pages } = await (await fetch(`/api${path}`)).json()
      return pages[0].layers.map(({ x, y, width }: PageLayer) => [x, y, width].map(Math.round))
    }, chapter)
  /** Pulls something, away from where gutters cross, as far on the screen as it says. */
  async function pull(thing: Locator, right: number, down: number) {
    // An invisible element has no box, and the zeros then stand in for it. A box at 100, 50 that
    // is 8 wide and 400 high is gripped at 104, 150.
    const { x, y, width, height } = (await thing.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 }
    const at = [x + width / 2, y + height / 4] as const
    await page.mouse.move(...at)
    await page.mouse.down()
    // The pointer gets there in four moves, which together must count as one step for Undo.
    await page.mouse.move(at[0] + right, at[1] + down, { steps: 4 })
    await page.mouse.up()
  }

  await page.goto(new URL(`/studio${chapter}`, page.url()).href)
  await press('Add the first page')
  await press('Page layouts')
  await page.getByRole('menuitemradio', { name: '2x2', exact: true }).click()
  const columns = page.getByRole('separator', { name: 'Resize columns' })
  await columns.waitFor()
  await expect.poll(async () => (await panels()).length).toBe(4)
  // Taken after all four panels are stored, since it is compared with later.
  const grid = await panels()

  await pull(columns, 30, 0)
  await expect.poll(async () => (await panels())[0]?.[2]).toBeGreaterThan(grid[0][2])
  const pulled = await panels()

  const panel = page.getByText('Panel 1', { exact: true })
  await pull(panel, 0, 60)
  await expect.poll(async () => (await panels())[0]?.[1]).toBeGreaterThan(grid[0][1])

  await press('Undo')
  await expect.poll(panels).toEqual(pulled)
  await press('Undo')
  await expect.poll(panels).toEqual(grid)
  // The third step takes back the layout itself. The page stays, without panels.
  await press('Undo')
  await expect.poll(panels).toEqual([])
})
