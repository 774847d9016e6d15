/**
 * Holds the genres to choose from and turns loose names into their values. `normalizeGenre` cleans
 * its input, looks it up in `GENRE_OPTIONS` by value or label, and then tries a few other names.
 * An empty text means no genre, whether the input was empty, unknown or not a string.
 */
export interface GenreOption {
  /**
   * What `normalizeGenre` returns. It has to be in lower case with dashes for spaces, because only
   * the input is brought into that form before the two are compared.
   */
  value: string
  /** In English. */
  label: string
}

/** The first row stands for no genre; lists to choose from leave it out. */
export const GENRE_OPTIONS: readonly GenreOption[] = [
  { value: '', label: 'Select a genre' },
  { value: 'action', label: 'Action' },
  { value: 'adventure', label: 'Adventure' },
  { value: 'alternate-history', label: 'Alternate History' },
  { value: 'biography', label: 'Biography' },
  { value: 'children', label: "Children's Stories" },
  { value: 'comedy', label: 'Comedy' },
  { value: 'contemporary', label: 'Contemporary' },
  { value: 'crime', label: 'Crime' },
  { value: 'cyberpunk', label: 'Cyberpunk' },
  { value: 'drama', label: 'Drama' },
  { value: 'dystopian', label: 'Dystopian' },
  { value: 'fairy-tale', label: 'Fairy Tale' },
  { value: 'fantasy', label: 'Fantasy' },
  { value: 'historical', label: 'Historical' },
  { value: 'horror', label: 'Horror' },
  { value: 'literary', label: 'Literary' },
  { value: 'magical-realism', label: 'Magical Realism' },
  { value: 'military', label: 'Military' },
  { value: 'mystery', label: 'Mystery' },
  { value: 'mythological', label: 'Mythological' },
  { value: 'noir', label: 'Noir' },
  { value: 'paranormal', label: 'Paranormal' },
  { value: 'philosophical', label: 'Philosophical' },
  { value: 'political', label: 'Political' },
  { value: 'postapocalyptic', label: 'Post-Apocalyptic' },
  { value: 'psychological', label: 'Psychological' },
  { value: 'realism', label: 'Realism' },
  { value: 'romance', label: 'Romance' },
  { value: 'satire', label: 'Satire' },
  { value: 'scifi', label: 'Science Fiction' },
  { value: 'shonen', label: 'Shonen' },
  { value: 'slice-of-life', label: 'Slice of Life' },
  { value: 'space-opera', label: 'Space Opera' },
  { value: 'sports', label: 'Sports' },
  { value: 'steampunk', label: 'Steampunk' },
  { value: 'superhero', label: 'Superhero' },
  { value: 'supernatural', label: 'Supernatural' },
  { value: 'thriller', label: 'Thriller' },
  { value: 'urban-fantasy', label: 'Urban Fantasy' },
  { value: 'western', label: 'Western' },
  { value: 'young-adult', label: 'Young Adult' },
]

/** The value of the genre that a person or a stored record means, or an empty text. */
export function normalizeGenre(genre: unknown): string {
  const name = typeof genre === 'string' ? genre.trim().toLowerCase() : ''
  const dashed = name.replace(/\s+/g, '-')
  // '  Slice  of   Life' matches by value as 'slice-of-life', "Children's Stories" by label.
  // Labels are compared with `name`, whose inner spaces are kept, so a doubled space defeats them.
  // An empty name finds the first row and gives its empty value.
  const option = GENRE_OPTIONS.find(({ value, label }) => value === dashed || label.toLowerCase() === name)
  if (option) return option.value
  // Catches 'science  fiction' with two spaces, which misses the label but is 'science-fiction'
  // once dashed.
  if (name === 'sci-fi' || dashed === 'science-fiction') return 'scifi'
  // 'Real Life' becomes 'real-life' and so 'realism'.
  return ['realistic', 'reality', 'real-life'].includes(dashed) ? 'realism' : ''
}
