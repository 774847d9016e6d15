/**
 * Holds, as plain data, the wishes from which the sample universe's pictures, clips and models are
 * made, each under the name of its file. The tables are joined by these names: `begins` in a clip
 * and `from` in a picture both hold a key of `pictures`, so the picture named there is needed
 * before the wish that builds on it. Models stand apart, with two prompts of their own, the front
 * before the back. The keys are typed as plain strings, so the compiler does not notice a name
 * that leads nowhere: whoever renames a picture must also change it in `begins` and `from`.
 */
export interface PictureWish {
  /**
   * Says the whole scene, and the manner of drawing too where it matters, as in "Comic: …" or
   * "Pencil sketch of …". Beside `from` it names only the subject to cut out:
   * `comic-milo-steps-out.webp` asks for "Milo" and takes him from `comic-december.webp`, whose
   * own prompt describes the street, the snow and the night.
   */
  prompt: string
  /** Covers of characters, places and items are taller than wide. */
  shape?: 'tall'
  /** Another one gives another picture of the same wish. */
  seed?: number
  /** Another of these pictures, from which the subject is cut out. */
  from?: string
}

/** What the pictures of the sample universe show, in the words with which anybody could order them. */
export const pictures: Record<string, PictureWish> = {
  'lantern-row.webp': { prompt: 'Lantern Row at dusk after the rain, all its lamps lit' },
  'last-sun.webp': { prompt: 'The last sun on Lantern Row at sunset, low angle' },
  'the-last-match.webp': { prompt: 'Tove with a lantern on Lantern Row at dusk, after the rain' },

  'tove-on-the-row.webp': { prompt: 'Tove on Lantern Row at dusk, medium shot', shape: 'tall' },
  'tove-close.webp': { prompt: 'Portrait of Tove on Lantern Row at night, smiling' },
  'tove-from-below.webp': { prompt: 'Tove on Lantern Row at dusk, from below' },
  'tove-costume.webp': {
    prompt: 'Tove, three full-length views: from the front, from the side and from behind',
  },
  'vesper-at-night.webp': {
    prompt: 'Vesper on a street with violet street lamps at night, medium shot',
    shape: 'tall',
  },
  'milo-on-the-bench.webp': { prompt: 'Milo sitting on a bench on Lantern Row at dusk', shape: 'tall' },
  'milo-watercolor.webp': { prompt: 'Watercolour of Milo with a book in a meadow in spring, medium shot' },
  'milo-pencil-study.webp': { prompt: 'Pencil sketch of Milo, smiling, portrait' },
  'agnes-at-the-office.webp': {
    prompt: 'Agnes Quill with a book in the library, medium shot',
    shape: 'tall',
  },

  'the-row-from-the-roofs.webp': { prompt: 'Lantern Row at dusk, from above', shape: 'tall' },
  'long-rain.webp': { prompt: 'An old street in the rain at dusk, its lamps lit', shape: 'tall' },
  'the-violet-side.webp': {
    prompt: 'An old street with violet lamps at night, after the rain',
    shape: 'tall',
  },
  'the-hundredth-lamp.webp': { prompt: 'A single street lamp in the fog at night', shape: 'tall' },
  'coopers-barrel.webp': { prompt: 'An oak barrel on Lantern Row at dusk, low angle', shape: 'tall' },
  'mustard-scarf.webp': {
    prompt: 'The Mustard Scarf on a table at night, beside a fireplace',
    shape: 'tall',
  },

  'film-poster.webp': {
    prompt: 'Wide shot of Tove beside a single street lamp in the fog at night, from behind',
  },
  'film-still.webp': { prompt: 'Tove and Vesper on a street with violet street lamps at night' },
  'under-lamp-forty-one.webp': { prompt: 'Tove with an umbrella on Lantern Row in the rain at dusk' },
  'book-cover.webp': { prompt: 'Oil painting of an old lantern, a book and a key on a table at night' },
  'milo-comic-cover.webp': { prompt: 'Comic: Milo sitting on a bench under a street lamp at night' },
  'comic-march.webp': {
    prompt: 'Comic: Milo sitting on a bench on an old street in the morning, full-length',
    shape: 'tall',
  },
  'comic-june.webp': {
    prompt: 'Comic: Milo with a book on an old street in summer at noon, medium shot',
    shape: 'tall',
  },
  'comic-october.webp': {
    prompt: 'Comic: Milo sitting on a bench beside a single street lamp in the fog at night',
    shape: 'tall',
  },
  'comic-november.webp': {
    prompt: 'Comic: Milo walking away on Lantern Row at night, from behind, full-length',
    shape: 'tall',
  },
  'comic-december.webp': {
    prompt: 'Comic: Milo walking on Lantern Row in the snow at night, full-length',
    shape: 'tall',
  },
  'comic-milo-steps-out.webp': { prompt: 'Milo', shape: 'tall', from: 'comic-december.webp' },
  'comic-first-snow.webp': {
    prompt: 'Comic: Tove with a lantern on Lantern Row in the snow at night, full-length',
  },
  'tove-turns-home.webp': { prompt: 'Tove walking away on Lantern Row at dusk, after the rain, from behind' },
  'milo-draws.webp': { prompt: 'Milo with a book on Lantern Row at night, medium shot' },
  'board-wrong-shadow.webp': { prompt: 'Pencil storyboard: Tove walking away on Lantern Row at dusk' },
  'board-something-is-off.webp': { prompt: 'Ink drawing of Tove under a street lamp at dusk' },
}

/**
 * Joins one picture with one movement. Unlike `from` in a picture's wish, `begins` is required,
 * since a clip has no scene of its own to start from. Several clips may share a prompt and still
 * differ: "Slow push in" serves three of them, each over another picture.
 */
export interface ClipWish {
  /**
   * Tells how the camera moves and leaves what is seen to the picture. The two still have to fit:
   * "The camera slowly circles her" makes sense because `tove-from-below.webp` shows Tove, and
   * would point at nobody over an empty street.
   */
  prompt: string
  /** The picture that moves. */
  begins: string
}

/** Three seconds each. */
export const clips: Record<string, ClipWish> = {
  'row-at-dusk.mp4': { prompt: 'Slow dolly in', begins: 'lantern-row.webp' },
  'the-last-match.mp4': { prompt: 'Lateral tracking shot', begins: 'the-last-match.webp' },
  'follow-the-lamplighter.mp4': { prompt: 'The camera slowly circles her', begins: 'tove-from-below.webp' },
  'tove-listens.mp4': { prompt: 'Slow push in', begins: 'tove-on-the-row.webp' },
  'someone-waits.mp4': { prompt: 'Slow push in', begins: 'film-poster.webp' },
  'the-wrong-shadow.mp4': { prompt: 'Slow dolly out', begins: 'tove-turns-home.webp' },
  'the-sketchbook.mp4': { prompt: 'Slow push in', begins: 'milo-draws.webp' },
  'two-of-her.mp4': { prompt: 'Lateral tracking shot', begins: 'film-still.webp' },
  'test-dolly-in.mp4': { prompt: 'Slow dolly in', begins: 'last-sun.webp' },
}

/** What the models of the sample universe are shaped from: their front and their back. */
export const models: Record<string, [front: string, back: string]> = {
  'tove-in-her-coat.glb': [
    'Full-length studio shot of Tove on a white background',
    'Full-length studio shot of Tove from behind on a white background',
  ],
  'coopers-barrel.glb': [
    'Studio shot of a barrel on a white background',
    'Studio shot of a barrel on a white background',
  ],
}
