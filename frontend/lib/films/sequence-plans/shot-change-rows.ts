/*
 * Lays a shot and its plan side by side as rows of display text. Each value is first formatted for
 * both sides, with the current one standing in where the plan is silent; then the disposition
 * decides whether the planned side counts at all. Whether a row has changed is judged on these
 * formatted texts.
 */
import { text } from '@/frontend/lib/language/text'
import { englishTranslator } from '@/frontend/lib/language/translator'
import { formatSecondsTenth } from '../storyboards/sequence-timing'
import { currentDirection } from './current-direction'
import { framingWords } from './plan-field-words'
import { keepsCurrentContent } from './plan-marks'
import type { ProposalItem } from './proposal-items'

/** One field of a shot, before and after the plan. */
export interface ShotChangeRow {
  /**
   * Not passed through the translator here, unlike the values; changedLabels later derives its
   * wording from it.
   */
  label: string
  before?: string
  after?: string
  /**
   * Compares what is shown, so two values that format to the same text count as unchanged.
   */
  changed: boolean
}

/** What a plan says of a shot, field by field. `coverageBefore` counts the places of the script that it covers now. */
export function buildShotChangeRows(
  { disposition, plan, current, seconds }: ProposalItem,
  coverageBefore: number,
  copy = englishTranslator,
): ShotChangeRow[] {
  const anchors = (count: number) =>
    count === 1 ? copy('{0} script anchor', count) : copy('{0} script anchors', count)
  // A new shot covers nothing yet, so its left side stays empty whatever count was passed.
  const coverage = current ? anchors(coverageBefore) : ''
  const objectives = joined(current?.objectives?.map(({ statement }) => statement))
  // A custom shot size goes before the standard one.
  const framing = framingWords(current?.shot_size_custom || (current?.shot_size ?? ''), copy)
  const purpose = current?.purpose?.statement ?? ''
  const now = currentDirection(current ?? {})

  // Each planned text falls back to the current one, because an omitted field means no change and
  // not an erased value. A shot with "She waits" and a plan without a purpose gives the same text
  // twice.
  const rows: [label: string, before: string, after: string][] = [
    [text('Purpose'), purpose, plan.purpose || purpose],
    [text('Coverage'), coverage, plan.coverage?.length ? anchors(plan.coverage.length) : coverage],
    [text('Objective'), objectives, joined(plan.objectives) || objectives],
    [
      text('Duration'),
      current?.duration ? formatSecondsTenth(current.duration) : '',
      formatSecondsTenth(seconds),
    ],
    [text('Framing'), framing, framingWords(plan.framing ?? '', copy) || framing],
    filled(text('Camera'), now.camera, plan.camera),
    filled(text('Lens'), now.lens, plan.lens),
    filled(text('Movement'), now.movement, plan.movement),
    filled(text('Lighting'), now.lighting, plan.lighting),
  ]
  return rows.flatMap(([label, before, proposed]) => {
    // For a disposition that keeps the content, whatever the plan says is discarded and no row can
    // come out as changed.
    const after = keepsCurrentContent(disposition) ? before : proposed
    const row = { label, before: before || undefined, after: after || undefined, changed: before !== after }
    // A row that is empty on both sides is left out. One with an earlier value stays even if
    // unchanged.
    return before || after ? [row] : []
  })
}

/**
 * Empty texts are dropped, so a list of blanks gives an empty string and the caller's fallback
 * applies.
 */
const joined = (texts: readonly string[] = []) => texts.filter(Boolean).join(' · ')

/** The plan only fills these where the shot has none. */
const filled = (label: string, before = '', proposed = ''): [string, string, string] => [
  label,
  before,
  before || proposed,
]
