import { text } from '@/frontend/lib/language/text'
import { englishTranslator } from '@/frontend/lib/language/translator'
import { shortIdSuffix } from './composition-text'
import type { FinalCutLineage } from './final-cut-lineage'

export interface LineageRow {
  label: string
  value: string
}

/** What a lineage only names by its id, as far as it was read. */
interface LineageNames {
  compositionName?: string
  cutName?: string
  /** Empty when unknown. */
  exportedAt: string
}

/** What a film was made from, step by step. */
export function lineageMadeFromRows(
  { composition, shots, cut }: FinalCutLineage,
  { compositionName, cutName, exportedAt }: LineageNames,
  copy = englishTranslator,
): LineageRow[] {
  const resolved = shots.filter(({ state }) => state === 'resolved').length
  const takes = shots.length === 1 ? text('{0} of {1} approved Take') : text('{0} of {1} approved Takes')
  return [
    composition && { label: copy('Film composition'), value: compositionName || copy('Main Edit') },
    shots.length > 0 && { label: copy('Takes'), value: copy(takes, resolved, shots.length) },
    cut && { label: copy('Timeline'), value: cutName || copy('Cut') },
    exportedAt !== '' && { label: copy('Exported'), value: exportedAt },
  ].filter((row) => typeof row === 'object')
}

const states: Readonly<Record<string, string | undefined>> = {
  resolved: text('Resolved'),
  missing: text('Missing at export time'),
  ambiguous: text('Was ambiguous at export time'),
}

export interface LineageTake {
  key: string
  title: string
  binding: string
  state: string
}

/** The Takes that a film shows. `titles` tells what the composition calls its items. */
export function lineageSourceTakeRows(
  { shots }: FinalCutLineage,
  titles: Readonly<Record<string, string | undefined>> = {},
  copy = englishTranslator,
): LineageTake[] {
  return shots.map(({ item_id: key, shot_id: shot, binding_mode: binding, state }) => ({
    key,
    title: titles[key] ?? copy('Shot …{0}', shortIdSuffix(shot)),
    binding: copy(binding === 'pinned' ? text('Pinned') : text('Follows approved')),
    state: copy(states[state] ?? state),
  }))
}

const missingParts: Readonly<Record<string, string | undefined>> = {
  cut: text('The Cut this export came from no longer exists.'),
  render: text('This export predates recorded render evidence.'),
  composition: text('This Cut was not made from a composition, so there is no editorial plan to show.'),
  production: text('This export was not made by a Factory run.'),
}

/** Says what can't be shown; empty when nothing is missing. */
export function lineageMissingText({ missing = [] }: FinalCutLineage, copy = englishTranslator): string {
  return missing.map((code) => copy(missingParts[code] ?? code.replaceAll('_', ' '))).join(' ')
}

/** `isExport` tells films that were exported from a Cut from those that came here as files. */
export function lineageUnavailableText(
  { recorded }: Pick<FinalCutLineage, 'recorded'>,
  isExport = true,
): string | undefined {
  if (recorded) return undefined
  return isExport
    ? text('This export was made before lineage was recorded. There is nothing further to show for it.')
    : text('This film wasn’t exported from a Cut, so there is nothing further to show for it.')
}

/** By what support can find each step again. */
export function lineageTechnicalRows(
  { composition, render, cut, export: exported, final_cut_id: finalCutId }: FinalCutLineage,
  copy = englishTranslator,
): LineageRow[] {
  return [
    composition && {
      label: copy('Composition checkpoint'),
      value: `${short(composition.checkpoint_id)} · ${copy('edit')} ${composition.semantic_version}`,
    },
    render && {
      label: copy('Render compile'),
      value: `${short(render.record_id)} · ${render.compiler_version}`,
    },
    cut && {
      label: copy('Cut version'),
      value: [
        `v${cut.version}`,
        short(cut.content_hash),
        ...(cut.still_current ? [] : [copy('has since changed')]),
      ].join(' · '),
    },
    exported && { label: copy('Export options'), value: short(exported.options_hash) },
    { label: copy('Final artifact'), value: short(finalCutId) },
  ].filter((row) => row !== undefined)
}

const short = (id: string | undefined) => `…${shortIdSuffix(id)}`
