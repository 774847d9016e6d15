import type { StepExpansion } from './production-plan'
import type { ProductionKind } from './production-run'

interface Choice<Value extends string> {
  /** Missing where a step has none. */
  value?: Value
  label: string
}

export const EXPANSION_OPTIONS: readonly Choice<StepExpansion>[] = [
  { label: 'Once' },
  { value: 'per_chapter', label: 'Per chapter' },
  { value: 'per_page', label: 'Per page' },
  { value: 'per_page_layer', label: 'Per panel layer' },
  { value: 'per_scene', label: 'Per scene' },
  { value: 'per_entity', label: 'Per entity' },
  { value: 'per_panel', label: 'Per panel' },
]

/** Movies have scenes and Shots where books have chapters, pages and panels. */
const MOVIE_EXPANSION_OPTIONS: readonly (Choice<StepExpansion> & { alike?: readonly string[] })[] = [
  { label: 'Once' },
  { value: 'per_scene', label: 'Per scene', alike: ['per_chapter'] },
  { value: 'per_entity', label: 'Per entity' },
  { value: 'per_panel', label: 'Per Shot', alike: ['per_page', 'per_page_layer'] },
]

/** How often a step of such a production can be done. What was chosen stands for all that means the same. */
export const expansionOptionsFor = (format: ProductionKind, chosen?: string): readonly Choice<string>[] =>
  format === 'movie'
    ? MOVIE_EXPANSION_OPTIONS.map(({ value, label, alike }) => ({
        value: chosen && alike?.includes(chosen) ? chosen : value,
        label,
      }))
    : EXPANSION_OPTIONS

const gates = {
  outline_approval: 'Outline approval',
  script_approval: 'Script approval',
  continuity_approval: 'Continuity approval',
  breakdown_approval: 'Breakdown approval',
  layout_approval: 'Layout approval',
  storyboard_approval: 'Storyboard approval',
  art_approval: 'Art approval',
  lettering_approval: 'Lettering approval',
  clip_approval: 'Clip approval',
  edit_approval: 'Edit approval',
  qa_approval: 'QA approval',
}

export type GateKey = keyof typeof gates

export const GATE_OPTIONS: readonly Choice<GateKey>[] = [
  { label: 'No gate' },
  ...Object.entries(gates).map(([value, label]) => ({ value: value as GateKey, label })),
]

/** What another client has chosen stands for itself. */
export const expansionLabel = (expansion?: string, format: ProductionKind = 'book'): string =>
  expansionOptionsFor(format, expansion).find(({ value }) => value === (expansion || undefined))?.label ??
  expansion ??
  ''

export const gateLabel = (key?: string): string =>
  GATE_OPTIONS.find(({ value }) => value === (key || undefined))?.label ?? key?.replaceAll('_', ' ') ?? ''
