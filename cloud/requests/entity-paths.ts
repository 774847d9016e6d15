/** Where something that every entity has lies: below a universe itself, and below whatever it holds. */
export function entityPaths(name: string): string[] {
  const universe = '/universes/:universe'
  const kinds = ['character', 'place', 'item', 'movie', 'book', 'project']
  return [universe, ...kinds.map((kind) => `${universe}/${kind}s/:${kind}`)].map((path) => `${path}/${name}`)
}
