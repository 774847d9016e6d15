/*
 * Gives a component the unlink action and the id of the character it is working on. The provider
 * is worked out first, then the update is sent, and a toast reports success or failure.
 */
import { useState } from 'react'
import { toast } from '@/frontend/components/ui/toast'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { Character } from '@/frontend/lib/records/entity-records'
import { useUpdateCharacterVoice } from '@/frontend/lib/worlds/entities/use-character-mutations'
import { providerToUnlink } from './voice-links'

/** Takes a voice away from a character, and leaves them their other one. */
export function useUnlinkVoice() {
  const copy = useStudioCopy()
  const { mutateAsync: change } = useUpdateCharacterVoice()
  const [unlinkingId, setUnlinkingId] = useState<string>()
  const unlink = async (character: Character, voiceId: string) => {
    const { id, name, universe_id: universeId } = character
    setUnlinkingId(id)
    try {
      // With voice_id 'a' and kling_voice_id 'b', unlinking 'b' gives 'kling', so 'a' stays;
      // undefined goes through when both are the same id.
      const provider = providerToUnlink(character, voiceId)
      await change({ universeId, characterId: id, voiceId: '', provider })
      toast.success(copy('Unlinked voice from {0}', name))
    } catch (failure) {
      toast.error(copy(humanizeError(failure, text('Failed to unlink voice'))))
    }
    // The catch above ends the failure, so the mark is cleared after either result.
    setUnlinkingId(undefined)
  }
  return { unlinkingId, unlink }
}
