/*
 * Keeps each user's history of generations in the database: entering, changing, finding, listing
 * and adding up. An entry lives as JSON in `data`, beside the columns for id, user and creation
 * time, and `generationFromRow` joins them again on reading. Each query is bound to the user of
 * the given `Store`, so another user's entry looks the same as one that doesn't exist. Listing and
 * totals share `matchingGenerations` and its parameters, so they filter alike.
 */
import { randomUUID } from 'node:crypto'
import { findJob } from '@/cloud/jobs/job-table'
import { notFound } from '@/cloud/records/refusal'
import type { Store } from '@/cloud/records/store'
import type {
  AiGeneration,
  GenerationPage,
  GenerationStats,
} from '@/frontend/lib/making/generations/ai-generation'

/** What a later status check and the history tell of a generation. */
export type GenerationEntry = Omit<AiGeneration, 'id' | 'created_at' | 'entity_exists'> & {
  prompt_template_key?: string
}

interface GenerationQuery {
  page: number
  pageSize: number
  timeFilter?: string
  type?: string
  status?: string
  promptTemplateKey?: string
  hasResults?: boolean
}

/** Enters a generation into its user's history, from its start on. */
export function recordGeneration(
  store: Store,
  entry: GenerationEntry,
  { id = randomUUID(), createdAt = new Date().toISOString() }: { id?: string; createdAt?: string } = {},
): AiGeneration {
  store.database
    .sql('INSERT INTO generations (id, user_id, created_at, data) VALUES (?, ?, ?, ?)')
    .run(id, store.userId, createdAt, JSON.stringify(entry))
  return requireGeneration(store, id)
}

/**
 * Enters other work once it has ended, unless it was free: the history tells of all that was spent. Without a `cost`,
 * it has taken the whole price of its job.
 */
export function recordSpending(
  store: Store,
  jobId: string,
  { cost = findJob(store, jobId)?.price, ...entry }: Omit<GenerationEntry, 'status' | 'request_id'>,
): void {
  // Covers a price of 0 as well as a job that isn't found, whose price is undefined.
  if (!cost) return
  const ended = { status: 'completed', completed_at: new Date().toISOString() } as const
  // The job's id serves as both the entry's id and its request id, so a search by either finds it.
  recordGeneration(store, { ...entry, ...ended, request_id: jobId, cost }, { id: jobId })
}

export function changeGeneration(store: Store, id: string, changes: Partial<GenerationEntry>): AiGeneration {
  // These three come from the row or are worked out on reading. Left in, they would be written
  // into `data` as part of the entry.
  const { id: _id, created_at: _time, entity_exists: _exists, ...entry } = requireGeneration(store, id)
  // The merged entry replaces the old one whole. A change set to undefined removes its field,
  // because JSON leaves such fields out.
  store.database
    .sql('UPDATE generations SET data = ? WHERE id = ? AND user_id = ?')
    .run(JSON.stringify({ ...entry, ...changes }), id, store.userId)
  return requireGeneration(store, id)
}

export function findGeneration(store: Store, id: string): AiGeneration | undefined {
  const row = store.database
    .sql('SELECT * FROM generations WHERE id = ? AND user_id = ?')
    .get(id, store.userId)
  return row && generationFromRow(store, row)
}

export function requireGeneration(store: Store, id: string): AiGeneration {
  const generation = findGeneration(store, id)
  if (!generation) throw notFound('generation')
  return generation
}

/** The latest generation that a provider knows by this id. */
export function findGenerationByRequest(store: Store, requestId: unknown): AiGeneration | undefined {
  // Anything but a string counts as not found and doesn't reach the query.
  if (typeof requestId !== 'string') return undefined
  const row = store.database
    .sql('SELECT * FROM generations WHERE user_id = ? AND request_id = ? ORDER BY created_at DESC LIMIT 1')
    .get(store.userId, requestId)
  return row && generationFromRow(store, row)
}

/** Old histories call upscaling by a shorter word. */
export const matchingGenerations = `user_id = @user AND created_at >= @since
  AND (@type IS NULL OR operation = @type OR (@type = 'image_upscaling' AND operation = 'upscale'))
  AND (@status IS NULL OR status = @status)
  AND (@template IS NULL OR prompt_template_key = @template)
  AND (NOT @results OR data ->> 'result_url' <> '' OR json_array_length(data, '$.result_urls') > 0)`

const daysOf = new Map([
  ['day', 1],
  ['week', 7],
  ['month', 30],
  ['year', 365],
])

/** The first moment of "day", "week", "month" or "year"; empty, which is before any other, for all time. */
export function startOfPeriod(timeFilter = 'all'): string {
  // Periods roll back from now by whole days, so "month" is 30 days and not the calendar month. An
  // unknown word works like "all".
  const days = daysOf.get(timeFilter)
  return days ? new Date(Date.now() - days * 24 * 60 * 60_000).toISOString() : ''
}

/**
 * An empty or absent filter becomes null, which switches its condition off in
 * `matchingGenerations`.
 */
export function generationParameters(store: Store, query: Omit<GenerationQuery, 'page' | 'pageSize'>) {
  const { timeFilter, type, status, promptTemplateKey, hasResults } = query
  return {
    user: store.userId,
    since: startOfPeriod(timeFilter),
    type: type || null,
    status: status || null,
    template: promptTemplateKey || null,
    results: hasResults ? 1 : 0,
  }
}

export function listGenerations(
  store: Store,
  { page, pageSize, ...filters }: GenerationQuery,
): GenerationPage {
  const parameters = generationParameters(store, filters)
  const totalCount = store.database
    .sql(`SELECT count(*) AS count FROM generations WHERE ${matchingGenerations}`)
    .get(parameters)?.count as number
  // Pages count from 1: page 2 with 3 to a page skips 3 rows. Entries of the same moment are
  // ordered by `rowid`, which keeps their order the same from page to page.
  const rows = store.database
    .sql(
      `SELECT * FROM generations WHERE ${matchingGenerations}
       ORDER BY created_at DESC, rowid DESC LIMIT @limit OFFSET @offset`,
    )
    .all({ ...parameters, limit: pageSize, offset: (page - 1) * pageSize })
  return {
    generations: rows.map((row) => generationFromRow(store, row)),
    totalPages: Math.ceil(totalCount / pageSize),
    totalCount,
  }
}

export function generationStats(store: Store, type: string | undefined): GenerationStats {
  const now = new Date()
  // Today and this month begin at midnight in the server's own time zone, turned into UTC text
  // because `created_at` is compared as text in that form.
  const parameters = {
    ...generationParameters(store, { type }),
    today: new Date(now.getFullYear(), now.getMonth(), now.getDate()).toISOString(),
    month: new Date(now.getFullYear(), now.getMonth()).toISOString(),
  }
  // `total` gives 0 where `sum` would give null, so a user without entries gets zeros for the
  // costs.
  const totals = store.database
    .sql(
      `SELECT total(cost) AS totalCost, count(*) AS totalCount,
         total(cost) FILTER (WHERE created_at >= @today) AS todayCost,
         count(*) FILTER (WHERE created_at >= @today) AS todayCount,
         total(cost) FILTER (WHERE created_at >= @month) AS monthCost,
         count(*) FILTER (WHERE created_at >= @month) AS monthCount,
         count(*) FILTER (WHERE status = 'generating') AS generatingCount
       FROM generations WHERE ${matchingGenerations}`,
    )
    .get(parameters)
  const byOperation = store.database
    .sql(
      `SELECT operation, count(*) AS count, total(cost) AS cost FROM generations
       WHERE ${matchingGenerations} GROUP BY operation ORDER BY cost DESC, count DESC`,
    )
    .all(parameters)
  return { ...totals, byOperation } as unknown as GenerationStats
}

/**
 * The entry is spread first so that the row's id and time win over anything in `data`. Whether the
 * entity still exists is looked up at each read, where an empty lineage means no; entries without
 * an entity don't get the field.
 */
function generationFromRow(store: Store, row: Record<string, unknown>): AiGeneration {
  const entry = JSON.parse(row.data as string) as GenerationEntry
  return {
    ...entry,
    id: row.id as string,
    ...(entry.entity_id && { entity_exists: store.lineage(entry.entity_id).length > 0 }),
    created_at: row.created_at as string,
  }
}
