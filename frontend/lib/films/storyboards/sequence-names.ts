/** Names are stored as they are, so they are English in every language. */

export const newSequenceName = (count: number) => `Sequence ${String(count + 1).padStart(2, '0')}`

/** What a copy is called, so that no two sequences of the scene share a name. */
export function copiedSequenceName(name: string, taken: readonly string[]): string {
  const base = `${name || 'Untitled sequence'} (copy)`
  let free = base
  for (let number = 2; taken.includes(free); number++) free = `${base} ${number}`
  return free
}
