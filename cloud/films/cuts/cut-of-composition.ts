import { Refusal } from '@/cloud/records/refusal'
import type { Store, StoredRecord } from '@/cloud/records/store'
import { compileIn } from '../compositions/compile-records'
import { mediaNames } from '../cut-media/movie-media'
import { withSummary } from './stored-cuts'

/** A new Cut of a film that a composition became. It remembers both, so that it can take up newer ones. */
export function createCutOf(
  render: StoredRecord,
  name: string,
  movie: StoredRecord,
  store: Store,
): StoredRecord {
  const { data } = compileIn(render)
  if (!data) {
    throw new Refusal(409, 'Resolve the composition blockers before creating a timeline.', {
      error: 'render_blocked',
    })
  }
  const names = mediaNames(movie, store)
  const media = data.media.map((file) => ({ ...file, sourceName: names.get(file.id) ?? file.sourceName }))
  const fields = {
    ...withSummary({ name, data: { ...data, media } }),
    source_composition_id: render.parentId,
    source_compile_record_id: render.id,
  }
  return store.create('cut', fields, { parent: movie })
}
