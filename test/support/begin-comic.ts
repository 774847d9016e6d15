import { createRecord } from './create-record'
import { signIn } from './sign-in'
import { startStudio } from './studio'

/** Somebody signs in who has a comic with one chapter. Its address holds for the Studio and, below `/api`, for its record. */
export async function beginComic(fields: Record<string, unknown> = {}) {
  const studio = await startStudio()
  const { page } = studio
  await signIn(studio)
  const universe = `/universes/${await createRecord(page, '/universes', { name: 'Emberlane' })}`
  const book = `${universe}/books/${await createRecord(page, `${universe}/books`, { name: 'Dark', format: 'comic' })}`
  const made = await createRecord(page, `${book}/chapters`, { title: 'Lamps', ...fields })
  return {
    page,
    book,
    chapter: `${book}/chapters/${made}`,
    press: (name: string) => page.getByRole('button', { name, exact: true }).click(),
  }
}
