import type { Project } from '../entities/entity-records'
import { getDefaultPageSetup } from '../pages/page-presets'
import { isProseBook } from '../projects/books'

/** The format of the page with which a new chapter begins. The pages of prose are laid out once it is written. */
export function firstPagePresetId({ format }: Pick<Project, 'format'>): string | undefined {
  return isProseBook(format) ? undefined : getDefaultPageSetup(format).presetId
}
