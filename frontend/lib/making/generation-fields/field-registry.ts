import type { AnyStore, FieldBlock, FieldForm, FieldSection } from './generation-field'

/** The blocks of a form by the part of it in which they stand. */
export type FieldGroups = Record<FieldSection, FieldBlock<AnyStore>[]>

export interface FieldRegistry {
  mandatory: FieldGroups
  advanced: FieldGroups
}

export type FieldScope = 'all' | 'mandatory' | 'advanced'

const createEmptyFieldGroups = (): FieldGroups => ({ media: [], elements: [], voice: [], controls: [] })

/** Chooses what a form shows for its present model, in the table's order. */
export function buildFieldRegistry<Store extends AnyStore>(
  blocks: readonly FieldBlock<Store>[],
  settings: Store['settings'],
  form: FieldForm,
): FieldRegistry {
  const registry = { mandatory: createEmptyFieldGroups(), advanced: createEmptyFieldGroups() }
  for (const block of blocks) {
    if (!block.shows(settings, form)) continue
    const groups = block.isAdvanced ? registry.advanced : registry.mandatory
    groups[block.section].push(block as unknown as FieldBlock<AnyStore>)
  }
  return registry
}

/** What everybody needs stands before what few people change. */
export function selectFieldScope(
  { mandatory, advanced }: FieldRegistry,
  section: FieldSection,
  scope: FieldScope = 'all',
): FieldBlock<AnyStore>[] {
  return [
    ...(scope === 'advanced' ? [] : mandatory[section]),
    ...(scope === 'mandatory' ? [] : advanced[section]),
  ]
}
