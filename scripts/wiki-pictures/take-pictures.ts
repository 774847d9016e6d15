/** Takes the pictures of the help's articles from the sample universe. */
import { expect, test } from 'vitest'
import type { LanguageCode } from '@/frontend/lib/language/languages'
import { loadStudioCopy } from '@/frontend/lib/language/studio-catalogues'
import { wikiFigures } from '@/frontend/lib/wiki/screenshots'
import { signIn } from '@/test/support/sign-in'
import { startStudio } from '@/test/support/studio'
import { figures } from './figures'
import { savePicture } from './save-picture'
import { openScreen, type Size, takePart } from './screen'

// The order counts too, as toEqual compares the lists place by place.
test('every figure has its row', () => {
  expect(Object.keys(figures)).toEqual(wikiFigures.map(([id]) => id))
})

test.each(Object.entries(figures))('%s', async (id, { page, steps, part, window, size, translated }) => {
  const studio = await startStudio()
  await signIn(studio, { hasSample: true })
  // This size hides the figure's own, because each language can have another.
  const take = async (language: LanguageCode, size?: Size) => {
    const screen = await openScreen(studio.page, await loadStudioCopy(language), window)
    await screen.open(page)
    await steps?.(screen)
    await savePicture(id, language, await takePart(screen, part?.(screen), size))
  }
  await take('en', size)
  if (!translated) return
  // The languages take turns: they share one browser page, and each save rewrites the same table.
  for (const language of ['fr', 'pt', 'es', 'it', 'de', 'ja'] as const) {
    // Only a record by language has the key fr. A plain pair of numbers hasn't, and then serves
    // all six languages.
    await take(language, 'fr' in translated ? translated[language] : translated)
  }
})
