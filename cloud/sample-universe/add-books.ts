/*
 * Adds the sample books through the service's own routes, one request after another. Each book
 * comes first, then its chapters, and for each chapter its script, its layout and, if it has art,
 * the lettered pages. Later requests need ids and pages from earlier answers, so the order
 * matters.
 */
import type { ChapterPage } from '@/frontend/lib/records/page'
import { books } from './books'
import { arrangeLastPage } from './last-comic-page'
import { letterComic } from './letter-comic'
import { cutOut } from './sample-media'
import { castContext, mediaFields, type SampleWorld } from './sample-world'

export async function addBooks({ send, path, ids, file }: SampleWorld): Promise<void> {
  for (const { media, chapters, version, ...fields } of books) {
    const { id } = await send('POST', `${path}/books`, { ...fields, ...mediaFields(media, file) })
    const book = `${path}/books/${id}`
    for (const { text, proposed, art = [], cast, ...chapter } of chapters) {
      // Keys the pictures by panel number from 0: two names become `{0: url, 1: url}`.
      const panel_images = Object.fromEntries(art.map((name, panel) => [panel, file(name).url]))
      const context = cast && castContext(cast, ids)
      const written = await send('POST', `${book}/chapters`, { ...chapter, context, panel_images })
      const address = `${book}/chapters/${written.id}`
      // The id of this revision goes into the lettering below; a proposed text follows as a second
      // revision with a run as its source.
      const script = await send('POST', `${address}/script-revisions`, { content: text })
      if (proposed) {
        await send('POST', `${address}/script-revisions`, { content: proposed, source_run_id: 'sample' })
      }
      const laidOut = await send('POST', `${address}/layout/apply`, { body: text })
      if (art.length > 0) {
        const { pages } = laidOut as unknown as { pages: ChapterPage[] }
        // Compares by identity, so just the last page is rearranged and the others pass through
        // unchanged.
        const arranged = pages.map((page) =>
          page === pages.at(-1) ? arrangeLastPage(page, file(cutOut).url) : page,
        )
        await send('PATCH', address, { pages: letterComic(arranged, art, script.id) })
      }
    }
    if (version) await send('POST', `${book}/versions`, { name: version })
  }
}
