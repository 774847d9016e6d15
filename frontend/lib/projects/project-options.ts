/**
 * Holds the choices for a project's format, status, length, rating and structure, and turns stored
 * formats and statuses into the labels to show. The movie and book formats are built from the same
 * pieces as the full list, so a label can be looked up in the full list for either kind.
 */
export interface ProjectOption {
  value: string
  label: string
}

const option = (value: string, label: string): ProjectOption => ({ value, label })

const screenFormats = [option('feature', 'Feature'), option('series', 'Series'), option('short', 'Short')]
const printFormats = [option('book', 'Book'), option('comic', 'Comic'), option('manga', 'Manga')]
/**
 * Shared by the format and status lists. `optionLabel` compares with its value to tell when a
 * person's own words apply.
 */
const custom = option('custom', 'Custom...')

export const projectFormatOptions = [...screenFormats, ...printFormats, custom]
export const movieFormatOptions = [...screenFormats, custom]
export const bookFormatOptions = [...printFormats, custom]

export const projectStatusOptions = [
  option('idea', 'Idea'),
  option('development', 'Development'),
  option('active', 'Active'),
  option('on_hold', 'On hold'),
  option('completed', 'Completed'),
  custom,
]

export const projectLengthOptions = [
  option('short', 'Short'),
  option('medium', 'Medium'),
  option('long', 'Long'),
  option('episodic', 'Episodic'),
]

export const projectRatingOptions = [
  option('general', 'General'),
  option('teen', 'Teen'),
  option('mature', 'Mature'),
]

export const projectStructureOptions = [
  option('linear', 'Linear'),
  option('anthology', 'Anthology'),
  option('nonlinear', 'Nonlinear'),
]

/**
 * False for null and for blanks alone. As a type guard it lets the caller use the text as a string
 * afterwards.
 */
export function hasText(text: string | null | undefined): text is string {
  return Boolean(text?.trim())
}

/** The person's own words where they chose "Custom...", else the option's label. */
function optionLabel(options: ProjectOption[], value: string, ownWords: string | null | undefined): string {
  // `custom` with `' Noir '` gives "Noir", and with empty words it falls through to "Custom...". A
  // value that no option has is shown as it is.
  if (value === custom.value && hasText(ownWords)) return ownWords.trim()
  return options.find((candidate) => candidate.value === value)?.label ?? value
}

export function projectFormatLabel(format: string | null | undefined, customFormat?: string | null): string {
  return format ? optionLabel(projectFormatOptions, format, customFormat) : ''
}

export function projectStatusLabel(status: string | null | undefined, customStatus?: string | null): string {
  // A project without a status counts as an idea, whereas a missing format gives an empty label.
  return optionLabel(projectStatusOptions, status || 'idea', customStatus)
}

/** No status has a colour of its own: a hue would claim that one needs attention. */
export function projectStatusBadgeClass(_status?: string | null): string {
  return 'bg-surface-2 text-ink-2'
}
