const tints: Record<string, string | undefined> = {
  universe: 'bg-entity-universe/8 text-entity-universe',
  character: 'bg-entity-character/8 text-entity-character',
  place: 'bg-entity-place/8 text-entity-place',
  item: 'bg-entity-item/8 text-entity-item',
  movie: 'bg-entity-movie/8 text-entity-movie',
  finalCut: 'bg-entity-movie/8 text-entity-movie',
  book: 'bg-entity-book/8 text-entity-book',
  chapter: 'bg-entity-book/8 text-entity-book',
  scene: 'bg-entity-scene/8 text-entity-scene',
  storyboard: 'bg-entity-scene/8 text-entity-scene',
  stage: 'bg-entity-scene/8 text-entity-scene',
}

/** The colour of a kind of record, for a surface in the place of its picture. */
export function entityTint(type: string | undefined): string {
  return tints[type ?? ''] ?? 'bg-ink/5 text-ink-2'
}
