import { books } from './books'
import { mediaFields, type SampleWorld } from './sample-world'

export async function addBooks({ send, path, file }: SampleWorld): Promise<void> {
  for (const { media, chapters, ...fields } of books) {
    const { id } = await send('POST', `${path}/books`, { ...fields, ...mediaFields(media, file) })
    for (const { text, proposed, ...chapter } of chapters) {
      const written = await send('POST', `${path}/books/${id}/chapters`, chapter)
      const versions = `${path}/books/${id}/chapters/${written.id}/script-revisions`
      await send('POST', versions, { content: text })
      if (proposed) await send('POST', versions, { content: proposed, source_run_id: 'sample' })
    }
  }
}
