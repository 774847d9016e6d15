/*
 * Turns the recorded keys of a generation into words for the evidence section. Known keys have a
 * fixed phrase in a table, and unknown ones fall back to words made from the key itself, so a new
 * key still reads as something.
 */
import { humanizedKey, wordsOfKey } from '@/frontend/lib/films/shots/key-words'
import { text } from '@/frontend/lib/language/text'
import { englishTranslator } from '@/frontend/lib/language/translator'
import type { CanonicalGeneration, GenerationDelivery } from '@/frontend/lib/media/media-asset'

const purposes: Readonly<Record<string, string>> = {
  generate: text('Direct generation'),
  clip_generation: text('Clip generation'),
  keyframe_generation: text('Frame generation'),
}

const completenesses: Readonly<Record<string, string>> = {
  complete: text('Complete'),
  incomplete: text('Incomplete'),
  legacy_compatible: text("Read from the Shot's current direction"),
}

/**
 * Gives the phrase untranslated, and the caller passes it through `copy`. The other exported
 * functions here translate for themselves.
 */
export const purposeText = (purpose: string) => purposes[purpose] ?? humanizedKey(purpose)

export function completenessText(
  { completeness, partial }: Pick<CanonicalGeneration, 'completeness' | 'partial'>,
  copy = englishTranslator,
): string {
  // The table holds source phrases, so translation happens after the lookup.
  const said = copy(completenesses[completeness] ?? humanizedKey(completeness))
  return partial ? `${said} · ${copy('partial result')}` : said
}

const modes: Readonly<Record<string, string>> = {
  structural: text('Sent to the model as an input'),
  prompt_only: text('Guided through the prompt'),
  approximate: text('Delivered approximately'),
}

/** What became of something that a model was asked to keep to. */
export function deliveryStatusText(
  { status, realization_mode: mode, resolution_route: route }: Omit<GenerationDelivery, 'constraint_key'>,
  copy = englishTranslator,
): string {
  // The route is optional, and `filter(Boolean)` drops it when missing, so that no separator is
  // left dangling.
  return [deliveryText(status, mode, copy), route && wordsOfKey(route)].filter(Boolean).join(' · ')
}

function deliveryText(
  status: string,
  mode: string | null | undefined,
  copy: typeof englishTranslator,
): string {
  // This comes before the status: without a mode even a dropped delivery reads as not recorded.
  if (!mode) return copy('Not recorded for this older generation')
  if (status === 'dropped') return copy('Not delivered — the model could not take it')
  if (status === 'unsupported') return copy('Not supported by this model')
  if (status !== 'delivered') return `${humanizedKey(status)} · ${wordsOfKey(mode)}`
  // Only delivered items get here. The mode `structural` gives “Sent to the model as an input”,
  // while an unlisted one gives “Delivered” followed by its own words.
  const known = modes[mode]
  return known ? copy(known) : `${copy('Delivered')} · ${wordsOfKey(mode)}`
}
