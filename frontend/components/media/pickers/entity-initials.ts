/** Two letters in the place of a picture. */
export function entityInitials(name: string): string {
  const [first = '?', second = ''] = name.trim().split(/\s+/).filter(Boolean)
  const letters = second ? firstOf(first, 1) + firstOf(second, 1) : firstOf(first, 2)
  return letters.toUpperCase()
}

const firstOf = (word: string, count: number) => Array.from(word).slice(0, count).join('')
