/*
 * Opens the sample book in the reader, exports it and checks that the PDF has as many pages as the
 * reader announced.
 */
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test, vi } from 'vitest'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('whoever reads a book takes it along as a PDF, with its covers', async () => {
  const studio = await startStudio()
  await signIn(studio, { hasSample: true })
  const { page, programs, folder } = studio
  await page.goto(new URL('/studio/books', page.url()).href)
  await page.getByRole('link', { name: 'Milo Draws the Dark' }).first().click()
  await page.getByRole('link', { name: 'Read' }).first().click()
  const shown = await page.getByText(/Working copy · \d+ pages/).textContent()

  const place = join(folder, 'milo.pdf')
  programs.dialogs.accept(place)
  await page.getByRole('button', { name: 'More reader actions' }).click()
  await page.getByRole('menuitem', { name: 'Export PDF' }).click()
  const file = await vi.waitFor(() => readFileSync(place, 'latin1'), { timeout: 60_000 })
  expect(file).toMatch(/^%PDF/)
  // If the reader shows 12 pages, the file must contain /Count 12. The space at the end keeps 12
  // from matching 120. Without a number the search is for "undefined" and fails.
  expect(file).toContain(`/Count ${/\d+/.exec(shown ?? '')?.[0]} `)
})
