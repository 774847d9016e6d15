/*
 * Saves three prompts for the signed-in person and notes their ids, so that later steps can refer
 * to them by word. `{context}` is meant literally: without a dollar sign a template string leaves
 * it as it is, and it reaches the server unfilled.
 */
import type { NewUserPrompt } from '@/frontend/lib/making/prompts/user-prompts'
import type { SampleWorld } from './sample-world'

/** The newest comes last. */
const prompts: Record<string, NewUserPrompt> = {
  lampTalk: {
    title: 'What a lamp remembers',
    type: 'text',
    entityType: 'general',
    category: 'Memories',
    content: `Write what a street lamp remembers of one evening.

- One moment, seen from above, in the lamp’s own warm and patient voice.
- Something that nobody below noticed.
- End before anyone says what it meant.
- At most 120 words.

Context: {context}`,
  },
  longShadows: {
    title: 'Long shadows',
    type: 'image',
    entityType: 'general',
    category: 'Theme',
    structuredPrompt: {
      style: 'Painted film still, visible brush in the shadows',
      mood: 'Quiet, an hour before something ends',
    },
  },
  lastLight: {
    title: 'Last light on the Row',
    type: 'image',
    entityType: 'character',
    category: 'Portrait',
    structuredPrompt: {
      scene: '{context} stands still on a street of plaster houses and looks back over one shoulder',
      characters: [
        {
          character: 'The lamplighter',
          item: '',
          details: 'sea-green coat, mustard scarf, brass lighting pole',
          pose: 'Three-quarter view',
          position: 'midground',
        },
      ],
      style: 'Cinematic',
      mood: 'Hopeful',
      background: 'Tiled gables and iron lamps, the first of them lit',
      lighting: 'Golden hour',
      colorPalette: ['#2f6f64', '#d0a139', '#a4512f'],
      camera: {
        angle: 'Eye-level',
        lens: '50mm',
        distance: 'Medium shot',
        fNumber: 'f/2.8',
        focus: "Sharp focus on subject's face",
        iso: '200',
      },
      effects: 'Film grain, Dust particles',
    },
  },
}

/**
 * Needs a `send` that is already signed in, and changes the `ids` it is given instead of returning
 * anything.
 */
export async function addPrompts({ send, ids }: SampleWorld): Promise<void> {
  // One after the other, not all at once: the order of creation decides which is newest, here
  // `lastLight`. A request that fails throws and leaves the rest unsaved.
  for (const [name, prompt] of Object.entries(prompts)) {
    // The empty tags come first, so a prompt that brought its own would keep them.
    ids[name] = (await send('POST', '/user/prompts', { tags: {}, ...prompt })).id
  }
}
