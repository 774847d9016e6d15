/*
 * Makes characters a family of entities in a universe and adds a route that links a voice to one.
 * A character has a separate field for each provider's voice, so linking comes down to finding out
 * which field is meant. The request decides first, then the saved voice with that id.
 */
import { resolveCustomVoiceProvider } from '@/frontend/lib/making/voices/custom-voices'
import type { Character } from '@/frontend/lib/records/entity-records'
import { Refusal } from '../records/refusal'
import type { Call, Family } from '../requests/family'
import { entityFamily } from './entity-family'

export const characters: Family<Character> = {
  ...entityFamily<Character>('character', {
    nameless: 'A character needs a name.',
    defaults: { reference_image: '', voice_id: '', kling_voice_id: '' },
  }),
  routes: [{ method: 'PATCH', path: '/universes/:universe/characters/:character/voice', run: linkVoice }],
}

/** A character has a voice of each provider. Without a provider, the voice's own counts; unlinking then takes both. */
function linkVoice({ store, record, body }: Call) {
  const { voice_id: voiceId, provider } = body
  if (typeof voiceId !== 'string') throw new Refusal(400, 'Choose a voice.')
  if (provider !== undefined && provider !== 'minimax' && provider !== 'kling') {
    throw new Refusal(400, 'Voices come from MiniMax or Kling.')
  }
  // A voice that isn't saved leaves the provider open, and the resolver has only the id to go by.
  const saved = store.all('customVoice').find(({ fields }) => fields.voice_id === voiceId)
  const ownProvider = resolveCustomVoiceProvider({
    voice_id: voiceId,
    provider: provider ?? (saved?.fields.provider as string | undefined),
  })
  const takesBoth = voiceId === '' && provider === undefined
  // Spreading `false` adds nothing, so the other provider's voice stays. If the provider turns out
  // to be Kling, only `kling_voice_id` changes; an empty id without a provider empties both.
  const { fields } = store.change(record, {
    ...((takesBoth || ownProvider === 'minimax') && { voice_id: voiceId }),
    ...((takesBoth || ownProvider === 'kling') && { kling_voice_id: voiceId }),
  })
  return { voice_id: fields.voice_id, kling_voice_id: fields.kling_voice_id }
}
