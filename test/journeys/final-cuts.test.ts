/*
 * Takes a film from a movie's final cuts to a public video page: a broken upload is refused, a
 * thumbnail is made, the details are written and the film is shared. Then the film is deleted in
 * the Studio, and the public address is fetched directly, without the browser. The address must be
 * read before the deletion, as the checks at the end rest on it.
 */
import sharp from 'sharp'
import { expect, test } from 'vitest'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('a finished film is published with a thumbnail, and stays public when it is deleted here', async () => {
  const studio = await startStudio()
  await signIn(studio, { hasSample: true })
  const { page } = studio
  await page.goto(new URL('/studio/movies', page.url()).href)
  await page.getByRole('link', { name: 'The Hundredth Lamp' }).click()
  await page.getByRole('tab', { name: 'Final Cuts' }).click()
  // Name and type claim a video, so only the content can give the file away.
  const noFilm = { name: 'broken.mp4', mimeType: 'video/mp4', buffer: Buffer.from('no film') }
  await page.locator('input[accept="video/*"]').setInputFiles(noFilm)
  await page.getByText(/^The Studio can’t play this video/).waitFor()

  // The name of the button contains the film's title, so the menu belongs to this film even if
  // others are listed.
  const more = page.getByRole('button', { name: 'More actions for Teaser, three seconds' })
  await more.click()
  await page.getByRole('menuitem', { name: 'Share on YouTube' }).click()

  await page.getByRole('button', { name: 'Choose', exact: true }).click()
  await page.getByRole('button', { name: 'Movie Scenes - Storyboard Panels image 1' }).click()
  await page.getByRole('button', { name: 'Use this picture' }).click()
  await page.getByPlaceholder('Add a short headline').fill('One lamp too many')
  await page.getByRole('combobox', { name: 'Thumbnail format' }).click()
  await page.getByRole('option', { name: 'Short · 9:16' }).click()
  await page.getByRole('button', { name: 'Use thumbnail' }).click()

  // What was written survives a dialog that was closed too soon.
  await page.getByRole('textbox', { name: 'Description' }).fill('Somebody waits.')
  await page.keyboard.press('Escape')
  // Opens the dialog a second time without writing the description again. The public page must
  // still contain it at the end.
  await more.click()
  await page.getByRole('menuitem', { name: 'Share on YouTube' }).click()
  await page.getByRole('combobox', { name: 'YouTube visibility' }).click()
  await page.getByRole('option', { name: 'Public' }).click()
  await page.getByTestId('share-confirm').click()

  const said = await page.getByText('Post URL:').textContent()
  // Takes everything from "http" up to the next space. Without a match the address is empty, and
  // the fetches below fail.
  const address = /http\S+/.exec(said ?? '')?.[0] ?? ''
  await more.click()
  // The number in the menu shows that the Studio has recorded one publication before the film is
  // deleted.
  await page.getByRole('menuitem', { name: 'Share on YouTube (1)' }).waitFor()
  await page.getByRole('menuitem', { name: 'Delete' }).click()
  await page.getByRole('button', { name: 'Delete Final Cut' }).click()
  await page.getByText('No final cuts yet').waitFor()

  expect(await (await fetch(address)).text()).toContain('Somebody waits.')
  expect((await fetch(`${address}/film`)).status).toBe(200)
  const thumbnail = await (await fetch(`${address}/thumbnail`)).arrayBuffer()
  // The size shows that the chosen format reached the stored picture: 2160 / 3840 is 0.5625, the
  // same as 9:16.
  expect(await sharp(thumbnail).metadata()).toMatchObject({ format: 'jpeg', width: 2160, height: 3840 })
})
