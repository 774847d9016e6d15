import { GenerationServiceBase } from '@/frontend/lib/making/generations/generation-service'
import { SPEECH_MODEL } from '@/frontend/lib/making/models/audio-models'
import { resolveAudioUrl } from '@/frontend/lib/media/audio-urls'

interface Speech {
  universeId: string
  characterId: string
  voiceId: string
  text: string
}

/** Speaks an answer in a voice that only the service has. It can be read all the same when that fails. */
export async function speakAsCharacter({ universeId, characterId, voiceId, text }: Speech): Promise<void> {
  if (!voiceId) return
  try {
    const { audioUrl, url, previewUrl } = await new GenerationServiceBase().makeRequest(
      '/api/ai/generate-audio',
      {
        model: SPEECH_MODEL,
        text,
        entityType: 'character',
        entityId: characterId,
        universeId,
        purpose: 'gallery',
        settings: { voice_id: voiceId },
      },
    )
    const sound = audioUrl || url || previewUrl
    if (sound) await new Audio(resolveAudioUrl(sound)).play()
  } catch (failure) {
    console.error('Minimax TTS failed', failure)
  }
}
