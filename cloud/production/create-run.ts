/*
 * Creates a run under a project, together with its first plan. The request is checked and both
 * records are put together before anything is stored; the run comes first because the plan needs
 * it as parent. It starts paused with a draft, which changeRun won't start until it is published.
 */
import { text } from '@/frontend/lib/language/text'
import type { ProductionKind } from '@/frontend/lib/production/production-run'
import { Refusal } from '../records/refusal'
import { sentRecord, sentText } from '../records/sent-values'
import type { Fields, Store, StoredRecord } from '../records/store'
import { firstPlan } from './plans/first-plan'
import { sentGraph } from './plans/save-plan'
import { tellEvent } from './run-events'
import { sentConfig, sentLimit } from './run-settings'
import type { StoredPlan, StoredRun } from './stored-run'

const kindsOfShelf: Record<string, readonly ProductionKind[]> = {
  movie: ['movie'],
  book: ['book', 'comic', 'manga'],
}

/** A new run waits with a draft of its plan, whatever stage is sent. */
export function createRun(project: StoredRecord, body: Fields, store: Store, key?: string): StoredRecord {
  // A request repeated with the same key gets the run it made before, even if its other values
  // differ. Without a key, each call makes a new run.
  const former =
    key && store.children('productionRun', project).find(({ fields }) => fields.request_key === key)
  if (former) return former
  const name = sentText(body.name)
  if (!name) throw new Refusal(400, text('A production plan needs a name.'))
  // A 'book' project can become a 'comic' but not a 'movie'; a project kind without a shelf allows
  // nothing.
  const kind = kindsOfShelf[project.kind]?.find((known) => known === body.production_kind)
  if (!kind) throw new Refusal(400, text('This can’t be produced here.'))

  const run: StoredRun = {
    name,
    status: 'paused',
    production_kind: kind,
    aspect_ratio: sentText(body.aspect_ratio),
    budget_usd: sentLimit(body.budget_usd),
    parts: [],
  }
  // Without a list of nodes the plan falls back to firstPlan, and `format` overrides any that was
  // sent.
  const plan: StoredPlan = {
    status: 'draft',
    config: sentConfig(sentRecord(body.config), kind),
    ...(Array.isArray(body.nodes) ? sentGraph(body) : firstPlan(kind)),
    policy: { ...sentRecord(body.policy), format: kind },
    template_key: kind,
  }
  const record = store.create(
    'productionRun',
    { ...run, ...(key && { request_key: key }) },
    { parent: project },
  )
  store.create('productionPlan', { ...plan }, { parent: record })
  tellEvent(store, record, { type: 'run_created', message: 'The production was planned.' })
  return record
}
