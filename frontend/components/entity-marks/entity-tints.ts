/**
 * Two lookups turn the kind of a record into Tailwind classes, so that a kind keeps its hue
 * wherever it is drawn. The map here serves entityTint, which gives large surfaces a faint ground
 * and falls back to neutral ink. The exported table holds the stronger forms for icons, chips and
 * bare words, and leaves the fallback to whoever reads it. Class names are written out whole
 * because Tailwind finds them by scanning source text; one joined from parts at run time would get
 * no style.
 */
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
  // Related kinds share a hue, so 'chapter' gets the classes of a book, while 'project' isn't
  // listed and gets the neutral ones.
  return tints[type ?? ''] ?? 'bg-ink/5 text-ink-2'
}

/** The colour of a kind of record on icons, chips and words. Unlisted kinds are neutral. */
export const ENTITY_TYPE_COLOR_CLASSES: Partial<Record<string, Record<'icon' | 'chip' | 'text', string>>> = {
  character: {
    icon: 'bg-entity-character/10 text-entity-character',
    chip: 'border-entity-character/25 bg-entity-character/10 text-entity-character',
    text: 'text-entity-character',
  },
  place: {
    icon: 'bg-entity-place/10 text-entity-place',
    chip: 'border-entity-place/25 bg-entity-place/10 text-entity-place',
    text: 'text-entity-place',
  },
  item: {
    icon: 'bg-entity-item/10 text-entity-item',
    chip: 'border-entity-item/25 bg-entity-item/10 text-entity-item',
    text: 'text-entity-item',
  },
  scene: {
    icon: 'bg-entity-scene/10 text-entity-scene',
    chip: 'border-entity-scene/25 bg-entity-scene/10 text-entity-scene',
    text: 'text-entity-scene',
  },
  movie: {
    icon: 'bg-entity-movie/10 text-entity-movie',
    chip: 'border-entity-movie/25 bg-entity-movie/10 text-entity-movie',
    text: 'text-entity-movie',
  },
  book: {
    icon: 'bg-entity-book/10 text-entity-book',
    chip: 'border-entity-book/25 bg-entity-book/10 text-entity-book',
    text: 'text-entity-book',
  },
  universe: {
    icon: 'bg-entity-universe/10 text-entity-universe',
    chip: 'border-entity-universe/25 bg-entity-universe/10 text-entity-universe',
    text: 'text-entity-universe',
  },
}
