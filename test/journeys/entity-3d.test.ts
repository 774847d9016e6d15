import { test } from 'vitest'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('a 3D model is asked for on a character’s overview, and stands in its gallery until it is deleted', async () => {
  const studio = await startStudio()
  await signIn(studio, { hasSample: true })
  const { page } = studio
  await page.goto(new URL('/studio/characters', page.url()).href)
  await page.getByRole('link', { name: 'Tove Aldern' }).click()
  await page.getByRole('button', { name: 'Details' }).click()
  await page.getByRole('button', { name: 'More ways to make' }).click()
  await page.getByRole('button', { name: 'Make a 3D model' }).click()

  // The tab that opens has its dialog open already, with one of her pictures.
  const dialog = page.getByRole('dialog', { name: 'Create 3D model' })
  await dialog.getByRole('button', { name: 'Generate', exact: true }).click()
  await dialog.getByRole('button', { name: 'Pause rotation' }).waitFor()
  await page.keyboard.press('Escape')
  await dialog.waitFor({ state: 'detached' })

  const gallery = page.getByRole('region', { name: '3D' })
  const made = gallery.getByRole('article').filter({ hasText: 'Model 2' })
  await made.getByRole('button', { name: 'More actions' }).click()
  await page.getByRole('menuitem', { name: 'Delete 3D file' }).click()
  await page.getByRole('dialog', { name: 'Delete 3D Model' }).getByRole('button', { name: 'Delete' }).click()
  await made.waitFor({ state: 'detached' })

  // It was asked for once.
  await page.reload()
  await gallery.getByRole('button', { name: 'Open Model 1' }).click()
  await page.getByRole('dialog', { name: 'GLB Model' }).waitFor()
})
