/** Where the records of a movie or a book lie. */
export function inProject(plural: string): string[] {
  return ['movie', 'book'].map((kind) => `/universes/:universe/${kind}s/:${kind}/${plural}`)
}
