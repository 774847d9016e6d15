import type { Said } from '@/cloud/artists/talk/answer-in-character'
import { voiceNames, voiceOfCharacter } from '@/cloud/making/voices/character-voice'
import { notFound } from '@/cloud/records/refusal'
import { sentText } from '@/cloud/records/sent-values'
import type { Call } from '@/cloud/requests/family'
import { answerAs } from '@/cloud/worlds/character-chat'
import { readWorld } from '@/cloud/writing/read-world'
import { resolveCharacterVoice } from '@/frontend/lib/worlds/entity-forms/character-voice'
import { knownNames } from './known-names'
import type { Partner } from './talk'

/** Ravo answers in the chat of the page, where people see what is done. */
export function ravoPartner({ store, body }: Call): Partner {
  const chosen = store.find('universe', sentText(body.universeId))
  return {
    topic() {
      // Whoever has chosen none still speaks of their stories.
      const universe = chosen ?? store.all('universe').at(-1)
      return { partner: 'ravo', known: universe ? knownNames(readWorld(universe, store)) : [] }
    },
    voice: voiceNames[resolveCharacterVoice(sentText(body.voice), undefined)],
  }
}

/** Characters answer as they do in writing, and go on from what was said in the open conversation. */
export function characterPartner({ store, body }: Call): Partner {
  const character = store.find('character', sentText(body.characterId))
  const universe = store.find('universe', character?.universeId ?? '')
  if (!character || !universe) throw notFound('character')
  const conversation = store.find('characterConversation', sentText(body.conversationId))
  const talk: Said[] = (conversation ? store.children('characterMessage', conversation) : []).map(
    ({ fields }) => ({ role: sentText(fields.role), content: sentText(fields.content) }),
  )
  return {
    topic: () => ({ partner: 'character', known: knownNames(readWorld(universe, store)) }),
    voice: voiceOfCharacter(character),
    answer(said) {
      talk.push({ role: 'user', content: said })
      const answer = answerAs(character, universe, talk, store)
      talk.push({ role: 'assistant', content: answer })
      return answer
    },
  }
}
