import { contentHash } from '@/cloud/records/content-hash'
import type { Store, StoredRecord } from '@/cloud/records/store'
import type { FinalCutLineage } from '@/frontend/lib/films/compositions/final-cut-lineage'
import type { Cut } from '@/frontend/lib/films/cut-document/cut-types'
import { normalizeTimeline } from '@/frontend/lib/films/cut-document/normalize-timeline'
import { compileIn } from '../compositions/compile-records'

/** What is kept of a Cut for good, whatever becomes of it. */
type RecordedLineage = Omit<FinalCutLineage, 'final_cut_id' | 'recorded' | 'missing'>

export type ExportedCut = Pick<StoredRecord, 'id' | 'version' | 'fields'>

/** Records how an exported film was made. `cut` is the Cut as it was exported, which may be older than it is now. */
export function recordLineage(finalCut: StoredRecord, cut: ExportedCut, store: Store): void {
  const {
    data,
    content_hash: hash = '',
    source_compile_record_id: compileId = '',
  } = cut.fields as unknown as Cut
  const compiled = store.find('renderComposition', compileId)
  const { shots = [], semantic_version_at: edit = 0, compiler_version } = compiled ? compileIn(compiled) : {}
  // Clips that were made of an item have its id. A person may have deleted some of them.
  const { tracks } = normalizeTimeline(data.timeline)
  const clips = new Set(tracks.flatMap((track) => track.clips.map(({ id }) => id)))
  const lineage: RecordedLineage = {
    cut: { id: cut.id, version: cut.version, content_hash: hash, still_current: true },
    shots: shots.filter(({ item_id: item }) => clips.has(item)),
    export: { options_hash: contentHash(finalCut.fields.export_settings) },
    ...(compiled && {
      composition: { id: compiled.parentId ?? '', checkpoint_id: compiled.id, semantic_version: edit },
      render: { record_id: compiled.id, compiler_version: compiler_version ?? '' },
    }),
  }
  store.create('finalCutLineage', { ...lineage }, { parent: finalCut })
}

export function lineageOf(finalCut: StoredRecord, store: Store): FinalCutLineage {
  const [record] = store.children('finalCutLineage', finalCut)
  if (!record) return { final_cut_id: finalCut.id, recorded: false, shots: [] }
  const { cut: exported, ...lineage } = record.fields as unknown as RecordedLineage
  const cut = store.find('cut', exported?.id ?? '')
  return {
    final_cut_id: finalCut.id,
    recorded: true,
    ...lineage,
    ...(exported &&
      cut && { cut: { ...exported, still_current: cut.fields.content_hash === exported.content_hash } }),
    missing: [...(cut ? [] : ['cut']), ...(lineage.composition ? [] : ['composition'])],
  }
}
