/*
 * Makes the settings of a run from whatever a client has sent. Counts out of range move to the
 * nearest bound and unknown choices get a default, but a negative budget is refused.
 */
import { text } from '@/frontend/lib/language/text'
import type { ProductionConfig, ProductionKind } from '@/frontend/lib/production/production-run'
import { Refusal } from '../records/refusal'
import { sentNumber, sentText } from '../records/sent-values'
import type { Fields } from '../records/store'

/**
 * Cuts off decimals, then applies the bounds: between 1 and 12, 3.9 gives 3, 0.5 gives 1 and 40
 * gives 12.
 */
const within = (least: number, most: number, value: unknown, usual: number) =>
  Math.min(Math.max(Math.trunc(sentNumber(value, usual)), least), most)

const oneOf = <Choice extends string>(choices: readonly Choice[], value: unknown): Choice | undefined =>
  choices.find((choice) => choice === value)

/** In dollars. 0 sets no limit. */
export function sentLimit(value: unknown): number {
  const limit = sentNumber(value, 0)
  if (limit < 0) throw new Refusal(400, text('A budget can’t be negative.'))
  return limit
}

/** How a run works, within what is possible. Settings of other clients stay. */
export function sentConfig(sent: Fields, kind: ProductionKind): ProductionConfig & Fields {
  // `sent` must come first, or its raw values would replace the checked ones below. For kinds
  // other than `movie`, `frame_method` becomes undefined even if one was sent.
  return {
    ...sent,
    template_key: kind,
    aspect_ratio: sentText(sent.aspect_ratio),
    page_preset: sentText(sent.page_preset),
    art_policy: 'automatic',
    generation_strategy: oneOf(['automatic', 'quality', 'speed'], sent.generation_strategy) ?? 'automatic',
    frame_method:
      kind === 'movie' ? (oneOf(['individual', 'sheets'], sent.frame_method) ?? 'individual') : undefined,
    soft_limit_usd: sentLimit(sent.soft_limit_usd),
    hard_limit_usd: sentLimit(sent.hard_limit_usd),
    concurrency: within(1, 12, sent.concurrency, 2),
    retries: within(1, 10, sent.retries, 3),
    approval_mode: oneOf(['gated', 'automatic', 'manual'], sent.approval_mode) ?? 'automatic',
    episode_count: within(1, 99, sent.episode_count, 1),
  }
}
