import { test } from 'vitest'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('a character’s overview leads into the dialog that makes 3D models, and its gallery opens and deletes them', async () => {
  const studio = await startStudio()
  await signIn(studio, { hasSample: true })
  const { page } = studio
  await page.goto(new URL('/studio/characters', page.url()).href)
  await page.getByRole('link', { name: 'Tove Aldern' }).click()
  await page.getByRole('button', { name: 'Details' }).click()
  await page.getByRole('button', { name: 'More ways to make' }).click()
  await page.getByRole('button', { name: 'Make a 3D model' }).click()

  // The dialog is open already, with one of her pictures. Once closed, it stays so.
  const dialog = page.getByRole('dialog', { name: 'Create 3D model' })
  await dialog.getByText('Source image · ready for 3D').waitFor()
  await page.keyboard.press('Escape')
  await dialog.waitFor({ state: 'detached' })
  await page.reload()

  const gallery = page.getByRole('region', { name: '3D' })
  await gallery.getByRole('button', { name: 'Open Model 1' }).click()
  await page.getByRole('dialog', { name: 'GLB Model' }).getByRole('button', { name: 'Close dialog' }).click()
  await gallery.getByRole('button', { name: 'More actions' }).click()
  await page.getByRole('menuitem', { name: 'Delete 3D file' }).click()
  await page.getByRole('dialog', { name: 'Delete 3D Model' }).getByRole('button', { name: 'Delete' }).click()
  await gallery.getByText('No 3D media yet').waitFor()
})
