/*
 * Sorts what a plan does with its shots into five marks, each with a label and a tone, and counts
 * them for a legend. The rest builds on the `PlanMark` type, so a new mark needs an entry in both
 * `PLAN_MARKS` and `legends`.
 */
import { text } from '@/frontend/lib/language/text'
import { englishTranslator } from '@/frontend/lib/language/translator'
import type { StatusTone } from '@/frontend/lib/styling/tones'
import type { PlanDisposition } from './sequence-plan'

export type PlanMark = 'changed' | 'new' | 'moved' | 'removal' | 'kept'

/** In the order in which a plan counts them. */
export const PLAN_MARKS: Record<PlanMark, { label: string; tone: StatusTone }> = {
  changed: { label: text('Changed'), tone: 'ravo' },
  new: { label: text('New to the plan'), tone: 'ravo' },
  moved: { label: text('Moved'), tone: 'ravo' },
  removal: { label: text('Removal suggested'), tone: 'attention' },
  kept: { label: text('Kept'), tone: 'neutral' },
}

/**
 * Typed over all dispositions: one that is added without a mark here doesn't compile.
 */
const markOf: Record<PlanDisposition, PlanMark> = {
  RETAIN: 'kept',
  UPDATE: 'changed',
  MOVE: 'moved',
  CREATE: 'new',
  REMOVE_SUGGESTED: 'removal',
}

export const planDispositionMark = (disposition: PlanDisposition): PlanMark => markOf[disposition]

/** Whether the shot itself stays as it is. */
export const keepsCurrentContent = (disposition: PlanDisposition) =>
  disposition === 'RETAIN' || disposition === 'MOVE' || disposition === 'REMOVE_SUGGESTED'

const legends: Record<PlanMark, string> = {
  changed: text('{0} changed'),
  new: text('{0} new'),
  moved: text('{0} moved'),
  removal: text('{0} removal suggested'),
  kept: text('{0} kept'),
}

/** How many shots carry each mark, as in "2 changed". */
export function planLegend(items: readonly { mark: PlanMark }[], copy = englishTranslator) {
  // The keys come in the order in which `PLAN_MARKS` is written, so moving an entry there moves it
  // in the legend.
  return (Object.keys(PLAN_MARKS) as PlanMark[]).flatMap((mark) => {
    const count = items.filter((item) => item.mark === mark).length
    // Marks without a shot are left out: two changed shots and a kept one give "2 changed" and "1
    // kept", and no shots give an empty list.
    return count > 0 ? [{ mark, label: copy(legends[mark], count) }] : []
  })
}
