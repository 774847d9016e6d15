/**
 * Holds the exact identifiers of the models for speech, voices, music and sound, and tells by full
 * equality, without prefixes, whether an identifier is one of the two video-to-audio models.
 */
export const SPEECH_MODEL = 'minimax/speech-2.8-hd'
export const VOICE_CLONE_MODEL = 'fal-ai/minimax/voice-clone'
export const VOICE_DESIGN_MODEL = 'fal-ai/minimax/voice-design'
export const KLING_CREATE_VOICE_MODEL = 'fal-ai/kling-video/create-voice'
export const MUSIC_MODEL = 'minimax/music-2.6'
export const KLING_VIDEO_TO_AUDIO_MODEL = 'fal-ai/kling-video/video-to-audio'
export const SFX_VIDEO_TO_AUDIO_MODEL = 'mirelo-ai/sfx2.0/video-to-audio'

export function isVideoToAudioModel(model: string): boolean {
  return model === KLING_VIDEO_TO_AUDIO_MODEL || model === SFX_VIDEO_TO_AUDIO_MODEL
}
