import { contentHash } from '@/cloud/records/content-hash'
import type { Store, StoredRecord } from '@/cloud/records/store'
import type {
  CompileCompatibility,
  CompositionCompileResult,
  RenderReadiness,
} from '@/frontend/lib/films/compositions/composition'
import type { FinalCutLineage } from '@/frontend/lib/films/compositions/final-cut-lineage'
import type { CutData } from '@/frontend/lib/films/cut-document/cut-types'
import { capabilityVersion, type CompiledFilm, compileFilm, compilerVersion } from './compile-composition'
import { resolveItems } from './resolve-items'
import { compositionIn } from './stored-composition'

/** A film as a composition once laid it out. It never changes: Cuts and final cuts tell by it what they were made of. */
export interface CompileRecord {
  status: CompiledFilm['status']
  semantic_version_at: number
  compiler_version: string
  report: Pick<CompiledFilm, 'blockers' | 'warnings'>
  inputs: CompiledFilm['inputs']
  /** Which Takes the items had. */
  shots: FinalCutLineage['shots']
  render_hash?: string
  data?: CutData
}

export const compileIn = ({ fields }: StoredRecord) => fields as unknown as CompileRecord

/** What the composition would become now. */
export function compileNow(composition: StoredRecord, store: Store) {
  const { relations } = compositionIn(composition)
  const items = resolveItems(compositionIn(composition), store)
  return { items, film: compileFilm(items, relations) }
}

/** A film from the same inputs as the last one is the last one. */
export function compileComposition(composition: StoredRecord, store: Store) {
  const { items, film } = compileNow(composition, store)
  const latest = findLatestCompile(composition, store)
  if (latest && changesSince(latest, film).length === 0) return { record: latest, created: false }

  const { status, semantic_version: version } = compositionIn(composition)
  const { blockers, warnings, inputs, data } = film
  const fields: CompileRecord = {
    status: film.status,
    semantic_version_at: version,
    compiler_version: compilerVersion,
    report: { blockers, warnings },
    inputs,
    shots: items.map(({ item, resolution }) => ({
      item_id: item.id,
      shot_id: item.shot_id,
      binding_mode: item.pinned ? 'pinned' : 'follow_approved',
      state: resolution.state,
    })),
    ...(data && { data, render_hash: contentHash(data) }),
  }
  if (data && status === 'draft') store.change(composition, { status: 'active' })
  return { record: store.create('renderComposition', { ...fields }, { parent: composition }), created: true }
}

export function showCompile(record: StoredRecord): CompositionCompileResult['render'] {
  const { status, render_hash, report } = compileIn(record)
  return { id: record.id, status, render_hash, report }
}

/** Whether the renderer can make the film as it is planned now, and how the last one stands to it. */
export function renderReadiness(composition: StoredRecord, store: Store): RenderReadiness {
  const { film } = compileNow(composition, store)
  const latest = findLatestCompile(composition, store)
  return {
    status: film.status === 'ok' ? 'ready' : film.status,
    blockers: film.blockers,
    warnings: film.warnings,
    summary: film.summary,
    capability_version: capabilityVersion,
    ...(latest && { latest: summaryOf(latest), compatibility: compatibilityOf(latest, film) }),
  }
}

function summaryOf(record: StoredRecord): NonNullable<RenderReadiness['latest']> {
  const { status, semantic_version_at, compiler_version } = compileIn(record)
  return { id: record.id, status, semantic_version_at, compiler_version }
}

function compatibilityOf(latest: StoredRecord, film: CompiledFilm): CompileCompatibility {
  const reasons = changesSince(latest, film).map((code) => ({ code }))
  return { state: reasons.length > 0 ? 'stale' : 'current', reasons }
}

function changesSince(latest: StoredRecord, { inputs }: CompiledFilm): string[] {
  const before = compileIn(latest).inputs
  return Object.keys(inputs).filter((name) => inputs[name] !== before[name])
}

/** The newest film that was laid out whole. */
export function findLatestFilm({ id }: StoredRecord, store: Store): StoredRecord | undefined {
  const row = store.database
    .sql(`SELECT id ${compilesOf} AND data ->> 'render_hash' NOT NULL ORDER BY position DESC LIMIT 1`)
    .get(id)
  return row && store.find('renderComposition', row.id as string)
}

const compilesOf = "FROM records WHERE parent_id = ? AND kind = 'renderComposition'"

/** Only one is read: each holds a whole film. */
function findLatestCompile({ id }: StoredRecord, store: Store): StoredRecord | undefined {
  const row = store.database.sql(`SELECT id ${compilesOf} ORDER BY position DESC LIMIT 1`).get(id)
  return row && store.find('renderComposition', row.id as string)
}

/** Every film that was laid out keeps the composition as it was then. */
export function countCheckpoints({ id }: StoredRecord, { database }: Store): number {
  const row = database
    .sql(`SELECT count(*) AS films ${compilesOf} AND data ->> 'render_hash' NOT NULL`)
    .get(id)
  return row?.films as number
}
