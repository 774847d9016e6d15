/*
 * Supplies the choices for a project's format, status, length, rating and structure, and turns
 * stored formats and statuses back into words to show. The movie and book lists are built from the
 * same rows as the full format list, so a format's label agrees in all three. Both label functions
 * go through optionLabel, which prefers the person's own words for a custom value and otherwise
 * looks the value up.
 */
import { text } from '@/frontend/lib/language/text'

export interface ProjectOption {
  value: string
  label: string
}

const option = (value: string, label: string): ProjectOption => ({ value, label })

const screenFormats = [
  option('feature', text('Feature')),
  option('series', text('Series')),
  option('short', text('Short')),
]
const printFormats = [
  option('book', text('Book')),
  option('comic', text('Comic')),
  option('manga', text('Manga')),
]
/**
 * One shared row for formats and statuses; optionLabel recognises a custom choice by this row's
 * value.
 */
const custom = option('custom', text('Custom...'))

export const projectFormatOptions = [...screenFormats, ...printFormats, custom]
export const movieFormatOptions = [...screenFormats, custom]
export const bookFormatOptions = [...printFormats, custom]

export const projectStatusOptions = [
  option('idea', text('Idea')),
  option('development', text('Development')),
  option('active', text('Active')),
  option('on_hold', text('On hold')),
  option('completed', text('Completed')),
  custom,
]

export const projectLengthOptions = [
  // A "Short" is a film.
  option('short', text('Short length')),
  option('medium', text('Medium')),
  option('long', text('Long')),
  option('episodic', text('Episodic')),
]

export const projectRatingOptions = [
  option('general', text('General')),
  option('teen', text('Teen')),
  option('mature', text('Mature')),
]

export const projectStructureOptions = [
  option('linear', text('Linear')),
  option('anthology', text('Anthology')),
  option('nonlinear', text('Nonlinear')),
]

/**
 * Null, undefined and mere white space count as no text. As a type guard it lets the caller trim
 * the value without another null check.
 */
export function hasText(text: string | null | undefined): text is string {
  return Boolean(text?.trim())
}

/** The person's own words where they chose "Custom...", else the option's label. */
function optionLabel(options: ProjectOption[], value: string, ownWords: string | null | undefined): string {
  // Own words count only while the value is "custom", so words left over from an earlier choice
  // don't show beside "On hold".
  if (value === custom.value && hasText(ownWords)) return ownWords.trim()
  // A value outside the list is shown as it stands: "opera" reads "opera". "custom" without own
  // words reads "Custom...".
  return options.find((candidate) => candidate.value === value)?.label ?? value
}

export function projectFormatLabel(format: string | null | undefined, customFormat?: string | null): string {
  return format ? optionLabel(projectFormatOptions, format, customFormat) : ''
}

export function projectStatusLabel(status: string | null | undefined, customStatus?: string | null): string {
  // An empty status falls back to "idea" just as a missing one does, which ?? would not do.
  return optionLabel(projectStatusOptions, status || 'idea', customStatus)
}

/** No status has a colour of its own: a hue would claim that one needs attention. */
export function projectStatusBadgeClass(_status?: string | null): string {
  return 'bg-surface-2 text-ink-2'
}
