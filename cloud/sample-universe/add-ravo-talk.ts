/*
 * Writes four chats into the sample universe, three of them composed here and one taken from
 * `proposalsForFilm`. The composing functions only return lists of messages; `addRavoTalk` alone
 * creates the chats and stores what was said. Links, mentions and media are resolved through the
 * world, so the entities, the files and the film have to exist before. Between them, the chats
 * show answers with pictures, video, sound and a model, a partial failure, and a choice that is
 * still open.
 */
import { randomUUID } from 'node:crypto'
import { IMAGE_MODEL_OPTIONS } from '@/frontend/lib/making/models/image-models'
import type { AgentAction } from '@/frontend/lib/ravo/chat/agent-records'
import type { WaitingPicture } from '../making/generations/waiting-picture'
import { addMessage, createChat, type KeptMessage } from '../ravo/chats'
import type { Store } from '../records/store'
import { proposalsForFilm } from './add-ravo-proposals'
import type { SampleWorld } from './sample-world'

/**
 * The role is left out because the position in the list decides it.
 */
type Said = Omit<KeptMessage, 'role'>

/** What people and Ravo have said to each other in this world, oldest first. In each chat they speak by turns. */
export async function addRavoTalk(store: Store, world: SampleWorld): Promise<void> {
  // Awaited before the first chat is created: if the film is missing, this throws and no chat has
  // been written.
  const proposals = await proposalsForFilm(world, store)
  for (const chat of [aboutVesper(world), aboutShots(world), proposals, aboutLamp(world)]) {
    // The opening message is also handed to `createChat`; a chat without messages would hand over
    // an empty text.
    const [{ content = '' } = {}] = chat
    const kept = createChat(store, world.ids.universe, content)
    for (const [turn, said] of chat.entries()) {
      // Turns 0, 2 and 4 belong to the user, 1, 3 and 5 to the assistant. A message put in or
      // taken out alone would swap the speakers of all that follow.
      addMessage(kept, { role: turn % 2 === 0 ? 'user' : 'assistant', ...said }, store)
    }
  }
}

/**
 * An action that succeeded. `data` is spread last, so a caller could replace the name or the
 * status. For the entity `video` and the name `Two of her`, the message reads “Generated video
 * 'Two of her'”.
 */
const made = (entity: string, name: string, data: object): AgentAction => ({
  type: 'generate',
  entity,
  success: true,
  message: `Generated ${entity} '${name}'`,
  data: { name, status: 'succeeded', ...data },
})

function aboutVesper({ ids, path, file }: SampleWorld): Said[] {
  // The ids go into the text unchecked: a name that `ids` doesn’t know would show up as the word
  // “undefined” instead of raising an error.
  const mention = (name: string) => `@entity:character:${ids[name]}:${ids.universe}`
  // `path` begins with a slash and names the universe, so a link to Vesper leads to
  // /studio/universes/, the id of the universe, /characters/ and her id. Here `name` is the
  // visible text and `id` the key in `ids`.
  const link = (name: string, kind: string, id: string) => `[${name}](/studio${path}/${kind}/${ids[id]})`
  const picture = file('tove-turns-home.webp').url
  const clip = file('two-of-her.mp4').url
  const sound = file('tove-good-evening.mp3').url
  const model = file('tove-in-her-coat.glb').url
  return [
    { content: `What does @Vesper want from @Tove Aldern? ${mention('vesper')} ${mention('tove')}` },
    {
      content: [
        `- She has come to trade. (${link('Vesper', 'characters', 'vesper')})`,
        `- Each of them has what the other one lost. (${link('Tove Aldern', 'characters', 'tove')})`,
        `- One match is one visit. (${link('The Hundredth Lamp', 'items', 'lamp')})`,
      ].join('\n'),
    },
    { content: 'Draw Tove as she turns for home' },
    {
      content: 'Here she is. The picture lies in her gallery.',
      media: { type: 'image', urls: [picture] },
      actions: [
        made('image', 'Tove turns for home', { url: picture, prompt: 'Tove turns for home at dusk' }),
      ],
    },
    { content: 'Now let her meet the other one, and say good evening' },
    {
      content:
        'They meet under lamp forty-one. What Tove says is a sound of its own, so that you can place it.',
      media: { type: 'video', url: clip },
      actions: [
        made('video', 'Two of her', { url: clip, prompt: 'Two women in the same coat meet under a lamp' }),
        made('audio', 'Good evening', { url: sound, text: 'Good evening.' }),
      ],
    },
    { content: 'And her coat as a model, for the stage' },
    {
      content: 'You can turn it around before you place it.',
      media: { type: 'glb', url: model, urls: [model] },
      actions: [made('model_3d', 'Tove in her coat', { url: model })],
    },
  ]
}

function aboutShots({ file }: SampleWorld): Said[] {
  return [
    {
      content: 'Look at this frame before I approve it',
      media: { type: 'image', urls: [file('board-wrong-shadow.webp').url] },
    },
    {
      content: `The frame tells the scene at once. Before approving it, I would change three things:

1. **Lighting:** make it night, so that the lamps matter.
2. **Mood:** darker, as if somebody was missing.
3. **Shadow:** colder and longer.`,
    },
    { content: 'And where could the second Shot go?' },
    {
      content: `Shot 2: “Something is off” can lean three ways.

Choose a direction: tense and still, tender, or quietly funny.`,
    },
  ]
}

/**
 * Two states that are not plain success. The first answer is partial, with one action that
 * succeeded and one that failed and may be tried again. The second waits until somebody chooses a
 * model for its two pictures.
 */
function aboutLamp({ ids, file }: SampleWorld): Said[] {
  // Each call draws a new random id, so a picture has to be built once and then shared.
  const wanted = (season: string): WaitingPicture => ({
    id: randomUUID(),
    prompt: `the hundredth lamp in ${season}`,
    references: [],
    owner: { universeId: ids.universe, entityType: 'item', entityId: ids.lamp },
    places: { galleries: [ids.lamp ?? ''] },
  })
  // This one list feeds both `pictures` and `pending_generations` below. Each `request_id`
  // therefore equals the `id` of a waiting picture, which calling `wanted` twice would break.
  const waiting = ['spring', 'summer'].map(wanted)
  const url = file('the-hundredth-lamp.webp').url
  return [
    { content: 'Draw the hundredth lamp in autumn and in winter' },
    {
      content: 'Autumn is done.\n\n⚠️ Winter broke off, and cost nothing.',
      taskOutcome: 'partial',
      failure: { retryable: true },
      actions: [
        made('image', 'The hundredth lamp in autumn', { url, prompt: 'the hundredth lamp in autumn' }),
        {
          type: 'generate',
          entity: 'image',
          success: false,
          message: '⚠️ The picture could not be made. Please try again.',
        },
      ],
    },
    { content: 'Then spring and summer first' },
    {
      content: 'Two pictures wait for their model.',
      pictures: waiting,
      actions: [
        {
          type: 'choose',
          entity: 'generation_model',
          success: true,
          data: {
            media_type: 'image',
            options: IMAGE_MODEL_OPTIONS.map(({ value: model, label }) => ({ model, label })),
            pending_generations: waiting.map(({ id, prompt }) => ({ request_id: id, prompt })),
          },
        },
      ],
    },
  ]
}
