import { fileURLToPath } from 'node:url'
import { test } from 'vitest'
import { createRecord } from '../support/create-record'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

const model = fileURLToPath(
  new URL('../../cloud/sample-universe/media/tove-in-her-coat.glb', import.meta.url),
)

test('a character’s gallery takes in a 3D model, opens and deletes it', async () => {
  const studio = await startStudio()
  await signIn(studio)
  const { page } = studio
  const universe = `/universes/${await createRecord(page, '/universes', { name: 'Harbour' })}`
  const mara = `${universe}/characters/${await createRecord(page, `${universe}/characters`, { name: 'Mara' })}`
  await page.goto(new URL(`/studio${mara}?tab=threed`, page.url()).href)

  const gallery = page.getByRole('region', { name: '3D' })
  await gallery.getByText('No 3D media yet').waitFor()
  await gallery.getByRole('button', { name: 'More' }).click()
  const chooser = page.waitForEvent('filechooser')
  await page.getByRole('menuitem', { name: 'Upload 3D file' }).click()
  await (await chooser).setFiles(model)

  await gallery.getByRole('button', { name: 'Open Model 1' }).click()
  await page.getByRole('dialog', { name: 'GLB Model' }).getByRole('button', { name: 'Close dialog' }).click()
  await gallery.getByRole('button', { name: 'More actions' }).click()
  await page.getByRole('menuitem', { name: 'Delete 3D file' }).click()
  await page.getByRole('dialog', { name: 'Delete 3D Model' }).getByRole('button', { name: 'Delete' }).click()
  await gallery.getByText('No 3D media yet').waitFor()
})
