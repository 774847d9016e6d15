import type { StudioCopy } from '@/frontend/lib/language/translator'
import { textIn } from '@/frontend/lib/values/stored-values'
import { GENRE_OPTIONS } from '../genres/genres'

const genreOptions = GENRE_OPTIONS.filter(({ value }) => value)

/** The genre in the reader's language, or the person's own words. */
export function shownGenre(genre: string, copy: StudioCopy): string {
  const option = genreOptions.find(({ value }) => value === genre)
  return option ? copy(option.label) : genre
}

/** What is stored for the words in a genre box. */
export function genreNamed(words: string, copy: StudioCopy): string {
  const option = genreOptions.find(({ label }) => copy(label) === words || label === words)
  return option?.value ?? words
}

/** The Studio's genres and those that the person has used anywhere, each once. */
export function universeGenreChoices(used: readonly unknown[], copy: StudioCopy): string[] {
  const own = used.flatMap((genre) => textIn(genre)?.trim() || [])
  const genres = [...genreOptions.map(({ value }) => value), ...own]
  return [...new Set(genres.map((genre) => shownGenre(genre, copy)))].sort((a, b) => a.localeCompare(b))
}
