/*
 * Holds the list of genres a world can have and turns loosely written genre names into the values
 * of that list. normalizeGenre searches the same rows that menus are built from, so a genre added
 * to the list is recognised by its value and its label without further work. Only spellings that
 * match neither are handled apart, after the search. Input that fits nothing gives an empty text,
 * the value of the first row.
 */
import { text } from '@/frontend/lib/language/text'

export interface GenreOption {
  /**
   * Lower case with dashes for spaces, because normalizeGenre compares it with input in that form;
   * a value with a capital or a space would never match.
   */
  value: string
  /** In English. */
  label: string
}

/** The first row stands for no genre; lists to choose from leave it out. */
export const GENRE_OPTIONS: readonly GenreOption[] = [
  { value: '', label: text('Select a genre') },
  { value: 'action', label: text('Action') },
  { value: 'adventure', label: text('Adventure') },
  { value: 'alternate-history', label: text('Alternate History') },
  { value: 'biography', label: text('Biography') },
  { value: 'children', label: text("Children's Stories") },
  { value: 'comedy', label: text('Comedy') },
  { value: 'contemporary', label: text('Contemporary') },
  { value: 'crime', label: text('Crime') },
  { value: 'cyberpunk', label: text('Cyberpunk') },
  { value: 'drama', label: text('Drama') },
  { value: 'dystopian', label: text('Dystopian') },
  { value: 'fairy-tale', label: text('Fairy Tale') },
  { value: 'fantasy', label: text('Fantasy') },
  { value: 'historical', label: text('Historical') },
  { value: 'horror', label: text('Horror') },
  { value: 'literary', label: text('Literary') },
  { value: 'magical-realism', label: text('Magical Realism') },
  { value: 'military', label: text('Military') },
  { value: 'mystery', label: text('Mystery') },
  { value: 'mythological', label: text('Mythological') },
  { value: 'noir', label: text('Noir') },
  { value: 'paranormal', label: text('Paranormal') },
  { value: 'philosophical', label: text('Philosophical') },
  { value: 'political', label: text('Political') },
  { value: 'postapocalyptic', label: text('Post-Apocalyptic') },
  { value: 'psychological', label: text('Psychological') },
  { value: 'realism', label: text('Realism') },
  { value: 'romance', label: text('Romance') },
  { value: 'satire', label: text('Satire') },
  { value: 'scifi', label: text('Science Fiction') },
  { value: 'shonen', label: text('Shonen') },
  { value: 'slice-of-life', label: text('Slice of Life') },
  { value: 'space-opera', label: text('Space Opera') },
  { value: 'sports', label: text('Sports') },
  { value: 'steampunk', label: text('Steampunk') },
  { value: 'superhero', label: text('Superhero') },
  { value: 'supernatural', label: text('Supernatural') },
  { value: 'thriller', label: text('Thriller') },
  { value: 'urban-fantasy', label: text('Urban Fantasy') },
  { value: 'western', label: text('Western') },
  { value: 'young-adult', label: text('Young Adult') },
]

/** The value of the genre that a person or a stored record means, or an empty text. */
export function normalizeGenre(genre: unknown): string {
  // Anything but a string counts as empty, so null or a number finds the first row and returns its
  // empty value.
  const name = typeof genre === 'string' ? genre.trim().toLowerCase() : ''
  // A run of white space becomes one dash: " Slice of  Life " turns into "slice-of-life" and
  // matches by value.
  const dashed = name.replace(/\s+/g, '-')
  // Labels are compared with the undashed name, which lets "Children's Stories" find "children".
  const option = GENRE_OPTIONS.find(({ value, label }) => value === dashed || label.toLowerCase() === name)
  if (option) return option.value
  // The label "Science Fiction" has already matched above; this catches "Sci-Fi" and
  // "science-fiction", which equal neither the value nor the label.
  if (name === 'sci-fi' || dashed === 'science-fiction') return 'scifi'
  return ['realistic', 'reality', 'real-life'].includes(dashed) ? 'realism' : ''
}
