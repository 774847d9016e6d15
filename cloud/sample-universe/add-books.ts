import { books } from './books'
import { mediaFields, type SampleWorld } from './sample-world'

export async function addBooks({ send, path, file }: SampleWorld): Promise<void> {
  for (const { media, chapters, ...fields } of books) {
    const { id } = await send('POST', `${path}/books`, { ...fields, ...mediaFields(media, file) })
    for (const { text, ...chapter } of chapters) {
      const written = await send('POST', `${path}/books/${id}/chapters`, chapter)
      await send('POST', `${path}/books/${id}/chapters/${written.id}/script-revisions`, { content: text })
    }
  }
}
